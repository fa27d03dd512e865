// Shows how players progress on the islands of the card game in an hour a day, with free rewards and draws:
// `npx tsx tools/balance/islands.ts [players] [days]`
import { chaptersOf, HARD, NORMAL } from '../../src/card-game/rules/chapters.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import { prepare } from '../prepare.ts';
import type { Diary } from './card-traveller.ts';

await prepare();
// It imports generated files, which a new clone doesn't have before `prepare`.
const { PURSE, placeOf, Traveller, VISITS } = await import('./card-traveller.ts');

const [players = 5, days = 7] = process.argv.slice(2).map(Number);

const travellers = Array.from({ length: players }, (_, i) => new Traveller(i + 1));
const print = console.log;
// Silences the server's log
console.log = () => undefined;
for (const one of travellers) one.live(days);

const row = (name: unknown, cells: readonly unknown[], more = '') =>
  print(`${String(name).padEnd(8)}${cells.map((cell) => String(cell).padEnd(9)).join('')}${more}`);

print("stage: the day on which each player won it, and how often he had lost there; each ' is a star less");
for (const difficulty of [NORMAL, HARD])
  for (const stage of chaptersOf(difficulty).flatMap(({ Stages }) => Stages)) {
    const place = placeOf(difficulty, stage);
    const when = travellers.map(({ arrival, defeats }) => {
      const lost = defeats.get(place) ?? 0;
      return `${arrival.get(place) ?? '-'}${lost ? `(${lost})` : ''}`;
    });
    const name = `${Math.floor(stage / 100)}-${stage % 100}`;
    if (when.some((cell) => cell !== '-')) row(difficulty === HARD ? `${name} 周一` : name, when);
  }

const columns: readonly (readonly [name: string, of: (diary: Diary) => number])[] = [
  ['minutes', ({ minutes }) => minutes],
  ['level', ({ level }) => level],
  ['stages', ({ stages }) => stages],
  ['cards', ({ cards }) => cards],
  ['draws', ({ draws }) => draws],
  ...PURSE.map((id, i) => [ItemConfig.Get(id)!.name, ({ held }: Diary) => held[i]!] as const),
];
/** The players' average after a number of sessions. */
const average = (visits: number, of: (diary: Diary) => number) =>
  Math.round(travellers.reduce((sum, { diary }) => sum + of(diary[visits - 1]!), 0) / players);
print('\nwhat players have on average: after the first half hour, and every evening');
row(
  'day',
  columns.map(([name]) => name),
);
for (const visits of [1, ...Array.from({ length: days }, (_, day) => VISITS.length * (day + 1))])
  row(
    visits === 1 ? '-' : visits / VISITS.length,
    columns.map(([, of]) => average(visits, of)),
  );

print('\ncards of each day that he has wished for: new ones + further pieces for his team');
for (const [i, { diary, state }] of travellers.entries()) {
  const evenings = diary.filter((_, visit) => (visit + 1) % VISITS.length === 0);
  const since = (day: number, of: (diary: Diary) => number) =>
    of(evenings[day]!) - (day ? of(evenings[day - 1]!) : 0);
  const found = evenings.map(
    (_, day) => `${since(day, ({ cards }) => cards)}+${since(day, ({ copies }) => copies)}`,
  );
  row(i + 1, found, state);
}

print('\nlevel: the minute of play in which each player reached it, and what opens with it');
for (let level = 2; travellers.some(({ levels }) => levels.length >= level); level++)
  row(
    level,
    travellers.map(({ levels }) => levels[level - 1]?.toFixed() ?? '-'),
    FunctionOpenConfig.rows()
      .filter(({ OpenParam1 }) => OpenParam1 === level)
      .map(({ name }) => name)
      .join(' '),
  );
process.exit();
