/*
 * Sends encoded server messages through the socket's listeners of a started game and checks what
 * they change: activity flags, the marquee, or the sign-in. Every test gets a new start, but
 * singletons and static fields can outlive it, so the tests set the values they depend on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  encodeID,
  encodeS2C_GetActInfo,
  encodeS2C_KickOutUser,
  encodeS2C_UpdateChatMsg,
  type MessageId,
  numberToLong,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { registerController } from '../../ui/controller/registry.ts';
import { ActivityManager } from '../activity/activity-manager.ts';
import { ChatManager } from '../social/chat-manager.ts';

// An empty controller is enough here: the tests just need a focused screen other than `BIZLogin`.
registerController('BIZCamp', class extends BIZBase {});

beforeEach(async () => {
  // Must precede `startGame()`, so that the listeners are registered on the new socket.
  Object.assign(GameSocket, { ins: null });
  await startGame();
});

afterEach(() => vi.restoreAllMocks());

/** Delivers a message as the socket does. */
function tell(id: MessageId, body: Uint8Array): void {
  const { listeners } = GameSocket.Ins as unknown as { listeners: Map<number, (body: Uint8Array) => void> };
  // Throws if nobody listens to the id, so a missing subscription fails the test.
  listeners.get(id)!(body);
}

// In the first row both flags flip from their starting values, and the last entry doesn't turn
// `win` back on. In the second, both keep them.
test.each([
  [
    [
      [72, 0],
      [73, 1],
      [72, 1],
    ],
    { win: false, fail: true },
  ],
  [
    [
      [74, 1],
      [72, 1],
    ],
    { win: true, fail: false },
  ],
])('the state of later rankings is kept after the first open one in %j', (acts, expected) => {
  ActivityManager.rankWinActIsOpen = true;
  ActivityManager.rankFailActIsOpen = false;
  const infos = { acts: acts.map(([actType, state]) => ({ actId: 1, actType, state })) };
  tell(encodeID.S2C_GetActInfo, encodeS2C_GetActInfo({ big_type: 1, infos }));
  const { rankWinActIsOpen: win, rankFailActIsOpen: fail } = ActivityManager;
  expect({ win, fail }).toEqual(expected);
});

test('notices reach the marquee only while the player is in the game', () => {
  const run = vi.spyOn(ChatManager.getInstance(), 'addRaceLamp').mockImplementation(() => {});
  const notice = { channel: 9, msg_notices: { notice: { id: 101 } } };
  // Emptying the recorded calls makes each count cover one message.
  const runs = () => {
    tell(encodeID.S2C_UpdateChatMsg, encodeS2C_UpdateChatMsg(notice));
    return run.mock.calls.splice(0).length;
  };
  const seen = [runs()];
  APP.DATA.IsInGame = true;
  APP.BIZ.Active('BIZCamp');
  seen.push(runs());
  APP.BIZ.Active('BIZLogin');
  seen.push(runs());
  expect(seen).toEqual([0, 1, 0]);
});

test('only the player who was kicked out signs out, and sees the reason', () => {
  const told = vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation(() => {});
  // The level differs from the 0 of a cleared role, so the sign-out shows in it.
  APP.DATA.Role.OpData({ id: 7, level: 3 });
  APP.BIZ.Active('BIZCamp');
  // Another player's id comes first and must leave the screen, the level and the dialog untouched.
  tell(encodeID.S2C_KickOutUser, encodeS2C_KickOutUser({ user_id: numberToLong(8) }));
  expect([APP.BIZ.Focus?.Name, APP.DATA.Role.level]).toEqual(['BIZCamp', 3]);
  expect(told).not.toHaveBeenCalled();
  tell(encodeID.S2C_KickOutUser, encodeS2C_KickOutUser({ user_id: numberToLong(7) }));
  expect([APP.BIZ.Focus?.Name, APP.DATA.Role.level]).toEqual(['BIZLogin', 0]);
  // Compares the whole list, so a second dialog would fail the test too.
  expect(told.mock.calls.map(([, text]) => text)).toEqual(['账号已在其他设备登录']);
});
