import { item } from '../../content/tables/ids.ts';
import type { Evening } from './evenings.ts';

const COLORS = ['#2a9d8f', '#e07a1f', '#7b4fc9'];

interface Panel {
  title: string;
  of(evening: Evening): number;
  /** Drawn thin beside it. */
  and?(evening: Evening, before?: Evening): number;
}

const purse = (title: string, id: number): Panel => ({
  title,
  of: ({ stocks }) => stocks[id]?.left ?? 0,
  and: ({ stocks }, before) => (stocks[id]?.came ?? 0) - (before?.stocks[id]?.came ?? 0),
});

const PANELS: Panel[] = [
  { title: 'main stages won', of: ({ stages }) => stages },
  { title: 'level', of: ({ level }) => level },
  { title: 'power', of: ({ power }) => power },
  purse('coins', item.coins),
  purse('diamonds', item.diamonds),
  purse('energy', item.energy),
];

const DAYS = 7;
const COLUMNS = 3;
const WIDTH = 260;
const HEIGHT = 150;
const GAP = 60;
const HEAD = 60;

/** One picture of what the kinds of players have each evening; of several players of a kind, the mean. */
export function drawWeek(names: string[], weeks: Evening[][][]): string {
  const width = COLUMNS * (WIDTH + GAP) + GAP / 2;
  const height = HEAD + Math.ceil(PANELS.length / COLUMNS) * (HEIGHT + GAP) - GAP / 2;
  const legend = names.map((name, i) => {
    const x = GAP + i * 190;
    return `<path d="M${x} 22h18" stroke="${COLORS[i]}" stroke-width="3"/><text x="${x + 24}" y="26">${name}</text>`;
  });
  const note = `<text x="${width - 20}" y="26" text-anchor="end" fill="#777">each evening; dashed: what came on that day</text>`;
  const panels = PANELS.map((panel, i) => {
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

function drawPanel({ title, of, and }: Panel, weeks: Evening[][][]): string {
  const meansOf = (value: NonNullable<Panel['and']>) =>
    weeks.map((players) =>
      Array.from({ length: DAYS }, (_, day) =>
        mean(players.map((evenings) => value(evenings[day]!, evenings[day - 1]))),
      ),
    );
  const values = meansOf(of);
  const more = and ? meansOf(and) : [];
  const top = roundUp(Math.max(...values.flat(), ...more.flat()));
  const x = (day: number) => Math.round((day / (DAYS - 1)) * WIDTH);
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
  const line = (style: string) => (means: number[], kind: number) =>
    `<polyline points="${means.map((value, day) => `${x(day)},${y(value)}`).join(' ')}" fill="none" stroke="${COLORS[kind]}" ${style}/>`;
  return [
    `<text y="-10" font-weight="bold">${title}</text>`,
    ...grid,
    ...days,
    ...more.map(line('stroke-dasharray="3 3"')),
    ...values.map(line('stroke-width="2.5"')),
  ].join('');
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

/** To 1, 2 or 5 and zeros. */
function roundUp(value: number): number {
  const unit = 10 ** Math.floor(Math.log10(Math.max(1, value)));
  return unit * [1, 2, 4, 6, 8, 10].find((step) => step * unit >= value)!;
}

const short = (value: number) => (value >= 10_000 ? `${value / 1000}k` : String(value));
