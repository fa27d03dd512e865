/*
 * Turns the evenings of simulated players into the text of one SVG picture. `PANELS` says which
 * numbers to take from an evening, `drawWeek` lays the panels out in a grid below a legend, and
 * `drawPanel` computes a panel's values, derives its scale from them and draws it. Values are
 * grouped by kind of player, then by day, and sorted, so that medians and ranges can be read off
 * by position.
 */
import { item } from '../../content/tables/ids.ts';
import type { DayResult } from './play-week.ts';
import { median, SCROLLS, shareWon } from './week-figures.ts';

/**
 * Indexed by kind of player, so another kind needs another colour here.
 */
const COLORS = ['#2a9d8f', '#e07a1f', '#7b4fc9'];

interface Panel {
  title: string;
  of(evening: DayResult): number;
  /** A second value, drawn as a dashed line. */
  and?(evening: DayResult, before?: DayResult): number;
}

/**
 * An item without an entry in `stocks` counts as 0.
 */
const sumOf = ({ stocks }: DayResult, ids: readonly number[], part: 'left' | 'came') =>
  ids.reduce((sum, id) => sum + (stocks[id]?.[part] ?? 0), 0);

const purse = (title: string, ...ids: number[]): Panel => ({
  title,
  of: (evening) => sumOf(evening, ids, 'left'),
  // `came` is a running total, so the day's share is the difference from the evening before.
  // Totals of 500 and then 800 give 300 for the second day; the first day has nothing to subtract.
  and: (evening, before) => sumOf(evening, ids, 'came') - (before ? sumOf(before, ids, 'came') : 0),
});

const PANELS: Panel[] = [
  { title: 'main stages won', of: ({ stages }) => stages },
  { title: 'battles won, of 100', of: (evening) => 100 * shareWon(evening) },
  { title: 'power', of: ({ power }) => power },
  purse('coins', item.coins),
  purse('skill scrolls', ...SCROLLS),
  purse('diamonds', item.diamonds),
];

const DAYS = 7;
const COLUMNS = 3;
const WIDTH = 260;
const HEIGHT = 150;
const GAP = 60;
const HEAD = 60;

/**
 * Draws the progress of each kind of players as an SVG chart: the median of each evening, and the range of all
 * players.
 */
export function drawWeek(names: string[], weeks: DayResult[][][]): string {
  const width = COLUMNS * (WIDTH + GAP) + GAP / 2;
  // Six panels in three columns make two rows: 60 + 2 * 210 - 30 = 450.
  const height = HEAD + Math.ceil(PANELS.length / COLUMNS) * (HEIGHT + GAP) - GAP / 2;
  const legend = names.map((name, i) => {
    const x = GAP + i * 190;
    return `<path d="M${x} 22h18" stroke="${COLORS[i]}" stroke-width="3"/><text x="${x + 24}" y="26">${name}</text>`;
  });
  const note = `<text x="${width - 20}" y="26" text-anchor="end" fill="#777">median and range; dashed: came that day</text>`;
  const panels = PANELS.map((panel, i) => {
    // The panel with index 4 lands in the second column and second row, at x = 60 + 320 = 380 and
    // y = 60 + 210 = 270.
    const x = GAP + (i % COLUMNS) * (WIDTH + GAP);
    const y = HEAD + Math.floor(i / COLUMNS) * (HEIGHT + GAP);
    return `<g transform="translate(${x} ${y})">${drawPanel(panel, weeks)}</g>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="sans-serif" font-size="12" fill="#333">
<title>The first week of ${names.length} kinds of players</title>
<rect width="${width}" height="${height}" fill="#fff"/>
${[...legend, note, ...panels].join('\n')}
</svg>
`;
}

function drawPanel({ title, of, and }: Panel, weeks: DayResult[][][]): string {
  /** The players' values in ascending order, by kind of player and day. */
  const valuesOf = (value: NonNullable<Panel['and']>) =>
    weeks.map((players) =>
      Array.from({ length: DAYS }, (_, day) =>
        players.map((evenings) => value(evenings[day]!, evenings[day - 1])).toSorted((a, b) => a - b),
      ),
    );
  const values = valuesOf(of);
  // Stays empty for a panel without `and`, which then gets no dashed line.
  const more = (and ? valuesOf(and) : []).map((days) => days.map(median));
  // Covers the dashed values too, so that neither they nor the range leave the panel.
  const top = roundUp(Math.max(...values.flat(2), ...more.flat()));
  const x = (day: number) => Math.round((day / (DAYS - 1)) * WIDTH);
  // SVG's y axis points down, so 0 lies at `HEIGHT` and `top` at 0.
  const y = (value: number) => Math.round(HEIGHT - (value / top) * HEIGHT);
  const grid = [0, top / 2, top].map(
    (value) =>
      `<path d="M0 ${y(value)}h${WIDTH}" stroke="#ddd"/><text x="-6" y="${y(value) + 4}" text-anchor="end" fill="#777" font-size="10">${short(value)}</text>`,
  );
  const days = Array.from(
    { length: DAYS },
    (_, day) =>
      `<text x="${x(day)}" y="${HEIGHT + 15}" text-anchor="middle" fill="#777" font-size="10">${day + 1}</text>`,
  );
  const points = (heights: number[]) => heights.map((value, day) => `${x(day)},${y(value)}`);
  const line = (style: string) => (heights: number[], kind: number) =>
    `<polyline points="${points(heights).join(' ')}" fill="none" stroke="${COLORS[kind]}" ${style}/>`;
  const range = (days: number[][], kind: number) => {
    // Runs along the lowest values from left to right and back along the highest, which closes the
    // band. This relies on each day's values being sorted.
    const outline = [...points(days.map((of) => of[0]!)), ...points(days.map((of) => of.at(-1)!)).reverse()];
    return `<polygon points="${outline.join(' ')}" fill="${COLORS[kind]}" opacity="0.14"/>`;
  };
  // Later shapes cover earlier ones, so the medians come last.
  return [
    `<text y="-10" font-weight="bold">${title}</text>`,
    ...grid,
    ...days,
    ...values.map(range),
    ...more.map(line('stroke-dasharray="3 3"')),
    ...values.map((days) => days.map(median)).map(line('stroke-width="2.5"')),
  ].join('');
}

/** Rounds up to an even number for the top of the axis, such as 40 or 600. */
function roundUp(value: number): number {
  // The power of ten at or below the value: 37 gives 10 and then 4 * 10 = 40, 450 gives 100 and
  // then 600. The minimum of 1 keeps the logarithm finite for 0, and the resulting top of 1 keeps
  // `drawPanel` from dividing by zero.
  const unit = 10 ** Math.floor(Math.log10(Math.max(1, value)));
  return unit * [1, 2, 4, 6, 8, 10].find((step) => step * unit >= value)!;
}

const short = (value: number) => (value >= 10_000 ? `${value / 1000}k` : String(value));
