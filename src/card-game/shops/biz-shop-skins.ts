/*
 * Shows the skins on sale as a list with one chosen skin in large, which can be bought or given
 * away. `offers` sorts the stock, `offer` picks the chosen one from it, and `OnRefresh` draws the
 * list and passes the choice to `showOffer`. A tap on a row stores its id in `own` and refreshes.
 * Changes of the bag or of red points refresh the page too, and a timer updates just the
 * countdown.
 */
import type { PageHost } from '../panels/page-host.ts';
import { GetOriginID } from '../rules/skins.ts';
import { SkinConfig } from '../tables/goods.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  copies,
  EmojiItem,
  EventType,
  eachSecond,
  FunctionType,
  faceOf,
  GetItemName,
  ImageChange,
  ItemIDEnum,
  keptBy,
  Label,
  Node,
  onClick,
  PriceButton,
  put,
  rarityIndex,
  registerController,
  rows,
  Sprite,
  toast,
  withView,
  word,
} from '../toolbox/index.ts';
import type { SkinOffer } from '../wire/shops.ts';
import { firstOf } from './counters.ts';
import { buyFromWardrobe, discountText, playBonusEmoji } from './wardrobe.ts';

/**
 * The shop's page of skins: buy one, or give it to a friend. Prices: `content/card-game/tables/skins.ts`; reductions,
 * another one each Monday: `server/card-game/shops/skins.ts`.
 */
class BIZShopSkins extends withView({
  name: 'UIShopSkins',
  load: cardView('shops/UIShopSkins'),
  layer: 1,
  ui: {
    figure: CardFigure,
    emoji: EmojiItem,
    plate: at('content/stage/plate/text', Label),
    sales: copies({ saleFace: Sprite }),
    btnLetters: Button,
    time: at('content/time', Label),
    skins: rows({
      tile: ImageChange,
      face: Sprite,
      held: Node,
      off: Node,
      special: Node,
      offText: at('off/text', Label),
      select: Node,
      name: Label,
    }),
    btnGive: PriceButton,
    btnBuy: PriceButton,
  },
}) {
  private host: PageHost | null = null;
  /**
   * `keptBy` exchanges this object for the one it returns for the host, so a choice must be
   * written into it; assigning a new object would break that link.
   */
  private own = { offer: 0 };

  override OnOpen(host?: PageHost): void {
    this.host = host ?? this.host;
    // Needs the host, so it comes after the line that sets it. Opening again without a host keeps
    // the earlier one.
    if (this.host) this.own = keptBy(this.host, this.Name, this.own);
    this.Listen(EventType.OnBagChanged, () => this.Refresh());
    this.Listen(EventType.OnNeedCheckRedPoint, () => this.Refresh());
    // A full refresh each second would redraw the whole list, so the timer changes just the text.
    eachSecond(this.ui.time, () => this.showTime());
    APP.DATA.CardWardrobe.SaveNewSkin();
  }

  /** Sorts skins: first those the player lacks, discounted ones before the others. */
  private get offers(): SkinOffer[] {
    // `isHeld` and `isReduced` are taken off their object and called without it, so they must not
    // depend on `this`.
    const { skin_shop, isHeld, isReduced } = APP.DATA.CardWardrobe;
    // Gives -1 for a reduced skin the player lacks, 0 for another he lacks, 1 for a reduced one he
    // holds and 2 for the rest.
    const order = (offer: SkinOffer) => 2 * Number(isHeld(offer.skin_id)) - Number(isReduced(offer));
    const rank = ({ skin_id }: SkinOffer) => SkinConfig.Get(skin_id)?.Rank ?? 0;
    // Sorts a copy, since `sort` would reorder the shared `skin_shop`. Within equal order the
    // higher `Rank` comes first, and a skin without a config counts as 0.
    return [...skin_shop].sort((a, b) => order(a) - order(b) || rank(b) - rank(a));
  }

  /**
   * Falls back to the first sorted skin if none is chosen or the chosen one is no longer sold. It
   * is undefined when the shop is empty.
   */
  private get offer(): SkinOffer | undefined {
    return this.offers.find(({ id }) => id === this.own.offer) ?? this.offers[0];
  }

  /**
   * Runs from the timer as well as from `OnRefresh`, so it must cope with an empty shop. The text
   * is cleared when the chosen skin has no reduction.
   */
  private showTime(): void {
    const { offer } = this;
    const isReduced = offer && APP.DATA.CardWardrobe.isReduced(offer);
    this.ui.time.text = isReduced
      ? word('discount_disappear', APP.TIME.S2HMS(offer.end_time - APP.TIME.Now()))
      : '';
  }

  override OnRefresh(): void {
    // `offer` is a getter that sorts the stock at each reading, so it is read once here.
    const { ui, offer } = this;
    const { CardWardrobe } = APP.DATA;
    this.host?.RefreshAssest([ItemIDEnum.Gem, ItemIDEnum.Ticket]);
    ui.btnLetters.node.active = CardWardrobe.GetGiveSkins().length > 0;
    onClick(ui.btnLetters, () => APP.BIZ.Additive('BIZPresentSkin', 2));
    ui.sales.show(CardWardrobe.runningSales(), ({ node, saleFace }, { baseid }) => {
      put(saleFace, faceOf(baseid));
      onClick(node, () => APP.BIZ.Additive('BIZPopLimitSkinSell', baseid));
    });
    // The purse, letters and sales above are updated even when no skin is sold.
    if (!offer) return;
    ui.skins.show(this.offers, (row, each) => {
      row.tile.ShowImage(rarityIndex(SkinConfig.Get(each.skin_id)?.Rare ?? 1));
      put(row.face, faceOf(each.skin_id));
      row.held.active = CardWardrobe.isHeld(each.skin_id);
      row.offText.text = discountText(each);
      // Follows the text just set, so the badge hides when there is no discount to name.
      row.off.active = row.offText.text !== '';
      row.special.active = APP.Helper.SystemHelper.ShowSkinTag(each.skin_id);
      row.select.active = each === offer || each.id === offer.id;
      row.name.text = GetItemName(each.skin_id);
      onClick(row.node, () => {
        this.own.offer = each.id;
        this.Refresh();
      });
    });
    this.showOffer(offer);
    this.showTime();
  }

  private showOffer(offer: SkinOffer): void {
    const { ui } = this;
    const { CardWardrobe } = APP.DATA;
    ui.figure.Show(offer.skin_id);
    playBonusEmoji(ui.emoji, offer.skin_id);
    // Some skins have names like "周一到周五", so the card's name stands before it
    ui.plate.text = `${GetItemName(GetOriginID(offer.skin_id))} · ${GetItemName(offer.skin_id)}`;
    // Tested at the tap, not while drawing, so the buttons look the same whether or not the
    // function is open.
    const isOpen = () => APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Skin);
    const price = firstOf(CardWardrobe.pricesOf(offer));
    if (CardWardrobe.isHeld(offer.skin_id))
      ui.btnBuy.Show({ text: word('owned'), go: () => toast(word('already_have_skin')), tone: 'grey' });
    else
      ui.btnBuy.Show({
        text: word('buy'),
        tone: 'gold',
        price,
        go: () => isOpen() && buyFromWardrobe(offer, 'BIZBuySkin'),
      });
    // Shown for skins the player holds too, since a gift goes to someone else.
    ui.btnGive.Show({
      text: word('give_skin'),
      price: firstOf([[offer.givetype, offer.giveval]]),
      go: () => isOpen() && APP.BIZ.Additive('BIZPresentSkin', 1, offer),
    });
  }
}

registerController('BIZShopSkins', BIZShopSkins);
