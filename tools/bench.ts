import { fork } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { BenchRow } from './bench/row.ts';
import { prepare } from './prepare.ts';
import { installSystemPackages } from './system.ts';

/**
 * Runs all benchmarks, or those whose file name contains the given word: `npm run bench [word]`. Each file runs in
 * its own process, so that none affects another, for example by the settings of a built page.
 */
const [word = ''] = process.argv.slice(2);

/** Time limit of a file in minutes, unless it exports its own `patience`. */
const PATIENCE = 10;

interface Bench {
  default: () => Promise<BenchRow[]>;
  patience?: number;
}

if (process.send) {
  const { default: bench, patience = PATIENCE } = (await import(pathToFileURL(word).href)) as Bench;
  const tooLong = { name: 'no result', value: `after ${patience} minutes`, pass: false };
  const rows = await Promise.race([bench(), setTimeout(patience * 60_000, [tooLong])]);
  process.send(rows, () => process.exit());
} else {
  installSystemPackages();
  await prepare();
  process.exit((await runAll()) ? 0 : 1);
}

async function runAll(): Promise<boolean> {
  const files = ['src', 'server', 'tools'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .map((file) => join(folder, file))
      .filter((file) => file.endsWith('.bench.ts') && file.includes(word)),
  );
  let isGood = true;
  for (const file of files.sort()) {
    console.log(`\n${file}`);
    for (const { name, value, pass } of await run(file)) {
      isGood &&= pass !== false;
      console.log(`  ${pass === undefined ? ' ' : pass ? '✓' : '✗'} ${name}: ${value}`);
    }
  }
  return isGood;
}

function run(file: string): Promise<BenchRow[]> {
  const child = fork(fileURLToPath(import.meta.url), [join(process.cwd(), file)]);
  return new Promise((resolve) => {
    child.on('message', resolve);
    child.on('exit', (code) =>
      resolve([{ name: 'no result', value: `it ended with code ${code}`, pass: false }]),
    );
  });
}
