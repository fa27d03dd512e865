/** In seconds, as all times are. */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** The servers' time, which runs on from wherever it was set. */
export class Clock {
  private ahead = 0;

  /** `passed`: the milliseconds that drive it. */
  constructor(private readonly passed = () => Date.now()) {}

  /** Seconds since 1970, as all messages tell time. */
  now(): number {
    return Math.floor((this.passed() + this.ahead) / 1000);
  }

  /** Sets it to a local time ("2024-05-14T12:00") or to a moment. */
  set(time: Date | string): void {
    this.ahead = new Date(time).getTime() - this.passed();
  }

  skip(seconds: number): void {
    this.ahead += 1000 * seconds;
  }

  /** Does something as if it were another time. */
  at(time: number, work: () => void): void {
    const { now } = this;
    this.now = () => time;
    try {
      work();
    } finally {
      this.now = now;
    }
  }

  /** Hours, weekdays and months as players know them. */
  date(time = this.now()): Date {
    return new Date(time * 1000);
  }

  /** When the day of that time began, as players know it. */
  midnight(time = this.now()): number {
    return this.date(time).setHours(0, 0, 0, 0) / 1000;
  }

  /** The number of the day since 1970. */
  day(time = this.now()): number {
    const date = this.date(time);
    return Math.floor(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000);
  }
}
