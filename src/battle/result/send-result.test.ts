/*
 * Checks that the result of a battle reaches the server despite lost links, refusals and reloads,
 * and that its rewards are shown once. `beginBattle` collects the requests in `sent`, where a test
 * answers each with `reply` or `fail`. A result is repeated when the link is back (`signIn`) or,
 * once stored, at the next sign-in (`enter`). The clock, the socket and the game data are shared
 * state, so they are set up before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { numberToLong } from '../../codec/index.ts';
import { loadRows } from '../../config/testing.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { HANDLED } from '../../net/socket/pending-requests.ts';
import { tryShowHeldAwards } from '../../ui/rewards/held-awards.ts';
import { shared } from '../../ui/toolbox/shared.ts';
import { MyTS } from '../core/my-ts.ts';
import { beginBattle } from '../core/testing.ts';
import { sendResult } from './send-result.ts';
import { sendLastResult } from './stored-result.ts';

const BACK_TO_LOGIN = 2;
const LOGIN = { uid: numberToLong(1) };

let sent: ReturnType<typeof beginBattle>;
const paid = vi.fn();
const names = () => sent.map(({ name }) => name);

beforeEach(async () => {
  resetEngine();
  // Codes 0 and 4 carry the same status, yet the tests below expect 0 to keep the result for the
  // next sign-in and 4 to end it.
  await loadRows({
    battleInfoTable: [
      { id: 1010, functionId: 1 },
      { id: 90000, functionId: 11 },
    ],
    TableServerRet: [0, 4].map((id) => ({ id, errorStatus: BACK_TO_LOGIN })),
  });
  sent = beginBattle();
  Object.assign(MyTS, { battleId: 1010, wallBlood: 100, leftBlood: 100 });
  // The bag before the battle: rewards of a refused repeat are worked out against these 10 pieces.
  const ItemBag = { Array: [{ id: 5, num: 10 }] };
  Object.assign(APP, { DATA: { Role: { id: 1 }, ItemBag }, HideSmallLoading() {} });
  paid.mockClear();
});

afterEach(() => {
  GameSocket.Ins.closeSocket();
  vi.restoreAllMocks();
});

/**
 * The last request fails without a code, unlike a refusal by the server. Nothing may have been
 * sent yet, hence the `?.`.
 */
function loseLink(): void {
  GameSocket.Ins.tryAgain();
  sent.at(-1)?.fail();
}

/** Signs a player in on a new link. */
async function signIn(id = 1): Promise<void> {
  APP.DATA.Role.id = id;
  GameSocket.Ins.enterState('live');
  await pass(0);
}

test('the stage record is updated when no new stage has opened', () => {
  // The record starts above the server's answer, at 1020, to show that the reply's 1010 replaces
  // it even though it is lower.
  const Stage = { HomeSelectRecord: { type: 1 }, Stage: new Map([[1, { maxPassedStage: 1020 }]]) };
  Object.assign(APP.DATA, { Stage });
  sendResult(true, paid);
  expect(sent[0]!.body).toEqual({ win: 1, tp: 1, hp: 1 });
  sent[0]!.reply({ maxStage: 1010, awards: [{ type: 1 }] });
  expect([Stage.HomeSelectRecord.type, Stage.Stage.get(1)]).toEqual([0, { maxPassedStage: 1010 }]);
  expect(paid).toHaveBeenCalledWith([{ type: 1 }]);
});

test('the result of an arena fight is sent without a winner', () => {
  const Arena = { EndFight: vi.fn() };
  Object.assign(APP.DATA, { Arena });
  // This battle has `functionId` 11, so its result goes out as another request than that of a
  // stage.
  MyTS.battleId = 90000;
  sendResult(true, paid);
  expect(names()).toEqual(['C2S_ArenaFightEnd']);
  sent[0]!.reply({ arena: { num: 3 } });
  expect(Arena.EndFight).toHaveBeenCalledWith({ num: 3 });
});

test('a result is sent when a lost link is back', async () => {
  loseLink();
  sendResult(false, paid);
  expect(names()).toEqual([]);
  // By then, the battle's state is gone.
  MyTS.reset();
  await signIn();
  await signIn();
  // The second sign-in must not send it again. The body names stage 1010 although `MyTS` was
  // reset, so it has to be put together when `sendResult` is called.
  expect(sent.map(({ body }) => body)).toEqual([{ win: 0, tp: 1, hp: 1, stage: 1010 }]);
});

test('a result is not sent for another player', async () => {
  loseLink();
  sendResult(true, paid);
  await signIn(2);
  // Signing in as player 2 discards the waiting result, so it doesn't come back with player 1
  // either.
  await signIn(1);
  expect(names()).toEqual([]);
});

