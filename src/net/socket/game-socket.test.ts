import { beforeEach, describe, expect, it, vi } from 'vitest';
import { encodeID } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { signing } from '../../core/settings.ts';
import { clock } from '../../engine/clock/clock.ts';
import { screen } from '../../engine/platform/screen.ts';
import { signatureOf } from '../frame.ts';
import { serverVo3 } from '../login/server-record.ts';
import { memoryNet } from '../memory-net.ts';
import { GameSocket } from './game-socket.ts';

const {
  C2S_WallStren: ASK,
  S2C_WallStren: ANSWER,
  S2C_OpObject: PUSH,
  C2S_KeepAlive,
  S2C_KeepAlive,
} = encodeID;
const BODY = Uint8Array.of(8, 1);

let net: ReturnType<typeof memoryNet>;
let socket: GameSocket;
let signInAgain: ReturnType<typeof vi.fn<() => void>>;

function server(ip = 'a'): serverVo3 {
  return serverVo3.CreateVoByData({ GwIp: ip, GwPort: '81', ServerName: '', ServerId: 5, Id: 50 });
}

beforeEach(() => {
  vi.restoreAllMocks();
  net = memoryNet();
  socket = new GameSocket();
  signInAgain = vi.fn<() => void>();
  socket.signIn = { curServer: server(), signInAgain };
});

function connect(): void {
  socket.checkCanConnect();
  net.link.events.open();
  socket.enterState('live');
}

/** Sends a request and records its outcomes. */
function ask(name: string, outcomes: unknown[]): void {
  const onFail = (ret?: number) => outcomes.push(`${name} failed ${ret}`);
  socket.send(ASK, BODY, ANSWER, () => outcomes.push(name), false, onFail);
}

describe('a received message', () => {
  it('is delivered in the next frame, to the listener and then to the oldest request', () => {
    const heard: unknown[] = [];
    connect();
    socket.setAlwaysListener(ANSWER, (body) => heard.push([...body]));
    ask('first', heard);
    ask('second', heard);
    net.link.reply(ANSWER, { body: BODY });
    expect(heard).toEqual([]);
    socket.update(0);
    expect(heard).toEqual([[8, 1], 'first']);
  });

  it.each([
    ['once', false, 1],
    ['also for a listener', true, 2],
  ])('with a refusal shows it and fails the request, %s', (_, isHeard, toasts) => {
    const outcomes: unknown[] = [];
    connect();
    if (isHeard) socket.setAlwaysListener(ANSWER, () => {});
    ask('wall', outcomes);
    net.link.reply(ANSWER, { ret: 1020 });
    net.link.reply(ANSWER, { ret: 1020 });
    socket.update(0);
    expect(outcomes).toEqual(['wall failed 1020']);
    expect(net.shown.length).toBe(toasts);
  });

  it('without a listener or request is dropped, whatever its code', () => {
    connect();
    net.link.reply(PUSH, { ret: 9 });
    socket.update(0);
    expect(net.shown).toEqual([]);
  });

  it('whose listener throws still reaches the request and later listeners', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const heard: unknown[] = [];
    connect();
    socket.setAlwaysListener(ANSWER, () => {
      throw new Error('broken');
    });
    ask('wall', heard);
    net.link.reply(ANSWER);
    net.link.reply(PUSH);
    socket.setAlwaysListener(PUSH, () => heard.push('push'));
    socket.update(0);
    expect(heard).toEqual(['wall', 'push']);
    expect(error.mock.calls[0]![0]).toBe('S2C_WallStren');
  });

  it.each([
    [25, ['toast 缺少服务器状态码 25']],
    [12, ['dialog #10120']],
    [4, ['open BIZLogin', 'dialog #10146']],
  ])('with code %i shows %j', (ret, shown) => {
    connect();
    net.link.reply(PUSH);
    socket.setAlwaysListener(PUSH, () => {});
    net.link.reply(PUSH, { ret });
    socket.update(0);
    expect(net.shown).toEqual(shown);
  });

  it('with code 4 as the first of a connection has another meaning', () => {
    connect();
    socket.setAlwaysListener(PUSH, () => {});
    net.link.reply(PUSH, { ret: 4 });
    socket.update(0);
    expect(net.shown).toEqual(['open BIZLogin', 'dialog #10108']);
  });
});

describe('a frame header', () => {
  it('sets the clock, except for keep-alives and chat', () => {
    connect();
    net.link.reply(PUSH, { time: 1712345678 });
    for (const id of [S2C_KeepAlive, encodeID.S2C_UpdateChatMsg]) net.link.reply(id, { time: 5 });
    net.link.reply(PUSH, { time: 0 });
    expect(APP.TIME).toMatchObject({ startTime: 1712345678, correct: clock.time });
  });

  it('changes the key, which then also signs on later connections', () => {
    const signedBy = (key: string) => signatureOf(BODY, key) === net.link.requests.at(-1)!.signature;
    connect();
    socket.send(ASK, BODY);
    expect(signedBy(signing.initialSendKey)).toBe(true);
    net.link.reply(PUSH, { time: 1712345678, sign: 13 });
    net.link.reply(PUSH, { time: 1712349999, sign: 13 });
    net.link.reply(PUSH, { time: 1712349999, sign: 25 });
    socket.closeSocket();
    connect();
    socket.send(ASK, BODY);
    expect(signedBy(`${signing.baseKey}8561728395`)).toBe(true);
  });
});

