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
/** Some enemies have died and cards were picked by then. */
const FRAMES = 500;
/** Until then things come that stay, such as pictures. */
const FIRST = 3;
const BATTLES = 10;
/** Megabytes a battle: the engine behind the page learns on. A single listener that holds its battle costs more. */
const NOTHING = 0.4;

/** Whether anything stays of ten battles in a row. */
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
    for (let i = 0; i < FIRST; i++) await giveUpBattle(game);
    const before = await rest(game, session);
    for (let i = 0; i < BATTLES; i++) await giveUpBattle(game);
    const after = await rest(game, session);
    const megabytes = (after.megabytes - before.megabytes) / BATTLES;
    const nodes = after.nodes - before.nodes;
    return [
      {
        name: `what stays of each of ${BATTLES} battles`,
        value: `${megabytes.toFixed(2)} MB (under ${NOTHING}), ${nodes} nodes in all`,
        pass: megabytes < NOTHING && nodes === 0,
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

/** What is there when nothing happens. */
async function rest(game: Game, session: CDPSession): Promise<{ nodes: number; megabytes: number }> {
  await session.send('Runtime.discardConsoleEntries');
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const nodes = await game.page.evaluate(() => window.battle.countNodes());
  return { nodes, megabytes: usedSize / 1e6 };
}
