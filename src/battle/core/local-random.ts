/**
 * The client's own numbers: for what the server doesn't check. They follow from what the server has dealt, so that a
 * battle can be fought again as it was.
 */
export class LocalRandom {
  private static state = 1;

  static seed(seed: number): void {
    LocalRandom.state = seed | 0;
  }

  /** At least 0 and below 1, all equally likely. */
  static next(): number {
    LocalRandom.state = (LocalRandom.state + 0x6d2b79f5) | 0;
    let t = LocalRandom.state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number from 0 to below `count`. */
  static index(count: number): number {
    return Math.floor(count * LocalRandom.next());
  }
}
