/*
 * Offers a limited-time gift and decides when to bring it up. `LimitGiftPopUps` listens for
 * screens becoming active, picks a new offer that suits the screen and opens `BIZLimitGift` on top
 * with the offer's id. The pop-up reads its content from the event boards by that id, and a
 * purchase goes through a confirmation to `Take`.
 */
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { registerRecord } from '../ground/records.ts';
import { type Gift, GiftPopUp } from '../panels/gift-pop-up.ts';
import { asGained } from '../rules/goods.ts';
import { Board, Deed } from '../tables/enums/events.ts';
import { APP, confirmPurchase, EventType, registerController, showAwards, word } from '../toolbox/index.ts';
import { deedTexts } from './deed-texts.ts';
import { events, isOpen } from './events.ts';

/**
 * A limited-time offer that the player's progress has just unlocked. Conditions and hours: `EjectGiftConfig` in
 * `content/card-game/tables/events.ts`; prices: `event-steps.ts` beside it. Each can be bought once.
 */
class BIZLimitGift extends GiftPopUp {
  override OnOpen(id: number): void {
    super.OnOpen(id);
    APP.DATA.EventBoards.LookAtOffer(Board.LimitGifts, id);
  }

  /**
   * Looked up on each use, so state and price are current. The id must belong to a step of this
   * board, as the result is used without a check.
   */
  private get step() {
    return APP.DATA.EventBoards.steps(Board.LimitGifts).find(({ id }) => id === this.id)!;
  }

  /**
   * A step without an end counts as ended: 0 minus the present time is negative.
   */
  protected get timeText(): string {
    const left = (this.step.end ?? 0) - APP.TIME.Now();
    return left > 0 ? `${APP.TIME.S2HMS(left)}后收摊` : '收摊了，下次趁早';
  }

  /**
   * Needs a step with both a price and a deed. The purchase can be started in the state 'open'; in
   * any other, the button has a text but no `go`.
   */
  protected get gift(): Gift {
    const { goods, price, deed, needs = 0, state } = this.step;
    const [value, size] = price!;
    const go = () => confirmPurchase({ goods: asGained(goods), price: () => price, buy: () => this.buy() });
    return {
      title: word(`function_name_${events.gifts.opensWith}`),
      state: `${deedTexts[deed!](needs)}，刚好遇上`,
      goods: asGained(goods),
      action:
        state === 'open'
          ? { text: word('buy'), tone: 'gold', price: { value, size }, go }
          : { text: word('sold_out') },
    };
  }

  private buy(): void {
    APP.DATA.EventBoards.Take(Board.LimitGifts, this.id, 1, (award) => {
      // The player may have closed the pop-up before the award arrives; he still sees the award.
      if (this.IsActive) this.Leave();
      showAwards(award);
    });
  }
}

registerController('BIZOperation_PowerSprintGift', BIZLimitGift);

/** The deed whose offers pop up on each screen. The home screen shows all. */
const OFFERS_ON: Readonly<Record<string, Deed | undefined>> = {
  BIZDungeon: Deed.MapStage,
  BIZDungeon_EliteStage: Deed.EliteStage,
  BIZTower: Deed.TowerStage,
  BIZCardGame: undefined,
};

/** Shows each new offer once, when the player returns to a screen of `OFFERS_ON`. */
class LimitGiftPopUps {
  /**
   * Leaves early unless the named screen is in focus with nothing in its `BranchDic`. The test
   * uses `in`, because the home screen is listed with the value undefined.
   */
  private readonly onOpen: EventCallback<'OnBIZActive'> = ([name]) => {
    const { Focus } = APP.BIZ;
    if (!(name in OFFERS_ON) || !Focus || Focus.Name !== name || Focus.BranchDic.size) return;
    if (!isOpen(events.gifts)) return;
    const { EventBoards } = APP.DATA;
    // Where the screen has no deed of its own, `deed` is compared with itself, so every offer
    // matches. If several match, the last in the list is shown.
    const gift = EventBoards.newOffers(Board.LimitGifts).findLast(
      ({ deed }) => deed === (OFFERS_ON[name] ?? deed),
    );
    if (!gift) return;
    APP.BIZ.Additive('BIZOperation_PowerSprintGift', gift.id);
  };

  /**
   * `onOpen` is a field, so `Clear` passes the very function that was added here.
   */
  Listen(): void {
    EventManager.AddListener(EventType.OnBIZActive, this.onOpen);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnBIZActive, this.onOpen);
  }
}

registerRecord('LimitGiftPopUps', LimitGiftPopUps);

declare module '../ground/app.ts' {
  interface CardRecords {
    LimitGiftPopUps: LimitGiftPopUps;
  }
}

declare module '../../core/screens.ts' {
  interface Screens {
    BIZOperation_PowerSprintGift: BIZLimitGift;
  }
}
