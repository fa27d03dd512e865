/*
 * Runs `MiniSDK` against a fake mini-game platform and a fake publisher. `open` connects the two:
 * each request is recorded in `asked` and answered from a table of replies by path. The table is
 * read at the time of the request, so a test can change an entry while its client lives on. Fake
 * timers control the pauses between payments and before deliveries, and clients that share a
 * runtime also share its storage, which stands for a restart of the game.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { FakeMiniGame } from '../../../core/platform/minigame/testing.ts';
import { MiniSDK } from './mini-sdk.ts';
import type { platforms } from './platforms.ts';

type Type = keyof typeof platforms;
type Reply = Record<string, unknown> | number;

let asked: [path: string, values: URLSearchParams][];
let written: ReturnType<typeof vi.spyOn>[];

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  // Silences the console but keeps the spies, so that a test can search everything that was
  // written.
  written = (['log', 'warn', 'error'] as const).map((name) =>
    vi.spyOn(console, name).mockImplementation(() => {}),
  );
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Makes a client of a fake publisher. `replies` holds the data for each path, or the error code of a refusal. */
function open(
  type: Type,
  replies: Record<string, Reply> = {},
  calls: ConstructorParameters<typeof FakeMiniGame>[0] = {},
) {
  // `calls` is spread last, so a test can replace any default, even `request`.
  const fake = new FakeMiniGame({
    request: async ({ url }) => {
      const { pathname, searchParams } = new URL(url);
      const path = pathname.replace('/v1/', '');
      asked.push([path, searchParams]);
      // A path without an entry succeeds with empty data, so tests list only the replies they
      // depend on.
      const reply = replies[path] ?? {};
      const isRefusal = typeof reply === 'number';
      const body = isRefusal ? { errcode: reply, errmsg: '不行' } : { errcode: 0, data: reply };
      // A refusal also has HTTP status 200. Only `errcode` in the body tells it from a success.
      return { status: 200, text: JSON.stringify(body) };
    },
    ...calls,
  });
  return { fake, sdk: new MiniSDK(type, fake.runtime) };
}

const paths = () => asked.map(([path]) => path);
/**
 * Reply to a new order. `payway` selects the entry in the platform's table, and `more` adds fields
 * such as `limit`.
 */
const order = (payway: number, more = {}) => ({
  'h5pay/make_order': { out_trade_no: 'order-1', payway, ...more },
});
const ITEM = { amount: 600, product_id: 7 };

it('signs in with the platform’s code, sends the tokens from then on, and never logs them', async () => {
  const userentity = {
    openid: 'anna',
    accesstoken: 'secret-token',
    wx_session_key: 'secret-key',
    sign: 'sign',
    phone: '1',
  };
  // 500 is a refusal, so the search of the log below also covers a request that failed.
  const { sdk } = open('Wechat', { 'wxmini/login': { userentity }, 'user/role_login': 500 });
  expect(await sdk.login()).toMatchObject({ openid: 'anna', sign: 'sign', mobile: '1' });
  await expect(sdk.roleLogin({ role_id: 1 })).rejects.toThrow('不行');
  const [, [, values]] = asked as [unknown, [string, URLSearchParams]];
  expect([values.get('accesstoken'), values.get('open_id'), values.get('role_id')]).toEqual([
    'secret-token',
    'anna',
    '1',
  ]);
  // Both the token and the session key contain "secret", so one search finds either.
  expect(JSON.stringify(written.flatMap((spy) => spy.mock.calls))).not.toContain('secret');
});

it('uses the payment app’s own field for the login code', async () => {
  const { sdk } = open('Alipay', { 'alimini/login': { userentity: { openid: 'anna' } } });
  await sdk.login();
  const [[, values]] = asked as [[string, URLSearchParams]];
  expect([values.get('authCode'), values.get('js_code')]).toEqual(['login-code', null]);
});

it.each<[Type, system: string, platform: string]>([
  ['Wechat', 'iOS', 'ios'],
  ['Wechat', 'devtools', 'android'],
  ['Alipay', 'iPhone OS', 'ios'],
  ['Alipay', 'Android', 'android'],
])('%s registers a device with %s as %s', async (type, system, platform) => {
  const { systemInfo } = new FakeMiniGame().runtime;
  // Only the system's name changes. The other fields come from a second fake, as `open` hasn't
  // created its own yet.
  const { sdk } = open(type, {}, { systemInfo: () => ({ ...systemInfo(), platform: system }) });
  await sdk.init();
  expect(asked.find(([path]) => path === 'device/activate')![1].get('platform')).toBe(platform);
});

