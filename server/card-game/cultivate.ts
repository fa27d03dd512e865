/*
 * Handles requests that arrange teams, raise cards and hand out cores. Handlers that charge goods
 * check the request first, then spend, and change the card or team last, so a refused payment
 * leaves these as they were. Team requests work on the records of one team type, where 0 marks an
 * empty place. Experience and awakenings both end in `grow`, which turns stored experience into
 * levels.
 */
import { keyOf, PARTS } from '../../src/card-game/rules/equipment-key.ts';
import { spotsOf } from '../../src/card-game/rules/formation.ts';
import { experienceFor, levelCap, nextAwakening, rareUpCosts } from '../../src/card-game/rules/levels.ts';
import { REBIRTH_PRICE, spentOnCard } from '../../src/card-game/rules/rebirth.ts';
import { roundTeams } from '../../src/card-game/rules/rounds.ts';
import { canLearnTalents, talentCosts } from '../../src/card-game/rules/talents.ts';
import { ActivableFetterConfig, CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { ExclusiveConfig, ItemConfig } from '../../src/card-game/tables/goods.ts';
import type { CardRecord } from '../../src/card-game/wire/records.ts';
import { SystemConfig } from '../../src/config/legacy/system-config.ts';
import { checkName } from '../features/texts.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards, exclusives, PLACES } from './belongings.ts';
import { checkFunction } from './conditions.ts';
import { type Amount, gain, spend } from './goods.ts';
import { answerNamed } from './named.ts';
import { profiles } from './player.ts';
import { grownAs, isSeated } from './resonance.ts';
import { addTeam, changedTeams, lockOf, teamOf, teamsOf } from './teams.ts';
import { closeSlots } from './worn/gems.ts';

// Teams, and the growth of cards. Prices and limits are decided in `src/card-game/rules`: `levels.ts`, `talents.ts`,
// `rebirth.ts`. The levels that open a team's places are `TeamPosUnlockLevels` in
// `content/card-game/tables/parameters.ts`, prices of further teams are in `teams.ts` there. Nothing here has a daily
// limit.

// --- Teams

/** Refuses a place in the team that the player's level hasn't opened yet. */
function checkPlace(player: Player, place: number): void {
  // Places count from 0 here. An index outside the list finds no level and is refused as unknown,
  // which also protects the array accesses of the callers.
  const level = SystemConfig.Get('TeamPosUnlockLevels')?.[place] ?? refuse(Code.NOT_FOUND);
  if (profiles.of(player).level < level) refuse(Code.NOT_YET);
}

function swap<T>(list: T[], a: number, b: number): void {
  // Works in place, so the team's own list changes. Both indices must exist: callers get them from
  // `checkPlace` or `indexOf`.
  [list[a], list[b]] = [list[b]!, list[a]!];
}

/** Checks a whole team: each card at most once, all of them owned, and none in a closed place. */
function checkedTeam(player: Player, ids: readonly number[]): number[] {
  // Empty places are dropped first, or two of them would count as a duplicate. [5, 0, 5] leaves
  // [5, 5], whose set has one entry instead of two, and is refused.
  const standing = ids.filter(Boolean);
  const isFit = ids.length === PLACES.length && new Set(standing).size === standing.length;
  if (!isFit || standing.some((id) => !cards.of(player)[id])) refuse(Code.NOT_FOUND);
  for (const [place, id] of ids.entries()) if (id) checkPlace(player, place);
  return [...ids];
}

/** Checks a formation: each place stands on one spot, and no card on a closed one. */
function checkedFormation(player: Player, formation: readonly number[], ids: readonly number[]): number[] {
  // With the right length, finding each number from 1 up proves that none repeats. For three
  // places [2, 3, 1] passes, but [2, 2, 1] lacks 3.
  if (formation.length !== PLACES.length || !PLACES.every((_, i) => formation.includes(i + 1)))
    refuse(Code.NOT_FOUND);
  // The index is a spot from 0, the value a place from 1. In [2, 1, 3] spot 0 holds the card
  // `ids[1]`. An empty place may stand on a closed spot.
  for (const [spot, place] of formation.entries()) if (ids[place - 1]) checkPlace(player, spot);
  return [...formation];
}

/**
 * Modes with several rounds use each card in one team only: a card that joins this team leaves the others. `instead`
 * takes its place there.
 */
function removeFromOtherTeams(
  player: Player,
  type: number,
  teamid: number,
  joined: readonly number[],
  instead = 0,
): void {
  // Teams that aren't among the rounds of this type may share cards, so nothing moves.
  if (!roundTeams(type).includes(teamid)) return;
  for (const team of teamsOf(player, type).teams)
    if (team.teamid !== teamid)
      team.baseids = team.baseids.map((id) => (id && joined.includes(id) ? instead : id));
}

// With `all` the request replaces the whole team, otherwise it puts one card on `tarpos`. A
// `baseid` of 0 clears that place.
answerNamed('cultivate.C2S_KnightOnBattle', (player, { all, formation, ...one }) => {
  const { teamtype, teamid, tarpos, baseid } = one;
  changedTeams(player, teamtype);
  const team = teamOf(player, teamtype, teamid);
  if (all) {
    // The ids are checked first because the formation check needs to know which places are
    // occupied. Both checks pass before the team changes.
    const ids = checkedTeam(player, all);
    if (formation) team.formation = checkedFormation(player, formation, ids);
    team.baseids = ids;
    removeFromOtherTeams(player, teamtype, teamid, team.baseids);
    return;
  }
  checkPlace(player, tarpos);
  const { baseids } = team;
  if (baseid && !cards.of(player)[baseid]) refuse(Code.NOT_FOUND);
  // Without the test for 0, clearing a place would find the first empty one and swap the card
  // there instead of removing it.
  const before = baseid ? baseids.indexOf(baseid) : -1;
  // A card that is already in the team swaps places
  if (before >= 0) swap(baseids, before, tarpos);
  else {
    // This comes before the assignment because it still needs the card that stands on `tarpos`. If
    // 9 joins from another round's team and replaces 7, then 7 takes the place of 9 there.
    removeFromOtherTeams(player, teamtype, teamid, [baseid], baseids[tarpos]);
    baseids[tarpos] = baseid;
  }
});

answerNamed('cultivate.C2S_KnightTeamDeploy', (player, { teamtype, teamid, oldpos, targetpos }) => {
  for (const place of [oldpos, targetpos]) checkPlace(player, place);
  changedTeams(player, teamtype);
  const team = teamOf(player, teamtype, teamid);
  team.formation = spotsOf(team.formation);
  // Only the formation changes: the cards keep their order in `baseids`, and the two spots trade
  // the places that stand on them.
  swap(team.formation, oldpos, targetpos);
});

answerNamed('cultivate.C2S_ChangeTeamName', (player, { teamtype, teamid, name }) => {
  const team = teamOf(player, teamtype, teamid);
  // The team's own name is left out of the names in use, so it may be saved again unchanged.
  checkName(
    name,
    teamsOf(player, teamtype).teams.flatMap((other) => (other === team ? [] : other.name)),
  );
  team.name = name;
});

answerNamed('cultivate.C2S_SetOnBattleTeam', (player, { teamtype, teamid }) => {
  // A team without a single card can't become the active one.
  if (!teamOf(player, teamtype, teamid).baseids.some(Boolean)) refuse(Code.NOT_YET);
  teamsOf(player, teamtype).teamidonbattle = teamid;
});

answerNamed('cultivate.C2S_UnlockTeam', (player, { teamtype, teamid }) => {
  // Asking again for an open team ends here, before it is paid for twice.
  if (teamsOf(player, teamtype).teams.some((team) => team.teamid === teamid)) refuse(Code.USED_UP);
  const { CostType, Cost } = lockOf(player, teamid);
  if (CostType) spend(player, [[CostType, Cost]]);
  addTeam(player, teamtype, teamid);
});

// Equipment belongs to a position of a team, not to a card. Moving it exchanges the values of two
// slots, while their keys stay. `isall` does this for each part, otherwise only `part` moves.
answerNamed(
  'cultivate.C2S_ChangeEquipmentPos',
  (player, { teamtype, teamid, isall, part = 0, oldteampos, newteampos }) => {
    const { equipment_team } = changedTeams(player, teamtype);
    const at = (position: number, each: number) =>
      equipment_team.find(({ Key }) => Key === keyOf({ teamId: teamid, position, part: each })) ??
      refuse(Code.NOT_FOUND);
    for (const each of isall ? PARTS : [part]) {
      const [one, other] = [at(oldteampos, each), at(newteampos, each)];
      [one.Value, other.Value] = [other.Value, one.Value];
    }
  },
);

// --- Growth

const cardOf = (player: Player, id: number): CardRecord => cards.of(player)[id] ?? refuse(Code.NOT_FOUND);

/** A card that the player may raise: not one that borrows its level by resonance. */
const growableCard = (player: Player, id: number): CardRecord =>
  isSeated(player, id) ? refuse(Code.IN_USE) : cardOf(player, id);

answerNamed('cultivate.C2S_KnightLevelUp', (player, { baseid, items }) => {
  checkFunction(player, FunctionType.CardLevelUp);
  const card = growableCard(player, baseid);
  const { Rarity } = CharacterConfig.Get(baseid)!;
  // At the cap the food is refused before it is spent. Below the cap a surplus is accepted, and
  // `grow` keeps it.
  if (card.level >= levelCap(Rarity, card.awake)) refuse(Code.USED_UP);
  const food = SystemConfig.Get('UpCardLvItems') ?? [];
  // A negative number would lower the experience, and an empty list would do nothing, so both are
  // refused.
  if (!items.length || items.some(({ id, num }) => !food.includes(id) || num <= 0)) refuse(Code.NOT_FOUND);
  spend(
    player,
    items.map(({ id, num }) => [id, num]),
  );
  // Three items with an effect of 100 and one of 500 add 800. Each id in `UpCardLvItems` therefore
  // needs a row in `ItemConfig`.
  card.exp += items.reduce((sum, { id, num }) => sum + num * ItemConfig.Get(id)!.ItemEffect, 0);
  grow(card);
});

/**
 * The price of an awakening in cards of the same race and rarity, paid in pieces of the cards that the player has
 * chosen.
 */
function chosenPieces(
  baseid: number,
  need: number,
  chosen: readonly { id: number; num: number }[],
): Amount[] {
  const { Race, Rarity } = CharacterConfig.Get(baseid)!;
  const isFit = ({ id, num }: (typeof chosen)[number]) => {
    const row = CharacterConfig.Get(id);
    return row?.Race === Race && row.Rarity === Rarity && Number.isInteger(num) && num > 0;
  };
  if (!chosen.every(isFit)) refuse(Code.NOT_FOUND);
  // The sum must match exactly. For a need of 30, 10 and 20 pieces pass, while 35 are refused as
  // well. One card may be listed twice, as its numbers simply add up.
  if (chosen.reduce((sum, { num }) => sum + num, 0) !== need) refuse(Code.TOO_LITTLE);
  return chosen.map(({ id, num }) => [CharacterConfig.Get(id)!.Chip, num]);
}

answerNamed('cultivate.C2S_KnightPotentialUp', (player, { baseid, cost_items }) => {
  checkFunction(player, FunctionType.CardAwake);
  const card = growableCard(player, baseid);
  const { cardLevel, playerLevel, costs } = nextAwakening(baseid, card.awake) ?? refuse(Code.USED_UP);
  if (card.level < cardLevel || profiles.of(player).level < playerLevel) refuse(Code.NOT_YET);
  const isShared = ([item]: Amount) => item === ItemIDEnum.Same_RaceAndRareGirl;
  // This cost names no real goods to take: its amount says how many chosen pieces replace it in
  // the payment below.
  const shared = costs.find(isShared);
  const others = shared ? chosenPieces(baseid, shared[1], cost_items) : [];
  spend(player, [...costs.filter((cost) => !isShared(cost)), ...others]);
  card.awake++;
  // The cap depends on `awake`, so experience kept from before can become levels only after the
  // increase.
  grow(card);
});

answerNamed('cultivate.C2S_KnightUpGrade', (player, { baseid }) => {
  checkFunction(player, FunctionType.Talent);
  const card = cardOf(player, baseid);
  // Talents are open to cards in resonance too, so the awakening that counts is the one the card
  // is treated as having, not its own.
  if (!canLearnTalents(grownAs(player, card).awake)) refuse(Code.NOT_YET);
  // Prices are looked up by the level to reach: a card with `upgrade` 0 pays for 1. No price means
  // that the last one is learned.
  spend(player, talentCosts(baseid, card.upgrade + 1) ?? refuse(Code.USED_UP));
  card.upgrade++;
});

answerNamed('cultivate.C2S_KnightRareUp', (player, { baseid }) => {
  checkFunction(player, FunctionType.RareUp);
  const card = cardOf(player, baseid);
  spend(player, rareUpCosts(baseid, card.awake, card.limitlevel) ?? refuse(Code.NOT_YET));
  card.limitlevel++;
});

answerNamed('cultivate.C2S_KnightReborn', (player, { baseid }) => {
  const card = growableCard(player, baseid);
  // The refund is worked out before the reset below wipes the levels. An empty one means there is
  // nothing to undo, and the player isn't charged.
  const goods = spentOnCard(card);
  if (!goods.length) refuse(Code.NOT_YET);
  spend(player, [REBIRTH_PRICE]);
  // Talents, fetters and the worn core aren't reset.
  Object.assign(card, { level: 1, exp: 0, awake: 0, limitlevel: 0 });
  return { awards: gain(player, goods) };
});

answerNamed('cultivate.C2S_KnightFetters', (player, { baseid, fetter }) => {
  const card = cardOf(player, baseid);
  if (!CharacterConfig.Get(baseid)!.ActivableFetters.includes(fetter)) refuse(Code.NOT_FOUND);
  if (card.fetters.includes(fetter)) refuse(Code.USED_UP);
  // Called only for its refusal: the player must own each target card.
  for (const target of ActivableFetterConfig.Get(fetter)!.Targets) cardOf(player, target);
  card.fetters.push(fetter);
});

/**
 * Raises the card's level as far as its experience reaches. Experience beyond the level cap is kept for the next
 * awakening.
 */
export function grow(card: CardRecord): void {
  const { Rarity } = CharacterConfig.Get(card.id)!;
  // `exp` holds what is left since the last level. If levels 1 and 2 need 100 and 120, a card of
  // level 1 with 250 reaches level 3 and keeps 30, provided the cap allows it.
  while (card.level < levelCap(Rarity, card.awake) && card.exp >= experienceFor(Rarity, card.level)) {
    card.exp -= experienceFor(Rarity, card.level);
    card.level++;
  }
}

// --- Cores

answerNamed('cultivate.C2S_ExclusiveOnBattle', (player, { id, baseid }) => {
  const card = cardOf(player, baseid);
  // An `id` of 0 takes the core off and needs no ownership.
  if (id && !exclusives.of(player)[id]) refuse(Code.NOT_FOUND);
  const { base_id } = exclusives.of(player)[id] ?? { base_id: 0 };
  // Cores without an owner fit any card, the others only their own.
  const owner = ExclusiveConfig.Get(base_id)?.CharactorID;
  if (owner && owner !== baseid) refuse(Code.IN_USE);
  // A core has one wearer: the previous one loses it
  const wearer = Object.values(cards.of(player)).find((other) => id && other.exclusiveid === id);
  // Clearing comes before setting: if the card already wears this core, the opposite order would
  // leave it with none.
  if (wearer) wearer.exclusiveid = 0;
  card.exclusiveid = id;
  for (const each of [wearer, card]) if (each) closeSlots(player, each);
});