describe('without a connection', () => {
  it('the latest request is sent after the login, and the one it replaces fails', () => {
    const outcomes: unknown[] = [];
    socket.checkCanConnect(() => socket.send(encodeID.C2S_Login));
    ask('lost', outcomes);
    ask('kept', outcomes);
    expect(outcomes).toEqual(['lost failed undefined']);
    net.link.events.open();
    expect(net.link.ids).toEqual([encodeID.C2S_Login]);
    socket.handWaitingProto();
    expect(net.link.ids).toEqual([encodeID.C2S_Login, ASK]);
    net.link.reply(ANSWER);
    socket.update(0);
    expect(outcomes).toEqual(['lost failed undefined', 'kept']);
  });

  it('a request with a lost reply does not get the reply to a later one', () => {
    const outcomes: unknown[] = [];
    connect();
    ask('answered', outcomes);
    ask('lost', outcomes);
    net.link.reply(ANSWER);
    net.link.events.close();
    expect(outcomes).toEqual(['answered', 'lost failed undefined']);
    ask('parked', outcomes);
    connect();
    socket.handWaitingProto();
    net.link.reply(ANSWER);
    socket.update(0);
    expect(outcomes.slice(2)).toEqual(['parked']);
  });
});

describe('a live connection', () => {
  it('answers the next request of a type after one was left without a reply', () => {
    const outcomes: unknown[] = [];
    connect();
    ask('lost', outcomes);
    socket.update(9.9);
    expect(net.link.ids).toEqual([ASK]);
    socket.update(0.2);
    ask('late', outcomes);
    socket.update(0.2);
    expect([net.link.ids, outcomes]).toEqual([[ASK, C2S_KeepAlive, ASK], []]);
    net.link.reply(S2C_KeepAlive);
    net.link.reply(ANSWER);
    socket.update(0);
    expect([outcomes, net.shown]).toEqual([
      ['lost failed undefined', 'late'],
      ['toast 服务器没有回应，请重试'],
    ]);
  });

  it('that broke while the device slept is found out soon after it wakes', () => {
    socket = GameSocket.Ins;
    socket.closeSocket();
    socket.signIn = { curServer: server(), signInAgain };
    connect();
    clock.step(0.03, 7200);
    clock.run(4.9);
    expect([net.link.ids, socket.state]).toEqual([[C2S_KeepAlive], 'live']);
    clock.run(0.2);
    expect(socket.state).toBe('offline');
    socket.closeSocket();
  });
});

