/*
 * Runs patrols through requests that share one record per player: the areas whose boss he has
 * beaten, and the walk in each area. A won battle frees an area, a card can then be sent there,
 * and its reward is fetched once the time is over. That fetch either ends the walk or turns it
 * into a secret task, whose own fetch always ends it. The successful replies carry the state of
 * all areas, built after the change.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import {
  AREAS,
  areaOf,
  dailyTaskOf,
  type PatrolArea,
  patrolCondition,
  SECRET_TASKS,
  secretReward,
} from '../../../src/card-game/rules/patrol.ts';
import type { PatrolRecord } from '../../../src/card-game/rules/refuge-replies.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { PATROLSTATUS as Status } from '../../../src/card-game/tables/enums/modes.ts';
import { RewardGroup } from '../../../src/card-game/tables/enums/rewards.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards } from '../belongings.ts';
import { checkFunction, holds } from '../conditions.ts';
import { fightBattle } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';

// Patrols. Areas, times and rewards: `src/card-game/rules/patrol.ts`. They cost nothing and have no daily limit; a
// reward waits until the player fetches the card.

const patrols = part('card patrol', () => ({
  /** Areas whose boss was defeated. */
  free: [] as number[],
  /** Walks by area. */
  walks: {} as Record<number, Walk>,
}));

/**
 * A card's stay in an area. The end isn't stored: `endOf` derives it from `since` and the area's
 * times, so `since` must be set anew when the secret task starts.
 */
interface Walk {
  /**
   * Key of the card in the player's `cards`. A card may be in one walk at a time.
   */
  uid: number;
  since: number;
  /** The secret task that followed the daily one. `since` is its start then. */
  secret?: number;
}

/** Percentage of walks that lead to a secret task. */
const SECRET_CHANCE = 35;

/**
 * With `since` 1000, a `patrolTime` of 600 and a `secretTime` of 900, a daily walk ends at 1600
 * and a secret one at 1900.
 */
const endOf = ({ since, secret }: Walk, area: PatrolArea) =>
  since + (secret ? area.secretTime : area.patrolTime);

/** The card on patrol in an area and its task. Empty areas also show their daily task. */
function occupationOf(area: PatrolArea, walk: Walk | undefined, { world }: Player): PatrolRecord['occupy'] {
  const { clock } = world;
  const none = { dailytask_duration: 'null', dailytask_endTime: 'null' } as const;
  // The task belongs to the day on which the walk began, so it stays the same when the walk passes
  // midnight.
  const dailytask = dailyTaskOf(area, clock.day(walk?.since));
  if (!walk) return { uid: 0, dailytask, ...none };
  const { uid, secret } = walk;
  const end = endOf(walk, area);
  // A finished walk can wait for days, so the time left stops at 0 instead of turning negative.
  const left = Math.max(0, end - clock.now());
  if (!secret) return { uid, dailytask, dailytask_duration: left, dailytask_endTime: end };
  const secrettask = { [secret]: { secrettask_duration: left, secrettask_endTime: end } };
  return { uid, dailytask: null, ...none, secrettask };
}

function recordsOf(player: Player): PatrolRecord[] {
  const { free, walks } = patrols.of(player);
  const now = player.world.clock.now();
  return AREAS.map((area, i) => {
    const walk = walks[area.id];
    // A walk that ends at this very second counts as complete, in step with `C2S_DrawPatrol`,
    // which refuses only before the end.
    const isOut = walk && endOf(walk, area) > now;
    return {
      index: i + 1,
      id: area.id,
      bossChalenged: free.includes(area.id),
      ...patrolCondition(area),
      status: !walk ? Status.FREE : isOut ? Status.DOING : Status.COMPLETE,
      occupy: occupationOf(area, walk, player),
    };
  });
}

answerNamed('useract.C2S_GetPatrol', (player) => ({ areas: recordsOf(player) }));

/** Finds an area. Refuses the request if the player hasn't unlocked it. */
function check(player: Player, id: number) {
  const area = areaOf(id) ?? refuse(Code.NOT_FOUND);
  const { condition, param1, param2 } = patrolCondition(area);
  // The first area has index 0, so this reads `AREAS[-1]`, which is undefined, and no earlier boss
  // is required.
  const before = AREAS[AREAS.indexOf(area) - 1];
  if (!holds(player, condition, param1, param2)) refuse(Code.NOT_YET);
  if (before && !patrols.of(player).free.includes(before.id)) refuse(Code.NOT_YET);
  return area;
}

answerNamed('useract.C2S_ChallengePatrol', (player, { areaid }) => {
  checkFunction(player, FunctionType.Patrol);
  const area = check(player, areaid);
  const { free } = patrols.of(player);
  // An area's boss can be beaten once, so its reward comes once. A defeat changes nothing here and
  // the battle can be tried again.
  if (free.includes(areaid)) refuse(Code.DONE);
  const report = fightBattle(player, area.battle);
  if (report.is_win) free.push(areaid);
  const awards = report.is_win
    ? gain(player, [...goodsOf(player, RewardGroup.Small), [item.coin, area.coins]])
    : [];
  return { report, awards, suc: report.is_win, areas: recordsOf(player) };
});

answerNamed('useract.C2S_OccuPatrol', (player, { areaid, uid }) => {
  checkFunction(player, FunctionType.Patrol);
  check(player, areaid);
  const { free, walks } = patrols.of(player);
  if (!free.includes(areaid)) refuse(Code.NOT_YET);
  if (walks[areaid]) refuse(Code.IN_USE);
  if (!cards.of(player)[uid]) refuse(Code.NOT_FOUND);
  // A card whose walk is over still counts as busy until its reward is fetched, because the walk
  // stays in the record until then.
  if (Object.values(walks).some((walk) => walk.uid === uid)) refuse(Code.IN_USE);
  walks[areaid] = { uid, since: player.world.clock.now() };
  return { areas: recordsOf(player) };
});

answerNamed('useract.C2S_DrawPatrol', (player, { areaid }) => {
  checkFunction(player, FunctionType.Patrol);
  const area = areaOf(areaid) ?? refuse(Code.NOT_FOUND);
  const { walks } = patrols.of(player);
  const walk = walks[areaid] ?? refuse(Code.NOTHING_WAITS);
  const { clock, random } = player.world;
  if (clock.now() < endOf(walk, area)) refuse(Code.NOT_YET);
  // The walk is deleted before the reply is built, so that `recordsOf` shows the area as free.
  // Returning here also keeps a secret task from leading to another one.
  if (walk.secret) {
    delete walks[areaid];
    const { value, size } = secretReward(area);
    return {
      awards: gain(player, [[value, size], ...goodsOf(player, RewardGroup.Small)]),
      areas: recordsOf(player),
    };
  }
  // The same walk goes on with the same card, which therefore stays busy. The secret time runs
  // from this fetch, not from the end of the daily task. Secret numbers start at 1, since 0 would
  // be read as no secret task.
  if (random.from(1, 100) <= SECRET_CHANCE)
    Object.assign(walk, { since: clock.now(), secret: random.from(1, SECRET_TASKS) });
  else delete walks[areaid];
  // The daily reward is paid in both cases, whether the card comes home or goes on.
  const awards = gain(player, [
    [item.coin, area.coins],
    [item.experience, area.experience],
    ...goodsOf(player, RewardGroup.Small),
  ]);
  return { awards, areas: recordsOf(player) };
});
