// What happens to goods when a player receives them: a partner that he already has becomes shards, further copies of a
// skin pay for its stars. Nothing has an upper limit. What random goods contain: `content/tables/goods/random.ts`.

import { shardOf } from '../../content/tables/ids.ts';
import { itemType } from '../../content/tables/items.ts';
import type { Award } from '../../src/codec/index.ts';
import { PetType } from '../../src/config/kinds.ts';
import { groupBy } from '../../src/config/table-index.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Plain } from '../wire/bodies.ts';
import { type Part, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { equipment, frames, gems, items, type Pile } from './bag.ts';
import { newPet, pets } from './pets.ts';
import { addExtraAttributes } from './pieces.ts';
import { coreSkins, costumes, type Skin, wallSkins, weaponSkins } from './skins.ts';
import { progress } from './tasks.ts';
import { addExperience, EXPERIENCE, users } from './user.ts';

/** Goods as tables write rewards and costs: [type, item, count]. The type only repeats that of the item's row. */
export type Goods = readonly [type: number, item: number, count: number];

const SKINS: Record<number, Part<Record<number, Skin>> | undefined> = {
  [itemType.weaponSkin]: weaponSkins,
  [itemType.wallSkin]: wallSkins,
  [itemType.coreSkin]: coreSkins,
  [itemType.costume]: costumes,
};

/** Id of the player's latest partner or piece of equipment. Ids up to 100 are reserved. */
const serial = part('serial', () => ({ id: 100 }));

/** Effects of goods that are used at once instead of lying in the bag, by item. */
const uses = new Map<number, (player: Player, amount: number) => void>([[EXPERIENCE, addExperience]]);

export function useAtOnce(item: number, use: (player: Player, amount: number) => void): void {
  uses.set(item, use);
}

/** Parses "15_999999_60". */
export function goodsOf(text: string): Goods {
  const [type = 0, item = 0, count = 0] = text.split('_').map(Number);
  return [type, item, count];
}

const groups = groupBy(Object.values(tables.TableReward), ({ aid }) => aid);

/**
 * Draws a reward group once: all rows without a weight, and one of those with a weight. Groups are made by
 * `rewardGroup` (`content/tables/rewards.ts`).
 */
export function goodsOfGroup(player: Player, group: number): Goods[] {
  const { level } = users.of(player);
  const rows = (groups[group] ?? []).filter(({ lvg: [low, high] }) => level >= low && level <= high);
  const drawn = rows.filter(({ qz }) => qz > 0);
  const found = rows.filter(({ qz }) => qz === 0);
  if (drawn.length > 0) found.push(player.world.random.pick(drawn, ({ qz }) => qz));
  return found.map(({ tp, tid, tm }) => [tp, tid, tm]);
}

export function count(player: Player, item: number): number {
  if (tables.TableItem[item]?.type === itemType.equipment) {
    return Object.values(equipment.of(player)).filter(({ base_id }) => base_id === item).length;
  }
  return pilesOf(item).of(player)[item]?.num ?? 0;
}

/** Takes the costs from the player, or refuses if he has too little. */
export function spend(player: Player, costs: readonly Goods[]): void {
  for (const [, item, needed] of costs) {
    const piles = pilesOf(item).of(player);
    const pile = piles[item];
    if (!pile || pile.num < needed) refuse(Code.TOO_LITTLE);
    pile.num -= needed;
    if (pile.num === 0) delete piles[item];
    progress(player, TaskTarget.Spend, item, needed);
  }
}

/** Takes the first price if the player can pay it, otherwise the second one. The second may be empty. */
export function spendEither(player: Player, one: readonly Goods[], other: readonly Goods[]): void {
  const isCovered = one.every(([, item, needed]) => count(player, item) >= needed);
  spend(player, isCovered || other.length === 0 ? one : other);
}

/** Gives goods of any kind. Returns what the player really received, for the reply's `awards`. */
export function gain(player: Player, goods: readonly Goods[]): Plain<Award>[] {
  const awards = new Map<number, Plain<Award>>();
  const note = (item: number, size: number) => {
    const known = awards.get(item)?.size ?? 0;
    awards.set(item, { type: tables.TableItem[item]?.type ?? 0, value: item, size: known + size });
  };
  for (const [, item, size] of goods) receive(player, item, size, note);
  return [...awards.values()];
}

/** Most pieces of equipment or random boxes that one request may make, since each takes time. */
const MAX_PIECES = 100_000;

export function checkPieceCount(count: number): void {
  if (count > MAX_PIECES) refuse(Code.NOT_FOUND);
}

type Note = (item: number, size: number) => void;

function receive(player: Player, item: number, size: number, note: Note): void {
  const row = tables.TableItem[item] ?? refuse(Code.NOT_FOUND);
  const skins = SKINS[row.type]?.of(player);
  if (row.type === itemType.random) {
    checkPieceCount(size);
    for (let i = 0; i < size; i++) {
      for (const [, id, num] of goodsOfGroup(player, row.effect_type[1]!)) receive(player, id, num, note);
    }
    return;
  }
  if (row.type === itemType.pet) {
    receivePet(player, item, size, note);
    return;
  }
  note(item, size);
  if (row.type === itemType.equipment) {
    checkPieceCount(size);
    for (let i = 0; i < size; i++) {
      const id = ++serial.of(player).id;
      const piece = { id, base_id: item, num: 1, quality: row.quality, lv: 0, attrkey: [] };
      addExtraAttributes(player, piece);
      equipment.of(player)[id] = piece;
    }
  } else if (row.type === itemType.frame) {
    frames.of(player)[item] = { id: item };
  } else if (uses.has(item)) {
    uses.get(item)!(player, size);
  } else if (skins && !skins[item]) {
    skins[item] = { id: item, star: 0, on: 0, ac: 0 };
    // Further copies of a skin become items, which pay for its stars.
    pile(player, item, size - 1);
  } else {
    pile(player, item, size);
  }
}

/** A partner that the player already has becomes shards; an arcane skill becomes a copy, which pays for its stars. */
function receivePet(player: Player, item: number, size: number, note: Note): void {
  const all = pets.of(player);
  const isArcane = tables.TablePet[item]?.type === PetType.arcane;
  const isNew = !Object.values(all).some(({ baseId }) => baseId === item);
  if (isNew) {
    // The line-up names arcane skills by their table ids, so these are also their record ids.
    const id = isArcane ? item : ++serial.of(player).id;
    all[id] = newPet(id, item, tables.TableItem[item]!.quality);
    note(item, 1);
  }
  const more = size - Number(isNew);
  if (more === 0) return;
  if (isArcane) {
    note(item, more);
    pile(player, item, more);
  } else {
    const shard = shardOf(item);
    receive(player, shard, more * (tables.TableItem[shard]?.compose_effect[1] ?? 0), note);
  }
}

function pile(player: Player, item: number, size: number): void {
  if (size === 0) return;
  const piles = pilesOf(item).of(player);
  piles[item] ??= { id: item, num: 0, state: 0 };
  piles[item].num += size;
}

function pilesOf(item: number): Part<Record<number, Pile>> {
  return tables.TableItem[item]?.type === itemType.gem ? gems : items;
}
