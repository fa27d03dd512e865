import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

declare const measure: (rounds: number, frames: number) => Promise<{ ours: number[]; bare: number[] }>;

/** Of the frames a second that PixiJS alone reaches. */
const WANTED = 0.85;

export default async function bench(): Promise<BenchRow[]> {
  const browser = await PageBrowser.start();
  try {
    const page = await browser.open('tools/bench/battle.html');
    const times = await page.evaluate(() => measure(15, 20));
    const ours = median(times.ours);
    const bare = median(times.bare);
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
