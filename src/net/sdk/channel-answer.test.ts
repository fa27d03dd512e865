/*
 * Checks what the player gets when a channel answers a sign-in late, with a failure or not at all.
 * The tests share one `LoginHandle`, whose `sdkCheckUser` is stubbed to count accepted answers,
 * while `offered` counts how often the login screen offers the sign-in again. Each test opens a
 * channel on a fake platform, starts sign-ins and lets time run with `pass` between the answers.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { FakeShell } from '../../core/platform/app/testing.ts';
import { FakeMiniGame } from '../../core/platform/minigame/testing.ts';
import { Platform } from '../../core/platform/platform.ts';
import { screen } from '../../engine/platform/screen.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { LoginHandle } from '../login/sdk-handle.ts';
import { MiniSDK } from './publisher/mini-sdk.ts';
import { WXSDK } from './publisher/wx-sdk.ts';
import { QuenSdk } from './quen-sdk.ts';

const offered = vi.fn();
const handle = new LoginHandle();
const checked = vi.spyOn(handle, 'sdkCheckUser').mockResolvedValue();

beforeEach(() => {
  resetEngine();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  EventManager.AddListener(EventType.LOGIN_SHOWREGISTER, offered);
});
afterEach(() => {
  // The spy is shared, so a listener left behind would count events of the following tests too.
  EventManager.RemoveListener(EventType.LOGIN_SHOWREGISTER, offered);
  Platform.platform.shell = null;
  vi.clearAllMocks();
});

/** Channels whose sign-in is answered by a call of the returned function. */
const channels = {
  phone() {
    const shell = new FakeShell();
    Platform.platform.shell = shell;
    const sdk = new QuenSdk(handle);
    sdk.init();
    return {
      sdk,
      answer: () => shell.onNative!('login_sucess', '{"sign":"s","mOpenid":"anna","timestamp":1}'),
    };
  },
  'mini-game'() {
    // Each sign-in queues its own reply. `answer` settles the oldest, so the first sign-in's reply
    // arrives after the second has begun.
    const codes: ((reply: { code: string }) => void)[] = [];
    const fake = new FakeMiniGame({
      login: () => new Promise((resolve) => codes.push(resolve)),
      request: async () => ({ status: 200, text: '{"errcode":0,"data":{"userentity":{"openid":"anna"}}}' }),
    });
    const sdk = new WXSDK(handle, new MiniSDK('Wechat', fake.runtime));
    return { sdk, answer: () => codes.shift()!({ code: 'code' }) };
  },
};

it.each(Object.entries(channels))('the %s offers the sign-in again without an answer', async (_, open) => {
  const { sdk, answer } = open();
  sdk.login();
  await pass(14);
  expect(offered).not.toHaveBeenCalled();
  // 14 and 2 add up to 16, just past the 15 seconds of `TIMEOUT`.
  await pass(2);
  expect(offered).toHaveBeenCalledTimes(1);

  const leaveAndReturn = async () => {
    screen.setShown(false);
    screen.setShown(true);
    await pass(2);
  };
  sdk.login();
  // The first return cuts the wait to one second, so the offer comes within 2. The second return
  // finds no timer running and must not offer again.
  for (let i = 0; i < 2; i++) await leaveAndReturn();
  expect(offered).toHaveBeenCalledTimes(2);

  // An answer that comes later still counts.
  answer();
  await pass(20);
  expect(checked).toHaveBeenCalledTimes(1);
  expect(offered).toHaveBeenCalledTimes(2);
});

it('ignores the late failure of a sign-in that the player has repeated', async () => {
  const ends: { resolve(reply: { code: string }): void; reject(error: Error): void }[] = [];
  const fake = new FakeMiniGame({
    login: () => new Promise((resolve, reject) => ends.push({ resolve, reject })),
    request: async () => ({ status: 200, text: '{"errcode":0,"data":{"userentity":{"openid":"anna"}}}' }),
  });
  const sdk = new WXSDK(handle, new MiniSDK('Wechat', fake.runtime));
  for (let i = 0; i < 3; i++) void sdk.login();
  // The first sign-in fails before the last one succeeds, the second fails after it. Neither may
  // bring up the login screen.
  ends[0]!.reject(new Error('timeout'));
  await pass(1);
  ends[2]!.resolve({ code: 'code' });
  await pass(1);
  ends[1]!.reject(new Error('timeout'));
  await pass(20);
  expect([checked.mock.calls.length, offered.mock.calls.length]).toEqual([1, 0]);

  // A failure is answered at once, and only once.
  void sdk.login();
  ends[3]!.reject(new Error('timeout'));
  // Longer than `TIMEOUT`, so a timer that outlived the failure would show up as a second offer.
  await pass(20);
  expect(offered).toHaveBeenCalledTimes(1);
});
