/** A random generator for what the server doesn't check. Equal seeds give equal numbers. */
class LocalRandom {
  private state = 1;

  seed(seed: number): void {
    this.state = seed | 0;
  }

  /** From 0 to below 1, evenly distributed. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let t = this.state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number from 0 to below `count`. */
  index(count: number): number {
    return Math.floor(count * this.next());
  }
}

/** Decides the fight where the server deals no numbers: where enemies appear, which one a shooter aims at. */
export const fightRandom = new LocalRandom();

/** For effects and sounds only. They may be added or left out without changing the fight. */
export const effectRandom = new LocalRandom();
