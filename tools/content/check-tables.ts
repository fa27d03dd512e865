import { folders } from '../../content/tables/index.ts';
import { tableRows } from '../../content/tables/rows.ts';
import { checkTables } from './table-check.ts';
import { rowCounts } from './tables.ts';

/**
 * Prints the number of rows of each table, and the errors in all tables or in those whose name contains the given
 * word:
 *
 *     npx tsx tools/content/check-tables.ts [word]
 *
 * The word "assets" lists the pictures, figures, sounds, controllers and nodes that tables refer to.
 */
const [word = ''] = process.argv.slice(2);

const named = new Set<string>();
const tables = tableRows();
const rules = folders.flatMap((folder) => folder.rules ?? []);
const breaches = checkTables(tables, rules, (kind, name) => {
  named.add(`${kind} ${name}`);
  return true;
}).filter((breach) => breach.table.includes(word));

if (word === 'assets') {
  console.log([...named].sort().join('\n'));
  process.exit();
}
for (const line of rowCounts()) {
  if (line.includes(word)) console.log(line);
}
for (const { table, row, column, what, rows } of breaches) {
  console.log(`${table} ${row} ${column}: ${what}${rows > 1 ? ` (${rows} rows)` : ''}`);
}
console.log(`${breaches.length} breaches`);
process.exit(breaches.length ? 1 : 0);
