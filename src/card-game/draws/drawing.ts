import type { DrawPool } from '../data/draws/draw-pool.ts';
import { askSurely } from '../ground/surely.ts';
import { APP, confirm, FastGet, ifStaying, word } from '../toolbox/index.ts';
import type { DrawResult } from '../wire/draws.ts';

export type Seen = (pool: DrawPool, count: number, result: DrawResult) => void;

/** Draws once or ten times. Tickets that are missing are paid with something else, if the player agrees. */
export function draw(pool: DrawPool, count: 1 | 10, done: Seen, resolve = false): void {
  const { missing, substitute } = pool.priceOf(count);
  const send = () => ask(pool, count, done, resolve);
  if (!missing) {
    send();
    return;
  }
  if (!substitute) {
    FastGet(pool.row.CostItemID[0]!);
    return;
  }
  const [item, amount] = substitute;
  const question = pool.isOfCards ? 'sure_cost_other_item_draw_card' : 'sure_cost_other_item_weapondraw_card';
  confirm(word(question, amount, count), () => {
    if (APP.DATA.ItemBag.GetCount(item) >= amount) send();
    else FastGet(item);
  });
}

/** The draw as the player sees it: who gets up, all of them, and once more. */
export function drawAndShow(pool: DrawPool, count: 1 | 10, resolve = false): void {
  const again = () => drawAndShow(pool, count, resolve);
  const show: Seen = (_, __, result) => APP.BIZ.Active('BIZGachaOverview', pool, result, again, resolve);
  draw(pool, count, ifStaying(show), resolve);
}

function ask(pool: DrawPool, count: number, done: Seen, is_destruct: boolean): void {
  const { type, kind, id, record, row } = pool;
  const wish = { drawtype: type, gachaid: kind, drawid: id, count, is_destruct };
  askSurely('cultivate.C2S_DrawCard', wish, (result) => {
    APP.DATA.CardDraws.noteDraw(type, record, row.SpecialPool, count, result);
    done(pool, count, result);
  });
}
