import type { CDPSession } from 'playwright-core';
import { energy } from '../../content/tables/ids.ts';
import { startServers } from '../../server/index.ts';
import { findOrCreateAccount, takeRole } from '../../server/login/accounts.ts';
import { areas } from '../../server/login/areas.ts';
import { playPast } from '../../server/pasts/play-past.ts';
import { Game } from '../../test/browser/game.ts';
import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

const ACCOUNT = 'bruno';
const STAGE = 1010;
/** Frames of each battle: enough for enemies to die and cards to be picked. */
const FRAMES = 500;
/** Battles before the first measurement. They load things that stay, such as pictures. */
const WARM_UP_BATTLES = 3;
const BATTLES = 10;
/**
 * Most megabytes that may remain per battle, since JavaScript itself caches more and more. A single listener that
 * holds its battle costs more than this.
 */
const MOST_GROWTH = 0.4;

/** Detects memory and nodes that battles leave behind. */
export default async function bench(): Promise<BenchRow[]> {
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const browser = await PageBrowser.start();
  try {
    const { world } = servers;
    const role = world.act(() => takeRole(world, findOrCreateAccount(world, ACCOUNT), areas[1]!.ServerId));
    playPast(world.player(role.player), { played: [0], stages: 1, saved: [energy(100)] });
    const game = await Game.open(browser, servers, `/?account=${ACCOUNT}`, { width: 375, height: 667 });
    for (const button of ['btnClose', 'chBtn', 'startGame']) await game.tap(button);
    await game.see('btnStart', true);
    await game.page.evaluate("import('/test/browser/battle.ts')");
    const session = await game.page.context().newCDPSession(game.page);
    for (let i = 0; i < WARM_UP_BATTLES; i++) await giveUpBattle(game);
    const before = await measureAtHome(game, session);
    for (let i = 0; i < BATTLES; i++) await giveUpBattle(game);
    const after = await measureAtHome(game, session);
    const megabytes = (after.megabytes - before.megabytes) / BATTLES;
    const nodes = after.nodes - before.nodes;
    return [
      {
        name: `what stays of each of ${BATTLES} battles`,
        value: `${megabytes.toFixed(2)} MB (under ${MOST_GROWTH}), ${nodes} nodes in all`,
        pass: megabytes < MOST_GROWTH && nodes === 0,
      },
    ];
  } finally {
    await browser.stop();
    await servers.close();
  }
}

async function giveUpBattle(game: Game): Promise<void> {
  await game.page.evaluate(([stage, frames]) => window.battle.enter(stage, frames), [STAGE, FRAMES] as const);
  for (const button of ['pauseBtn', 'quick', 'confirm']) await game.tap(button);
  await game.see('btnStart', true);
}

/** Nodes and memory at home, after a garbage collection. */
async function measureAtHome(game: Game, session: CDPSession): Promise<{ nodes: number; megabytes: number }> {
  await session.send('Runtime.discardConsoleEntries');
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const nodes = await game.page.evaluate(() => window.battle.countNodes());
  return { nodes, megabytes: usedSize / 1e6 };
}
