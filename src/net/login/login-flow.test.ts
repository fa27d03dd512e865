/*
 * Plays the way from the login screen to the home screen without a real server or screen. A
 * `LoginFlow` works on a recording view, while `memoryNet` answers the web requests and stands at
 * the other end of the game connection. Tests move things on by hand: they fire events, advance
 * the clock, let promises settle and send replies. `steps` collects calls of the view and of the
 * player data in one list, so that their order can be compared. Socket, SDK handle, configuration
 * and `APP` are shared by all tests and therefore set anew before each.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { decodeC2S_Login, encodeID, encodeS2C_Login } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { clock } from '../../engine/clock/clock.ts';
import { platform } from '../../engine/platform/services.ts';
import { memoryNet } from '../memory-net.ts';
import { channelSign } from '../shell/channel-sign.ts';
import { PhoneShell } from '../shell/phone-shell.ts';
import { GameSocket } from '../socket/game-socket.ts';
import { LoginFlow, type LoginView } from './login-flow.ts';
import { SDKHandle } from './sdk-handle.ts';
import { serverVo3 } from './server-record.ts';

/**
 * `ServerId` and `Id` differ on purpose of comparison: the player data gets 5, while reports to
 * the channel carry 50.
 */
const LATEST = { GwIp: 'a', GwPort: 81, ServerName: 'latest', ServerId: 5, Id: 50 };
/**
 * Stands for the end of the update check, at which `LoginFlow` initialises the SDK and starts the
 * sign-in.
 */
const endOfCheck = () => EventManager.TriggerListener(EventType.HOT_UPDATE_UPDATE_OVER);

let net: ReturnType<typeof memoryNet>;
let road: LoginFlow;
let panels: boolean;
let server: string;
let steps: string[];
let isOnline: boolean;

/** Records the calls that matter here. */
function view(): LoginView {
  panels = true;
  server = '';
  return {
    setLoginInfoVisible(isShown) {
      panels = isShown;
    },
    showOrHideStartGame() {},
    showStartButton: () => steps.push('start button'),
    showOrHideServerPanel() {},
    showOrHideUserPanel() {},
    highlightAccount: () => steps.push('account'),
    showNoticeButton() {},
    showServer({ name }) {
      server = name;
    },
    showLoading: () => steps.push('loading'),
    showProgress: (percent) => steps.push(`${percent}%`),
    async loadHome(_, onProgress) {
      // Counted before the failure below, so failed loads count as well.
      homeLoads++;
      if (!isOnline) throw new Error('offline');
      // Gives 20%, 60% and 40%. The flow drops the 40%, because the progress bar must not run
      // backwards.
      for (const finished of [1, 3, 2]) onProgress(finished, 5);
    },
  };
}

let homeLoads = 0;

/**
 * Lets chains of promises run on without real time passing. A chain that needs more than 30 turns
 * would not be finished.
 */
async function settle(): Promise<void> {
  for (let i = 0; i < 30; i++) await Promise.resolve();
}

beforeEach(() => {
  homeLoads = 0;
  vi.restoreAllMocks();
  // Must follow `restoreAllMocks`, which would undo it. The flow logs an error when the home
  // screen fails to load.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  net = memoryNet();
  steps = [];
  isOnline = true;
  CONFIG.GAMETARGET = GAMETARGET.QU_EN_NATIVE;
  Platform.platform.shell = new PhoneShell(new URLSearchParams('account=anna'));
  GameSocket.Ins.closeSocket();
  SDKHandle.curServer = null;
  SDKHandle.sdkMainInit();
  APP.DATA = {
    Role: { id: 7, name: 'Anna', level: 3, vip: 1, diamond: 9 },
    Clear: () => steps.push('nobody'),
    // `done` runs only when the reply arrives, so the flow can't enter the home screen before a
    // test sends `S2C_Flush`.
    GetPlayerInfo: (done: () => void) =>
      GameSocket.Ins.send(encodeID.C2S_Flush, null, encodeID.S2C_Flush, done),
    SetSever: ({ serverId }: serverVo3) => steps.push(`on server ${serverId}`),
  } as unknown as typeof APP.DATA;
  Object.assign(APP, { GUIDE: { StartUp: () => steps.push('guide') } });
  net.answers = {
    checkUser: { ret: 1, data: { Openid: 'o-anna' } },
    svrlist: { ret: 1, data: { userKey: 'k', platId: 3, lastest_svr: LATEST } },
    chooseServer: { ret: 1, data: { token: 'ticket' } },
  };
  road = new LoginFlow(view());
});

// Removes the flow's listeners from the shared `EventManager`; otherwise flows of earlier tests
// would react to the events of later ones.
afterEach(() => road.close());

async function signInByChannel(): Promise<void> {
  endOfCheck();
  // The panels are already hidden when the event call returns, before the clock moves.
  expect(panels).toBe(false);
  clock.run(0.5);
  await settle();
}

