/*
 * Compares how three kinds of players fare in the first stages, and runs in two roles. The parent
 * prepares the generated files, starts this same file once for each kind and seed, and gathers the
 * fights that come back as messages. A child plays for a single seed, sends each result and exits
 * before it reaches the parent's code. The parent prints only after all children are done,
 * grouping the fights by kind, stage and player.
 */
import { fileURLToPath } from 'node:url';
import { mainStage } from '../../content/tables/ids.ts';
import { prepare } from '../prepare.ts';
import type { BattleResult } from './battle-player.ts';
import type { Attempt } from './simulated-player.ts';
import { runEach } from './workers.ts';

/**
 * Plays the first main stages as three kinds of players. Prints for each stage the share of wins, the wall's
 * remaining life, the number of enemies in view, and how close they come:
 *
 *     npx tsx tools/balance/first-battles.ts [stages] [players of each kind] [kind]
 *
 * The same number of players always gives the same results.
 */
const KINDS = ['any card, no growth', 'careful', 'casual'];
/**
 * These two are indexes into `KINDS`, so they must change together with its order.
 */
const UNGROWN = 0;
const CAREFUL = 1;

/**
 * A negative `only` stands for all kinds. The seed is the fourth argument, which the parent adds
 * for its children.
 */
const [stages = 12, players = 6, only = -1, seed = 0] = process.argv.slice(2).map(Number);

// Node defines `process.send` only in a process that was started with a message channel, which
// tells a child from the parent.
if (process.send) {
  console.log = () => {};
  // Imported only here, so that the parent can finish `prepare` before any process loads the
  // simulation.
  const { fightWithoutUpgrades } = await import('./without-upgrades.ts');
  const { CASUAL, SimulatedPlayer, USUAL } = await import('./simulated-player.ts');
  const report = (fought: BattleResult) => process.send!(fought);
  if (only === UNGROWN) await fightWithoutUpgrades(seed, stages, report);
  else await SimulatedPlayer.playUntilWon(seed, stages, report, only === CAREFUL ? USUAL : CASUAL);
  // Without this the child would go on into the parent's part and start children of its own.
  process.exit();
}

await prepare();
const kinds = only < 0 ? [...KINDS.keys()] : [only];
const seeds = Array.from({ length: players }, (_, i) => i + 1);
type Fight = BattleResult & Partial<Pick<Attempt, 'day' | 'isRepeat'>>;
const fights: (Fight & { kind: number; seed: number })[] = [];
await runEach<Fight>(
  fileURLToPath(import.meta.url),
  kinds.flatMap((kind) => seeds.map((seed) => [stages, players, kind, seed])),
  (fought, [, , kind = 0, seed = 0]) => fights.push({ ...fought, kind, seed }),
);
for (const kind of kinds) print(kind);
process.exit();

/** Prints a row for each stage. All columns but the number of tries describe a player's first try. */
function print(kind: number): void {
  console.log(`\n${KINDS[kind]}`);
  for (let stage = 1; stage <= stages; stage++) {
    // One list of fights for each player, in the order of their arrival. Players who never came to
    // this stage drop out, so the averages cover only those who did.
    const tries = seeds
      .map((seed) =>
        fights.filter(
          (fight) =>
            fight.kind === kind && fight.seed === seed && fight.stage === mainStage(stage) && !fight.isRepeat,
        ),
      )
      .filter(({ length }) => length > 0);
    const columns = columnsOf(tries);
    if (stage === 1) printRow('stage', ...Object.keys(columns));
    printRow(stage, ...Object.values(columns));
  }
}

function columnsOf(tries: Fight[][]): Record<string, string | number> {
  // The lists are never empty here, because `print` has removed those without a fight.
  const first = tries.map(([fought]) => fought!);
  const mean = (value: (fought: BattleResult) => number) =>
    first.reduce((sum, fought) => sum + value(fought), 0) / first.length;
  return {
    won: percent(mean(({ won }) => Number(won))),
    tries: (tries.flat().length / tries.length).toFixed(1),
    'at most': Math.max(...tries.map(({ length }) => length)),
    'in a day': Math.max(...tries.map(mostInADay)),
    wall: percent(mean(({ wall }) => wall)),
    'at least': percent(Math.min(...first.map(({ wall }) => wall))),
    lowest: percent(mean(({ enemies }) => enemies.wall)),
    minutes: mean(({ minutes }) => minutes).toFixed(1),
    enemies: mean(({ enemies }) => enemies.average).toFixed(1),
    most: mean(({ enemies }) => enemies.most).toFixed(),
    nobody: percent(mean(({ enemies }) => enemies.empty)),
    way: percent(mean(({ enemies }) => enemies.distance)),
    farthest: percent(mean(({ enemies }) => enemies.farthest)),
    hidden: percent(mean(({ enemies }) => enemies.hidden)),
  };
}

/**
 * Counts for each try how many share its day, and takes the highest count: days 1, 1 and 2 give 2.
 * Fights without a day all count as one day.
 */
function mostInADay(tries: Fight[]): number {
  return Math.max(...tries.map((fight) => tries.filter(({ day }) => day === fight.day).length));
}

function printRow(...cells: (string | number)[]): void {
  console.log(cells.map((cell) => String(cell).padStart(9)).join(''));
}

function percent(share: number): string {
  return `${Math.round(100 * share)}%`;
}
