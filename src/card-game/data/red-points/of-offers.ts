/*
 * Holds the rules that decide whether red points of the bag, draws, shops and events are lit. Each
 * rule reads the records anew when called and stores nothing, and some take an id to look at a
 * single card or shop. The groups are merged at the end into one table keyed by red point.
 */
import { APP } from '../../ground/app.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { BaseActivityTaskConfig, DNARechargeConfig, ShopConfig } from '../../tables/shops.ts';
import { CostEnoughRedot_Core } from '../draws/pool-questions.ts';
import { heldItems } from '../goods/items.ts';
import { MarkTask } from '../shops/imprint-offers.ts';
import { type Rules, whileOpen } from './rules.ts';
import { wasSeen } from './visits.ts';

// Red points of the bag, draws, shops, events and tasks.

/** Whether a card is fond of a gift that the player holds, and he hasn't opened its gifts since the sign-in. */
function waitsForGift(card: number): boolean {
  const { GirlGiftRedotData } = APP.DATA;
  return GirlGiftRedotData.IsInNeedList(card) && !GirlGiftRedotData.IsInList(card);
}

const inBag = {
  [Type.Box_Show_In_Bag]: () => heldItems().some(({ cfg }) => cfg.RedPoint === 1),
  // One waiting card is enough; the rule below asks the same question for a single card.
  [Type.GirlGift]: () => APP.DATA.CardBag.Array.some(({ id }) => waitsForGift(id)),
  /** By the card's id. */
  [Type.GirlGiftRedot]: waitsForGift,
  [Type.Skin_NotWared]: () => APP.DATA.CardSkins.HaveNoWareSkinAll(),
} satisfies Rules;

const fromDraws = whileOpen(FunctionType.Gacha, {
  [Type.DrawCardAct]: () =>
    [DrawType.card, DrawType.exclusice].some((type) => APP.DATA.CardDraws.AllActPoolNeedShowRedot(type)),
  [Type.ThirtyCards]: () => APP.DATA.ThirtyCards.IsRed(),
});

const ofCores = whileOpen(FunctionType.DrawCore, {
  // Lit if at least one of the answers about cost is true, until the visit to the screen counts as
  // seen.
  [Type.EnouchDrawCore_shine]: () => CostEnoughRedot_Core().some(Boolean) && !wasSeen('BIZGachaCore'),
});

/** `id` is the shop's. */
const atCounters = {
  [Type.Shop_RefreshTime_Full]: (id) => {
    const shop = ShopConfig.Get(id);
    const free = shop ? APP.DATA.CardShops.GetShopFreeRefreshCnt(shop) : 0;
    // Lit only when the free refreshes are full: with a limit of 3, 3 lights it and 2 doesn't.
    // `free > 0` must come first: an unknown shop has 0, so `shop!` is never read without a row,
    // and a limit of 0 doesn't light the point.
    return free > 0 && free >= shop!.RefreshLimit;
  },
  [Type.Shop_Have_Good_Cost_Gold]: (id) => {
    const { CardShops } = APP.DATA;
    return CardShops.waresOf(id).some((ware) => CardShops.isForCoins(ware));
  },
} satisfies Rules;

const inShops = {
  [Type.MarkShop]: () =>
    BaseActivityTaskConfig.rows().some(
      ({ ID }) => APP.DATA.DNAShop.GetActiveTaskStatus(ID) === MarkTask.Ready,
    ),
  [Type.Shop_gift]: () => APP.DATA.CardPackages.HaveNewGift(),
  [Type.OneWeekFund]: () => APP.DATA.OneWeekFund.ISShowRedPoint(),
  // Lit while at least one recharge is bought but its reward not yet taken.
  [Type.DNAShop_Recharge]: () =>
    DNARechargeConfig.rows().some(
      ({ ID }) => APP.DATA.DNAShop.HasDnaRechargeBuy(ID) && !APP.DATA.DNAShop.HasDnaRechargeGet(ID),
    ),
} satisfies Rules;

export const ofOffers = {
  ...inBag,
  ...fromDraws,
  ...ofCores,
  ...atCounters,
  ...inShops,
} satisfies Rules;
