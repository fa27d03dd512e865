import { queryObjects } from 'node:v8';
import { energy } from '../../content/tables/ids.ts';
import { Random } from '../../server/world/random.ts';
import { BIZBattle } from '../../src/battle/entry/biz-battle.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { RaceLampManager } from '../../src/data/social/race-lamp-manager.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { countTimers } from '../../src/engine/clock/scheduler.ts';
import { Node } from '../../src/engine/node/node.ts';
import { pass } from '../../src/engine/testing.ts';
import { controllerByName, replaceController } from '../../src/ui/controller/registry.ts';
import { nextUntried, tap } from '../../test/game/buttons.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import type { ScreenCall } from '../../test/game/try-screens.ts';
import { BattlePlayer } from '../balance/battle-player.ts';
import { explore, open, tappableButtons } from '../screens/explore.ts';
import { collectGarbage } from './collect-garbage.ts';
import type { BenchRow } from './row.ts';
import { texturesAfter } from './textures.ts';

const TWO_HOURS = 7200;
const STAGES = [1010, 1020];
/** Number of rows that are tapped in each list, since rows are alike. */
const ROWS = 3;
/** Seconds from a tap until its reply has arrived. */
const REPLY_SECONDS = 0.35;
/** Seconds until animations, timers and loads on the home screen have ended. */
const QUIET = 40;
/**
 * Rounds until all screens have filled their caches. The last round follows a week later, because some stored data start
 * again each week.
 */
const WARM_UP_ROUNDS = 3;
/**
 * Most growth from round `WARM_UP_ROUNDS` to the last one. Memory grows because JavaScript itself caches more, nodes because
 * screens show more on some days, and stored data because the player owns more each day.
 */
const GROWTH = { megabytes: 3, nodes: 400, listeners: 0, timers: 0, 'stored bytes': 10_000 };
/** Number of times that all screens open in a real page. */
const PAGE_ROUNDS = 4;
/** Most additional textures, for example for the offers of a new day. */
const TEXTURES = 2;

type Counts = Record<keyof typeof GROWTH, number>;

/** Time limit in minutes. */
export const patience = 60;

/** Detects leaks in two hours of taps on all screens, with two battles and a midnight in each round. */
export default async function bench(): Promise<BenchRow[]> {
  const { log, error } = console;
  // The console would keep all logged objects in memory.
  console.log = console.error = () => {};
  try {
    const game = await HomeGame.start({ past: 'grown' });
    // The marquee subscribes with its first line, which may come in any round.
    RaceLampManager.getInstance();
    const { screens } = await explore(game);
    const done = { taps: 0, requests: 0, battles: 0 };
    const fighter = new BattlePlayer(new Random(1));
    const end = clock.time + TWO_HOURS;
    const rounds: Counts[] = [];
    while (clock.time < end) {
      done.taps += await tapAll(screens);
      done.requests += game.sent.length;
      done.battles += await fight(game, fighter);
      rounds.push(await measureAtHome(game));
    }
    const names = Object.keys(GROWTH) as (keyof Counts)[];
    const rows = names.map((name) =>
      compare(
        name,
        rounds.map((counts) => counts[name]),
        GROWTH[name],
      ),
    );
    const wanted = { taps: 100, requests: 50, battles: STAGES.length };
    const doneNames = Object.keys(done) as (keyof typeof done)[];
    const happened: BenchRow = {
      name: 'what happened in each round',
      value: doneNames.map((name) => `${(done[name] / rounds.length).toFixed(0)} ${name}`).join(', '),
      pass: doneNames.every((name) => done[name] >= wanted[name] * rounds.length),
    };
    return [happened, ...rows, compare('textures', await texturesAfter(PAGE_ROUNDS, screens), TEXTURES)];
  } finally {
    Object.assign(console, { log, error });
  }
}

function compare(name: string, counts: readonly number[], growth: number): BenchRow {
  const before = counts[WARM_UP_ROUNDS - 1]!;
  const after = counts.at(-1)!;
  const value = `${before.toFixed(0)} after ${WARM_UP_ROUNDS} rounds, ${after.toFixed(0)} after ${counts.length}`;
  return { name, value, pass: after - before <= growth };
}

async function tapAll(screens: readonly ScreenCall[]): Promise<number> {
  const tried = new Set<string>();
  for (const screen of screens) {
    for (let isNew = true; isNew; ) {
      await open(screen);
      isNew = false;
      for (
        let next = nextUntried(tappableButtons(), tried, ROWS);
        next;
        next = nextUntried(tappableButtons(), tried, ROWS)
      ) {
        isNew = true;
        tap(next[1]);
        await pass(REPLY_SECONDS);
      }
    }
  }
  return tried.size;
}

/**
 * Fights with the real battle screen, which `explore` has replaced with an empty one. Returns the number of battles.
 */
async function fight(game: HomeGame, fighter: BattlePlayer): Promise<number> {
  const empty = controllerByName('BIZBattle')!;
  replaceController('BIZBattle', BIZBattle);
  game.give(energy(100));
  let fought = 0;
  for (const stage of STAGES) if (await fighter.fight(game.player, stage)) fought++;
  replaceController('BIZBattle', empty);
  return fought;
}

/** Counts what remains on the home screen after midnight, including nodes that aren't on the stage. */
async function measureAtHome(game: HomeGame): Promise<Counts> {
  await open(['Active', 'BIZHome']);
  const { world, player, files } = game;
  world.clock.set(new Date((world.clock.midnight() + DAY - 2) * 1000));
  await pass(QUIET);
  game.sent.length = 0;
  collectGarbage();
  return {
    megabytes: process.memoryUsage().heapUsed / 1e6,
    nodes: queryObjects(Node as never) as unknown as number,
    listeners: Object.values(EventType).reduce(
      (sum, name) => sum + (EventManager.eventMap.get(name)?.slots.length ?? 0),
      0,
    ),
    timers: countTimers(),
    'stored bytes': ['world', `player-${player.id}`].reduce((sum, name) => sum + files.read(name)!.length, 0),
  };
}
