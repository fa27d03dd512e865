/*
 * Runs purchases against a started game in which the HTTP service, the toasts and the payment
 * channel are replaced. A test sets `answer`, places an order and then compares what was recorded:
 * requested URLs in `asked`, messages in `toasts`, calls of the channel in `paid`.
 * `VipManager.Ins` is one instance for all tests, so a payment left running would block the order
 * of the next test.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';
import { screen } from '../../engine/platform/screen.ts';
import { platform } from '../../engine/platform/services.ts';
import { pass } from '../../engine/testing.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { serverVo3 } from '../../net/login/server-record.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';
import { VipManager } from './vip-manager.ts';
import './vip-manager-uncalled.ts';

const PACK = 100;
const OTHER_PACK = 200;
const BATTLE_PASS = 3;

let asked: URL[];
/**
 * Body of the next replies. With null the request throws, as it would without a network.
 */
let answer: object | null;
let toasts: string[];
let paid: unknown[][];

beforeAll(startGame);
beforeEach(() => {
  [asked, toasts, paid] = [[], [], []];
  platform.http = {
    async request({ url }) {
      asked.push(new URL(url));
      if (!answer) throw new Error('no network');
      return { status: 200, text: JSON.stringify(answer) };
    },
  };
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation((text) => void toasts.push(text));
  vi.spyOn(SDKHandle, 'pay').mockImplementation((...order) => void paid.push(order));
  // `ServerId` and `Id` differ on purpose here: the order test expects 50, so sending the wrong
  // one would be noticed.
  SDKHandle.curServer = serverVo3.CreateVoByData({
    GwIp: '',
    GwPort: '',
    ServerName: '',
    ServerId: 5,
    Id: 50,
  });
  APP.DATA.Role.id = 9;
});
afterEach(() => {
  CONFIG.LanguageType = 1;
  // Releases the lock of a payment that a test has left under way.
  SDKHandle.onPayEnd();
});

const buy = async (...order: Parameters<VipManager['testChongZhi']>) => {
  VipManager.Ins.testChongZhi(...order);
  // `testChongZhi` returns before the reply arrives, so this waits for the outcome: one payment or
  // one message. Both arrays must be empty before the call, or the sum never is 1.
  await vi.waitFor(() => expect(paid.length + toasts.length).toBe(1));
};

test('an order contains server, product and player, and the channel gets the price', async () => {
  answer = { ret: 1, data: { orderId: 'a' } };
  await buy(PACK, 6);
  const fields = ['action', 'platId', 'serverId', 'itemId', 'channelId', 'uId', 'version'];
  expect([...asked[0]!.searchParams.keys()]).toEqual(fields);
  // Positions 2 to 5 are server, product, channel and player.
  expect(fields.slice(2, 6).map((field) => asked[0]!.searchParams.get(field))).toEqual([
    '50',
    '100',
    '50004',
    '9',
  ]);
  expect(paid).toEqual([['a', PACK, 6]]);
  // Without this the second order would be refused as a payment under way.
  SDKHandle.onPayEnd();

  // The second language adds `currency`, and task 7 adds `task_id`. The reply's `info` of 5
  // replaces the price of 6 that the caller passed.
  CONFIG.LanguageType = 2;
  answer = { ret: 1, data: { orderId: 'b', info: 5 } };
  paid = [];
  await buy(PACK, 6, 7);
  expect([...asked[1]!.searchParams.keys()]).toEqual([...fields, 'currency', 'task_id']);
  expect(paid).toEqual([['b', PACK, 5]]);
});

test.each([
  ['that never comes', null, '系统错误，请稍候重试'],
  ['of a broken server', { ret: 0 }, '系统错误，请稍候重试'],
  ['that refuses', { ret: 5 }, '您的充值等级不足,请联系客服5'],
  ['without a price of the platform', { ret: 32, data: {} }, '订单异常!'],
])('a reply %s shows a message, and nothing is paid', async (_, reply, told) => {
  answer = reply;
  const hide = vi.spyOn(APP, 'HideSmallLoading');
  await buy(PACK, 6);
  expect([toasts, paid]).toEqual([[told], []]);
  expect(hide).toHaveBeenCalled();
});

