import type { DrawPool } from '../data/draws/draw-pool.ts';
import {
  APP,
  cardView,
  GetItemName,
  ImageChange,
  Label,
  Node,
  PriceButton,
  registerController,
  tween,
  withView,
  word,
} from '../toolbox/index.ts';
import type { DrawResult } from '../wire/draws.ts';
import { type Drawn, DrawnCard, lightOf } from './drawn-card.ts';
import { guaranteeText } from './guarantee.ts';
import { drawnPrizes } from './prizes.ts';

/** Seconds between two cards that drop into place, and that each one takes. */
const DROP_INTERVAL = 0.05;
const DROP_SECONDS = 0.22;
/** The screens that show a draw: first its cards one by one, then all. */
const OF_A_DRAW = ['BIZGachaCardDisplay', 'BIZDrawCore', 'BIZGachaOverview', 'BIZResult_Core'];
/** Seconds in which taps that were meant for the last card don't draw again, nor open a card. */
const STRAY_TAPS = 0.8;
/** Scale of a single drawn card. */
const SINGLE_SCALE = 1.3;

/** The results of a draw, with a button to draw again. */
class Overview extends withView({
  name: 'UIGachaCardOverview',
  load: cardView('draws/UIGachaCardOverview'),
  layer: 3,
  isFull: true,
  back: ['content/btnOK'],
  ui: {
    title: Label,
    cards: Node,
    card: [DrawnCard],
    light: [ImageChange],
    sparks: Node,
    btnAgain: PriceButton,
    result: Label,
    shield: Node,
  },
}) {
  private again: (() => void) | null = null;
  private shown: { pool: DrawPool; result: DrawResult; resolve: boolean } | null = null;

  /** `again` repeats the draw. Without arguments, as on the way back, the screen keeps its results. */
  override OnOpen(pool?: DrawPool, result?: DrawResult, again?: () => void, resolve = false): void {
    if (pool && result) this.shown = { pool, result, resolve };
    this.again = again ?? this.again;
    this.placeCards();
    const { shield } = this.ui;
    shield.active = true;
    tween(shield)
      .delay(STRAY_TAPS)
      .call(() => {
        shield.active = false;
      })
      .start();
  }

  /** Returns to the draws, or to where the player was when the results arrived. */
  override Leave(): void {
    const before = APP.BIZ.RecordArray.findLast(({ Name }) => !OF_A_DRAW.includes(Name));
    void APP.BIZ.FallBack(before?.Name);
  }

  /** Returns to the draws if this screen fails to load. The default would open the drawn cards again. */
  override GiveUp(): void {
    this.Leave();
  }

  override OnRefresh(): void {
    if (!this.shown) return;
    const { ui, again } = this;
    const { pool, result } = this.shown;
    const count = result.getItem.length;
    const { CostItemID, CostItemNum, Item, ItemNumber } = pool.row;
    ui.title.text = word(pool.isOfCards ? 'draw_result_cards' : 'draw_result_cores');
    const price = { value: CostItemID[0]!, size: CostItemNum[0]! * count };
    ui.btnAgain.Show({ text: word('draw_again', count), price, go: () => again?.() });
    ui.result.text = [
      word('draw_card_overview_tip', ItemNumber * count, GetItemName(Item)),
      guaranteeText(pool),
    ].join('　');
  }

  /** Drops the cards into their places. The best one is in the middle, and comes last. */
  private placeCards(): void {
    const { ui, shown } = this;
    const drawn = shown ? drawnPrizes(shown.pool, shown.result, shown.resolve) : [];
    const best = [...drawn].sort((a, b) => rankOf(b) - rankOf(a))[0];
    const all = best ? [best, ...drawn.filter((each) => each !== best)] : [];
    for (const [i, card] of ui.card.entries()) {
      const light = all[i] ? lightOf(all[i].id) : 0;
      card.node.active = i < all.length;
      // Only purple and golden prizes have a light
      ui.light[i]!.node.active = light > 0;
      if (!all[i]) continue;
      ui.light[i]!.ShowImage(light);
      const { id } = all[i];
      const open = () => APP.BIZ.Additive('BIZPopCardDetails', id);
      card.Show(all[i], shown?.pool.isOfCards ? open : null);
      this.drop(card.node, i === 0 ? all.length : i);
    }
    const size = all.length > 1 ? 1 : SINGLE_SCALE;
    ui.cards.setScale(size, size);
    ui.sparks.active = best !== undefined && lightOf(best.id) > 0;
  }

  private drop(card: Node, turn: number): void {
    const { scaleX, scaleY } = card;
    card.opacity = 0;
    card.setScale(scaleX * 1.5, scaleY * 1.5);
    tween(card)
      .delay(turn * DROP_INTERVAL)
      .to(DROP_SECONDS, { scaleX, scaleY, opacity: 255 }, 'backOut')
      .start();
  }
}

const rankOf = ({ id, isNew }: Drawn): number => 2 * lightOf(id) + Number(isNew);

class BIZGachaOverview extends Overview {}
class BIZResult_Core extends Overview {}
registerController('BIZGachaOverview', BIZGachaOverview);
registerController('BIZResult_Core', BIZResult_Core);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGachaOverview: BIZGachaOverview;
    BIZResult_Core: BIZResult_Core;
  }
}
