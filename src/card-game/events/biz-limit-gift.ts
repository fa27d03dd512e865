import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { registerRecord } from '../ground/records.ts';
import { asGained } from '../rules/goods.ts';
import { Board, Deed } from '../tables/enums/events.ts';
import {
  APP,
  at,
  cardView,
  EventType,
  eachSecond,
  fitRows,
  GetItemName,
  GoodsCell,
  ifStaying,
  Label,
  PriceButton,
  registerController,
  rows,
  showAwards,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import { payOr } from './board-rows.ts';
import { deedTexts } from './deed-texts.ts';
import { events, isOpen } from './events.ts';

/** Rows visible without scrolling. */
const ROWS = 4.4;

/** A limited-time offer that the player's progress has just unlocked. */
class BIZLimitGift extends withPopUp({
  name: 'UIGiftDetail',
  load: cardView('shops/UIGiftDetail'),
  ui: {
    title: Label,
    state: Label,
    time: at('content/time', Label),
    contents: rows({ cell: GoodsCell, name: Label }),
    btnBuy: PriceButton,
  },
}) {
  private id = 0;

  override OnOpen(id: number): void {
    this.id = id;
    eachSecond(this.ui.time, () => this.showTime());
  }

  private get gift() {
    return APP.DATA.EventBoards.steps(Board.LimitGifts).find(({ id }) => id === this.id)!;
  }

  private showTime(): void {
    const left = (this.gift.end ?? 0) - APP.TIME.Now();
    this.ui.time.text = left > 0 ? `${APP.TIME.S2HMS(left)}后收摊` : '收摊了，下次趁早';
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { goods, price, deed, needs = 0, state } = this.gift;
    ui.title.text = word(`function_name_${events.gifts.opensWith}`);
    ui.state.text = `${deedTexts[deed!](needs)}，刚好遇上`;
    fitRows(ui.contents, goods.length, ROWS);
    ui.contents.show(asGained(goods), ({ cell, name }, one) => {
      cell.Show(one);
      name.text = `${GetItemName(one.value)} ×${one.size}`;
    });
    const [value, size] = price!;
    if (state !== 'open') ui.btnBuy.Show({ text: word('sold_out') });
    else
      ui.btnBuy.Show({
        text: word('buy'),
        tone: 'gold',
        price: { value, size },
        go: payOr(value, size, () => this.buy()),
      });
  }

  private buy(): void {
    const done = ifStaying((award: Parameters<typeof showAwards>[0]) => {
      if (this.IsActive) this.Leave();
      showAwards(award);
    });
    APP.DATA.EventBoards.Take(Board.LimitGifts, this.id, 1, done);
  }
}

registerController('BIZOperation_PowerSprintGift', BIZLimitGift);

/** The deed whose offers pop up on each screen. The home screen shows all. */
const SHOWN: Readonly<Record<string, Deed | undefined>> = {
  BIZDungeon: Deed.MapStage,
  BIZDungeon_EliteStage: Deed.EliteStage,
  BIZTower: Deed.TowerStage,
  BIZCardGame: undefined,
};

/** Shows each new offer once, when the player returns to a screen of `SHOWN`. */
class LimitGiftPopUps {
  private readonly onOpen: EventCallback = ([name]) => {
    const { Focus } = APP.BIZ;
    if (!(name in SHOWN) || !Focus || Focus.Name !== name || Focus.BranchDic.size) return;
    if (!isOpen(events.gifts)) return;
    const { EventBoards } = APP.DATA;
    const gift = EventBoards.newOffers(Board.LimitGifts).findLast(
      ({ deed }) => deed === (SHOWN[name] ?? deed),
    );
    if (!gift) return;
    EventBoards.LookAtOffer(Board.LimitGifts, gift.id);
    APP.BIZ.Additive('BIZOperation_PowerSprintGift', gift.id);
  };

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
