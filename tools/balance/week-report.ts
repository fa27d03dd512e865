import { item } from '../../content/tables/ids.ts';
import { itemType } from '../../content/tables/items.ts';
import { tables } from '../../server/tables.ts';
import type { Evening, Stock } from './evenings.ts';

/** Prints an evening a row, how the stages went, and what was got but hardly spent. */
export function printWeek(names: string[], weeks: Evening[][][]): void {
  for (const [kind, players] of weeks.entries()) {
    for (const [i, evenings] of players.entries()) {
      console.log(`\n${names[kind]}, player ${i + 1}`);
      printRow('day', 'stages', 'battles', 'won', 'level', 'power', 'energy', 'coins', 'diamonds');
      for (const { day, stages, level, power, stocks, attempts } of evenings) {
        const won = attempts.filter((attempt) => attempt.won).length;
        const left = [item.energy, item.coins, item.diamonds].map((id) => stocks[id]?.left ?? 0);
        printRow(day, stages, attempts.length, won, level, power, ...left);
      }
      printHoard(evenings.at(-1)!.stocks);
      const faults = evenings.flatMap(({ attempts }) => attempts.flatMap(({ faults }) => faults));
      if (faults.length) console.log(`faults: ${faults.join('; ')}`);
    }
  }
}

/** What is left of most that came. Gems are merged by threes. */
function printHoard(stocks: Record<number, Stock>): void {
  const hoard = Object.entries(stocks)
    .map(([id, stock]) => ({ ...stock, row: tables.TableItem[Number(id)]! }))
    .filter(({ row, came, left }) => row.type !== itemType.gem && left > came / 2)
    .map(({ row, came, left }) => `${tables.TableLanager[row.name]!.tp} ${left} of ${came}`);
  console.log(`hardly spent: ${hoard.join(', ')}`);
}

function printRow(...cells: (string | number)[]): void {
  console.log(cells.map((cell) => String(cell).padStart(9)).join(''));
}
