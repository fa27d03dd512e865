/** Items that several files name. */
export const item = {
  diamonds: 999999,
  coins: 999998,
  energy: 999997,
  guildExperience: 999994,
} as const;

/** Kinds of goods in rewards and costs. */
export const goods = {
  item: 3,
  currency: 15,
  money: 51,
  free: 999,
} as const;

const of = (type: number) => (id: number, count: number) => [type, id, count] as [number, number, number];

export const things = of(goods.item);
const currency = of(goods.currency);
export const diamonds = (count: number) => currency(item.diamonds, count);
export const coins = (count: number) => currency(item.coins, count);
export const energy = (count: number) => currency(item.energy, count);
