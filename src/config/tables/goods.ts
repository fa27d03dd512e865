import {
  flag,
  id,
  int,
  joined,
  list,
  oneOf,
  orBlank,
  orEmpty,
  orZero,
  setByClient,
  str,
  tuple,
  withDefault,
} from '../cells.ts';
import {
  type attribute,
  functionId,
  itemId,
  picture,
  quality,
  range,
  reward,
  steppedRewards,
  textId,
} from '../game-cells.ts';
import { table, unreadTable } from '../table.ts';

type Attribute = NonNullable<(typeof attribute)['type']>;

export const TableItem = table({
  name: textId,
  desc: textId,
  quality,
  /** 10 gem, 11 rune, 15 currency, 22 partner shard, 24 partner or pet, 25 costume, 37 equipment, 48 head frame. */
  type: int,
  /** A picture's name; the item's type gives its folder. */
  icon: str,
  small_icon: withDefault(str, ''),
  ut: withDefault(int, 0),
  /** The function that its use button opens. */
  useto: withDefault(orZero(functionId), 0),
  zuoyong: withDefault(str, ''),
  /** 0 keeps it out of the bag's list. */
  showBag: withDefault(flag, 1),
  spinePath: withDefault(list(str), []),
  /** [10, reward group] marks a box to open; [32, reward group] what turns into goods when it is received. */
  effect_type: withDefault(list(int), []),
  /** For a shard: [what it unlocks, shards needed]. */
  compose_effect: withDefault(orEmpty(tuple(itemId, int)), []),
  /** For equipment: [item, count] that decomposing returns besides the costs. */
  decompose: withDefault(orEmpty(tuple(itemId, int)), []),
  get_way: withDefault(list(tuple(functionId, int, int)), []),
  cost: withDefault(list(int), []),
  // Written by the records of equipment, gems and runes
  part: setByClient<number>(),
  attr: setByClient<Attribute[]>(),
  slot: setByClient<number>(),
});

/** Reward groups: the rows of one `aid`, which never decreases. */
export const TableReward = table({
  aid: int,
  tp: int,
  tid: itemId,
  tm: int,
  xj: withDefault(int, 0),
  /** Weight of the row in a draw from its group, and the sum of all weights. */
  qz: withDefault(int, 0),
  zqz: withDefault(int, 0),
  name: withDefault(orZero(textId), 0),
  /** The role levels it is meant for. */
  lvg: withDefault(range, [1, 200]),
});

export const TableDrawCard = table({
  /** 1 normal and 2 advanced gem draw, 3 partner draw. */
  type: oneOf(1, 2, 3),
  cardId: id('TableDrawCardAward.cardPoolId'),
  /** Draws a day for an advertisement. */
  adfreetime: withDefault(int, 0),
  /** Free draws, and the seconds between two. Without effect: no screen offers them, and no request asks for one. */
  freetime: withDefault(int, 0),
  freetimegap: withDefault(int, 0),
  limit: withDefault(int, 0),
  ncard: withDefault(list(tuple(int, int)), []),
  naward: withDefault(list(tuple(int, int)), []),
  /** [reward type, item, count, draws]; a number of draws without a price isn't offered. */
  ncost: list(tuple(int, itemId, int, oneOf(1, 10))),
});

export const TableShopPool = table({
  poolId: int,
  randItemType: int,
  randItemId: itemId,
  randItemNum: int,
  showFlag: withDefault(int, 0),
  /** 0 free, 999 for an advertisement, else the reward type of the price. */
  buyType: int,
  buyId: orZero(itemId),
  buyNum: int,
  openId: withDefault(int, 0),
  /** Tenths of the full price. */
  discount: withDefault(int, 10),
  name: textId,
  icon: withDefault(orBlank(picture('Textures/ShopIcon/')), ''),
  // Written by the shop's records, from the slot that sells the pool
  buyLimit: setByClient<number>(),
  gap: setByClient<number>(),
});

export const TablePvpShop = table({
  /** 1 and 2 coin shops, 11 world boss, 12 mutation, 13 guild, 14 abyss, 15 free mode, 16 arena, 1001 lucky wheel. */
  shopType: oneOf(1, 2, 11, 12, 13, 14, 15, 16, 1001),
  wareFold: int,
  poolID: id('TableShopPool.poolId'),
  /** 0 sets no limit. */
  buyNum: int,
  /** Days that a limit holds; -1 while the activity lasts, 0 without a limit. */
  gap: oneOf(0, 1, 7, 30, -1),
});

/** Paid tracks of activities. */
export const TableTqShop = table({
  refreActId: withDefault(orZero(id('TableActivity')), 0),
  pay: reward,
  firstpay: setByClient<[number, number, number]>(),
});

/** The card flip; its rewards and prices begin with a layer, a score or a count. */
export const TableFanpai = table({
  cost: steppedRewards,
  passCondition: list(joined('_', int, int)),
  passAward: steppedRewards,
  progressAward: steppedRewards,
});

export const TableFanpaiAwardPool = table({
  actId: id('TableFanpai'),
  layer: int,
  isBestAward: withDefault(flag, 0),
  award: reward,
});

/** The lucky wheel. */
export const TableZhuanPan = table({
  time: withDefault(int, 86400),
  luckValue: int,
  /** The price of one draw, then of five. */
  pay: steppedRewards,
  luckReward: steppedRewards,
});

export const award_info = unreadTable({
  award_id: int,
  group: int,
  type: int,
  value: int,
  size: int,
  star: int,
  qu: int,
  weight: int,
  group_weight: int,
  times: int,
  pet_id: int,
  level_range: range,
});

/** The prizes of the draw pools; only the server draws from them. */
export const TableDrawCardAward = unreadTable({
  cardPoolId: int,
  type: int,
  itemId,
  itemQua: quality,
  num: int,
  gailv: int,
  sign: withDefault(int, 0),
  /** The notice that all players get when somebody draws the prize. */
  guangbo: withDefault(orZero(id('TableNotify')), 0),
  gailvM: withDefault(list(int), []),
});

/** The prizes of the lucky wheel; only the server draws from them. */
export const TableZhuanPanGaiLv = unreadTable({
  turnTableId: id('TableZhuanPan'),
  weight: int,
  rewardId: reward,
  showGV: withDefault(list(int), []),
});
