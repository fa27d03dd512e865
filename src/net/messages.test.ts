/*
 * Checks that each request ends once, whatever ends it, and that repeated taps don't send it
 * twice. Every test gets a new memory network and a socket whose link is already open, then
 * answers through `net.link`. `update(0)` follows the server's part and precedes the check.
 */
import { beforeEach, expect, it } from 'vitest';
import { C2S_PetLvUp, encodeS2C_PetLvUp } from '../codec/index.ts';
import { clock } from '../engine/clock/clock.ts';
import { Button } from '../engine/controls/button.ts';
import { tap } from '../engine/input/testing.ts';
import { Node } from '../engine/node/node.ts';
import { stage } from '../engine/node/scene.ts';
import { serverVo3 } from './login/server-record.ts';
import { memoryNet } from './memory-net.ts';
import { ask, askOnce, report } from './messages.ts';
import { GameSocket } from './socket/game-socket.ts';

let net: ReturnType<typeof memoryNet>;
let heard: unknown[];
const done = (reply: object) => heard.push(reply);
const atEnd = (isAnswered: boolean) => heard.push(isAnswered);

beforeEach(() => {
  net = memoryNet();
  heard = [];
  // Enough time that no tap counts as a double tap with the previous test's.
  clock.run(1);
  // A new socket, so that requests still waiting from the previous test don't block this one.
  Object.assign(GameSocket, { ins: new GameSocket() });
  const curServer = serverVo3.CreateVoByData({ GwIp: 'a', GwPort: '1', ServerName: '', ServerId: 1, Id: 1 });
  GameSocket.Ins.signIn = { curServer, signInAgain() {} };
  // Needs `signIn` for the server, and creates the connection that `net.link` returns.
  GameSocket.Ins.checkCanConnect();
  net.link.events.open();
});

/**
 * The reply's id, used to answer. Sent frames carry `C2S_PetLvUp.id` instead.
 */
const { id } = C2S_PetLvUp.reply;

// 2 ** 40 doesn't fit in 32 bits, so the first case also covers 64-bit ids. Without a reply,
// `done` is skipped and only false is heard.
it.each([
  [
    'the reply',
    () => net.link.reply(id, { body: encodeS2C_PetLvUp({ petId: 2 ** 40 }) }),
    [{ petId: 2 ** 40 }, true],
  ],
  ['a refusal', () => net.link.reply(id, { ret: 1020 }), [false]],
  ['a lost link', () => net.link.events.close(), [false]],
])('calls atEnd after %s', (_, end, expected) => {
  ask(C2S_PetLvUp, { petId: 2 ** 40 }, done, atEnd);
  end();
  GameSocket.Ins.update(0);
  expect(heard).toEqual(expected);
});

// No button is tapped here, so it is `isAsking` that stops the second call.
it('askOnce sends nothing while the same request is open', () => {
  const tap = () => askOnce(C2S_PetLvUp, { petId: 7 }, done);
  tap();
  tap();
  expect(net.link.ids).toEqual([C2S_PetLvUp.id]);
  net.link.reply(id);
  GameSocket.Ins.update(0);
  tap();
  expect(net.link.ids).toHaveLength(2);
});

it.each([
  ['asks', () => ask(C2S_PetLvUp, { petId: 7 }, done)],
  ['reports', () => report(C2S_PetLvUp, { petId: 7 })],
])('%s once for a double tap, but again for another button and after the reply', (_, tell) => {
  const [draw, other] = [0, 200].map((x) => {
    const node = new Node('btnUp');
    node.setSize(100, 100);
    node.setPosition(x, 300);
    node.addComponent(Button);
    node.on('click', tell);
    stage.addChild(node);
    return node;
  });
  const asked = () => net.link.ids.filter((sent) => sent === C2S_PetLvUp.id).length;
  tap(draw!);
  tap(draw!);
  expect(asked()).toBe(1);
  // Open requests are kept per button, so the same body from another button goes out.
  tap(other!);
  expect(asked()).toBe(2);
  net.link.reply(id, { ret: 1020 });
  GameSocket.Ins.update(0);
  tap(draw!);
  expect(asked()).toBe(3);
});
