// Shows how players progress in the card game in an hour a day: on the islands, at the camp's boss and in the team arena.
// They draw cards and take all free rewards:
// `npx tsx tools/balance/islands.ts [players] [days]`
import { bossStrengths } from '../../content/card-game/tables/camp.ts';
import { chaptersOf, HARD, NORMAL } from '../../src/card-game/rules/chapters.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import { prepare } from '../prepare.ts';
import type { SessionTotals } from './simulated-card-player.ts';

await prepare();
// It imports generated files, which a new clone doesn't have before `prepare`.
const { PURSE, placeOf, SimulatedCardPlayer, SESSIONS } = await import('./simulated-card-player.ts');

const [players = 5, days = 7] = process.argv.slice(2).map(Number);

const simulated = Array.from({ length: players }, (_, i) => new SimulatedCardPlayer(i + 1));
/**
 * Keeps the real function for the report, as `console.log` itself is replaced before the
 * simulation starts.
 */
const print = console.log;
// Silences the server's log
console.log = () => undefined;
for (const one of simulated) one.playDays(days);

/**
 * Cells are padded at the end to a fixed width, so that each player or column keeps its place
 * under the heading.
 */
const row = (name: unknown, cells: readonly unknown[], more = '') =>
  print(`${String(name).padEnd(8)}${cells.map((cell) => String(cell).padEnd(9)).join('')}${more}`);

print("stage: the day on which each player won it, and how often he had lost there; each ' is a star less");
for (const difficulty of [NORMAL, HARD])
  for (const stage of chaptersOf(difficulty).flatMap(({ Stages }) => Stages)) {
    const place = placeOf(difficulty, stage);
    // A cell such as 3(2) means that the player won on day 3 after two defeats. A dash stands for
    // no victory, even if there were defeats.
    const when = simulated.map(({ victories, defeats }) => {
      const lost = defeats.get(place) ?? 0;
      return `${victories.get(place) ?? '-'}${lost ? `(${lost})` : ''}`;
    });
    // Stage 1203 becomes 12-3.
    const name = `${Math.floor(stage / 100)}-${stage % 100}`;
    // Stages that nobody has won are left out.
    if (when.some((cell) => cell !== '-')) row(difficulty === HARD ? `${name} 周一` : name, when);
  }

/**
 * The last columns follow the order of `PURSE`, and `held` is read by the same index, so both must
 * keep the same order.
 */
const columns: readonly (readonly [name: string, of: (totals: SessionTotals) => number])[] = [
  ['minutes', ({ minutes }) => minutes],
  ['level', ({ level }) => level],
  ['stages', ({ stages }) => stages],
  ['cards', ({ cards }) => cards],
  ['draws', ({ draws }) => draws],
  ...PURSE.map((id, i) => [ItemConfig.Get(id)!.name, ({ held }: SessionTotals) => held[i]!] as const),
];
/** The players' average after a number of sessions. */
const average = (count: number, of: (totals: SessionTotals) => number) =>
  Math.round(simulated.reduce((sum, { sessions }) => sum + of(sessions[count - 1]!), 0) / players);
print('\nwhat players have on average: after the first half hour, and every evening');
row(
  'day',
  columns.map(([name]) => name),
);
// Counts of sessions, not days. With two sessions a day these are 1, 2, 4, 6 and so on: the first
// session alone, then the last one of each day.
for (const count of [1, ...Array.from({ length: days }, (_, day) => SESSIONS.length * (day + 1))])
  row(
    count === 1 ? '-' : count / SESSIONS.length,
    columns.map(([, of]) => average(count, of)),
  );

print('\ncards of each day that he has wished for: new ones + further pieces for his team');
for (const [i, { sessions, state }] of simulated.entries()) {
  // Keeps the last session of each day.
  const evenings = sessions.filter((_, i) => (i + 1) % SESSIONS.length === 0);
  // The totals run on from day to day, so a day's share is the difference from the evening before.
  // The first day has no evening before it and counts whole.
  const since = (day: number, of: (totals: SessionTotals) => number) =>
    of(evenings[day]!) - (day ? of(evenings[day - 1]!) : 0);
  const found = evenings.map(
    (_, day) => `${since(day, ({ cards }) => cards)}+${since(day, ({ duplicates }) => duplicates)}`,
  );
  row(i + 1, found, state);
}

print('\nlevel: the minute of play in which each player reached it, and what opens with it');
// Ends at the first level that no player has reached. The minute for a level stands at index
// `level - 1`, and players who are not there yet get a dash.
for (let level = 2; simulated.some(({ levels }) => levels.length >= level); level++)
  row(
    level,
    simulated.map(({ levels }) => levels[level - 1]?.toFixed() ?? '-'),
    FunctionOpenConfig.rows()
      .filter(({ OpenParam1 }) => OpenParam1 === level)
      .map(({ name }) => name)
      .join(' '),
  );
print(
  "\nthe camp's boss: each player's best attack of the day, and the boxes that it opens; then his arena fights",
);
for (let day = 1; day <= days; day++) {
  // Takes the first row whose last day is not yet past, so the rows have to be in ascending order
  // and reach as far as the days simulated.
  const [, , boxes] = bossStrengths.find(([until]) => day <= until)!;
  const fights = simulated.map(({ fights }) => fights[day - 1]!);
  // An attack of 5000 against limits of 1000, 4000 and 9000 prints 5k and two stars, as a limit
  // must be exceeded. The arena cell shows wins out of all fights, not wins against losses.
  row(day, [
    ...fights.map(
      ({ boss }) => `${Math.round(boss / 1000)}k ${'*'.repeat(boxes.filter((least) => boss > least).length)}`,
    ),
    ...fights.map(({ won, lost }) => `${won}/${won + lost}`),
  ]);
}

print('\ncoins that players earn a day, by request');
/**
 * The union over all players, since a request may have earned coins for only some of them. The
 * others count as 0 in the sum.
 */
const requests = [...new Set(simulated.flatMap(({ income }) => [...income.keys()]))];
for (const [name, coins] of requests
  .map((name) => [name, simulated.reduce((sum, { income }) => sum + (income.get(name) ?? 0), 0)] as const)
  .sort(([, a], [, b]) => b - a))
  print(`${String(Math.round(coins / players / days)).padStart(7)} ${name}`);
// Ends the process at once, without waiting for anything the simulation may have left pending.
process.exit();
