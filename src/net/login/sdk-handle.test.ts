/*
 * Checks the way of LoginHandle from the channel's account to the game connection, with memoryNet
 * in place of the login server and the link. A test puts replies into net.answers under the
 * action's name, calls the handle, and reads from net.asked, net.links and net.shown which
 * requests, connections and messages followed. GameSocket.Ins and EventManager outlive a test, so
 * the setup closes the socket before it registers a new handle, and tests remove the listeners
 * they add. Waiting is simulated by GameSocket.Ins.update and by letting pending promises run.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { decodeC2S_Login, encodeID, encodeS2C_Login, longToNumber } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { platform } from '../../engine/platform/services.ts';
import { memoryNet } from '../memory-net.ts';
import { GameSocket } from '../socket/game-socket.ts';
import { LoginHandle } from './sdk-handle.ts';
import { serverVo3 } from './server-record.ts';

/**
 * Id and ServerId differ on purpose: chooseServer is asked with Id (50), while the login message
 * to the game server carries ServerId (5). Equal values would hide a mix-up.
 */
const SERVER = { GwIp: 'a', GwPort: 81, ServerName: 'A', ServerId: 5, Id: 50, ServerNum: 1 };

let net: ReturnType<typeof memoryNet>;
let handle: LoginHandle;

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  net = memoryNet();
  // Must precede sdkMainInit, which picks the SDK by this value.
  CONFIG.GAMETARGET = GAMETARGET.NORMAL;
  handle = new LoginHandle();
  handle.curServer = serverVo3.CreateVoByData(SERVER);
  GameSocket.Ins.closeSocket();
  handle.sdkMainInit();
});

/**
 * Gives pairs instead of an object, so that comparisons also cover the order of the values.
 * searchParams has already decoded them once.
 */
function lastQuery(): [string, string][] {
  return [...net.asked.at(-1)!.searchParams];
}

describe('the login server', () => {
  it('gets all values unchanged, whatever characters they contain', async () => {
    // '%41' would arrive as 'A' if the key were put into the address without encoding.
    net.answers.svrlist = { ret: 1, data: { userKey: 'k+&#=%41', platId: 3 } };
    await handle.loginAndForServerList('a&b#张 三%', 't+/=');
    expect(lastQuery()).toEqual([
      ['action', 'svrlist'],
      ['uuId', 'a&b#张 三%'],
      ['token', 't+/='],
      ['deviceId', ''],
      ['channelId', String(CONFIG.channelId)],
      ['app_id', CONFIG.app_id],
      ['isCheckVersion', '0'],
      ['version', '20240346'],
    ]);
    // Without an argument the id comes from curServer, and userKey from the server list loaded
    // above.
    await handle.loginToLogicServer();
    expect(lastQuery()).toEqual([
      ['action', 'chooseServer'],
      ['serverId', '50'],
      ['userKey', 'k+&#=%41'],
      ['channelId', String(CONFIG.channelId)],
      ['version', '20240346'],
      ['code', ''],
      ['isCheckVersion', '0'],
      ['shareCode', ''],
    ]);
  });

  // Both cases end in the same branch: a missing answer makes askLoginServer throw, which
  // askWithLoading turns into null, and a reply without data is treated like null.
  it.each([
    ['without data', { ret: 1 }],
    ['that never comes', undefined],
  ])('may send a server list %s: the player can sign in again', async (_, answer) => {
    const again = vi.fn();
    EventManager.AddListener(EventType.LOGIN_SHOWREGISTER, again);
    net.answers.svrlist = answer;
    await handle.loginAndForServerList('anna', 0);
    EventManager.RemoveListener(EventType.LOGIN_SHOWREGISTER, again);
    expect([handle.loginData, again.mock.calls.length, net.shown]).toEqual([null, 1, ['toast #10719']]);
  });

  // A ChannelId of 0 counts as none, so the configured channel stays. The third case shows that a
  // refusal still sets the channel (7), and that its desc appears before the dialog. openID
  // remains 0 unless the check succeeds.
  it.each([
    [{ ret: 1, data: { Openid: 'o', ChannelId: 0 } }, 'o', 50004, []],
    [{ ret: 1 }, 0, 50004, ['dialog #10721']],
    [{ ret: 5, desc: 'no', data: { ChannelId: 7 } }, 0, 7, ['toast no', 'dialog #10721']],
  ])('verifies a user: %j', async (answer, openID, channelId, shown) => {
    net.answers = { checkUser: answer, svrlist: { ret: 1, data: {} } };
    await handle.sdkCheckUser('app', 'sign', 'open', 9);
    expect(handle.baseLoginInfo).toMatchObject({ openID, channelId });
    expect(net.shown).toEqual(shown);
  });

  it('sends lists that are kept newest first, for one account', async () => {
    // Sorting by ServerNum downwards gives 3, 3, 2, 1, thus the Ids 1, 2, 3, 0. The two equal
    // numbers keep the order in which they arrived.
    const rec = [1, 3, 3, 2].map((ServerNum, i) => ({ ...SERVER, ServerNum, Id: i }));
    net.answers = { getServerList: { ret: 1, data: { rec } }, svrlist: { ret: 1, data: {} } };
    await handle.loginAndForServerList('anna', 0);
    // The second call returns at once because a list is already loading, so the panel opens once.
    await Promise.all([handle.GetALLServerList(), handle.GetALLServerList()]);
    expect(handle.getLogData(0)!.map(({ Id }) => Id)).toEqual([1, 2, 3, 0]);
    expect(net.shown).toEqual(['open BIZPickServer']);
    await handle.loginAndForServerList('anna', 0);
    expect(handle.getLogData(0)).toHaveLength(4);
    await handle.loginAndForServerList('bert', 0);
    expect(handle.getLogData(0)).toBeUndefined();
  });

  // An empty list isn't stored, so getLogData stays undefined and the next press on the server
  // button asks again.
  it.each([
    [undefined, 'toast #10719'],
    [{ ret: 7 }, 'toast #10719'],
    [{ ret: 1, data: { rec: [] } }, 'toast #10735'],
  ])(
    'shows a message instead of the list of all servers, and keeps none, after %j',
    async (answer, shown) => {
      net.answers.getServerList = answer;
      await handle.GetALLServerList();
      expect([net.shown, handle.getLogData(0)]).toEqual([[shown], undefined]);
    },
  );
});

