import { asGained, sideBySide } from '../rules/goods.ts';
import { ItemMinorType } from '../tables/enums/cards.ts';
import { ItemConfig, ItemGroupConfig } from '../tables/goods.ts';
import { showAwards } from './show-awards.ts';
import type { Goods } from './widgets/goods-cell.ts';

/** All that a group of goods may bring: what it always does, then what it may. */
export function GetAwardsByDropId(groupId: number): Goods[] {
  const group = ItemGroupConfig.Get(groupId);
  if (!group) return [];
  const { Items, Cnts, RandomItems, RandomCnts, RandomRates } = group;
  const random = asGained(sideBySide(RandomItems, RandomCnts));
  return [
    ...asGained(sideBySide(Items, Cnts)),
    ...random.map((goods, i) => (RandomRates[i]! < SURE ? { ...goods, isRandom: true } : goods)),
  ];
}

export const GetItemGroupShowIDs = (groupId: number): { id: number; number: number; isRandom?: boolean }[] =>
  GetAwardsByDropId(groupId).map(({ value, size, ...rest }) => ({ id: value, number: size, ...rest }));

/** The first pieces of cards and equipment that a stage may drop: what it is worth fighting for. */
export const GetStagePieces = (dropGroup: number, most = 2): Goods[] =>
  GetAwardsByDropId(dropGroup)
    .filter(({ value }) => WANTED.includes(ItemConfig.Get(value)?.MinorType ?? 0))
    .slice(0, most);

const WANTED: readonly number[] = [ItemMinorType.Piece_Card, ItemMinorType.Piece_Equip];

const COIN = 1;
/** A rate that always comes true. */
const SURE = 10_000;

/** Shows what was won. `vipRate`, in thousandths, is how many more coins the player's rank has brought. */
export function ShowGetItemArea(awards: readonly Goods[], vipRate = 0): void {
  const more = awards
    .filter(({ value }) => value === COIN)
    .map(({ size }) => ({ value: COIN, size: Math.floor((size * vipRate) / 1000) }));
  showAwards([...awards, ...more]);
}

/** Adds to what there is of the same kind. */
export function AddToTotal(total: Goods[], { value, size }: Goods): void {
  const same = total.find((each) => each.value === value);
  if (same) same.size += size;
  else total.push({ value, size });
}

/** What several have brought, each kind once. */
export function CombineRewards(all: readonly { awards: readonly Goods[] }[]): Goods[] {
  const total: Goods[] = [];
  for (const award of all.flatMap(({ awards }) => awards)) AddToTotal(total, award);
  return total;
}
