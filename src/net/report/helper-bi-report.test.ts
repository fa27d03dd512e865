/*
 * Checks what reports leave in `info`, under a fixed clock so that `logtime` can be compared. The
 * import without names is needed for `SendStr`.
 */
import { beforeEach, expect, test } from 'vitest';
import { APP } from '../../core/app.ts';
import { FunctionType } from '../../core/enums/function-type.ts';
import { BIBehaviourEnum } from './behaviour.ts';
import { Helper_BIReport } from './helper-bi-report.ts';
import './helper-bi-report-uncalled.ts';

/**
 * The record as `InitData` creates it.
 */
const who = { serverid: 0, opid: '1', openid: null, userid: null, level: 0 };
/**
 * The parameters after a `Send` with only an action. They must replace 1, 2, 'a' and 'b' of the
 * report before.
 */
const nothing = { paramint1: null, paramint2: null, paramstr1: '', paramstr2: '' };

beforeEach(() => {
  APP.TIME = { Now: () => 1712345678 } as typeof APP.TIME;
});

test('a report replaces the previous action and keeps the player’s data', () => {
  const reporter = new Helper_BIReport();
  reporter.SendIntAndStr(BIBehaviourEnum.ChatTeamApplyResponse, 1, 2, 'a', 'b');
  reporter.Send(BIBehaviourEnum.ClickBindPhone);
  expect(reporter.info).toEqual({ ...who, ...nothing, actionid: 40, logtime: 1712345678 });
  reporter.SendStr(BIBehaviourEnum.ShopIndex_ClickGift, '5', null);
  expect(reporter.info).toMatchObject({ actionid: 44, paramint1: 0, paramint2: 0, paramstr2: null });
});

test('only the arena is reported when a function is opened', () => {
  const reporter = new Helper_BIReport();
  reporter.OnClickFunctionBtn(FunctionType.Home);
  // Still the initial record, without even a `logtime`, as nothing was reported.
  expect(reporter.info).toEqual(who);
  reporter.OnClickFunctionBtn(FunctionType.Arena);
  expect(reporter.info.actionid).toBe(10);
});