describe('a lost connection', () => {
  it('is restored with growing delays, and only while the game is visible', () => {
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    connect();
    socket.update(20);
    net.link.events.close();
    // Browsers report one failure twice.
    net.link.events.error();
    expect([socket.reconnectTimes, socket.isSocketClose, socket.isRestoring]).toEqual([1, true, true]);
    screen.setShown(false);
    socket.update(3600);
    screen.setShown(true);
    for (const [i, wait] of [2.5, 10.5, 18.5, 26.5].entries()) {
      socket.reconnect(5);
      socket.update(wait - 0.1);
      expect(signInAgain).toHaveBeenCalledTimes(i);
      socket.update(0.2);
      expect([signInAgain.mock.calls.length, socket.reconnectTimes]).toEqual([i + 1, i + 1]);
      expect(socket.beginAttempt()).toBe(true);
      socket.checkCanConnect();
      if (i % 2) net.link.events.error();
      else socket.update(15);
    }
    expect(net.takeShown()).toEqual(['open BIZLogin', 'dialog #10269']);
    expect([socket.reconnectTimes, socket.isSocketClose, socket.isRestoring]).toEqual([5, true, false]);
    socket.update(3600);
    expect(signInAgain).toHaveBeenCalledTimes(4);
    socket.reconnect(5);
    expect(net.takeShown()).toEqual(['dialog 抱歉,网络出现异常']);
    net.confirm();
    expect(net.takeShown()).toEqual(['open BIZLogin']);
    expect([socket.beginAttempt(), socket.reconnectTimes]).toEqual([true, 0]);
  });

  it('counts attempts until the player is back: a server that drops every connection is not tried for ever', () => {
    connect();
    signInAgain.mockImplementation(() => {
      socket.beginAttempt();
      socket.checkCanConnect();
      net.link.events.open();
    });
    for (let i = 0; i < 10; i++) {
      net.link.events.close();
      socket.update(30);
    }
    expect([net.links.length, socket.state]).toEqual([5, 'given up']);
  });

  it('soon after the login waits, to spare a server that accepts players and drops them', () => {
    vi.spyOn(Math, 'random').mockReturnValue(0);
    const lose = (lasted: number) => {
      socket.update(lasted);
      net.link.events.close();
      socket.update(19.9 - lasted);
      return signInAgain.mock.calls.length;
    };
    connect();
    expect(lose(1.5)).toBe(0);
    socket.update(0.2);
    expect([signInAgain.mock.calls.length, socket.reconnectTimes]).toEqual([1, 1]);
    connect();
    // A connection that has lasted is stable: the attempts are counted from 0 again.
    socket.update(20);
    expect(socket.reconnectTimes).toBe(0);
  });

  it('delivers what arrived before its end, and leaves nothing for the next one', () => {
    const heard: unknown[] = [];
    connect();
    socket.setAlwaysListener(PUSH, ([value]) => heard.push(value, socket.state));
    net.link.reply(PUSH, { body: Uint8Array.of(1) });
    net.link.events.close();
    expect([...heard, socket.state]).toEqual([1, 'live', 'offline']);
    // After leaving on purpose, received messages are dropped.
    connect();
    net.link.reply(PUSH, { body: Uint8Array.of(2) });
    socket.closeSocket();
    connect();
    socket.update(0);
    expect(heard).toEqual([1, 'live']);
  });

  it('during a game requests the player’s data again', () => {
    connect();
    expect(socket.ReloginFlush).toBe(false);
    net.link.events.close();
    socket.checkCanConnect();
    net.link.events.open();
    expect([socket.ReloginFlush, socket.isSocketClose]).toEqual([true, false]);
    socket.enterState('live');
    expect(socket.ReloginFlush).toBe(false);
  });

  it('fails the requests of the sign-in, which the next connection sends itself', () => {
    const onFail = vi.fn();
    connect();
    socket.setAlwaysListener(PUSH, () =>
      socket.send(encodeID.C2S_Flush, null, encodeID.S2C_Flush, () => {}, false, onFail),
    );
    net.link.reply(PUSH);
    net.link.events.close();
    expect(onFail).toHaveBeenCalledOnce();
    connect();
    socket.handWaitingProto();
    expect(net.link.ids).toEqual([]);
  });

  it.each([
    ['a damaged frame', () => net.link.send(new Uint8Array(40))],
    ['silence', () => [1, 2].map(() => socket.update(20))],
  ])('is noticed by %s', (_, lose) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    connect();
    lose();
    expect([net.link.isClosed, socket.isSocketClose]).toEqual([true, true]);
  });

  it('discards half a frame', () => {
    const heard: number[] = [];
    socket.setAlwaysListener(PUSH, ([value]) => heard.push(value!));
    connect();
    net.link.send(Uint8Array.of(0, 0, 0, 60, 1, 2, 3));
    net.link.events.close();
    connect();
    net.link.reply(PUSH, { body: Uint8Array.of(9) });
    socket.update(0);
    expect(heard).toEqual([9]);
  });
});

describe('checking the connection', () => {
  it('calls back at once on an open connection, and keeps its id', () => {
    const callback = vi.fn();
    connect();
    net.link.reply(PUSH, { sid: 3 });
    expect(socket.checkCanConnect(callback)).toBe(true);
    expect([callback.mock.calls.length, socket.sid, net.links.length]).toEqual([1, 3, 1]);
  });

  it('during an attempt only replaces the callback', () => {
    const [first, second] = [vi.fn(), vi.fn()];
    expect(socket.checkCanConnect(first)).toBe(false);
    expect(socket.checkCanConnect(second)).toBe(false);
    net.link.events.open();
    expect([net.links.length, first.mock.calls.length, second.mock.calls.length]).toEqual([1, 0, 1]);
  });

  it.each(['open', 'still opening'])(
    'closes a connection that is %s when another server is chosen',
    (state) => {
      socket.checkCanConnect();
      if (state === 'open') net.link.events.open();
      socket.signIn = { curServer: server('b'), signInAgain };
      socket.checkCanConnect();
      expect(net.links.map(({ address, isClosed }) => [address, isClosed])).toEqual([
        ['ws://a:81', true],
        ['ws://b:81', false],
      ]);
    },
  );

  it.each(['open', 'still opening'])(
    'connects again after a connection that was %s has been closed',
    (state) => {
      const onClose = vi.fn();
      EventManager.AddListener(EventType.OnSocketClose, onClose);
      socket.checkCanConnect();
      const old = net.link;
      if (state === 'open') old.events.open();
      socket.closeSocket();
      expect(old.isClosed).toBe(true);
      connect();
      expect([net.links.length, socket.getSocket()!.connected]).toEqual([2, true]);
      expect(onClose).not.toHaveBeenCalled();
      EventManager.RemoveListener(EventType.OnSocketClose, onClose);
    },
  );
});

it('a keep-alive is sent every 20 seconds', () => {
  socket.update(30);
  connect();
  socket.update(19);
  expect(net.link.ids).toEqual([]);
  socket.update(1);
  net.link.reply(S2C_KeepAlive);
  socket.update(19);
  expect(net.link.ids).toEqual([C2S_KeepAlive]);
  socket.update(1);
  expect(net.link.ids).toEqual([C2S_KeepAlive, C2S_KeepAlive]);
  socket.closeSocket();
  socket.update(100);
  expect(net.link.ids).toHaveLength(2);
});