test('a refused repeat of a paid result shows no error, but the rewards that have arrived', async () => {
  sendResult(true, paid);
  loseLink();
  Object.assign(APP.DATA.ItemBag, {
    Array: [
      { id: 5, num: 370 },
      { id: 6, num: 0 },
    ],
  });
  await signIn();
  expect(names()).toHaveLength(2);
  expect(sent[1]!.fail(1003)).toBe(HANDLED);
  // The refusal brings no list of rewards, so they come from the growth of the bag: 370 - 10 = 360
  // of item 5. Item 6 has grown by 0 and is left out.
  expect(paid).toHaveBeenCalledWith([{ value: numberToLong(5), size: numberToLong(360) }]);
});

test('a result that breaks the link each time is stored for the next sign-in', async () => {
  const toast = vi.fn();
  Object.assign(APP, { Tips: { Show_AutoClose: toast } });
  sendResult(true, paid);
  // Seconds between the link's return and each repeat. For 5, nothing may be sent after 4.9 s, and
  // the request must be there at 5.1 s.
  for (const wait of [0, 5, 15]) {
    const before = sent.length;
    loseLink();
    await signIn();
    await pass(Math.max(0, wait - 0.1));
    if (wait) expect(sent).toHaveLength(before);
    await pass(0.2);
    expect(sent).toHaveLength(before + 1);
  }
  loseLink();
  expect(toast).toHaveBeenCalledOnce();
  await signIn();
  await pass(60);
  // One first try and three repeats. After the fourth lost link, the result waits for a sign-in,
  // however long the link then holds.
  expect(sent).toHaveLength(4);

  enter();
  expect(sent[4]!.body).toEqual({ win: 1, tp: 1, hp: 1, stage: 1010 });
});

/** Signs in, also as after a reload of the page. */
const enter = (login = LOGIN) => EventManager.TriggerListener(EventType.OnBeforeAccount, login);

test('a result without an answer is sent at the next sign-in, and its rewards are shown', async () => {
  const Additive = vi.fn();
  const toast = vi.fn();
  Object.assign(APP, { Tips: { Show_AutoClose: toast }, BIZ: { Additive }, GUI: { topPopUp: -1 } });
  sendResult(true, paid);
  // The stored result belongs to player 1, so the sign-in of player 2 neither sends nor removes
  // it.
  enter({ uid: numberToLong(2) });
  expect(sent).toHaveLength(1);
  enter();
  expect(sent[1]!.body).toEqual({ win: 1, tp: 1, hp: 1, stage: 1010 });
  sent[1]!.reply({ awards: [{ value: numberToLong(5), size: numberToLong(30) }] });
  expect(Additive).not.toHaveBeenCalled();
  // Others came during the next battle
  shared.lateRewards.push({ id: 6, num: 2 }, { id: 5, num: 1 });
  // The rewards are held until asked for, then shown together: 30 from the reply and 1 from the
  // late ones make 31 of item 5. The second call finds nothing left.
  expect([tryShowHeldAwards(), tryShowHeldAwards()]).toEqual([true, false]);
  expect(Additive.mock.calls.map(([name, rewards]) => [name, rewards])).toEqual([
    [
      'BIZGetItemNew',
      [
        { id: 5, num: 31 },
        { id: 6, num: 2 },
      ],
    ],
  ]);
  expect(toast).toHaveBeenCalledOnce();
  enter();
  expect(sent).toHaveLength(2);
});

test('rewards that the player has seen when giving up are not announced again', () => {
  // The third argument marks the rewards as seen. The result is still sent again at the sign-in,
  // but its reply holds nothing back to show.
  sendResult(false, paid, true);
  enter();
  sent[1]!.reply({ awards: [{ value: numberToLong(5), size: numberToLong(30) }] });
  expect(tryShowHeldAwards()).toBe(false);
});

test.each([
  ['a reply', () => sent[0]!.reply({})],
  ['a refusal', () => sent[0]!.fail(1006)],
  ['a sign-in on another device, which may have begun a battle since,', () => sent[0]!.fail(4)],
])('%s ends it', (_, answer) => {
  sendResult(true, paid);
  answer();
  enter();
  expect(sent).toHaveLength(1);
});

test('a result that the server could not handle is sent at each sign-in until it can', () => {
  sendResult(true, paid);
  sent[0]!.fail(0);
  enter();
  sent[1]!.fail(0);
  enter();
  expect(sent[2]!.body).toEqual({ win: 1, tp: 1, hp: 1, stage: 1010 });
  sent[2]!.reply({});
  enter();
  expect(sent).toHaveLength(3);
});

test('a stored result is sent before the next battle begins', async () => {
  sendResult(true, paid);
  loseLink();
  GameSocket.Ins.enterState('live');
  sendLastResult();
  expect(names()).toEqual(['C2S_StageFinished', 'C2S_StageFinished']);
  // 20 s outlast the longest wait before a repeat, 15 s, so a third request from the first
  // `sendResult` would have shown up by now.
  await pass(20);
  enter();
  expect(sent).toHaveLength(2);
});