it.each<[Type, string, string]>([
  ['Wechat', '1.2.3', '123'],
  ['Douyin', '3.0.0', '300'],
  ['Alipay', '8.0.5', '805'],
  ['QQ', '3.0.0', '300'],
])('%s registers a device with version %s', async (type, name, code) => {
  // The expected code is the version name without its dots: 1.2.3 becomes 123.
  await open(type).sdk.init();
  const [, values] = asked.find(([path]) => path === 'device/activate')!;
  expect([values.get('app_version_name'), values.get('app_version_code')]).toEqual([name, code]);
});

it('registers a device once, with one key', async () => {
  const { fake, sdk } = open('Wechat', { 'device/activate': { channel: 'store', device_id: 'd1' } });
  await sdk.init();
  // A second client on the same storage finds the mark of the first registration and doesn't
  // register again.
  await new MiniSDK('Wechat', fake.runtime).init();
  expect(paths().filter((path) => path === 'device/activate')).toHaveLength(1);
  const keys = new Set(asked.map(([, values]) => values.get('kid')));
  // The pattern is anchored at both ends, so two different keys, joined by a comma, wouldn't
  // match.
  expect([...keys].join()).toMatch(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/);
  expect(asked.at(-1)![1].get('channel')).toBe('store');
});

it('derives the channel from the scene if the publisher asks for it', async () => {
  const config = { use_scene: 1, use_scene_prefix: 'scene-' };
  const { fake, sdk } = open('QQ', { 'qqmini/config': config, 'device/activate': { channel: 'store' } });
  await sdk.init();
  // The scene's channel wins over "store" from the registration. The fake starts with scene 1001,
  // which follows the prefix.
  expect(fake.runtime.storage.get('__channel__')).toBe('scene-1001');
});

// The last column is the platform call that the payment makes, or null for none. Numbers without
// an entry in the platform's table, such as 9 for Wechat and 2 for QQ, end as "nothing" without an
// error.
it.each<[Type, number, string, string | null]>([
  ['Wechat', 1, 'paid', 'pay'],
  ['Wechat', 2, 'shown', 'customerService'],
  ['Wechat', 3, 'shown', 'previewImage'],
  ['Wechat', 9, 'nothing', null],
  ['Douyin', 1, 'paid', 'pay'],
  ['Douyin', 2, 'paid', 'pay'],
  ['Douyin', 3, 'shown', null],
  ['Douyin', -1, 'nothing', 'modal'],
  ['Alipay', 1, 'paid', 'pay'],
  ['Alipay', 2, 'nothing', 'modal'],
  ['QQ', 1, 'paid', 'pay'],
  ['QQ', 2, 'nothing', null],
  ['QQ', 3, 'shown', 'openMiniProgram'],
  ['QQ', 4, 'shown', 'copy'],
])('%s pays with payway %i: %s', async (type, payway, outcome, call) => {
  const { fake, sdk } = open(type, {
    ...order(payway),
    'h5pay/dyminigame_unified': { url: 'https://pay.test' },
  });
  expect(await sdk.pay(ITEM, { role_id: 1 })).toBe(outcome);
  // The fake records other calls too, so the search is limited to those that a payment can make.
  const shop = ['pay', 'customerService', 'previewImage', 'modal', 'openMiniProgram', 'copy'];
  const used = fake.calls.map(([name]) => name).find((name) => shop.includes(name));
  expect(used ?? null).toBe(call);
});

const CONSUME = 'h5pay/wxmini_midas_consume';
/**
 * Order numbers in the sequence of the delivery requests, refused ones included.
 */
const delivered = () =>
  asked.filter(([path]) => path === CONSUME).map(([, values]) => values.get('out_trade_no'));

it('delivers all paid orders after the next sign-in or when the game returns, if that failed at first', async () => {
  const replies: Record<string, Reply> = { ...order(1), [CONSUME]: 500 };
  const { fake, sdk } = open('Wechat', replies);
  // Pending order in the format of earlier versions: a single number
  fake.runtime.storage.set('__midasOutTradeNo__', '20240101');
  await sdk.init();
  expect(await sdk.pay(ITEM, {})).toBe('paid');
  // Waits out `PAY_PAUSE`: a difference of exactly 1000 is no longer throttled.
  await vi.advanceTimersByTimeAsync(1000);
  replies['h5pay/make_order'] = { out_trade_no: 'order-2', payway: 1 };
  expect(await sdk.pay(ITEM, {})).toBe('paid');

  Object.assign(replies, { [CONSUME]: {}, 'wxmini/login': { userentity: {} } });
  // Drops the refused attempts, so that only deliveries from the sign-in on are counted.
  asked = [];
  // The new client knows the orders only from storage.
  await new MiniSDK('Wechat', fake.runtime).login();
  // `login` doesn't wait for the deliveries. Advancing by 0 lets their promises run.
  await vi.advanceTimersByTimeAsync(0);
  expect(delivered()).toEqual(['20240101', 'order-1', 'order-2']);
  // Nothing is pending any more, so the return must not add a fourth request.
  fake.listeners.get('onShow')!();
  await vi.advanceTimersByTimeAsync(1000);
  expect(delivered()).toHaveLength(3);
});

