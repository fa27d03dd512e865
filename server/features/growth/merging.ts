// Merging gems and runes, and washing gems into other ones. Runes can't be washed. Equipment isn't merged:
// `equipment.ts` raises its quality.

import type { CostItem } from '../../../src/codec/index.ts';
import { MERGE_COUNT, washPriceOf } from '../../../src/config/gems.ts';
import { groupBy } from '../../../src/config/table-index.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameterText, tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import type { Part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { gems, items, type Pile } from '../bag.ts';
import { checkOpen } from '../functions.ts';
import { checkPieceCount, type Goods, gain, spend } from '../goods.ts';
import { character, gemPlans } from '../pets.ts';
import { progress } from '../tasks.ts';

/** Gems or runes: both are merged by the same rules. */
export interface Kind {
  piles: Part<Record<number, Pile>>;
  /** The place that each fits: a part of the equipment for gems, a slot for runes. Only equal ones can be merged. */
  places: Record<number, number>;
  /** Whether any plan uses it. */
  isWorn(player: Player, id: number): boolean;
}

export const gem: Kind = {
  piles: gems,
  places: Object.fromEntries(Object.values(tables.TableGem).map(({ id, part }) => [id, part])),
  isWorn: (player, id) =>
    gemPlans.of(player).some(({ jewells }) => jewells.some(({ data }) => data.some(({ v }) => v === id))),
};
export const rune: Kind = {
  piles: items,
  places: Object.fromEntries(Object.values(tables.TableRune).map(({ id, slot }) => [id, slot])),
  isWorn: (player, id) =>
    !!character(player).skillSlot?.some(({ skills = [] }) => skills.some(({ K }) => K === id)),
};

answer('C2S_JewellMerge', (player, { items }) => {
  checkOpen(player, FunctionType.GemSynthesis);
  const made = merge(player, gem, items);
  progress(player, TaskTarget.MergeGems, 0, made.length);
  return { awards: gain(player, made) };
});

answer('C2S_FuwenMerge', (player, { items }) => {
  checkOpen(player, FunctionType.WeaponSkillEquip);
  return { awards: gain(player, merge(player, rune, items)) };
});

/**
 * Washes a gem: turns it into another random one for the same part, of the quality and at the price of parameter
 * `Parameter.GemWashingPrices`. No daily limit.
 */
answer('C2S_WashJewell', (player, { id }) => {
  const price = washPriceOf(tables.TableItem[id]?.quality ?? 0, parameterText(Parameter.GemWashingPrices));
  if (!price) refuse(Code.NOT_FOUND);
  const [quality, ...cost] = price;
  spend(player, [cost]);
  const others = idsOf(gem, takeForMerging(player, gem, id, 1), quality).filter((other) => other !== id);
  return { id, awards: gain(player, [anyOf(player, others)]) };
});

/**
 * Merges five (`MERGE_COUNT`) of the same place and quality into a random one of the next quality. It costs nothing
 * else, and has no daily limit. The highest quality is the last one in `content/tables/growth/gems.ts` (`allGems`),
 * for runes in `runes.ts` beside it.
 */
function merge(player: Player, kind: Kind, chosen: Plain<CostItem>[]): Goods[] {
  const used = chosen.map(({ id = 0, num = 0 }) => ({
    num,
    place: takeForMerging(player, kind, id, num),
    quality: tables.TableItem[id]!.quality,
  }));
  return Object.values(groupBy(used, ({ place, quality }) => `${place}_${quality}`)).flatMap((group) => {
    const { place, quality } = group[0]!;
    const times = group.reduce((sum, { num }) => sum + num, 0) / MERGE_COUNT;
    const better = idsOf(kind, place, quality + 1);
    if (!Number.isInteger(times) || better.length === 0) refuse(Code.NOT_FOUND);
    checkPieceCount(times);
    return Array.from({ length: times }, () => anyOf(player, better));
  });
}

/**
 * Takes gems or runes from the bag and returns the place that they fit. Refuses locked ones, and the last one if a
 * plan uses it.
 */
function takeForMerging(player: Player, { piles, places, isWorn }: Kind, id: number, num: number): number {
  const all = piles.of(player);
  if (all[id]?.state) refuse(Code.IN_USE);
  spend(player, [[0, id, num]]);
  if (!all[id] && isWorn(player, id)) refuse(Code.IN_USE);
  return places[id] ?? refuse(Code.NOT_FOUND);
}

function idsOf({ places }: Kind, place: number, quality: number): number[] {
  const ids = Object.keys(places).map(Number);
  return ids.filter((id) => places[id] === place && tables.TableItem[id]!.quality === quality);
}

const anyOf = ({ world }: Player, ids: number[]): Goods => [0, world.random.pick(ids), 1];