describe('with the phone app’s channel', () => {
  it('leads from the opened login screen to the home screen', async () => {
    const told = vi.spyOn(Platform.platform.shell!, 'sendToNative');
    road.open();
    await signInByChannel();
    const [check] = net.asked;
    expect([...check!.searchParams].slice(1, 4)).toEqual([
      ['app_id', CONFIG.app_id],
      ['token', channelSign('anna')],
      ['open_id', 'anna'],
    ]);
    expect([panels, server]).toEqual([true, 'latest']);

    road.start('any name', false);
    expect(net.takeShown()).toEqual(['toast 请阅读并同意相关的协议和政策内容']);
    road.start('any name', true);
    await settle();
    // The home screen loads before the game server has accepted the login.
    expect(homeLoads).toBe(1);
    net.link.events.open();
    // Stored only to see it vanish: entering with a new character clears the server lists, as the
    // last check of this block's first half expects.
    SDKHandle.setLogData(0, [LATEST]);
    net.link.reply(encodeID.S2C_Login, { body: encodeS2C_Login({ isnew: 1 }) });
    // `OnBeforeAccount` comes between the login and the request for the player's data.
    const listen = () => steps.push(`told after ${net.link.ids.length}`);
    // Records how many messages have been sent when the event fires. One means that `C2S_Login` is
    // out but the request for the player's data is not.
    EventManager.AddListener(EventType.OnBeforeAccount, listen);
    clock.step(0.02);
    await settle();
    EventManager.RemoveListener(EventType.OnBeforeAccount, listen);
    net.link.reply(encodeID.S2C_Flush);
    clock.step(0.02);
    expect(net.link.ids).toEqual([encodeID.C2S_Login, encodeID.C2S_Flush]);
    // The early load after `start` gets an empty progress callback, so the percentages come from
    // the second load alone. The guide comes last because it waits for the player's data.
    expect(steps).toEqual(['loading', '20%', '60%', 'nobody', 'told after 1', 'on server 5', 'guide']);
    expect(net.takeShown()).toEqual(['open BIZMainLayer']);
    expect(SDKHandle.getLogData(0)).toBeUndefined();

    const role = '"role_id":7,"role_name":"Anna","role_level":3,"vip_level":1,"remainder":9';
    const report = `{"server_id":50,"server_name":"latest",${role},"type":`;
    expect(told.mock.calls).toEqual([
      ['login', undefined],
      ['report_roleinfo', `${report}0}`],
      ['report_roleinfo', `${report}1}`],
    ]);
  });

  // An `undefined` answer stands for a request that fails. In `#107197` the return code 7 is
  // appended to text 10719; code 9 gets the message for a banned account instead.
  it.each([
    ['checkUser', undefined, ['toast #10719']],
    ['checkUser', { ret: 12 }, ['dialog #10721']],
    ['svrlist', undefined, ['toast #10719']],
    ['svrlist', { ret: 7, data: {} }, ['toast #107197']],
    ['svrlist', { ret: 9, data: {} }, ['toast #10723']],
  ])('after a failure of %s by %j the player can sign in again', async (action, answer, shown) => {
    net.answers[action] = answer;
    road.open();
    await signInByChannel();
    expect([panels, net.takeShown()]).toEqual([true, shown]);
    road.start('', true);
    expect(net.takeShown()).toEqual(['open BIZLogin']);
  });

  it('if the home screen can not be loaded, the game restarts as soon as it can load again', async () => {
    const restart = vi.spyOn(platform, 'restart');
    const canRestart = vi.spyOn(platform, 'canRestart').mockResolvedValue(false);
    isOnline = false;
    road.open();
    // Skips sign-in and connection: the event alone makes the flow load the home screen. The empty
    // reply counts as an existing player.
    EventManager.TriggerListener(EventType.LOGIN_SCUESS, {});
    await settle();
    expect(net.takeShown()).toEqual(['dialog 加载失败，请检查网络后重试']);
    // Agreeing while a restart is still impossible must bring the same dialog back, not restart
    // the game.
    net.confirm();
    await settle();
    expect(net.takeShown()).toEqual(['dialog 加载失败，请检查网络后重试']);
    expect(restart).not.toHaveBeenCalled();
    canRestart.mockResolvedValue(true);
    net.confirm();
    await settle();
    expect([restart.mock.calls.length, net.takeShown()]).toEqual([1, []]);
  });

  it('payments and advertisements end as the shell reports', async () => {
    const onReward = vi.fn();
    net.answers.payOrder = { ret: 1 };
    // No server list is loaded here, so the server that the payment report names is set by hand.
    SDKHandle.curServer = serverVo3.CreateVoByData(LATEST);
    SDKHandle.sdkInit();
    const told = vi.spyOn(Platform.platform.shell!, 'sendToNative');
    // 4.35 * 100 is slightly below 435 in floating point; cutting off the fraction instead of
    // rounding would charge 434.
    SDKHandle.pay('order', 100, 4.35);
    SDKHandle.playAd(onReward, () => {});
    clock.run(0.9);
    expect(onReward).not.toHaveBeenCalled();
    clock.run(0.2);
    expect(onReward).toHaveBeenCalledOnce();
    expect(told.mock.calls[0]![1]).toMatch(
      /^{"amount":435,"product_id":100,"callback":"order","server_id":50,/,
    );
    expect(net.asked[0]!.searchParams.get('orderId')).toBe('order');
  });

  it('a lost reply to an order never asks the player to pay again', async () => {
    const onNative = vi.fn();
    Platform.platform.shell!.onNative = onNative;
    const answers = [undefined, { ret: 17 }];
    // Each access takes the next answer: the first request gets none, the repeated one is refused
    // with 17. The payment must still be reported as successful, without any message.
    Object.defineProperty(net.answers, 'payOrder', { get: () => answers.shift() });
    Platform.platform.shell!.sendToNative('pay', '{"callback":"order"}');
    await settle();
    expect([onNative.mock.calls, net.shown]).toEqual([[['pay_sucess', '']], []]);
  });
});

describe('with a typed name', () => {
  // Runs after the outer `beforeEach`, which has set up the SDK for the phone app, so the set-up
  // is repeated for the new target.
  beforeEach(() => {
    CONFIG.GAMETARGET = GAMETARGET.NORMAL;
    SDKHandle.sdkMainInit();
  });

  it('the first start loads the servers, the second signs in', async () => {
    road.open();
    endOfCheck();
    // An empty name and the placeholder of the login screen are both turned down before any
    // request is sent.
    for (const name of ['', '账号登录']) road.start(name, true);
    expect([net.asked.length, steps]).toEqual([0, ['account', 'account']]);
    road.start('anna', true);
    await settle();
    road.start('anna', true);
    await settle();
    expect(net.asked.map((url) => url.searchParams.get('action'))).toEqual(['svrlist', 'chooseServer']);
  });

  it('a switch of servers keeps the chosen one, whatever the list names as the latest', async () => {
    // With an empty `Roles` list the server counts as one without a character, so it is entered as
    // soon as the update check ends.
    const picked = serverVo3.CreateVoByData({ ...LATEST, ServerName: 'picked', Id: 60, Roles: [] });
    road.open(picked);
    endOfCheck();
    await settle();
    expect(net.asked[0]!.searchParams.get('serverId')).toBe('60');
    await SDKHandle.loginAndForServerList('anna', 0);
    expect([server, SDKHandle.curServer]).toEqual(['picked', picked]);

    net.link.events.open();
    expect(decodeC2S_Login(net.link.requests[0]!.body).token).toBe('ticket');
    net.link.reply(encodeID.S2C_Login);
    clock.step(0.02);
    // Set by hand to expose a late server list: handling it would show the panels again, but the
    // flow ignores it once the login is accepted.
    panels = false;
    await SDKHandle.loginAndForServerList('anna', 0);
    expect(panels).toBe(false);
  });

  it('without a server, the start button loads the list again', async () => {
    // The list succeeds but names no server. The flow then clears the login data, which is why the
    // next `start` asks for the list again.
    net.answers.svrlist = { ret: 1, data: { userKey: 'k', platId: 3 } };
    road.open();
    await SDKHandle.loginAndForServerList('anna', 0);
    expect([net.takeShown(), SDKHandle.curServer]).toEqual([['toast #10735'], null]);
    net.answers.svrlist = { ret: 1, data: { userKey: 'k', platId: 3, lastest_svr: LATEST } };
    road.start('anna', true);
    await settle();
    expect([net.takeShown(), server]).toEqual([[], 'latest']);
  });

  it('notices open by themselves when there is a new one', async () => {
    // Returns whether this server list made the notices open. The time of the newest notice stays
    // in storage from one call to the next.
    const opened = async (...dates: (string | undefined)[]) => {
      const msgs = dates.map((date) => ({ Title: '', Msg: '', Date: date }));
      net.answers.svrlist = { ret: 1, data: { lastest_svr: LATEST, msgs } };
      await SDKHandle.loginAndForServerList('anna', 0);
      return net.takeShown().length > 0;
    };
    road.open();
    expect(await opened()).toBe(false);
    // Neither date can be parsed, so the newest time is 0. It opens because nothing is stored yet,
    // and stores 0; the next call finds 0 again and stays shut. A real date is greater and opens
    // once more.
    expect(await opened(undefined, 'soon')).toBe(true);
    expect(await opened(undefined)).toBe(false);
    expect(await opened('2024-05-01 10:00', 'soon')).toBe(true);
    expect(await opened('2024-05-01 10:00', '2024-04-01')).toBe(false);
  });
});

// `close` must take away exactly the listeners that `open` added. One left behind would sign in
// twice and show the start button twice.
it('handles each event once, even if opened twice', () => {
  const login = vi.spyOn(SDKHandle, 'sdkReady');
  road.open();
  road.close();
  road.open();
  endOfCheck();
  EventManager.TriggerListener(EventType.OnSocketError);
  expect([login.mock.calls.length, steps]).toEqual([1, ['start button']]);
});