test('nothing can be ordered without a connection', () => {
  // Only the next read reports a closed socket, which is the one at the start of `testChongZhi`.
  vi.spyOn(GameSocket.Ins, 'isSocketClose', 'get').mockReturnValueOnce(true);
  const reconnect = vi.spyOn(GameSocket.Ins, 'reconnect').mockImplementation(() => {});
  VipManager.Ins.testChongZhi(PACK, 6);
  expect([asked.length, toasts.length, reconnect.mock.calls.length]).toEqual([0, 1, 1]);
});

describe('no second order during a payment', () => {
  const orders = () => asked.length;
  // Returns the number of requests so far: 1 means that the tap was refused, 2 that a new order
  // went out. It doesn't wait, so the request has to leave during the call itself.
  const tapAgain = () => {
    VipManager.Ins.testChongZhi(PACK, 6);
    return orders();
  };

  beforeEach(async () => {
    answer = { ret: 1, data: { orderId: 'a' } };
    await buy(PACK, 6);
    // The channel is still processing the payment.
    await pass(3);
    // The tap comes first in the array, so its message is there when `splice(0)` reads and empties
    // the list for the next check.
    expect([tapAgain(), toasts.splice(0)]).toEqual([1, ['正在支付，请稍候']]);
    // A second order is refused while the first payment is in progress.
    VipManager.Ins.testChongZhi(OTHER_PACK, 30);
    expect([orders(), toasts.splice(0)]).toEqual([1, ['正在支付，请稍候']]);
  });

  test.each<[string, () => unknown]>([
    ['its goods arrive', () => APP.DATA.Role.OpDataRecharge({ recharge_id: [PACK] })],
    ['the channel reports its end', () => SDKHandle.onPayEnd()],
    [
      'the player returns from the channel',
      async () => {
        screen.setShown(false);
        screen.setShown(true);
        // Returning doesn't release the lock at once, since the result may still be on its way;
        // only the wait below does.
        expect(tapAgain()).toBe(1);
        await pass(3.1);
      },
    ],
    ['it times out', () => pass(25)],
  ])('until %s', async (_, end) => {
    const hide = vi.spyOn(APP, 'HideSmallLoading');
    await end();
    expect(hide).toHaveBeenCalled();
    expect(tapAgain()).toBe(2);
  });
});

test('the callback of a payment runs once, those of windows after each one', async () => {
  answer = { ret: 1, data: { orderId: 'a' } };
  const onPaid = vi.fn();
  const [open, closed] = [{ czVipAfterDo: vi.fn() }, { czVipAfterDo: vi.fn() }];
  for (const window of [open, closed]) VipManager.Ins.addWnd(window);
  VipManager.Ins.delWnd(closed);
  await buy(PACK, 6, 0, onPaid);
  // The two failures leave the callback in place. The first success runs and clears it, so the
  // second one reaches just the window that is still registered.
  for (const reply of [null, { ret: 17 }, { ret: 1 }, { ret: 1 }]) VipManager.Ins.paySuccuess(reply);
  expect(toasts).toEqual(['系统错误，请稍候重试', '未知错误', '充值成功', '充值成功']);
  expect(onPaid).toHaveBeenCalledOnce();
  expect([open, closed].map(({ czVipAfterDo }) => czVipAfterDo.mock.calls.length)).toEqual([2, 0]);
});

test('a paid track can be bought once, for the price of its product', async () => {
  const manager = VipManager.Ins;
  expect([0, 1].map((format) => manager.getCATqNowNumByTqCZId(2, format as 0 | 1))).toEqual([
    '12元',
    '￥ 12',
  ]);
  expect(manager.getTqIsOpen(0)).toBe(true);
  // An entry with `l_buy` 0 is known to the player's data but not bought.
  APP.DATA.Role.setPrerogtiveData([{ id: BATTLE_PASS, l_buy: 0 }]);
  expect(manager.getTqIsOpen(BATTLE_PASS)).toBe(false);
  answer = { ret: 1, data: { orderId: 'a' } };
  manager.buyTqFormId(BATTLE_PASS);
  await vi.waitFor(() => expect(paid).toEqual([['a', 1013, 30]]));
  APP.DATA.Role.setPrerogtiveData([{ id: BATTLE_PASS, l_buy: 1 }]);
  manager.buyTqFormId(BATTLE_PASS);
  // The privilege is owned now, so the second purchase sends nothing and the count of requests
  // stays at 1.
  expect([manager.getTqIsOpen(BATTLE_PASS), asked.length]).toEqual([true, 1]);
});
