import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { BenchRow } from './bench/row.ts';
import { prepare } from './prepare.ts';
import { installSystemPackages } from './system.ts';

/** Prints every measurement, or those whose file name holds the given word. */
const [word = ''] = process.argv.slice(2);

installSystemPackages();
await prepare();
const files = ['src', 'server', 'tools'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => join(folder, file))
    .filter((file) => file.endsWith('.bench.ts') && file.includes(word)),
);
let missed = 0;
for (const file of files.sort()) {
  const { default: bench } = (await import(pathToFileURL(join(process.cwd(), file)).href)) as {
    default: () => Promise<BenchRow[]>;
  };
  console.log(`\n${file}`);
  for (const row of await bench()) {
    if (row.pass === false) missed++;
    const mark = row.pass === undefined ? ' ' : row.pass ? '✓' : '✗';
    console.log(`  ${mark} ${row.name}: ${row.value}`);
  }
}
process.exit(missed ? 1 : 0);
