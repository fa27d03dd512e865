import './generated/features.ts';
import { once } from 'node:events';
import type { IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { settings } from '../src/core/settings.ts';
import { LONGEST_REQUEST } from '../src/net/frame.ts';
import { Faults } from './faults.ts';
import { Link } from './game/link.ts';
import { loginServer } from './login/login-server.ts';
import { isAllowedPage } from './origins.ts';
import type { Clock } from './world/clock.ts';
import { folderStorage, memoryStorage, type Storage } from './world/storage.ts';
import { World } from './world/world.ts';

/** Reachable from this machine only. */
const HOST = '127.0.0.1';

export interface ServerOptions {
  /** The default comes from the client's settings; 0 takes any free port. */
  loginPort?: number;
  gamePort?: number;
  /** A folder for the accounts, or an object for tests. By default they are kept in memory. */
  storage?: Storage | string;
  /** Seed of all random numbers. */
  seed?: number;
  /** Lets players give themselves goods in the debug panel. */
  debug?: boolean;
}

export interface Servers {
  /** The value for the client's setting `loginApis`. */
  loginApi: string;
  gamePort: number;
  clock: Clock;
  faults: Faults;
  /** For tests that check the stored data. */
  world: World;
  /** Makes every client sign with a new key from now on. */
  changeKeys(): void;
  /** Breaks all links at once, as a crash would. */
  close(): Promise<void>;
}

export async function startServers(options: ServerOptions = {}): Promise<Servers> {
  const { storage = memoryStorage(), seed = Date.now(), debug = false, gamePort = 8111 } = options;
  const { loginPort = Number(new URL(settings.webService).port) } = options;
  const game = new WebSocketServer({
    host: HOST,
    port: gamePort,
    maxPayload: LONGEST_REQUEST,
    verifyClient: ({ req }: { req: IncomingMessage }) => isAllowedPage(req.headers),
  });
  await once(game, 'listening');

  // Only now: while the port is taken, another process uses the folder
  const files = typeof storage === 'string' ? folderStorage(storage) : storage;
  const world = new World(files, seed, debug);
  const faults = new Faults();
  const links = new Set<Link>();
  game.on('connection', (socket) => {
    const link = new Link(socket, world, faults);
    links.add(link);
    socket.on('close', () => links.delete(link));
  });
  const portOf = (server: { address(): unknown }) => (server.address() as AddressInfo).port;

  const login = loginServer(world, faults, portOf(game));
  login.listen(loginPort, HOST);
  await once(login, 'listening');

  return {
    loginApi: `http://${HOST}:${portOf(login)}/api/`,
    gamePort: portOf(game),
    clock: world.clock,
    faults,
    world,
    changeKeys() {
      for (const link of links) if (link.player) link.changeKey();
    },
    async close() {
      for (const client of game.clients) client.terminate();
      game.close();
      login.closeAllConnections();
      login.close();
      await Promise.all([once(game, 'close'), once(login, 'close')]);
    },
  };
}
