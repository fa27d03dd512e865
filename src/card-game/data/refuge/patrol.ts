import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askForFight, askWithRetry, C2S, load } from '../../ground/requests.ts';
import type { Fought, PatrolRecord, PatrolTime } from '../../rules/refuge-replies.ts';
import { PATROLSTATUS as Status } from '../../tables/enums/modes.ts';
import type { Gained } from '../../wire/records.ts';

type Done = (() => void) | undefined;

/** The server sends this text for a missing time. */
const NEVER = 'null';

/**
 * Patrol areas. Each needs its boss beaten once; then a card can patrol there. Levels, times and rewards:
 * `src/card-game/rules/patrol.ts`.
 */
export class Patrol {
  /** Ids of the areas in their order. */
  Index: number[] = [];
  Areas: Record<number, PatrolRecord> = {};

  Begin(): void {
    this.Sync();
  }

  Sync(done?: Done): void {
    load(C2S('useract.GetPatrol'), ({ areas }) => {
      this.storeAreas(areas);
      done?.();
    });
  }

  private storeAreas(areas: readonly PatrolRecord[]): void {
    this.Index = areas.map(({ id }) => id);
    this.Areas = Object.fromEntries(areas.map((area) => [area.id, area]));
  }

  IndexArea = (position: number): PatrolRecord | undefined => this.Areas[this.Index[position] ?? 0];
  GetArea = (id: number): PatrolRecord | undefined => this.Areas[id];
  IsPassedBefore = ({ index }: PatrolRecord): boolean =>
    index === 1 || (this.IndexArea(index - 2)?.bossChalenged ?? false);

  CheckStatus(area: PatrolRecord): Status {
    const { condition, param1, param2, occupy } = area;
    if (!APP.Helper.ConditionHelper.IsConditionEnough(condition, param1, param2)) return Status.LOCK;
    if (!this.IsPassedBefore(area)) return Status.LOCK;
    if (!area.bossChalenged) return Status.BOSS;
    if (!occupy?.uid) return Status.FREE;
    const { dailytask, dailytask_duration, dailytask_endTime, secrettask } = occupy;
    const daily = dailytask ? timed(dailytask_duration, dailytask_endTime, Status.DOING) : Status.NONE;
    if (daily === Status.DOING || daily === Status.COMPLETE || !secrettask) return daily ?? Status.FREE;
    let status = Status.FREE;
    for (const { secrettask_duration, secrettask_endTime } of Object.values(secrettask)) {
      const found = timed(secrettask_duration, secrettask_endTime, Status.SPECIALDOING);
      if (found === Status.COMPLETE) return found;
      status = found ?? status;
    }
    return status;
  }

  /** When the next card comes back; `Number.MAX_SAFE_INTEGER` if none is on patrol. */
  GetNearestTime(): number {
    const times = this.Index.flatMap((id) => {
      const { status, occupy } = this.Areas[id]!;
      if (!occupy?.uid || ![Status.DOING, Status.COMPLETE].includes(status)) return [];
      const secret = Object.values(occupy.secrettask ?? {}).map(
        ({ secrettask_endTime }) => secrettask_endTime,
      );
      return [occupy.dailytask ? occupy.dailytask_endTime : NEVER, ...secret];
    });
    return Math.min(Number.MAX_SAFE_INTEGER, ...times.filter((time) => typeof time === 'number'));
  }

  /** Number of the area's secret task under way; 0 for none. */
  secretTaskOf = ({ occupy }: PatrolRecord): number => Number(Object.keys(occupy?.secrettask ?? {})[0] ?? 0);

  /** Whether a card has come back since the areas were loaded. */
  isOutdated = (): boolean =>
    Object.values(this.Areas).some((area) => this.CheckStatus(area) === Status.ERROR);

  ChallengeBoss(areaid: number, done: (fought: Fought) => void): void {
    askForFight(C2S('useract.ChallengePatrol'), { areaid }, (fought) => {
      this.storeAreas(fought.areas);
      done(fought);
    });
  }

  Occupy(areaid: number, uid: number, done?: Done): void {
    askWithRetry(C2S('useract.OccuPatrol'), { areaid, uid }, ({ areas }) => {
      this.storeAreas(areas);
      done?.();
    });
  }

  Draw(areaid: number, done: (awards: Gained[]) => void): void {
    askWithRetry(C2S('useract.DrawPatrol'), { areaid }, ({ areas, awards }) => {
      this.storeAreas(areas);
      done(awards);
    });
  }

  // Not called in this client

  IsChallenge = ({ bossChalenged }: PatrolRecord): boolean => bossChalenged;
}

/** Status of a task by its times; undefined for a task without any. */
function timed(duration: PatrolTime, endTime: PatrolTime, running: Status): Status | undefined {
  if (duration === NEVER) return undefined;
  const now = APP.TIME.Now();
  if (Number(duration) > 0) return Number(endTime) > now ? running : Status.ERROR;
  return Number(endTime) <= now ? Status.COMPLETE : Status.ERROR;
}

registerRecord('Patrol', Patrol);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Patrol: Patrol;
  }
}
