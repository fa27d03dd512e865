import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

declare const measure: (frames: number) => number;

/** Of the frames a second that PixiJS alone reaches. */
const WANTED = 0.85;
const ROUNDS = 15;

export default async function bench(): Promise<BenchRow[]> {
  const browser = await PageBrowser.start();
  try {
    const size = { width: 375, height: 667 };
    const pages = [
      await browser.open('tools/bench/battle.ts', size),
      await browser.open('tools/bench/battle.ts&bare', size),
    ];
    const times: [ours: number[], bare: number[]] = [[], []];
    // In turns: both meet the same disturbances.
    for (let i = 0; i < ROUNDS * 2; i++) {
      times[i % 2]!.push(await pages[i % 2]!.evaluate(() => measure(20)));
    }
    const [ours, bare] = times.map(median) as [number, number];
    const share = bare / ours;
    return [
      {
        name: 'a battle drawn, against bare PixiJS',
        value: `${share.toFixed(2)} of its frames a second (${ours.toFixed(1)} ms, ${bare.toFixed(1)} ms)`,
        pass: share >= WANTED,
      },
    ];
  } finally {
    await browser.stop();
  }
}

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
}
