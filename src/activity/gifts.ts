import { ActivityManager, type ModuleTask, taskLook, VipManager } from '../data/index.ts';
import {
  APP,
  afterAd,
  FREE,
  ItemIDEnum,
  MONEY,
  type Price,
  ResTablesConfig,
  type RowOf,
  ShowItemDetails,
  ShowUIRewards,
  type TaskLook,
  TaskTarget,
  textOf,
} from '../ui/index.ts';

type Gift = RowOf<'TableActivityActGift'>;

const FOR_NOTHING = 10069;
const YUAN = 10054;
const DISCOUNT = 10031;
const LEFT = 10815;
const REWARD_LAYER = 2;

/** The price row of a gift. The gift's task counts purchases and holds the goods. */
export function giftOf({ tarNum = 0 }: ModuleTask): Gift | undefined {
  return ResTablesConfig.Ins.getTableActivityActGiftById(tarNum);
}

export function priceOf({ costType, costId, costNum }: Gift): Price {
  if (costType === MONEY) return { text: textOf(YUAN) + costNum };
  if (costType === FREE) return { text: textOf(FOR_NOTHING), isForAd: true };
  if (costNum === '0') return { text: textOf(FOR_NOTHING) };
  return { text: costNum, itemId: costId };
}

export const showTooFewDiamonds = (): void => APP.Tips.ShowItemNotEnough(ItemIDEnum.DIAMOND);

function showDiamonds(): void {
  ShowItemDetails(ItemIDEnum.DIAMOND);
  showTooFewDiamonds();
}

/**
 * Buys a gift with money, an ad or diamonds. `lack` runs when the player has too few diamonds; the server deducts them.
 */
export function buyGift(task: ModuleTask, lack = showDiamonds): void {
  const gift = giftOf(task);
  if (!gift) return;
  const take = () => ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task);
  if (gift.costType === MONEY) {
    const product = ResTablesConfig.Ins.getTableVipCZByCzId(gift.costId);
    if (product) VipManager.Ins.testChongZhi(product.id, product.czCost);
  } else if (gift.costType === FREE) {
    afterAd(take);
  } else if (APP.DATA.Role.diamond >= Number(gift.costNum)) take();
  else lack();
}

/** Shows the goods of gifts that were just paid for with money. `products` are the ids sent by the server. */
export function showPaidGifts(products: readonly number[]): void {
  const tables = ResTablesConfig.Ins;
  const awards = Object.values(tables.getTableByName('TableActivitySevendDayAct'))
    .filter(({ tarType, tarNum }) => {
      const gift = tarType === TaskTarget.Gift && tables.getTableActivityActGiftById(tarNum);
      return gift && gift.costType === MONEY && products.includes(gift.costId);
    })
    .flatMap(({ award }) => award.map(([, id, num]) => ({ id, num })));
  if (awards.length) ShowUIRewards(awards, REWARD_LAYER, false);
}

/** A gift as a row in an activity's list: price, purchases left and discount. */
export function giftLook(task: ModuleTask): TaskLook {
  const gift = giftOf(task);
  const look = taskLook(task);
  if (!gift) return look;
  const { curNum, comNum, showType } = task;
  const tenths = Number(gift.zhekou) / 100;
  return {
    ...look,
    progress: curNum / comNum,
    count:
      gift.costType === MONEY ? `${textOf(LEFT)} ${Math.max(0, comNum - curNum)}` : `(${curNum}/${comNum})`,
    state: showType === 2 ? 'done' : 'buy',
    price: priceOf(gift),
    press: () => buyGift(task),
    discount: tenths > 0 ? tenths + textOf(DISCOUNT) : undefined,
  };
}