describe('choosing a server', () => {
  // 29 is refused silently, and a success without a token counts as an unknown error. With no
  // answer at all the socket plans another try, so there is no message yet.
  it.each([
    [{ ret: 29 }, []],
    [{ ret: 0 }, ['toast #10722']],
    [{ ret: 2 }, ['toast #10722']],
    [{ ret: 2, desc: 'at noon' }, ['toast at noon']],
    [{ ret: 9 }, ['toast #10723']],
    [{ ret: 11 }, ['dialog #10725']],
    [{ ret: 19 }, ['toast #10127']],
    [{ ret: 77 }, ['toast #10724']],
    [{ ret: 1, data: {} }, ['toast #10724']],
    [undefined, []],
  ])('a refusal by %j shows %j and does not connect', async (answer, shown) => {
    net.answers.chooseServer = answer;
    await handle.loginToLogicServer();
    expect([net.shown, net.links]).toEqual([shown, []]);
  });

  it('fails without a server', async () => {
    handle.curServer = null;
    await handle.loginToLogicServer();
    expect([net.shown, net.asked]).toEqual([['toast #10735'], []]);
  });

  it('after success connects to its address and logs in', async () => {
    const heard = vi.fn();
    EventManager.AddListener(EventType.LOGIN_SCUESS, heard);
    net.answers.chooseServer = { ret: 1, data: { token: 'ticket' } };
    await handle.loginToLogicServer();
    net.link.events.open();
    const [login] = net.link.requests;
    expect([net.link.address, login!.id, login!.serverId]).toEqual(['ws://a:81', encodeID.C2S_Login, 5]);
    const { sid, ...rest } = decodeC2S_Login(login!.body);
    expect(longToNumber(sid!)).toBe(5);
    expect(rest).toEqual({ token: 'ticket', channel_id: 'channel_id', device_id: '', version: 1000 });
    net.link.reply(encodeID.S2C_Login, { body: encodeS2C_Login({ isnew: 1 }) });
    GameSocket.Ins.update(0);
    EventManager.RemoveListener(EventType.LOGIN_SCUESS, heard);
    // Listeners receive the values of an event as one array.
    expect(heard).toHaveBeenCalledWith([{ isnew: 1 }]);
  });
});

