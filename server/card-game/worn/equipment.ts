/*
 * Answers the requests that strengthen, refit, refine and awaken a piece of equipment worn in the
 * main team. Each handler looks up the piece through the team's places, refuses what can't be
 * granted, spends the price and only then writes to the record. That record is the player's own,
 * so assigning to its fields is the whole change. The code after a `refuse` relies on it not
 * returning.
 */
import { coinsBetween, strengthenAll } from '../../../src/card-game/rules/equipment.ts';
import { keyOf, PARTS } from '../../../src/card-game/rules/equipment-key.ts';
import { amountsOf } from '../../../src/card-game/rules/goods.ts';
import {
  canBeRefined,
  nextRefineTalent,
  type Refined,
  refineNeed,
  refinePiece,
  refiningItems,
} from '../../../src/card-game/rules/refining.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { EquipmentConfig } from '../../../src/card-game/tables/goods.ts';
import type { EquipmentRecord } from '../../../src/card-game/wire/records.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { equipment } from '../belongings.ts';
import { checkFunction } from '../conditions.ts';
import { count, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { profiles } from '../player.ts';
import { teamsOf } from '../teams.ts';

// Strengthening, refitting and refining equipment. Prices: `src/card-game/rules/equipment.ts` and `refining.ts`; for
// refitting, `CostNum` and `LevelCondition` in `content/card-game/tables/gear.ts`. A refitted piece begins at level 1
// and stays refined. There is no daily limit.

/** The equipment at a place of the main team. */
function pieceAt(player: Player, position: number, part: number): EquipmentRecord {
  const { teamidonbattle: teamId, equipment_team } = teamsOf(player, TeamType.MAIN_TEAM);
  const key = keyOf({ teamId, position, part });
  // `equipment_team` maps place keys to equipment ids. A place without an entry reads as id 0, and
  // an id without a record is refused.
  const worn = equipment_team.find(({ Key }) => Key === key)?.Value ?? 0;
  return equipment.of(player)[worn] ?? refuse(Code.NOT_FOUND);
}

const rowOf = ({ baseid }: EquipmentRecord) => EquipmentConfig.Get(baseid)!;
const growing = (piece: EquipmentRecord) => {
  const { MaxLevel: maxLevel, LevelCostQ: curve } = rowOf(piece);
  return { level: piece.level, maxLevel, curve };
};

// `count` is an upper bound, not an exact order: the piece rises by as many levels as the coins
// allow.
answerNamed('cultivate.C2S_EquipmentLevelUp', (player, { isall, teampos, part = 0, count: levels = 1 }) => {
  checkFunction(player, isall ? FunctionType.OneKey_Strengthen : FunctionType.Equipment);
  const coins = count(player, ItemIDEnum.Coin);
  if (isall) {
    // All of `PARTS` must be worn, because `pieceAt` refuses at the first empty place.
    const pieces = PARTS.map((each) => pieceAt(player, teampos, each));
    const { total, steps, levels: reached } = strengthenAll(pieces.map(growing), coins);
    if (!steps) refuse(Code.TOO_LITTLE);
    spend(player, [[ItemIDEnum.Coin, total]]);
    // `reached` is matched to `pieces` by index, so both must keep the order of `PARTS`.
    for (const [i, piece] of pieces.entries()) piece.level = reached[i]!;
    return;
  }
  const piece = pieceAt(player, teampos, part);
  const { maxLevel, curve } = growing(piece);
  if (piece.level >= maxLevel) refuse(Code.AT_THE_TOP);
  if (levels < 1) refuse(Code.NOT_FOUND);
  // A level without a price counts as infinitely dear, so the loop below stops before it.
  const priceTo = (level: number) => coinsBetween(curve, piece.level, level) ?? Number.POSITIVE_INFINITY;
  // As many levels as the coins last for, but one at least
  const last = Math.min(maxLevel, piece.level + levels);
  // At level 5 of 12 with a count of 10, `last` is 12 and `next` starts at 6, then climbs while
  // the whole price from level 5 fits the coins. The first level isn't compared with the coins
  // here; that is left to `spend`.
  let next = piece.level + 1;
  while (next < last && priceTo(next + 1) <= coins) next++;
  spend(player, [[ItemIDEnum.Coin, priceTo(next)]]);
  piece.level = next;
});

answerNamed('cultivate.C2S_EquipmentReformUp', (player, { teampos, part }) => {
  checkFunction(player, FunctionType.Equipment);
  const piece = pieceAt(player, teampos, part);
  const { MaxLevel, AfterReform, LevelCondition, CostItem, CostNum } = rowOf(piece);
  if (!AfterReform) refuse(Code.AT_THE_TOP);
  if (piece.level < MaxLevel || profiles.of(player).level < LevelCondition) refuse(Code.NOT_YET);
  spend(player, amountsOf(CostItem, CostNum));
  // From here on `rowOf` gives the new row, so the price has to be read and spent before. The
  // refining fields are not touched.
  piece.baseid = AfterReform;
  piece.level = 1;
});

// --- Refining

const asRefined = (piece: EquipmentRecord): Refined => {
  const { refinelevel: level, refineexp: exp, refineawake: awake } = piece;
  return { part: rowOf(piece).Part, level, exp, awake };
};

function finePieceAt(player: Player, position: number, part: number): EquipmentRecord {
  checkFunction(player, FunctionType.Equipment);
  const piece = pieceAt(player, position, part);
  if (!canBeRefined(rowOf(piece))) refuse(Code.NOT_YET);
  return piece;
}

answerNamed('cultivate.C2S_EquipmentRefineLevelUp', (player, { teampos, part, items }) => {
  const piece = finePieceAt(player, teampos, part);
  if (refineNeed(asRefined(piece)) === undefined) refuse(Code.AT_THE_TOP);
  // Only items in this list count as food for refining; another id is refused below.
  const all = refiningItems((item) => count(player, item));
  // Three items worth 10 and two worth 50 give 3 * 10 + 2 * 50 = 130. An empty list gives 0 and is
  // refused after the sum.
  const gained = items.reduce((sum, { id, num }) => {
    const { worth } = all.find((each) => each.id === id) ?? refuse(Code.NOT_FOUND);
    // Zero and negative numbers are refused, as they would otherwise lower the sum and the price.
    return sum + (num > 0 ? num * worth : refuse(Code.NOT_FOUND));
  }, 0);
  if (!gained) refuse(Code.TOO_LITTLE);
  spend(
    player,
    items.map(({ id, num }) => [id, num]),
  );
  const { level, exp } = refinePiece(asRefined(piece), gained);
  Object.assign(piece, { refinelevel: level, refineexp: exp });
});

answerNamed('cultivate.C2S_EquipmentRefineAwakeUp', (player, { teampos, part }) => {
  const piece = finePieceAt(player, teampos, part);
  // The next talent follows from `refineawake`, so raising it by one at the end moves the piece on
  // to the talent after it.
  const { RefLvl, Gold } = nextRefineTalent(asRefined(piece)) ?? refuse(Code.AT_THE_TOP);
  if (piece.refinelevel < RefLvl) refuse(Code.NOT_YET);
  spend(player, [[ItemIDEnum.Coin, Gold]]);
  piece.refineawake++;
});
