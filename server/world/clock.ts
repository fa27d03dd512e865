/** Seconds, like all times here. */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** The servers' clock. It can be set, and runs on from there. */
export class Clock {
  private ahead = 0;

  /** `passed` returns the milliseconds that drive the clock. */
  constructor(private readonly passed = () => Date.now()) {}

  /** Seconds since 1970, as in all messages. */
  now(): number {
    return Math.floor((this.passed() + this.ahead) / 1000);
  }

  /** Sets the clock to a local time ("2024-05-14T12:00") or to a date. */
  set(time: Date | string): void {
    this.ahead = new Date(time).getTime() - this.passed();
  }

  skip(seconds: number): void {
    this.ahead += 1000 * seconds;
  }

  /** Runs `work` as if it were another time. */
  at(time: number, work: () => void): void {
    const { now } = this;
    this.now = () => time;
    try {
      work();
    } finally {
      this.now = now;
    }
  }

  /** The local date, for hours, weekdays and months. */
  date(time = this.now()): Date {
    return new Date(time * 1000);
  }

  /** Start of that time's day in local time. Daily limits reset then. */
  midnight(time = this.now()): number {
    return this.atHour(0, time);
  }

  /** A full hour of that time's day in local time; 24 is the next midnight. */
  atHour(hour: number, time = this.now()): number {
    return this.date(time).setHours(hour, 0, 0, 0) / 1000;
  }

  /**
   * The same time of day in local time, that many days later. Adding `DAY` instead would be an hour off after a change to
   * or from summer time.
   */
  daysLater(days: number, time = this.now()): number {
    const date = this.date(time);
    return date.setDate(date.getDate() + days) / 1000;
  }

  /** Days since 1970 in local time. */
  day(time = this.now()): number {
    const date = this.date(time);
    return Math.floor(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000);
  }
}
