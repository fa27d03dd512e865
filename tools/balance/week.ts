import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { prepare } from '../prepare.ts';
import type { DayResult } from './play-week.ts';
import { runEach } from './workers.ts';

/**
 * Plays the first week as three kinds of players, prints their progress, and draws it in `PICTURE`:
 * `npx tsx tools/balance/week.ts [players of each kind]`. The same number of players always gives the same results.
 */

const PICTURE = 'docs/week.svg';

if (process.send) {
  const [kind = 0, seed = 1] = process.argv.slice(2).map(Number);
  console.log = () => {};
  const { playWeek } = await import('./play-week.ts');
  await playWeek(kind, seed, (evening) => process.send!(evening));
  process.exit();
}

const [each = 5] = process.argv.slice(2).map(Number);
await prepare();
const { PLAYERS } = await import('./play-week.ts');
const { drawWeek } = await import('./week-picture.ts');
const { printWeek } = await import('./week-report.ts');

const weeks: DayResult[][][] = PLAYERS.map(() => Array.from({ length: each }, () => []));
const runs = PLAYERS.flatMap((_, kind) => weeks[kind]!.map((_, i) => [kind, i + 1]));
await runEach<DayResult>(fileURLToPath(import.meta.url), runs, (evening, [kind, seed]) =>
  weeks[kind!]![seed! - 1]!.push(evening),
);

const names = PLAYERS.map(({ name }) => name);
writeFileSync(PICTURE, drawWeek(names, weeks));
printWeek(names, weeks);
process.exit();
