import { folders } from '../../content/tables/index.ts';
import { tableRows } from '../../content/tables/rows.ts';
import { checkTables } from './table-check.ts';
import { rowCounts } from './tables.ts';

/**
 * Prints each table with its rows, then the breaches of all tables or of those whose name holds the given word.
 * "assets" prints what the tables name in place of that: pictures, figures, sounds, controllers, nodes.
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
