import { startServers } from '../../server/index.ts';
import { Game } from '../../test/browser/game.ts';
import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

const SIZE = { width: 375, height: 667 };
const WANTED = 1500;
const ROUNDS = 4;
/** Kinds of players, with a node that is visible when they can play. New players start in their first battle. */
const PLAYERS = [
  { who: 'a new player', address: (round: number) => `/?account=anna${round}`, goal: 'pauseBtn' },
  { who: 'one with a past', address: () => '/?account=week', goal: 'btnStart' },
  { who: 'one with many cards', address: () => '/?account=grown&game=cards', goal: 'btnLeave' },
];

declare global {
  interface Window {
    /** Milliseconds from the tap until the game can be played. */
    arrival?: number;
  }
}

/**
 * Measures the time from the start button to the home screen or first battle. The code has been loaded before, as it
 * is while a player reads the start page.
 */
export default async function bench(): Promise<BenchRow[]> {
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const browser = await PageBrowser.start();
  try {
    const rows: BenchRow[] = [];
    for (const { who, address, goal } of PLAYERS) {
      const times: number[] = [];
      for (let round = 0; round < ROUNDS; round++) {
        const game = await Game.open(browser, servers, address(round), SIZE);
        times.push(await enter(game, goal));
        await browser.closePages();
      }
      // Leaves out the first round, in which the server creates the player's past.
      const time = times.slice(1).sort((a, b) => a - b)[(ROUNDS - 1) >> 1]!;
      rows.push({
        name: `from the start button into the game, ${who}`,
        value: `${time.toFixed(0)} ms (under ${WANTED})`,
        pass: time < WANTED,
      });
    }
    return rows;
  } finally {
    await browser.stop();
    await servers.close();
  }
}

async function enter(game: Game, goal: string): Promise<number> {
  const { page } = game;
  await game.tap('btnClose');
  await game.tap('chBtn');
  await game.run('APP.LoadFeatures()');
  const { x, y } = await game.see('startGame', true);
  await page.evaluate(async (goal) => {
    await window.draw(true);
    window.addEventListener(
      'pointerup',
      () => {
        const begun = performance.now();
        const timer = setInterval(() => {
          // The loading screen covers the home screen at first.
          if (!window.inside.find(goal) || window.inside.find('loadG')) return;
          clearInterval(timer);
          window.arrival = performance.now() - begun;
        }, 10);
      },
      { once: true },
    );
  }, goal);
  await page.mouse.click(x, y);
  const time = await page.waitForFunction(() => window.arrival);
  return (await time.jsonValue())!;
}
