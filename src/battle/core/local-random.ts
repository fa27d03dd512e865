/** Chance that the server doesn't check. It repeats with its seed. */
class LocalRandom {
  private state = 1;

  seed(seed: number): void {
    this.state = seed | 0;
  }

  /** At least 0 and below 1, all equally likely. */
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

/** For what decides the fight: who comes where, who is aimed at. */
export const fightRandom = new LocalRandom();

/** For what is only seen and heard: somebody who hides or adds an effect must not change the fight. */
export const showRandom = new LocalRandom();