it('delivers an order once if the game returns from the payment before that has ended', async () => {
  let end = () => {};
  // Keeps the payment open until `end` is called, so the game can return in the meantime.
  const pay = () => new Promise<void>((resolve) => (end = resolve));
  const replies: Record<string, Reply> = { ...order(1), [CONSUME]: 500 };
  const { fake, sdk } = open('Wechat', replies, { pay });
  await sdk.init();
  const back = async () => {
    fake.listeners.get('onShow')!();
    await vi.advanceTimersByTimeAsync(1000);
  };
  const outcome = sdk.pay(ITEM, {});
  await back();
  // The platform has the money from now on.
  replies[CONSUME] = {};
  await back();
  // The first return was refused and the second one delivered the order. The end of the payment
  // must not send a third request.
  end();
  expect(await outcome).toBe('paid');
  expect(delivered()).toHaveLength(2);
});

it('forgets an order whose payment failed, and keeps the ten newest', async () => {
  const { fake, sdk } = open('Wechat', order(1), { pay: () => Promise.reject(new Error('cancel')) });
  for (let i = 0; i < 12; i++) sdk.orders.add(`old-${i}`);
  await expect(sdk.pay(ITEM, {})).rejects.toThrow('cancel');
  const left = JSON.parse(fake.runtime.storage.get('__midasOutTradeNo__')!);
  // After twelve additions old-2 to old-11 are left. The new order pushes out old-2 and is itself
  // removed when the payment fails, which leaves nine.
  expect([left.length, left[0], left.at(-1)]).toEqual([9, 'old-3', 'old-11']);
});

it.each<[Type, number]>([
  ['Wechat', 1],
  ['Douyin', 2],
  ['QQ', 1],
])('%s sends %i orders for a double tap', async (type, orders) => {
  const { sdk } = open(type, order(1));
  // The first call notes its time before it waits for anything, so the second one already sees it
  // where payments are throttled. Douyin has no throttle and sends both.
  await Promise.all([sdk.pay(ITEM, {}), sdk.pay(ITEM, {})]);
  expect(paths().filter((path) => path === 'h5pay/make_order')).toHaveLength(orders);
  await vi.advanceTimersByTimeAsync(1000);
  await sdk.pay(ITEM, {});
  // The player corrects the device's clock
  vi.setSystemTime(Date.now() - 3_600_000);
  // The clock is now an hour behind the last payment. Without the absolute difference, the
  // negative value would block payments until the clock caught up.
  await sdk.pay(ITEM, {});
  expect(paths().filter((path) => path === 'h5pay/make_order')).toHaveLength(orders + 2);
});

it('shows a notice instead of a limited order', async () => {
  const { fake, sdk } = open('Wechat', order(1, { limit: { is_open: 1, type: 2, img: 'notice.png' } }));
  expect(await sdk.pay(ITEM, {})).toBe('nothing');
  // Type 2 shows the picture, and the platform's payment is never opened.
  expect([fake.count('previewImage'), fake.count('pay')]).toEqual([1, 0]);
});

it.each<[Type, boolean]>([
  ['Wechat', true],
  ['Douyin', false],
  ['QQ', true],
])('%s counts a video that closed without a result as watched: %s', async (type, isWatched) => {
  let closed: (result?: { isEnded: boolean }) => void = () => {};
  let shows = 0;
  const rewardedVideo = () => ({
    load: async () => {},
    async show() {
      // The first `show` fails, which makes the client load the video and show it again.
      if (shows++ === 0) throw new Error('not loaded');
      // Closes without a result, so the platform's own setting decides whether the video counts as
      // watched.
      closed();
    },
    onClose(hear: typeof closed) {
      closed = hear;
    },
  });
  const { sdk } = open(type, {}, { rewardedVideo });
  expect(await sdk.createRewardedVideoAd().show()).toBe(isWatched);
});

it('shares the same texts each time', async () => {
  const { fake, sdk } = open('Wechat', { 'wxmini/config': { shareTitle: '来玩', query: 'from=share' } });
  await sdk.init();
  for (let i = 0; i < 2; i++) sdk.shareAppMessage({ query: 'a=1' });
  const shared = fake.calls.filter(([name]) => name === 'share').map(([, what]) => what);
  expect(shared[1]).toMatchObject({ title: '来玩', query: 'a=1&from=share' });
  // If sharing changed the configuration or the argument, the second query would contain a part
  // twice.
  expect(shared[1]).toEqual(shared[0]);
});
