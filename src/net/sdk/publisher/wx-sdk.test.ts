/*
 * Checks which rewards and notices the player gets from advertisements and payments. `open` puts a
 * real `MiniSDK` and `WXSDK` on a fake runtime and reads the notices from the calls which that
 * runtime records. The first test imitates only the platform's video, the second replaces the
 * client's `pay`.
 */
import { expect, it, vi } from 'vitest';
import { FakeMiniGame } from '../../../core/platform/minigame/testing.ts';
import { WechatPlatform } from '../../../core/platform/minigame/wechat-platform.ts';
import { Platform } from '../../../core/platform/platform.ts';
import { SDKHandle } from '../../login/sdk-handle.ts';
import { MiniSDK } from './mini-sdk.ts';
import { Refusal } from './publisher-api.ts';
import { WXSDK } from './wx-sdk.ts';

vi.spyOn(console, 'warn').mockImplementation(() => {});

function open(calls: ConstructorParameters<typeof FakeMiniGame>[0] = {}) {
  // Succeeds without data; a test can replace it, as `calls` is spread after it.
  const request = async () => ({ status: 200, text: '{"errcode":0}' });
  const fake = new FakeMiniGame({ request, ...calls });
  Platform.platform = new WechatPlatform(fake.runtime);
  const toasts = () => fake.calls.filter(([name]) => name === 'toast').map(([, text]) => text);
  const client = new MiniSDK('Wechat', fake.runtime);
  return { client, sdk: new WXSDK(SDKHandle, client), toasts };
}

it('rewards an advertisement although the player taps again while it loads, and says if there is none', async () => {
  // A placeholder until the client registers its listener through `onClose`.
  let close = (_result: { isEnded: boolean }) => {};
  const show = vi.fn(async () => {});
  const rewardedVideo = () => ({
    load: async () => {},
    show,
    onClose(listener: typeof close) {
      close = listener;
    },
  });
  const { sdk, toasts } = open({ rewardedVideo });
  const onReward = vi.fn();
  let appear = () => {};
  // Holds only the first `show` open, so that the second tap falls into the loading time.
  show.mockImplementationOnce(() => new Promise((resolve) => (appear = resolve)));
  // Not awaited here, as it ends only after `appear` and `close` below.
  const watched = sdk.playAd(onReward);
  await sdk.playAd(onReward);
  appear();
  close({ isEnded: true });
  await watched;
  expect([onReward.mock.calls.length, toasts()]).toEqual([1, ['广告正在加载，请稍候']]);

  show.mockRejectedValue(new Error('no stock'));
  await sdk.playAd(onReward);
  expect([onReward.mock.calls.length, toasts()[1]]).toEqual([1, '暂时没有广告，请稍后再试']);
});

it.each([
  [new Error('requestPayment:fail cancel'), '支付未完成'],
  [new Refusal(5, '今日充值已达上限'), '今日充值已达上限'],
])('after "%s" the player reads %s', async (error, text) => {
  const { client, sdk, toasts } = open();
  vi.spyOn(client, 'pay').mockRejectedValue(error);
  // `WXSDK.pay` asks for the role before it calls the client, so the test needs one without a
  // signed-in player.
  vi.spyOn(sdk as unknown as { role(): object }, 'role').mockReturnValue({});
  await sdk.pay('order', 1, 6);
  expect(toasts()).toEqual([text]);
});
