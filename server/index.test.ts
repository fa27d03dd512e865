/*
 * Starts the login and game servers anew for each test and talks to them over real HTTP and
 * WebSocket connections. Most link tests send requests without signing in: these are refused, but
 * they still pass through the link's queue. `Link` calls `faults.take` with the name of each
 * request that it handles, so spying on that method, or reading `faults.uses`, shows what was
 * handled and in which order.
 */
import { once } from 'node:events';
import { setTimeout } from 'node:timers/promises';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { encodeID } from '../src/codec/index.ts';
import { writeRequest } from '../src/net/frame.ts';
import { type Servers, startServers } from './index.ts';
import { findOrCreateAccount, takeRole } from './login/accounts.ts';
import { areas } from './login/areas.ts';
import { seal } from './login/seal.ts';
import { memoryStorage } from './world/storage.ts';

/**
 * Equals `MOST_WAITING` in `link.ts`; a link pauses its socket only when more requests than this
 * wait.
 */
const BURST = 1000;

let servers: Servers;
const storage = memoryStorage();
/**
 * The storage object outlives each test, so the real `write` is kept here and put back before the
 * next one, even if a test fails while it is replaced.
 */
const { write } = storage;

beforeEach(async () => {
  storage.write = write;
  // Port 0 takes any free port, so the tests read the real ones from `servers`.
  servers = await startServers({ loginPort: 0, gamePort: 0, storage });
});
afterEach(() => servers.close());

const openLink = (origin?: string) =>
  new WebSocket(`ws://127.0.0.1:${servers.gamePort}`, origin === undefined ? {} : { origin });

it.each<[origin: string | undefined, isAllowed: boolean]>([
  [undefined, true],
  ['http://localhost:5173', true],
  ['http://127.0.0.1', true],
  ['https://game.example.com', false],
  ['http://localhost.example.com', false],
  ['null', false],
])('web pages of %s may play: %s', async (origin, isAllowed) => {
  const reply = await fetch(`${servers.loginApi}?action=getServerList`, {
    headers: origin ? { origin } : {},
  });
  expect(reply.status === 200).toBe(isAllowed);
  expect(reply.headers.get('access-control-allow-origin')).toBe(isAllowed ? (origin ?? null) : null);

  const link = openLink(origin);
  // A refused handshake emits `error`. `once` rejects on that too, but its rejection has to pass
  // through `then` first, so the `false` of the second promise wins the race.
  const outcome = await Promise.race([
    once(link, 'open').then(() => true),
    new Promise((end) => link.on('error', () => end(false))),
  ]);
  expect(outcome).toBe(isAllowed);
});

// Browsers send no origin for these.
it.each([
  ['a picture on a foreign page', 'cross-site', 403],
  ['a picture on a page of another port', 'same-site', 403],
  ['an address that the player has typed', 'none', 200],
])('%s can sign in: %s, %i', async (_, site, status) => {
  const reply = await fetch(`${servers.loginApi}?action=svrlist&uuId=anna`, {
    headers: { 'sec-fetch-site': site },
  });
  expect(reply.status).toBe(status);
});

const request = (id: number) => writeRequest(id, 1, new Uint8Array(0), '');

it('what a client has sent before its link broke no longer counts once the link is gone', async () => {
  const link = openLink();
  await once(link, 'open');
  const handled = vi.spyOn(servers.faults, 'take');
  const burst = Array(BURST).fill(request(encodeID.C2S_KeepAlive));
  // Flush stands at the end as a marker: it would be handled only if the whole queue were worked
  // off. The link is cut once the data has been handed to the socket.
  link.send(Buffer.concat([...burst, request(encodeID.C2S_Flush)]), () => link.terminate());
  await once(link, 'close');
  // Leaves time for a queue that wrongly lived on to reach the marker.
  await setTimeout(500);
  // Without this check, the test would also pass if nothing had arrived.
  expect(handled).toHaveBeenCalledWith('C2S_KeepAlive');
  expect(handled).not.toHaveBeenCalledWith('C2S_Flush');
});

it("a burst from one client doesn't delay the others", async () => {
  const [busy, other] = [openLink(), openLink()];
  await Promise.all([once(busy, 'open'), once(other, 'open')]);
  const handled = vi.spyOn(servers.faults, 'take');
  busy.send(Buffer.concat(Array(BURST).fill(request(encodeID.C2S_KeepAlive))));
  other.send(request(encodeID.C2S_Flush));
  await once(other, 'message');
  // Flush has been answered, so it is among the calls. Had the burst been handled in one go before
  // it, its index would be 1000.
  expect(handled.mock.calls.findIndex(([name]) => name === 'C2S_Flush')).toBeLessThan(BURST);
});

it('the server reads a long burst in portions, and to its end', async () => {
  // The server's end of the link is out of reach here, so the spy sits on the prototype that all
  // sockets share.
  const pause = vi.spyOn(WebSocket.prototype, 'pause');
  const link = openLink();
  await once(link, 'open');
  const burst = Buffer.concat(Array(BURST).fill(request(encodeID.C2S_KeepAlive)));
  // 5 × 1000 + 1 requests exceed the 1000 that may wait. The link resumes reading when its queue
  // is empty, and Flush, sent last, shows that it got to the end.
  for (let i = 0; i < 5; i++) link.send(burst);
  link.send(request(encodeID.C2S_Flush));
  await vi.waitFor(() => expect(servers.faults.uses.at(-1)).toBe('C2S_Flush'), 10_000);
  expect(pause).toHaveBeenCalled();
});

it('a client that sends requests without reading the replies is disconnected', async () => {
  const onError = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The limit is 4 MiB, or 4,194,304 bytes: with 1,000,000 unread the first reply still goes out,
  // with 5,000,000 the second closes the link.
  const unread = vi.spyOn(WebSocket.prototype, 'bufferedAmount', 'get').mockReturnValue(1_000_000);
  const link = openLink();
  await once(link, 'open');
  link.send(request(encodeID.C2S_Flush));
  await once(link, 'message');
  unread.mockReturnValue(5_000_000);
  link.send(request(encodeID.C2S_Flush));
  await once(link, 'close');
  expect(onError).toHaveBeenCalledOnce();
  // The faked `bufferedAmount` is on the shared prototype and would otherwise affect the sockets
  // of later tests.
  vi.restoreAllMocks();
});

it('a rebate that the disk has no room for is refused, and the servers go on', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { world, loginApi } = servers;
  const role = world.act(() => takeRole(world, findOrCreateAccount(world, 'anna'), areas.at(-1)!.ServerId));
  const ticket = world.act(() => seal(world, 'ticket', { account: 'anna' }));
  const ask = async () => {
    const query = new URLSearchParams({ openid: ticket, userid: String(role.player) });
    const reply = await fetch(new URL(`/rebate/do-rebate?${query}`, loginApi));
    return ((await reply.json()) as { code: number }).code;
  };
  // Fails as a full disk would, from here until the real `write` is put back.
  storage.write = () => {
    throw new Error('ENOSPC');
  };
  expect(await ask()).toBe(1);
  storage.write = write;
  // The same request now succeeds, so the failed attempt hasn't used up the rebate.
  expect(await ask()).toBe(0);
});
