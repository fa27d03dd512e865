/*
 * Takes a draw from the tap to the result pages. `drawAndShow` picks the pages for cards or cores
 * and hands `draw` a callback; `draw` checks the pool, settles how to pay and sends the request,
 * and the reply goes through `showGain` to the display. Going back from the display opens the
 * overview, which receives `again` and can start the same path over.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { type DrawPool, findDrawPool } from '../data/draws/draw-pool.ts';
import { DrawCardType } from '../tables/enums/cards.ts';
import {
  APP,
  askWithRetry,
  C2S,
  canPay,
  confirm,
  EventType,
  FastGet,
  GetItemName,
  showGain,
  toast,
  word,
} from '../toolbox/index.ts';
import type { DrawResult } from '../wire/draws.ts';
import { drawnPrizes } from './prizes.ts';

type Done = (result: DrawResult) => void;

/** Asks before it shows the sources of a missing ticket, for the ticket that `RainbowCardJump` names. */
export const RainbowCardJump = (ticket: number): void =>
  confirm(word('RainbowCardJump', GetItemName(ticket)), () => FastGet(ticket));

/** Draws once or ten times. If tickets are missing, the player can pay with another item that he has. */
function draw(pool: DrawPool, count: 1 | 10, is_destruct: boolean, done: Done): void {
  const { type, kind, id, row, isOfCards } = pool;
  // Looked up anew because a page can still hold a pool that has closed since; the event lets
  // listeners update.
  if (!findDrawPool(type, kind, id)?.isOpen) {
    toast(word('activity_is_over'));
    EventManager.TriggerListener(EventType.OnCardPoolDataChange);
    return;
  }
  const { missing, substitute } = pool.priceOf(count);
  const send = () =>
    askWithRetry(
      C2S('cultivate.DrawCard'),
      { drawtype: type, gachaid: kind, drawid: id, count, is_destruct },
      done,
    );
  if (!missing) {
    send();
    return;
  }
  // Without a substitute the player is sent to the sources of the first ticket in `CostItemID`. A
  // question comes first only in an `ActPool` whose ticket the parameter names.
  if (!substitute) {
    const [ticket = 0] = row.CostItemID;
    const [isAsked, asked] = SystemConfig.Get('RainbowCardJump') ?? [];
    if (kind === DrawCardType.ActPool && isAsked && asked === ticket) RainbowCardJump(ticket);
    else FastGet(ticket);
    return;
  }
  if (!canPay([substitute])) return;
  const [, amount] = substitute;
  const question = isOfCards ? 'sure_cost_other_item_draw_card' : 'sure_cost_other_item_weapondraw_card';
  // The goods can change while the question is open, so they are checked again before the request.
  confirm(word(question, amount, count), () => void (canPay([substitute]) && send()));
}

/** Draws and shows the results: first one by one, then all together, with a button to draw again. */
export function drawAndShow(pool: DrawPool, count: 1 | 10, resolve = false): void {
  const [display, overview] = pool.isOfCards
    ? (['BIZGachaCardDisplay', 'BIZGachaOverview'] as const)
    : (['BIZDrawCore', 'BIZResult_Core'] as const);
  const again = () => drawAndShow(pool, count, resolve);
  const show: Done = (result) => {
    if (pool.isOfCards) APP.DATA.CardDraws.CacheRedCard(result.newItem);
    const became = pool.isOfCards ? [] : drawnPrizes(pool, result, resolve).map((prize) => prize.became);
    const { Item, ItemNumber } = pool.row;
    // The amount grows with the draws: an `ItemNumber` of 2 and ten draws give 20.
    const extra = word('draw_card_overview_tip', ItemNumber * count, GetItemName(Item));
    const shown = APP.BIZ.Active(display, result.getItem, undefined, result.newItem, became, extra);
    // Without an opened page there is nothing to attach the overview to.
    if (!shown) return;
    shown.onBack = () => APP.BIZ.Active(overview, pool, result, again, resolve);
  };
  draw(pool, count, resolve, (result) => showGain(() => show(result)));
}
