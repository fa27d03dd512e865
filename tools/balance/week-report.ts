/*
 * Prints the results of the simulated weeks as text tables on the console. For each kind of
 * player, `printWeek` collects the same evening of all its players, applies the functions in
 * `COLUMNS` to them and condenses each column with `rangeOf`. After the daily rows come the items
 * that were hardly spent, judged by the last evening, and any faults from the battles.
 */
import { item } from '../../content/tables/ids.ts';
import { itemType } from '../../content/tables/items.ts';
import { tables } from '../../server/tables.ts';
import type { DayResult } from './play-week.ts';
import { median, SCROLLS, shareWon } from './week-figures.ts';

/**
 * Items that an evening has no entry for count as 0.
 */
const left = (evening: DayResult, ids: readonly number[]) =>
  ids.reduce((sum, id) => sum + (evening.stocks[id]?.left ?? 0), 0);

const COLUMNS: [title: string, of: (evening: DayResult) => number][] = [
  ['stages', ({ stages }) => stages],
  ['battles', ({ attempts }) => attempts.length],
  ['won, %', (evening) => 100 * shareWon(evening)],
  ['level', ({ level }) => level],
  ['power', ({ power }) => power],
  ['coins', (evening) => left(evening, [item.coins])],
  ['scrolls', (evening) => left(evening, SCROLLS)],
  ['diamonds', (evening) => left(evening, [item.diamonds])],
  ['energy', (evening) => left(evening, [item.energy])],
];

/** Prints a row for each evening of each kind of players: the median, and the range if players differ. */
export function printWeek(names: string[], weeks: DayResult[][][]): void {
  for (const [kind, players] of weeks.entries()) {
    console.log(`\n${names[kind]}, ${players.length} players`);
    printRow('day', ...COLUMNS.map(([title]) => title));
    for (const { day } of players[0]!) {
      // Days count from 1, array positions from 0. The first player's days set the rows, so each
      // kind needs at least one player, and the others need as many evenings.
      const evenings = players.map((week) => week[day - 1]!);
      printRow(String(day), ...COLUMNS.map(([, of]) => rangeOf(evenings.map(of))));
    }
    printHoard(players.map((week) => week.at(-1)!));
    const faults = players.flat().flatMap(({ attempts }) => attempts.flatMap(({ faults }) => faults));
    if (faults.length) console.log(`faults: ${faults.join('; ')}`);
  }
}

function rangeOf(values: number[]): string {
  // Rounding comes before the comparison, so values of 3.2 and 3.4 print as a plain 3.
  const [middle, least, most] = [median(values), Math.min(...values), Math.max(...values)].map(Math.round);
  return least === most ? `${middle}` : `${middle} (${least}-${most})`;
}

/** Prints items of which players keep more than half. Gems are left out, since three are needed to merge them. */
function printHoard(evenings: DayResult[]): void {
  const ids = new Set(evenings.flatMap(({ stocks }) => Object.keys(stocks).map(Number)));
  const hoard = [...ids].flatMap((id) => {
    const row = tables.TableItem[id]!;
    // The two medians are taken separately, so they may stem from different players.
    const [came, left] = (['came', 'left'] as const).map((part) =>
      median(evenings.map(({ stocks }) => stocks[id]?.[part] ?? 0)),
    );
    // Exactly half isn't enough: 50 left of 100 is skipped, 51 is listed.
    const isHoarded = row.type !== itemType.gem && left! > came! / 2;
    return isHoarded ? `${tables.TableLanager[row.name]!.tp} ${left} of ${came}` : [];
  });
  console.log(`hardly spent: ${hoard.join(', ')}`);
}

function printRow(day: string, ...cells: string[]): void {
  console.log(day.padStart(4) + cells.map((cell) => cell.padStart(22)).join(''));
}
