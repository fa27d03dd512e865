/*
 * Joins functions about draw pools, from several modules and from `CardDraws`, into one object and
 * adds it to the records as `DrawCard`. In the object literal a later entry replaces an earlier
 * one of the same name, so `AddHopeCard`, `DeleteHopecard` and `SwitchRacePool` as written out
 * below win over those spread in above. The wrappers around them fix the draw type or drop
 * arguments before they pass a call on.
 */
import * as corePools from '../data/draws/core-pools-uncalled.ts';
import { findDrawPool } from '../data/draws/draw-pool.ts';
import * as questions from '../data/draws/pool-questions.ts';
import * as moreQuestions from '../data/draws/pool-questions-uncalled.ts';
import * as racePools from '../data/draws/race-pools.ts';
import { addToRecord, callsOf } from '../ground/records.ts';
import type { PoolRow, SeasonPool } from '../rules/draws.ts';
import { DrawType } from '../tables/enums/cards.ts';
import { APP, EventManager, EventType, ImageChange, Label, type Node, word } from '../toolbox/index.ts';
import * as festivals from './draw-festivals-uncalled.ts';
import { drawAndShow, RainbowCardJump } from './drawing.ts';

const { card, exclusice: core } = DrawType;

/**
 * An unknown pool is ignored without a message.
 */
function draw(type: DrawType, kind: number, count: 1 | 10, id: number, resolve?: boolean): void {
  const pool = findDrawPool(type, kind, id);
  if (pool) drawAndShow(pool, count, resolve);
}

/** Shows the draws until the next guaranteed core: in a bubble if it is one of the first draws, else as text. */
function ShowCount(root: Node, row: PoolRow & Partial<SeasonPool>): void {
  const { GuaranteedTips = 0, GuaranteedRarityTips } = corePools.GetGuaranteedCfg(row) ?? {};
  // Without a configuration `GuaranteedTips` is 0, so with a count of 0 or more nothing is left
  // and the bubble stays hidden.
  const left = GuaranteedTips - corePools.GetCoreCountSpecial(row);
  const bubble = root.find('GuaranteedBubble');
  const number = bubble?.find('num');
  if (bubble) bubble.active = left > 0;
  // For the last draw the bubble shows its own image without a number.
  if (number) number.active = left > 1;
  show(number, String(left));
  // There are four images: 1 is added for a `GuaranteedRarityTips` of 1, and 2 for the last draw,
  // so both together give image 3.
  const look = Number(GuaranteedRarityTips === 1) + 2 * Number(left === 1);
  bubble?.find('tips')?.getComponent(ImageChange)?.ShowImage(look);

  const text = root.find('WinCount');
  // Bubble and text exclude each other: one needs `left` above 0, the other 0 or less.
  if (text) text.active = left <= 0 && row.Displaypro === 1;
  const draws = row.Guaranteed - APP.DATA.CardDraws.countOf(core, row.SpecialPool).curRound;
  show(text, word('draw_until', draws, word('guaranteed_core_gold')));
}

function show(node: Node | null | undefined, text: string): void {
  const label = node?.getComponent(Label);
  if (label) label.text = text;
}

/** What the player does with pools of cards and cores, as functions of `APP.DATA.DrawCard`. */
const functions = {
  ...questions,
  ...moreQuestions,
  ...corePools,
  ...festivals,
  ...racePools,
  ...callsOf('CardDraws', 'SyncServerData', 'GetOverTime', 'CacheRedCard', 'IsPopSkinSell', 'GetSkinSellId'),
  ...callsOf('CardDraws', 'SetNotShowRedot', 'GetShowRedot', 'SetSelectBIZ', 'ClearTemp', 'ClearCard'),
  ...callsOf('CardDraws', 'SetCoreSelectIndex'),
  GetOverTime2: (pool: SeasonPool): number[] => APP.DATA.CardDraws.GetOverTime(pool),
  SetActPoolRedot: (id: number): void => APP.DATA.CardDraws.SetActPoolRedot(card, id),
  ActPoolNeedShowRedot: (id: number): boolean => APP.DATA.CardDraws.ActPoolNeedShowRedot(card, id),
  AllActPoolNeedShowRedot: (): boolean => APP.DATA.CardDraws.AllActPoolNeedShowRedot(card),
  SetCoreActPoolRedot: (id: number): void => APP.DATA.CardDraws.SetActPoolRedot(core, id),
  CoreActPoolNeedShowRedot: (id: number): boolean => APP.DATA.CardDraws.ActPoolNeedShowRedot(core, id),
  CoreAllActPoolNeedShowRedot: (): boolean => APP.DATA.CardDraws.AllActPoolNeedShowRedot(core),
  RainbowCardJump,
  /** `kind` is the one of the races' pools, the only ones with wishes by race. */
  AddHopeCard: (_kind: number, id: number, done?: () => void): void => questions.AddHopeCard(id, done),
  // The kind and the race are accepted by position and dropped; the id alone tells which wish to
  // delete.
  DeleteHopecard: (_kind: number, id: number, _race: number, done?: () => void): void =>
    questions.DeleteHopecard(id, done),
  // The event comes after the switch, so listeners that ask for the chosen race run when that call
  // has been made.
  SwitchRacePool(race: number): void {
    racePools.SwitchRacePool(race);
    EventManager.TriggerListener(EventType.OnSwitchRacePool);
  },
  // `resolve` stays undefined here, which becomes false in `drawAndShow`.
  DrawCard: (kind: number, count: 1 | 10, id = 1): void => draw(card, kind, count, id),
  /** `resolve`: breaks common cores down at once. */
  DrawCore: (count: 1 | 10, kind: number, id = 1, _row?: PoolRow, resolve = false): void =>
    draw(core, kind, count, id, resolve),
  ShowCount,
};

addToRecord('DrawCard', functions);

declare module '../ground/app.ts' {
  interface CardRecords {
    DrawCard: typeof functions;
  }
}
