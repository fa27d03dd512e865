import { Parameter } from '../../config/parameter-ids.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { HOUR } from '../../core/time/calendar.ts';
import { TimeUtil } from '../../core/time/time-util.ts';

/**
 * Counts the seconds of idle time that the idle reward covers. How long it can grow: `Parameter.IdleRewardHours`, or a
 * month card's hours (`content/tables/activity/privileges.ts`).
 */
export class IdleTimer {
  seconds = 0;
  private since = 0;
  private interval = 0;
  /** Longest rewarded time in seconds. */
  private longest: number | null = null;

  countFrom(lastAwarded: number): void {
    this.stop();
    this.since = lastAwarded;
    this.seconds = APP.TIME.Now() - lastAwarded;
    this.interval = TimeUtil.setInterval(1, () => this.tick());
  }

  /**
   * Whether the longest rewarded time is reached. It is computed once: a card that raises it takes effect after the
   * next sign-in.
   */
  isFull(): boolean {
    this.longest ??= longestIdleHours() * HOUR;
    return this.seconds >= this.longest;
  }

  clear(): void {
    this.stop();
    this.seconds = this.since = 0;
    this.longest = null;
  }

  /** Uses the clock, as timers stop while the page sleeps. */
  private tick(): void {
    this.seconds = APP.TIME.Now() - this.since;
    if (!this.isFull()) return;
    this.seconds = this.longest!;
    this.stop();
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  private stop(): void {
    TimeUtil.cancelInterval(this.interval);
    this.interval = 0;
  }
}

/** Most hours of idling that are rewarded. */
export function longestIdleHours(): number {
  const { Ins } = ResTablesConfig;
  const isLonger = APP.DATA.Operation.CheckPrivilege(PrivilegeSubType.AFKMaxTime);
  const hours = isLonger
    ? Ins.getPrivilegeData(PrivilegeSubType.AFKMaxTime)
    : Ins.getTableParaById(Parameter.IdleRewardHours);
  return Number.parseInt(hours, 10);
}
