import { fightRandom } from './local-random.ts';
import { MyTS } from './my-ts.ts';

const VALUES = 10000;

/** A random number that decides something in the battle. */
export class RandomStru {
  constructor(
    /** The server's id; 0 for a local number. */
    public id = 0,
    /** 1 to 10000. */
    public value = 0,
  ) {}

  /** A local number, for when the server's have run out. */
  static own(): RandomStru {
    return new RandomStru(0, fightRandom.index(VALUES) + 1);
  }

  /** The value as 0 to 0.9999. A chance succeeds when this isn't above it. */
  getValue(): number {
    if (MyTS.isDebug && !(this.value >= 1 && this.value <= VALUES)) {
      MyTS.error('随机数有误：', this.id, ':', this.value);
      this.value = 0;
    }
    return (this.value - 1) / VALUES;
  }

  /** An index from 0 to below `count`. It stays in range for invalid values, too. */
  index(count: number): number {
    return Math.max(0, Math.min(count - 1, Math.floor(count * this.getValue())));
  }
}
