import { item } from '../../content/card-game/tables/ids.ts';
import { cards, exclusives, PLACES } from '../../server/card-game/belongings.ts';
import { count } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { lineup } from '../../server/card-game/teams.ts';
import type { Player } from '../../server/world/player.ts';
import { PARTS } from '../../src/card-game/rules/equipment-key.ts';
import { itemsToFeed } from '../../src/card-game/rules/feeding.ts';
import { levelCap } from '../../src/card-game/rules/levels.ts';
import {
  CharacterAwakeCostConfig,
  CharacterConfig,
  GirlHeartConfig,
} from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import type { CardRecord } from '../../src/card-game/wire/records.ts';
import { SystemConfig } from '../../src/config/legacy/system-config.ts';
import { type Ask, isOpen } from './card-rewards.ts';

/** Share of the coins that is spent on equipment; the rest is for awakenings. */
const FOR_EQUIPMENT = 0.4;

export const teamOf = (player: Player) =>
  lineup(player)
    .filter(Boolean)
    .map((id) => cards.of(player)[id]!);

/** Puts the rarest cards into the team, defenders first: they stand in front. */
export function lineUp(player: Player, ask: Ask): void {
  const { level } = profiles.of(player);
  const places = (SystemConfig.Get('TeamPosUnlockLevels') ?? []).filter((needed) => needed <= level).length;
  const rank = (id: number) => 10 * CharacterConfig.Get(id)!.Rarity + cards.of(player)[id]!.awake;
  const best = Object.keys(cards.of(player))
    .map(Number)
    .sort((a, b) => rank(b) - rank(a))
    .slice(0, places)
    .sort((a, b) => CharacterConfig.Get(a)!.Type - CharacterConfig.Get(b)!.Type);
  for (const [tarpos, baseid] of best.entries())
    if (lineup(player)[tarpos] !== baseid)
      ask('cultivate.C2S_KnightOnBattle', { teamtype: TeamType.MAIN_TEAM, teamid: 1, tarpos, baseid });
}

/** Levels up and awakens the team's cards, those of the lowest level first. */
export function grow(player: Player, ask: Ask): void {
  while (growOne(player, ask));
}

function growOne(player: Player, ask: Ask): boolean {
  const food = (SystemConfig.Get('UpCardLvItems') ?? []).map((id) => ({
    id,
    worth: ItemConfig.Get(id)!.ItemEffect,
    held: count(player, id),
  }));
  for (const card of teamOf(player).sort((a, b) => a.level - b.level)) {
    const { id: baseid, level } = card;
    const { Rarity } = CharacterConfig.Get(baseid)!;
    if (level >= levelCap(Rarity, card.awake))
      ask('cultivate.C2S_KnightPotentialUp', { baseid, cost_items: consumedCardsFor(player, card) });
    ask('cultivate.C2S_KnightUpGrade', { baseid });
    if (level >= levelCap(Rarity, card.awake)) continue;
    const items = itemsToFeed({ rarity: Rarity, level, exp: card.exp }, level + 1, food);
    if (items.length) ask('cultivate.C2S_KnightLevelUp', { baseid, items });
    if (cards.of(player)[baseid]!.level > level) return true;
  }
  return false;
}

/** Pieces of other cards of the same race and rarity, which the last awakening costs. */
function consumedCardsFor(player: Player, { id, awake }: CardRecord): { id: number; num: number }[] {
  const { Rarity } = CharacterConfig.Get(id)!;
  const { CostItems = [], CostItemCnts = [] } = CharacterAwakeCostConfig.Get(Rarity, awake) ?? {};
  let missing = CostItemCnts[CostItems.indexOf(item.sameKind)] ?? 0;
  return sameKind(id).flatMap(({ ID, Chip }) => {
    const num = Math.min(missing, count(player, Chip));
    missing -= num;
    return num ? [{ id: ID, num }] : [];
  });
}

/** Other cards of the same race and rarity. Their pieces pay for the last awakening. */
const sameKind = (id: number) => {
  const { Rarity, Race } = CharacterConfig.Get(id)!;
  return CharacterConfig.rows().filter(
    (other) => other.ID !== id && other.Race === Race && other.Rarity === Rarity,
  );
};

/** What the next awakening in the team lacks first: an item, or one of several kinds of pieces. */
export function missingFor(player: Player): readonly number[] {
  for (const { id, level, awake } of teamOf(player)) {
    const { Rarity } = CharacterConfig.Get(id)!;
    if (level < levelCap(Rarity, awake)) continue;
    const { CostItems = [], CostItemCnts = [] } = CharacterAwakeCostConfig.Get(Rarity, awake) ?? {};
    const lacks = CostItems.find((cost, i) => count(player, cost) < CostItemCnts[i]!);
    if (lacks) return lacks === item.sameKind ? sameKind(id).map(({ Chip }) => Chip) : [lacks];
  }
  return [];
}

/** Gives each card of the team its core, and raises what only strong cards have: cores, hearts and rarity. */
export function refine(player: Player, ask: Ask): void {
  for (const { id: baseid, exclusiveid } of teamOf(player)) {
    const cores = Object.values(exclusives.of(player));
    const own = cores.find(({ base_id }) => base_id === CharacterConfig.Get(baseid)!.Exclusive);
    if (own && !exclusiveid) ask('cultivate.C2S_ExclusiveOnBattle', { id: own.id, baseid });
    if (own) while (ask('cultivate.C2S_ExclusiveLevelUp', { id: own.id, uplevel: 1 }));
    for (const { Entry: entry } of GirlHeartConfig.rows())
      ask('cultivate.C2S_KnightHeartUp', { baseid, entry });
    ask('cultivate.C2S_KnightRareUp', { baseid });
  }
}

/** Levels up all equipment evenly, unless an awakening lacks only the coins. */
export function equip(player: Player, ask: Ask): void {
  if (!isOpen(player, FunctionType.Equipment) || missingFor(player).includes(item.coin)) return;
  const kept = (1 - FOR_EQUIPMENT) * count(player, item.coin);
  const pieces = PLACES.flatMap((teampos) => PARTS.map((part) => ({ teampos, part })));
  for (let isRaised = true; isRaised; ) {
    isRaised = false;
    for (const piece of pieces) {
      if (count(player, item.coin) <= kept) return;
      if (ask('cultivate.C2S_EquipmentLevelUp', { isall: false, ...piece, count: 1 })) isRaised = true;
      else if (ask('cultivate.C2S_EquipmentReformUp', piece)) isRaised = true;
    }
  }
}