describe('a lost connection', () => {
  // Leaves a signed-in player with a fresh server list and an open link. The login reply is
  // skipped by entering 'live' directly; a close after that counts as a lost connection.
  async function play(): Promise<void> {
    net.answers = {
      svrlist: { ret: 1, data: { userKey: 'k' } },
      chooseServer: { ret: 1, data: { token: 'ticket' } },
    };
    await handle.loginAndForServerList('anna', 0);
    await handle.loginToLogicServer();
    net.link.events.open();
    GameSocket.Ins.enterState('live');
  }

  // The socket starts sign-ins without awaiting them, so their promise chains need some turns
  // before results can be checked.
  async function settle(): Promise<void> {
    for (let i = 0; i < 20; i++) await Promise.resolve();
  }

  it('is restored despite failures of the login server, with the data before the event', async () => {
    const order: string[] = [];
    const heard = () => order.push('LOGIN_SCUESS');
    let flushed = () => {};
    // Holds back the end of GetPlayerInfo until flushed is called, to show that LOGIN_SCUESS waits
    // for the player's data.
    APP.DATA = { GetPlayerInfo: (done: () => void) => (flushed = done) } as unknown as typeof APP.DATA;
    await play();
    net.link.events.close();
    for (const answer of [undefined, { ret: 0 }, { ret: 1, data: { token: 'second' } }]) {
      // Runs before each new answer, so it proves that neither the missing reply nor ret 0 has
      // opened a second link or shown a message.
      expect([net.links.length, net.shown]).toEqual([1, []]);
      net.answers.chooseServer = answer;
      GameSocket.Ins.update(30);
      await settle();
    }
    net.link.events.open();
    net.link.reply(encodeID.S2C_Login);
    EventManager.AddListener(EventType.LOGIN_SCUESS, heard);
    GameSocket.Ins.update(0);
    expect(order).toEqual([]);
    flushed();
    EventManager.RemoveListener(EventType.LOGIN_SCUESS, heard);
    expect([order, net.links.length]).toEqual([['LOGIN_SCUESS'], 2]);
  });

  // The limit is inclusive: 60000 ms is still fresh, 60001 isn't. A clock set back by an hour
  // gives a negative age, whose absolute value is too large.
  it.each([
    [60_000, true],
    [-3_600_000, false],
    [60_001, false],
  ])('%i ms after loading, a server list can be used again: %s', async (age, isFresh) => {
    const now = vi.spyOn(Date, 'now').mockReturnValue(1e12);
    await play();
    now.mockReturnValue(1e12 + age);
    // Drops the requests made by play, so that just those of the renewed sign-in count.
    net.asked.length = 0;
    expect([handle.ckLogTImeChaoShi(), net.asked.length]).toEqual([isFresh, isFresh ? 1 : 0]);
  });

  it('without an account only asks for a name', () => {
    GameSocket.Ins.reconnect();
    expect(net.shown).toEqual(['toast 请输入用户名']);
  });

  // These refusals end the restoring at once. The login screen opens first and the text comes as a
  // dialog, since a toast would be gone by then.
  it.each([
    ['an expired sign-in', 12, 10120],
    ['a banned account', 9, 10723],
    ['an outdated version', 11, 10725],
    ['a server that takes no new players', 19, 10127],
  ])('with %s leads to the login screen with a message', async (_, ret, text) => {
    await play();
    net.link.events.close();
    net.answers.chooseServer = { ret };
    GameSocket.Ins.update(30);
    await settle();
    expect([net.shown, GameSocket.Ins.isRestoring]).toEqual([['open BIZLogin', `dialog #${text}`], false]);
    const restart = vi.spyOn(platform, 'restart');
    net.confirm();
    await settle();
    expect(restart).toHaveBeenCalledTimes(ret === 11 ? 1 : 0);
  });

  it('is not restored for an account that the player has left', async () => {
    await play();
    net.link.events.close();
    GameSocket.Ins.update(30);
    // Another account closes the socket, and answers still on their way for the first one are
    // dropped. The later update shows that no further try was left waiting.
    await handle.loginAndForServerList('bert', 0);
    await settle();
    GameSocket.Ins.update(30);
    await settle();
    expect([net.links.length, GameSocket.Ins.state]).toEqual([1, 'offline']);
  });
});

it('presses on the start button are ignored during an attempt, and start a new one after it failed', async () => {
  // signInAgain needs an account. No server list was loaded, so its age is too great and each
  // retry asks chooseServer directly.
  handle.baseLoginInfo.openID = 'anna';
  const presses = () => Promise.all([1, 2, 3].map(() => handle.loginToLogicServer()));
  net.answers.chooseServer = { ret: 1, data: { token: 'ticket' } };
  await presses();
  await presses();
  expect([net.asked.length, net.links.length]).toEqual([1, 1]);
  // More rounds than attempts: after three requests in all the socket gives up, and the remaining
  // rounds add nothing.
  for (let tries = 0; tries < 5; tries++) {
    net.link.events.error();
    GameSocket.Ins.update(10);
    for (let i = 0; i < 20; i++) await Promise.resolve();
  }
  expect([net.asked.length, net.takeShown()]).toEqual([3, ['open BIZLogin', 'dialog #10269']]);
  await presses();
  expect([net.asked.length, GameSocket.Ins.state]).toEqual([4, 'opening']);
});
