import { campHours } from '../../content/card-game/tables/camp.ts';
import { ActivityType } from '../../src/card-game/tables/enums/modes.ts';
import type { ScheduledEvent } from '../../src/card-game/wire/records.ts';
import { DAY, HOUR } from '../world/clock.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { tellRecords } from './named.ts';
import { declarePeriod } from './periods.ts';
import { profiles } from './player.ts';

// When daily events begin and end: `campHours` in `content/card-game/tables/camp.ts` for the camp's boss and quiz,
// `RUN_HOURS` in `content/card-game/tables/modes/races.ts` for the morning run.

interface Daily {
  /** Hours of the day, in ascending order. */
  starts: readonly number[];
  /** Duration in hours; 0.25 is possible. */
  hours: number;
  /** Further fields for the client. */
  more?(start: number, player: Player): Partial<ScheduledEvent>;
}

const events = new Map<number, Daily>();

/** Declares an event that takes place at the same hours every day. */
export function scheduleEvent(kind: ActivityType, daily: Daily): void {
  events.set(kind, daily);
}

scheduleEvent(ActivityType.CampExam, campHours.quiz);
scheduleEvent(ActivityType.CampBoss, {
  ...campHours.boss,
  more: (start) => ({ param: bossOf(start) }),
});

/** The boss of a run. Four bosses take turns, two a day. */
export function bossOf(start: number): number {
  const noon = new Date(start * 1000);
  const day = Math.floor(Date.UTC(noon.getFullYear(), noon.getMonth(), noon.getDate()) / (DAY * 1000));
  return 1 + ((2 * day + Number(noon.getHours() >= 16)) % 4);
}

// At its end, the camp's auction begins
declarePeriod(({ world }) => {
  const { start, isRunning } = latestRun(world, ActivityType.CampBoss);
  return start + Number(isRunning);
});
declarePeriod(({ world }) => latestRun(world, ActivityType.CampExam).start);

/** The latest run that has begun, whether it is over or not. */
export function latestRun({ clock }: World, kind: ActivityType): { start: number; isRunning: boolean } {
  const { starts, hours } = events.get(kind)!;
  const now = clock.now();
  const start = [starts.at(-1)! - 24, ...starts]
    .map((hour) => clock.atHour(hour))
    .findLast((at) => at <= now)!;
  return { start, isRunning: now < start + hours * HOUR };
}

/**
 * The current run or, if there is none, the next one. `isRunning` makes it change at the start, so that clients get
 * it again.
 */
function entryOf(player: Player, kind: number): ScheduledEvent & { isRunning: boolean } {
  const { clock } = player.world;
  const { starts, hours, more } = events.get(kind)!;
  const now = clock.now();
  const st = [...starts, 24 + starts[0]!]
    .map((hour) => clock.atHour(hour))
    .find((start) => now < start + hours * HOUR)!;
  return { id: kind, st, et: st + hours * HOUR, isclose: false, isRunning: now >= st, ...more?.(st, player) };
}

tellRecords('cs.S2C_GetActivity', {
  // Checked for changes with every keep-alive
  name: profiles.name,
  of: (player) => Object.fromEntries([...events.keys()].map((kind) => [kind, entryOf(player, kind)])),
});
