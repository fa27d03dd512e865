/*
 * Interrupts a signed-in client that has requests under way, in five different ways, and compares
 * the coins on both sides afterwards. The servers keep their storage and ports in `options`, so a
 * test can stop them and start them again under the client. Each coin request ends in
 * `client.outcomes`, with 1 if it was answered and 0 if the connection was lost.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { memoryStorage } from '../../server/world/storage.ts';
import { Client } from './client.ts';

let options: Parameters<typeof startServers>[0];
let servers: Servers;
let client: Client;

beforeEach(async () => {
  vi.restoreAllMocks();
  options = { loginPort: 0, gamePort: 0, storage: memoryStorage(), debug: true };
  servers = await startServers(options);
  // From here on, the ports are the ones actually in use, so that restarted servers are found at
  // the addresses the client already has.
  options = { ...options, loginPort: Number(new URL(servers.loginApi).port), gamePort: servers.gamePort };
  client = await Client.open(servers.loginApi);
  await client.signIn('anna');
});

afterEach(async () => {
  client.close();
  await servers.close();
});

async function restart(): Promise<void> {
  await servers.close();
  servers = await startServers(options);
}

it.each<[name: string, happens: () => Promise<void>]>([
  ['a server that is killed and starts again', restart],
  [
    'a link that breaks off in the middle of a frame',
    async () => {
      servers.faults.cutNextFrame = true;
      client.earn();
    },
  ],
  [
    'silence',
    async () => {
      servers.faults.silent = true;
      client.earn();
      // The server must stay silent until the client has given up a request, otherwise nothing
      // would have been interrupted.
      await client.until(() => client.outcomes.includes(0));
      servers.faults.silent = false;
    },
  ],
  [
    'a refused login',
    async () => {
      servers.faults.plan('C2S_Login', 12);
      servers.faults.cutNextFrame = true;
      client.earn();
      await client.until(() => client.hasShown(10120));
    },
  ],
  [
    'five failed tries',
    async () => {
      await servers.close();
      await client.until(() => client.hasShown(10269));
      servers = await startServers(options);
      await client.signIn('anna');
    },
  ],
])('after %s, the game continues, and no request is lost or handled twice', async (_, happens) => {
  const before = client.signIns;
  const first = client.coins;
  for (let i = 0; i < 5; i++) client.earn();
  await client.until(() => client.outcomes.length > 0);
  // These five aren't awaited, so they can still be open when the fault strikes.
  for (let i = 0; i < 5; i++) client.earn();
  await happens();
  client.earn();
  await client.until(() => client.signIns > before);
  client.earn();
  await client.until(() => client.outcomes.length >= client.requests);
  await client.run(30);

  const kept = count(servers.world.player(100_001), item.coins);
  const answered = client.outcomes.filter((ret) => ret === 1).length;
  expect(client.outcomes).toHaveLength(client.requests);
  expect(client.outcomes.at(-1)).toBe(1);
  expect(client.coins).toBe(kept);
  // A request with a lost answer may or may not have been carried out, so the gain has a range.
  // With 13 requests and 11 answers, it must be 11 to 13 coins. Less means a lost request, more
  // means one handled twice.
  expect(kept - first).toBeGreaterThanOrEqual(answered);
  expect(kept - first).toBeLessThanOrEqual(client.requests);
});
