// How does a player fare on the islands of the card game, with an hour a day, free rewards and draws?
// `npx tsx tools/balance/islands.ts [players] [days] [difficulty]`
// With difficulty 2 he goes there a second time, on Mondays, as soon as that is open, and the tool tells of these.
import { chaptersOf } from '../../src/card-game/rules/chapters.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import { type Diary, PURSE, Traveller, VISITS } from './card-traveller.ts';

const [players = 5, days = 7, difficulty = 1] = process.argv.slice(2).map(Number);

const travellers = Array.from({ length: players }, (_, i) => new Traveller(i + 1, difficulty));
const print = console.log;
// The server logs what it does
console.log = () => undefined;
for (const one of travellers) one.live(days);

const row = (name: unknown, cells: readonly unknown[], more = '') =>
  print(`${String(name).padEnd(8)}${cells.map((cell) => String(cell).padEnd(9)).join('')}${more}`);

print("stage: the day on which each player won it, and how often he had lost there; each ' is a star less");
for (const { ID, Stages } of chaptersOf(difficulty))
  for (const stage of Stages)
    row(
      `${ID}-${stage % 100}`,
      travellers.map(({ arrival, defeats }) => {
        const lost = defeats.get(stage) ?? 0;
        return `${arrival.get(stage) ?? '-'}${lost ? `(${lost})` : ''}`;
      }),
    );

const columns: readonly (readonly [name: string, of: (diary: Diary) => number])[] = [
  ['minutes', ({ minutes }) => minutes],
  ['level', ({ level }) => level],
  ['stages', ({ stages }) => stages],
  ['cards', ({ cards }) => cards],
  ['draws', ({ draws }) => draws],
  ...PURSE.map((id, i) => [ItemConfig.Get(id)!.name, ({ held }: Diary) => held[i]!] as const),
];
/** After so many visits. */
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

print('\nnew cards of each day');
for (const [i, { diary, state }] of travellers.entries()) {
  const evenings = diary.filter((_, visit) => (visit + 1) % VISITS.length === 0);
  row(
    i + 1,
    evenings.map(({ cards }, day) => cards - (evenings[day - 1]?.cards ?? 0)),
    state,
  );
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
