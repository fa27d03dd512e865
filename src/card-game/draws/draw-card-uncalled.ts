import { findDrawPool } from '../data/draws/draw-pool.ts';
import * as questions from '../data/draws/pool-questions.ts';
import * as moreQuestions from '../data/draws/pool-questions-uncalled.ts';
import * as racePools from '../data/draws/race-pools.ts';
import { addToRecord, callsOf } from '../ground/records.ts';
import { DrawType } from '../tables/enums/cards.ts';
import { drawAndShow, RainbowCardJump } from './drawing.ts';

function draw(type: DrawType, kind: number, count: 1 | 10, id: number, resolve?: boolean): void {
  const pool = findDrawPool(type, kind, id);
  if (pool) drawAndShow(pool, count, resolve);
}

/** What the player does with pools of cards and cores, as functions of `APP.DATA.DrawCard`. */
const functions = {
  ...questions,
  ...moreQuestions,
  ...racePools,
  ...callsOf('CardDraws', 'SyncServerData', 'GetOverTime', 'CacheRedCard', 'IsPopSkinSell', 'GetSkinSellId'),
  ...callsOf('CardDraws', 'SetActPoolRedot', 'ActPoolNeedShowRedot', 'AllActPoolNeedShowRedot'),
  ...callsOf('DrawFestivals', 'IsDrawCardActOpen', 'GetDrawActivityNum', 'NeedShowNewDrawActivity'),
  RainbowCardJump,
  DrawCard: (kind: number, count: 1 | 10, id = 1) => draw(DrawType.card, kind, count, id),
  /** `resolve`: breaks common cores down at once. */
  DrawCore: (count: 1 | 10, kind: number, id = 1, resolve = false) =>
    draw(DrawType.exclusice, kind, count, id, resolve),
};

addToRecord('DrawCard', functions);

declare module '../ground/app.ts' {
  interface CardRecords {
    DrawCard: typeof functions;
  }
}
