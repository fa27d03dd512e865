/*
 * Checks what tellResult sends, what a reply changes in APP.DATA, and when an unanswered result
 * goes out again. The requests gather in `told`, where a test plays the server through `reply` and
 * `fail`. Setting `isSocketClose` breaks the link, and `signIn` restores it and triggers the
 * sign-in event.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadRows } from '../../config/testing.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { MyTS } from '../core/my-ts.ts';
import { beginBattle } from '../core/testing.ts';
import { tellResult } from './tell-result.ts';

let told: ReturnType<typeof beginBattle>;
const paid = vi.fn();
const names = () => told.map(({ name }) => name);

beforeEach(async () => {
  resetEngine();
  await loadRows({
    battleInfoTable: [
      { id: 1010, functionId: 1 },
      { id: 90000, functionId: 11 },
    ],
  });
  told = beginBattle();
  Object.assign(MyTS, { battleId: 1010, wallBlood: 100, leftBlood: 100 });
  // A new DATA drops the Stage or Arena that an earlier test has added.
  Object.assign(APP, { DATA: { Role: { id: 1 } } });
  paid.mockClear();
});

afterEach(() => {
  GameSocket.Ins.isSocketClose = false;
  vi.restoreAllMocks();
});

/** The player, or another one, has signed in on a new link. */
function signIn(id = 1): void {
  GameSocket.Ins.isSocketClose = false;
  APP.DATA.Role.id = id;
  EventManager.TriggerListener(EventType.LOGIN_SCUESS);
}

test('the stage record learns that no further stage is open', () => {
  // The record starts at 1020, ahead of the battle's 1010. A reply whose `maxStage` equals the
  // battle's stage sets it back to 1010.
  const Stage = { HomeSelectRecord: { type: 1 }, Stage: new Map([[1, { maxPassedStage: 1020 }]]) };
  Object.assign(APP.DATA, { Stage });
  tellResult(true, paid);
  expect(told[0]!.body).toEqual({ win: 1, tp: 1, hp: 1 });
  told[0]!.reply({ maxStage: 1010, awards: [{ type: 1 }] });
  expect([Stage.HomeSelectRecord.type, Stage.Stage.get(1)]).toEqual([0, { maxPassedStage: 1010 }]);
  expect(paid).toHaveBeenCalledWith([{ type: 1 }]);
});

test('an arena fight names no winner', () => {
  const Info = { InitByServer: vi.fn() };
  Object.assign(APP.DATA, { Arena: { Info } });
  // Stage 90000 has functionId 11, which takes the arena branch.
  MyTS.battleId = 90000;
  tellResult(true, paid);
  expect(names()).toEqual(['C2S_ArenaFightEnd']);
  told[0]!.reply({ arena: { num: 3 } });
  expect(Info.InitByServer).toHaveBeenCalledWith({ num: 3 });
});

test('a result waits for a lost link', () => {
  GameSocket.Ins.isSocketClose = true;
  tellResult(false, paid);
  expect(names()).toEqual([]);
  // What the battle knows is gone by then.
  MyTS.reset();
  // The second sign-in shows that the result goes out only once. Its `hp` is still 100 / 100 = 1,
  // because the body was built before the reset.
  signIn();
  signIn();
  expect(told.map(({ body }) => body)).toEqual([{ win: 0, tp: 1, hp: 1 }]);
});

test('it is told again when the link breaks before the answer, but not to refuse it twice', async () => {
  tellResult(true, paid);
  // Without a code the request has failed unanswered, so the result still waits. The 1003 below is
  // an answer, which ends the waiting.
  told[0]!.fail();
  GameSocket.Ins.isSocketClose = true;
  await pass(0.1);
  expect(names()).toHaveLength(1);
  signIn();
  expect(names()).toHaveLength(2);
  told[1]!.fail(1003);
  await pass(0.1);
  expect(names()).toHaveLength(2);
});

test('nobody else hears of it', () => {
  GameSocket.Ins.isSocketClose = true;
  tellResult(true, paid);
  signIn(2);
  // The first player's return shows that the result was dropped, not just held back while player 2
  // was signed in.
  signIn(1);
  expect(names()).toEqual([]);
});
