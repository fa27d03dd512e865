/*
 * Holds the offers, sales and presents that the server sends, and answers what they cost, whether
 * the player has them and whether a red point is due. `Listen` fills the lists, which stay empty
 * until the first messages arrive; each message replaces its list. Purchases go through
 * `confirmPurchase`, which gets the price as a function and the request as a callback. The
 * answer's award goes to the caller's `done`, while the lists here stay as they are until the next
 * message.
 */
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { type Amount, amountsOf } from '../../rules/goods.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { EmojiConfig, HeroFrameConfig, SkinConfig } from '../../tables/goods.ts';
import { SkinRecommendConfig } from '../../tables/shops.ts';
import { confirmPurchase } from '../../toolbox/buying.ts';
import type { Gained } from '../../wire/records.ts';
import type { GivenSkin, SkinOffer, SkinSaleRecord } from '../../wire/shops.ts';
import { held } from '../goods/items.ts';
import { hasUnseen, markSeen } from '../player/seen.ts';

/** Storage keys of the skins and emojis that the player has seen. */
const SKINS_SEEN = 'prefs_shop_skin_reddot';
const EMOJIS_SEEN = 'prefs_shop_emoji_reddot';

/**
 * Skins and emojis on sale, and skins that friends have sent. Prices, reductions and presents:
 * `server/card-game/shops/skins.ts`.
 */
export class CardWardrobe {
  skin_shop: readonly SkinOffer[] = [];
  emoji_shop: readonly SkinOffer[] = [];
  private sales: readonly SkinSaleRecord[] = [];
  private gifts: readonly GivenSkin[] = [];

