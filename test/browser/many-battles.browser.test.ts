/*
 * Measures whether battles leave nodes or memory behind in the page. A player prepared on the
 * server opens the game, and the same battle is entered and given up again and again. A few
 * warm-up rounds come first, then one measurement before and one after the counted rounds, both
 * taken on the same screen.
 */
import type { CDPSession } from 'playwright-core';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { energy } from '../../content/tables/ids.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { findAccount, takeRole } from '../../server/login/accounts.ts';
import { areas } from '../../server/login/areas.ts';
import { live } from '../../server/pasts/live.ts';
import { Game } from './game.ts';

const ACCOUNT = 'bruno';
const STAGE = 1010;
/** Some enemies have died and cards were picked by then. */
const FRAMES = 500;
/** Until then things come that stay, such as pictures. */
const FIRST = 3;
const BATTLES = 10;
/** Megabytes a battle: the engine behind the page learns on. What one screen leaves behind is more. */
const NOTHING = 0.25;

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

test('nothing stays of ten battles in a row', async () => {
  const { world } = servers;
  const role = world.act(() => takeRole(world, findAccount(world, ACCOUNT), areas[1]!.ServerId));
  live(world.player(role.player), { played: [0], stages: 1, saved: [energy(100)] });
  const game = await Game.open(servers, `/?account=${ACCOUNT}`, { width: 375, height: 667 });
  for (const button of ['btnClose', 'chBtn', 'startGame']) await game.tap(button);
  await game.see('btnStart', true);
  // Has to come before the first battle: `giveUpBattle` and `rest` use `window.battle`.
  await game.page.evaluate("import('/test/browser/battle.ts')");
  const session = await game.page.context().newCDPSession(game.page);
  for (let i = 0; i < FIRST; i++) await giveUpBattle(game);
  const before = await rest(game, session);
  for (let i = 0; i < BATTLES; i++) await giveUpBattle(game);
  const after = await rest(game, session);
  expect(after.nodes).toBe(before.nodes);
  // Growth of 2 MB over ten battles is 0.2 each and passes; 3 MB is 0.3 and fails. The node count
  // has no such tolerance.
  expect((after.megabytes - before.megabytes) / BATTLES).toBeLessThan(NOTHING);
}, 300_000);

async function giveUpBattle(game: Game): Promise<void> {
  // The function runs in the page, where this module's constants don't exist, so they are passed
  // as arguments.
  await game.page.evaluate(([stage, frames]) => window.battle.enter(stage, frames), [STAGE, FRAMES] as const);
  for (const button of ['pauseBtn', 'quick', 'confirm']) await game.tap(button);
  // Waiting for the start button lets the next round or measurement begin from the same screen.
  await game.see('btnStart', true);
}

/** What is there when nothing happens. */
async function rest(game: Game, session: CDPSession): Promise<{ nodes: number; megabytes: number }> {
  // Logged objects stay reachable through the console, so its entries must go before the garbage
  // collection.
  await session.send('Runtime.discardConsoleEntries');
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const nodes = await game.page.evaluate(() => window.battle.countNodes());
  return { nodes, megabytes: usedSize / 1e6 };
}
