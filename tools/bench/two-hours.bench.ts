import { queryObjects, setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { energy } from '../../content/tables/ids.ts';
import { Random } from '../../server/world/random.ts';
import { BIZBattle } from '../../src/battle/entry/biz-battle.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { countTimers } from '../../src/engine/clock/scheduler.ts';
import { Node } from '../../src/engine/node/node.ts';
import { pass } from '../../src/engine/testing.ts';
import { controllerByName, replaceController } from '../../src/ui/controller/registry.ts';
import { tap, untried } from '../../test/game/buttons.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { Hands } from '../balance/hands.ts';
import { active, explore, open, type Way } from '../screens/explore.ts';
import type { BenchRow } from './row.ts';
import { texturesAfter } from './textures.ts';

const TWO_HOURS = 7200;
const STAGES = [1010, 1020];
/** Of a list's rows, which are much alike. */
const ROWS = 3;
/** Seconds until a tap is answered. */
const ANSWERED = 0.35;
/** Seconds after which nothing goes on at home. */
const QUIET = 40;
/** Rounds until each screen has left behind what it keeps for the next time. */
const WARM = 2;
/**
 * What each may grow by: the engine below learns on, a screen shows more on one day than on another, and a player of
 * nine days owns more than one of two.
 */
const GROWTH = { megabytes: 3, nodes: 400, listeners: 0, timers: 0, 'stored bytes': 10_000 };
/** How often the same screens open in a real page. */
const PAGE_ROUNDS = 4;
/** Others may have come into view by then, such as a new day's offer. */
const TEXTURES = 2;

type Counts = Record<keyof typeof GROWTH, number>;

/** Minutes until it has ended even on a busy machine. */
export const patience = 60;

/** Whether anything grows in two hours of taps on all screens, with two battles and a midnight every quarter of an hour. */
export default async function bench(): Promise<BenchRow[]> {
  const { log, error } = console;
  // They would keep what they have told.
  console.log = console.error = () => {};
  try {
    const game = await HomeGame.start({ past: 'grown' });
    const { ways } = await explore(game);
    const done = { taps: 0, requests: 0, battles: 0 };
    const hands = new Hands(new Random(1));
    const end = clock.time + TWO_HOURS;
    const rounds: Counts[] = [];
    while (clock.time < end) {
      done.taps += await tapAll(ways);
      done.requests += game.asked.length;
      done.battles += await fight(game, hands);
      rounds.push(await rest(game));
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
    return [happened, ...rows, compare('textures', await texturesAfter(PAGE_ROUNDS, ways), TEXTURES)];
  } finally {
    Object.assign(console, { log, error });
  }
}

function compare(name: string, counts: readonly number[], growth: number): BenchRow {
  const before = counts[WARM - 1]!;
  const after = counts.at(-1)!;
  const value = `${before.toFixed(0)} after ${WARM} rounds, ${after.toFixed(0)} after ${counts.length}`;
  return { name, value, pass: after - before <= growth };
}

async function tapAll(ways: readonly Way[]): Promise<number> {
  const tried = new Set<string>();
  for (const way of ways) {
    for (let isNew = true; isNew; ) {
      await open(way);
      isNew = false;
      for (let next = untried(active(), tried, ROWS); next; next = untried(active(), tried, ROWS)) {
        isNew = true;
        tap(next[1]);
        await pass(ANSWERED);
      }
    }
  }
  return tried.size;
}

/** While the screens are explored, a battle is an empty one. Gives how many there were. */
async function fight(game: HomeGame, hands: Hands): Promise<number> {
  const empty = controllerByName('BIZBattle')!;
  replaceController('BIZBattle', BIZBattle);
  game.give(energy(100));
  let fought = 0;
  for (const stage of STAGES) if (await hands.fight(game.player, stage)) fought++;
  replaceController('BIZBattle', empty);
  return fought;
}

/** What is there at home after midnight, when nothing happens. Nodes count that are off the stage, too. */
async function rest(game: HomeGame): Promise<Counts> {
  await open(['Active', 'BIZHome']);
  const { world, player, files } = game;
  world.clock.set(new Date((world.clock.midnight() + DAY - 2) * 1000));
  await pass(QUIET);
  game.asked.length = 0;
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

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc') as () => void;