  Listen(): void {
    // Copies the message's fields by name, so `skin_shop` and `emoji_shop` must be called the same
    // here as on the wire.
    hear(S2C('cultivate.SkinShop'), (shops) => Object.assign(this, shops));
    hear(S2C('recharge.SendRedCardSkinNotify'), ({ infos }) => {
      // Stored before the event is triggered, so that listeners who check red points see the new
      // list.
      this.sales = infos;
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
    hear(S2C('cultivate.GiveSkinNotify'), ({ gifts }) => {
      this.gifts = gifts;
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  isHeld(id: number): boolean {
    const { CardSkins } = APP.DATA;
    // The order decides: hero frames are counted as items, then skins are tried, and any id found
    // in neither table is taken for an emoji.
    if (HeroFrameConfig.Get(id)) return held(id) > 0;
    return SkinConfig.Get(id) ? CardSkins.IsHaveSkin(id) : CardSkins.IsHaveEmoji(id);
  }

  /** Whether an offer has a lower price now. */
  isReduced({ start_time, end_time }: SkinOffer): boolean {
    const now = APP.TIME.Now();
    // The start belongs to the period, the end doesn't: from 100 to 200, a price is reduced at 100
    // and at 199, but no longer at 200.
    return start_time <= now && now < end_time;
  }

  /** One or two prices, of which the player chooses one. Ticket prices of the first skins are lower during a sale. */
  pricesOf(offer: SkinOffer): Amount[] {
    // A reduced offer returns here, so the ticket sale below is never added on top of it.
    if (this.isReduced(offer)) return amountsOf(offer.discountcost, offer.discountprice);
    const isSkin = SkinConfig.Get(offer.skin_id) !== undefined;
    return offer.costtype.map((item, i) => {
      // `costtype` and `costval` run in parallel: the second currency belongs to the second price.
      const price = offer.costval[i]!;
      const isSale = isSkin && item === ItemIDEnum.Ticket;
      return [item, isSale ? APP.DATA.GMActivityManager.GetSkinPrice(price) : price];
    });
  }

  /** `pos` is the chosen price: 1 or 2. */
  BuySkin(offer: SkinOffer, pos: number, done: (award: Gained[]) => void): void {
    // Worked out anew at each call, since a reduction can begin or end while the player decides.
    // `pos` counts from 1, so 2 reads index 1; it must name an existing price, or `buy` throws
    // when it takes the currency.
    const price = () => this.pricesOf(offer)[pos - 1]!;
    const buy = () => {
      // Noted before the request: the reduction could end before the answer comes, and the check
      // there must fit the moment of purchase.
      const isReduced = this.isReduced(offer);
      const [currency] = price();
      askWithRetry(C2S('cultivate.BuySkin'), { id: offer.id, pos }, ({ award }) => {
        const isSkin = SkinConfig.Get(offer.skin_id) !== undefined;
        // Emojis and reduced skins aren't reported, just as a reduced price takes no part in the
        // ticket sale.
        if (isSkin && !isReduced) APP.DATA.GMActivityManager.BuySkinSuccess(currency);
        done(award);
      });
    };
    confirmPurchase({ goods: [{ value: offer.skin_id, size: 1 }], price, buy });
  }

  // --- Red points for new skins and emojis that the player hasn't seen

  private get newSkins(): number[] {
    // New means marked with `RedPoint` 1 in the table and not yet held, so a purchase also takes a
    // skin off this list.
    const isNew = ({ skin_id }: SkinOffer) =>
      SkinConfig.Get(skin_id)?.RedPoint === 1 && !this.isHeld(skin_id);
    return this.skin_shop.filter(isNew).map(({ skin_id }) => skin_id);
  }

  private get newEmojis(): number[] {
    const isNew = ({ skin_id }: SkinOffer) =>
      EmojiConfig.Get(skin_id)?.RedPoint === 1 && !this.isHeld(skin_id);
    return this.emoji_shop.filter(isNew).map(({ skin_id }) => skin_id);
  }

  HaveNewSkin(): boolean {
    return hasUnseen(SKINS_SEEN, this.newSkins);
  }

  /**
   * Marks just the skins that are new at this moment; one offered later brings the red point back.
   */
  SaveNewSkin(): void {
    markSeen(SKINS_SEEN, this.newSkins);
  }

  HaveNewEmoji(): boolean {
    return hasUnseen(EMOJIS_SEEN, this.newEmojis);
  }

  SaveNewEmoji(): void {
    markSeen(EMOJIS_SEEN, this.newEmojis);
  }

  // --- Skins offered for a card that the player has just drawn

  /** Offers that the player can still buy. */
  runningSales(): SkinSaleRecord[] {
    const now = APP.TIME.Now();
    // A sale whose `limittime` equals the present second is already over.
    return this.sales.filter(({ limittime, isBuy }) => !isBuy && limittime > now);
  }

  GetSkinRecommendInfo(card: number): SkinSaleRecord | undefined {
    // Also finds sales that are bought or over, unlike `runningSales`.
    return this.sales.find(({ baseid }) => baseid === card);
  }

  BuyRecommendSkin(baseid: number, done: (award: Gained[]) => void): void {
    // The card must have a row in `SkinRecommendConfig`; without one this line throws.
    const { ItemID, DiscountCost, DiscountPrice } = SkinRecommendConfig.Get(baseid)!;
    const isRunning = () => this.runningSales().some((sale) => sale.baseid === baseid);
    confirmPurchase({
      goods: [{ value: ItemID, size: 1 }],
      // Uses the first currency and price of the row. There is no price once the sale has ended or
      // the skin is bought, even if that happens after the question was opened.
      price: () => (isRunning() ? [DiscountCost[0]!, DiscountPrice[0]!] : undefined),
      buy: () => askWithRetry(C2S('recharge.BuyRedCardSkin'), { baseid }, ({ award }) => done(award)),
    });
  }

  // --- Skins sent by friends

  GetGiveSkins(): readonly GivenSkin[] {
    return this.gifts;
  }

  GiveSkin({ id }: SkinOffer, uid: number, content: string, done: () => void): void {
    // Sends the offer's `id`, not its `skin_id`.
    askWithRetry(C2S('cultivate.GiveSkin'), { id, uid, content }, done);
  }

  /**
   * The present stays in `gifts` until the next `GiveSkinNotify` replaces the list.
   */
  ReceiveSkin(mailid: number, done: (award: Gained[]) => void): void {
    askWithRetry(C2S('cultivate.ReceiveSkin'), { mailid }, ({ award }) => done(award));
  }

  // Not called in this client

  HaveNotGetLimitSkin = (): boolean => this.GetAllLimitSkin().some(({ skin_id }) => !this.isHeld(skin_id));

  /** Skins with a lower price now. */
  GetAllLimitSkin = (): SkinOffer[] => this.skin_shop.filter((offer) => this.isReduced(offer));
}

registerRecord('CardWardrobe', CardWardrobe);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardWardrobe: CardWardrobe;
  }
}
