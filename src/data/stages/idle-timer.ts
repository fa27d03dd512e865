import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { HOUR } from '../../core/time/calendar.ts';
import { TimeUtil } from '../../core/time/time-util.ts';

/** Counts the seconds for which the idle reward has piled up. */
export class IdleTimer {
  seconds = 0;
  private since = 0;
  private interval = 0;
  /** Seconds after which no more piles up. */
  private most: number | null = null;

  countFrom(lastAwarded: number): void {
    this.stop();
    this.since = lastAwarded;
    this.seconds = APP.TIME.Now() - lastAwarded;
    this.interval = TimeUtil.setInterval(1, () => this.tick());
  }

  /** The longest time stays as it is at the first look: a card that prolongs it counts from the next start on. */
  isFull(): boolean {
    this.most ??= longestHours() * HOUR;
    return this.seconds >= this.most;
  }

  clear(): void {
    this.stop();
    this.seconds = this.since = 0;
    this.most = null;
  }

  /** By the clock: while the page sleeps nothing ticks. */
  private tick(): void {
    this.seconds = APP.TIME.Now() - this.since;
    if (!this.isFull()) return;
    this.seconds = this.most!;
    this.stop();
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  private stop(): void {
    TimeUtil.cancelInterval(this.interval);
    this.interval = 0;
  }
}

/** Hours of idling that are paid. */
export function longestHours(): number {
  const { Ins } = ResTablesConfig;
  const isLonger = APP.DATA.Operation.CheckPrivilege(PrivilegeSubType.AFKMaxTime);
  const hours = isLonger ? Ins.getPrivilegeData(PrivilegeSubType.AFKMaxTime) : Ins.getTableParaById(120003);
  return Number.parseInt(hours, 10);
}
