/*
 * Measures how average or casual players get through the stages. Started by hand, it prepares the
 * generated files and starts itself again for each player, with the seed as a fourth argument.
 * Each such child plays, sends every attempt to the parent and exits. The parent collects all
 * attempts in `attempts` and prints the tables from it once every child is done.
 */
import { fileURLToPath } from 'node:url';
import { prepare } from '../prepare.ts';
import type { Attempt } from './simulated-player.ts';
import { runEach } from './workers.ts';

/**
 * Plays the first main stages as average players, and prints their results for each stage:
 *
 *     npx tsx tools/balance/play.ts [stages] [players] [1]
 *
 * The last 1 stands for casual players. The same arguments always give the same results.
 */

const [stages = 30, players = 10, isCasual = 0, seed = 0] = process.argv.slice(2).map(Number);
/**
 * Filled in the parent only, in the order in which messages arrive. Attempts of different players
 * can be mixed, but each carries its seed.
 */
const attempts: (Attempt & { seed: number })[] = [];

// Only a child with a message channel has `process.send`, and it must leave by the exit below
// before the parent's part.
if (process.send) {
  console.log = () => {};
  const { CASUAL, SimulatedPlayer, USUAL } = await import('./simulated-player.ts');
  await SimulatedPlayer.playUntilWon(
    seed,
    stages,
    (attempt) => process.send!(attempt),
    isCasual ? CASUAL : USUAL,
  );
  process.exit();
}

await prepare();
await runEach<Attempt>(
  fileURLToPath(import.meta.url),
  Array.from({ length: players }, (_, i) => [stages, players, isCasual, i + 1]),
  (attempt, [, , , seed = 0]) => attempts.push({ seed, ...attempt }),
);
printStages();
printFaults();

function printStages(): void {
  printRow(
    'stage',
    'players',
    'tries',
    'at once',
    'won',
    'minutes',
    'card 1',
    'card 2',
    'wall',
    'day',
    'level',
    'attack',
  );
  for (const stage of [...new Set(attempts.map((attempt) => attempt.stage))].sort((a, b) => a - b)) {
    const fought = attempts.filter((attempt) => attempt.stage === stage && !attempt.isRepeat);
    // The first attempt of each player here. If one wins at the fifth try and another at the
    // first, there are 3.0 tries on average, 50% won at once, and 33% of all fights won.
    const first = fought.filter(({ seed }, i) => fought.findIndex((other) => other.seed === seed) === i);
    const won = fought.filter((attempt) => attempt.won);
    printRow(
      stage,
      first.length,
      (fought.length / first.length).toFixed(1),
      percent(mean(first, ({ won }) => Number(won))),
      percent(won.length / fought.length),
      mean(fought, ({ minutes }) => minutes).toFixed(1),
      ...[0, 1].map((card) => mean(fought, ({ picks }) => picks[card] ?? 0).toFixed()),
      won.length ? percent(mean(won, ({ wall }) => wall)) : '',
      mean(fought, ({ day }) => day).toFixed(1),
      mean(fought, ({ level }) => level).toFixed(),
      mean(fought, ({ attack }) => attack).toFixed(),
    );
  }
}

function printFaults(): void {
  // Goes through all attempts, including the repeats that the table leaves out.
  const faults = attempts.flatMap(({ seed, stage, faults }) =>
    faults.map((fault) => `player ${seed} in ${stage}: ${fault}`),
  );
  if (faults.length) console.log(`\nFaults:\n${faults.join('\n')}`);
}

function printRow(...cells: (string | number)[]): void {
  console.log(cells.map((cell) => String(cell).padStart(8)).join(''));
}

/**
 * An empty list gives NaN, so the caller checks for wins before it averages the wall over them.
 */
function mean(of: Attempt[], value: (attempt: Attempt) => number): number {
  return of.reduce((sum, attempt) => sum + value(attempt), 0) / of.length;
}

function percent(share: number): string {
  return `${Math.round(100 * share)}%`;
}
