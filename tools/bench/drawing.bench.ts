import { PageBrowser, type PageSize } from '../page-browser.ts';
import type { Measure } from './battle.ts';
import { QUADS } from './battle-scene.ts';
import type { BenchRow } from './row.ts';

declare const measure: Measure;

interface Case {
  what: string;
  size: PageSize;
  /** Fewest frames per second, as a multiple of what PixiJS alone reaches without a graphics card. */
  wanted: number;
}

const CASES: readonly Case[] = [
  { what: 'where draw calls cost the most', size: { width: 375, height: 667 }, wanted: 3 },
  // Should be 3, too. On a busy machine it varies between 2.6 and 4.3: this limit finds regressions only.
  { what: 'where pixels do', size: { width: 750, height: 1334 }, wanted: 2.3 },
];
const ROUNDS = 15;

export default async function bench(): Promise<BenchRow[]> {
  const browser = await PageBrowser.start();
  try {
    const rows: BenchRow[] = [];
    for (const each of CASES) {
      rows.push(await compare(browser, each));
      await browser.closePages();
    }
    return rows;
  } finally {
    await browser.stop();
  }
}

async function compare(browser: PageBrowser, { what, size, wanted }: Case): Promise<BenchRow> {
  const pages = [
    await browser.open('tools/bench/battle.ts', size),
    await browser.open('tools/bench/battle.ts&bare', size),
  ];
  const times: [ours: number[], bare: number[]] = [[], []];
  const drawn: [ours: number, bare: number] = [QUADS, QUADS];
  // Alternates between both pages, so that other processes slow both down equally.
  for (let i = 0; i < ROUNDS * 2; i++) {
    const { milliseconds, quads } = await pages[i % 2]!.evaluate(() => measure(20));
    times[i % 2]!.push(milliseconds);
    drawn[i % 2] = Math.min(drawn[i % 2]!, quads);
  }
  const [ours, bare] = times.map(median) as [number, number];
  const share = bare / ours;
  const isWhole = drawn.every((quads) => quads === QUADS);
  const value = `${share.toFixed(2)} of its frames a second (${ours.toFixed(1)} ms, ${bare.toFixed(1)} ms)`;
  return {
    name: `a battle of ${QUADS} quads against bare PixiJS, ${what} (${size.width} x ${size.height})`,
    value: isWhole ? value : `only ${drawn.join(' and ')} quads are there`,
    pass: isWhole && share >= wanted,
  };
}

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
}
