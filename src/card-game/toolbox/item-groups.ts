import { amountsOf, asGained } from '../rules/goods.ts';
import { ItemMinorType } from '../tables/enums/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ItemConfig, ItemGroupConfig } from '../tables/goods.ts';
import { showAwards } from './show-awards.ts';
import type { Goods } from './widgets/goods-cell.ts';

/** All goods of an item group: certain ones first, then those that drop with a probability. */
export function GetAwardsByDropId(groupId: number): Goods[] {
  const group = ItemGroupConfig.Get(groupId);
  if (!group) return [];
  const { Items, Cnts, RandomItems, RandomCnts, RandomRates } = group;
  const random = asGained(amountsOf(RandomItems, RandomCnts));
  return [
    ...asGained(amountsOf(Items, Cnts)),
    ...random.map((goods, i) => (RandomRates[i]! < CERTAIN ? { ...goods, isRandom: true } : goods)),
  ];
}

export const GetItemGroupShowIDs = (groupId: number): { id: number; number: number; isRandom?: boolean }[] =>
  GetAwardsByDropId(groupId).map(({ value, size, ...rest }) => ({ id: value, number: size, ...rest }));

/** The first pieces of cards and equipment that a stage may drop, shown as its main rewards. */
export const GetStagePieces = (dropGroup: number, most = 2): Goods[] =>
  GetAwardsByDropId(dropGroup)
    .filter(({ value }) => MAIN_REWARDS.includes(ItemConfig.Get(value)?.MinorType ?? 0))
    .slice(0, most);

const MAIN_REWARDS: readonly number[] = [ItemMinorType.Piece_Card, ItemMinorType.Piece_Equip];

/** The rate of a certain drop: 100 percent. */
const CERTAIN = 10_000;

/** Shows awards. `vipRate` is the coin bonus of the player's VIP rank, in thousandths. */
export function ShowGetItemArea(awards: readonly Goods[], vipRate = 0): void {
  const more = awards
    .filter(({ value }) => value === ItemIDEnum.Coin)
    .map(({ size }) => ({ value: ItemIDEnum.Coin, size: Math.floor((size * vipRate) / 1000) }));
  showAwards([...awards, ...more]);
}

/** Adds goods to a list, summing up those of the same item. */
export function AddToTotal(total: Goods[], { value, size }: Goods): void {
  const same = total.find((each) => each.value === value);
  if (same) same.size += size;
  else total.push({ value, size });
}

/** Sums up the awards of several results by item. */
export function CombineRewards(all: readonly { awards: readonly Goods[] }[]): Goods[] {
  const total: Goods[] = [];
  for (const award of all.flatMap(({ awards }) => awards)) AddToTotal(total, award);
  return total;
}
