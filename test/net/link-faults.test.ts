/*
 * Breaks the way to a live connection at each of its steps and checks that the client recovers, or
 * goes back to the sign-in, without flooding the server. Each test gets new servers and a new
 * client. A spy on the server's `faults.take` notes the game time of each request on the way in,
 * and `expectCalm` judges these times. The last test covers a game request that itself breaks the
 * connection.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import type { Fault } from '../../server/faults.ts';
import { count } from '../../server/features/goods.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { C2S_StageFinished } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { request } from '../../src/net/request.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { Client } from './client.ts';

const NO_CONNECTION = 10269;
/** Most requests that a client may send in 20 seconds while it can't sign in. */
const MOST_USES = 10;
/** Requests up to a live connection. Once it is live, the game sends others. */
const WAY_IN = ['chooseServer', 'link', 'C2S_Login', 'C2S_Flush'];
/** Seconds after which the last attempt of a sign-in has failed, even if the server never replies. */
const ALL_TRIES = 130;

/** Each step towards a live connection, with the faults that can happen there. */
const ways: [at: string, fault: Fault][] = [
  ['chooseServer', 'cut'],
  ['chooseServer', 0],
  ['link', 'cut'],
  ['C2S_Login', 1020],
  ['C2S_Login', 'silence'],
  ['C2S_Login', 'cut'],
  ['C2S_Login', 'cut after'],
  ['C2S_Login', 'cut behind'],
  ['C2S_Flush', 1020],
  ['C2S_Flush', 'silence'],
  ['C2S_Flush', 'cut'],
  ['C2S_Flush', 'cut after'],
  ['C2S_Flush', 'cut behind'],
];

let servers: Servers;
let client: Client;
/** Times at which the client has sent one of `WAY_IN`. */
let uses: number[];

beforeEach(async () => {
  vi.restoreAllMocks();
  servers = await startServers({ loginPort: 0, gamePort: 0, debug: true });
  uses = [];
  const { faults } = servers;
  // Taken before the spy replaces the method, or else the mock would call itself without end. It
  // is bound because it is later called without its object.
  const take = faults.take.bind(faults);
  vi.spyOn(faults, 'take').mockImplementation((name) => {
    if (WAY_IN.includes(name)) uses.push(clock.time);
    return take(name);
  });
  client = await Client.open(servers.loginApi);
});

afterEach(async () => {
  client.close();
  await servers.close();
});

/**
 * Asks for the socket at each call, because `Client.open` discards the earlier one.
 */
const isLive = () => GameSocket.Ins.state === 'live';
const isAtSignIn = () => client.hasShown(NO_CONNECTION) && APP.BIZ.Focus?.Name === 'BIZLogin';

/**
 * Counts the uses in the 20 seconds from each use, and compares the fullest window with the limit.
 * Uses at 0, 5, 19 and 20 give 3, 3, 2 and 1, because the end of a window is excluded.
 */
function expectCalm(): void {
  const inWindow = uses.map((first) => uses.filter((time) => time >= first && time < first + 20).length);
  expect(Math.max(...inWindow)).toBeLessThanOrEqual(MOST_USES);
}

/**
 * Clears `uses`, so that the next `expectCalm` counts just what follows the break. The coin
 * request provides the traffic in which a frame can be cut.
 */
async function breakLink(): Promise<void> {
  uses.length = 0;
  servers.faults.cutNextFrame = true;
  client.earn();
  await client.until(() => !isLive());
}

it.each(ways)('%s, %s: the client reconnects, or returns to the sign-in', async (at, fault) => {
  const { faults, world } = servers;
  faults.plan(at, fault, Number.POSITIVE_INFINITY);
  // Not awaited, because it can't succeed while the fault lasts. The `catch` keeps its eventual
  // "still waiting" error from becoming an unhandled rejection.
  void client.signIn('anna').catch(() => {});
  await client.run(ALL_TRIES);
  expect(isLive()).toBe(false);
  expectCalm();
  faults.clear();
  await client.signIn('anna');

  await breakLink();
  faults.plan(at, fault);
  await client.until(isLive);
  expect(client.coins).toBe(count(world.player(100_001), item.coins));

  faults.plan(at, fault, Number.POSITIVE_INFINITY);
  await breakLink();
  // The first part may have shown the same dialog already, which would satisfy half of
  // `isAtSignIn` too early.
  client.forgetDialogs();
  await client.until(isAtSignIn);
  await client.run(30);
  expectCalm();
  faults.clear();
  await client.signIn('anna');
  expect(isLive()).toBe(true);
});

it('a request that always breaks the connection is sent four times', async () => {
  await client.signIn('anna');
  servers.faults.plan('C2S_StageFinished', 'cut', Number.POSITIVE_INFINITY);
  const onHopeless = vi.fn();
  request(C2S_StageFinished, { win: 1, tp: 1, hp: 1 }, () => {}, { onGiveUp: onHopeless });
  await client.until(() => onHopeless.mock.calls.length > 0);
  // Leaves time in which a fifth attempt would show up, and in which the link must come back.
  await client.run(120);
  expect(servers.faults.uses.filter((name) => name === 'C2S_StageFinished')).toHaveLength(4);
  expect(isLive()).toBe(true);
});
