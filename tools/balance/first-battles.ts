import { fileURLToPath } from 'node:url';
import { prepare } from '../prepare.ts';
import type { Fought } from './hands.ts';
import { runEach } from './workers.ts';

/**
 * Plays the first main stages as three kinds of players, and prints who wins, what is left of the wall, and what there
 * is to see of the enemies: `npx tsx tools/balance/first-battles.ts [stages] [players of each kind] [kind]`.
 * The same players always fare the same.
 */
const KINDS = ['any card, no growth', 'careful', 'casual'];

const [stages = 12, players = 6, only = -1, seed = 0] = process.argv.slice(2).map(Number);

if (process.send) {
  console.log = () => {};
  const { fightUngrown } = await import('./ungrown.ts');
  const { CASUAL, Road, USUAL } = await import('./road.ts');
  const tell = (fought: Fought) => process.send!(fought);
  if (only === 0) await fightUngrown(seed, stages, tell);
  else await Road.walk(seed, stages, tell, only === 1 ? USUAL : CASUAL);
  process.exit();
}

await prepare();
const kinds = only < 0 ? KINDS.map((_, kind) => kind) : [only];
const fights = new Map<string, Fought[]>();
await runEach<Fought & { isRepeat?: boolean }>(
  fileURLToPath(import.meta.url),
  kinds.flatMap((kind) => Array.from({ length: players }, (_, i) => [stages, players, kind, i + 1])),
  (fought, [, , kind, seed]) => {
    // Of the main line, before it was won
    if (fought.isRepeat || fought.stage > 1000 + 10 * stages) return;
    const key = `${kind} ${fought.stage} ${seed}`;
    fights.set(key, [...(fights.get(key) ?? []), fought]);
  },
);
for (const kind of kinds) print(kind);
process.exit();

function print(kind: number): void {
  console.log(`\n${KINDS[kind]}: the first try at each stage`);
  row(
    'stage',
    'won',
    'tries',
    'wall',
    'least',
    'minutes',
    'enemies',
    'most',
    'nobody',
    'way',
    'farthest',
    'hidden',
  );
  for (let stage = 1; stage <= stages; stage++) {
    const tries = Array.from(
      { length: players },
      (_, i) => fights.get(`${kind} ${1000 + 10 * stage} ${i + 1}`) ?? [],
    );
    const first = tries.flatMap(([fought]) => fought ?? []);
    if (first.length === 0) continue;
    const mean = (value: (fought: Fought) => number) =>
      first.reduce((sum, fought) => sum + value(fought), 0) / first.length;
    row(
      stage,
      percent(mean(({ won }) => Number(won))),
      (tries.flat().length / first.length).toFixed(1),
      percent(mean(({ wall }) => wall)),
      percent(Math.min(...first.map(({ wall }) => wall))),
      mean(({ minutes }) => minutes).toFixed(1),
      mean(({ sight }) => sight.crowd).toFixed(1),
      mean(({ sight }) => sight.most).toFixed(0),
      percent(mean(({ sight }) => sight.empty)),
      percent(mean(({ sight }) => sight.way)),
      percent(mean(({ sight }) => sight.farthest)),
      percent(mean(({ sight }) => sight.hidden)),
    );
  }
}

function row(...cells: (string | number)[]): void {
  console.log(cells.map((cell) => String(cell).padStart(9)).join(''));
}

function percent(share: number): string {
  return `${Math.round(100 * share)}%`;
}
