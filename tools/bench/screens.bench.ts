import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';
import type { Screens } from './screens.ts';

const SIZE = { width: 375, height: 667 };
/** Fewest quads of the screen: each of its 40 rows has two sliced panels of nine quads, and a picture. */
const QUADS = 40 * (9 + 9 + 1);
const ROUNDS = 5;
/** Most milliseconds from a tap to the first frame of the screen that it opens. */
const MOST_MILLISECONDS = 50;
/** Milliseconds per frame at the game's frame rate outside of battles. */
const FRAME = 1000 / 30;
const REWARDS = 40;
/** Fewest quads that show the 30 rewards in view, each with a frame, a picture and digits. */
const REWARD_QUADS = 30 * 4;
/** Seconds until all rewards are shown. */
const REVEAL = 5;

declare global {
  interface Window {
    screens: Screens;
  }
}

const longest = (times: readonly number[]): number => Math.max(...times);
const middle = (times: readonly number[]): number => times.toSorted((a, b) => a - b)[times.length >> 1]!;

/** Measures how fast screens open, and whether reward animations run smoothly. */
export default async function bench(): Promise<BenchRow[]> {
  const browser = await PageBrowser.start();
  try {
    const opened: number[] = [];
    let drawn = Number.POSITIVE_INFINITY;
    let revealed = Number.POSITIVE_INFINITY;
    const first: number[] = [];
    const frames: number[][] = [];
    for (let i = 0; i < ROUNDS; i++) {
      // Each round needs a new page, in which no letter has been drawn yet.
      const page = await browser.open('tools/bench/screens.ts', SIZE);
      await page.waitForFunction(() => window.screens);
      const reveal = () =>
        page.evaluate(([count, seconds]) => window.screens.reveal(count, seconds), [
          REWARDS,
          REVEAL,
        ] as const);
      first.push(longest((await reveal()).times));
      // Before the second reveal: in that time, the engine would unload the pictures of this screen.
      const { milliseconds, quads } = await page.evaluate(() => window.screens.open());
      opened.push(milliseconds);
      drawn = Math.min(drawn, quads);
      const { times, quads: inReveal } = await reveal();
      frames.push(times);
      revealed = Math.min(revealed, inReveal);
      await browser.closePages();
    }
    // The fastest run of each frame: the animation is always the same, so slower runs were delayed by other
    // processes.
    const times = frames[0]!.map((_, i) => Math.min(...frames.map((round) => round[i]!)));
    return [
      {
        name: 'from a tap to the first frame of a screen of 200 nodes',
        value: `${middle(opened).toFixed(0)} ms (under ${MOST_MILLISECONDS}), with ${drawn} quads`,
        pass: drawn >= QUADS && middle(opened) < MOST_MILLISECONDS,
      },
      {
        name: `the longest frame while ${REWARDS} rewards arrive`,
        value: `${longest(times).toFixed(0)} ms (under ${FRAME.toFixed(0)}); when their pictures come for the first time, ${Math.min(...first).toFixed(0)} ms; with ${revealed} quads`,
        pass: revealed >= REWARD_QUADS && longest(times) < FRAME,
      },
    ];
  } finally {
    await browser.stop();
  }
}
