import { fightRandom } from './local-random.ts';
import { MyTS } from './my-ts.ts';

const VALUES = 10000;

/** One number that decides something. */
export class RandomStru {
  constructor(
    /** The server's; 0 for a number of our own. */
    public id = 0,
    /** 1 to 10000. */
    public value = 0,
  ) {}

  /** A number that the server hasn't dealt. */
  static own(): RandomStru {
    return new RandomStru(0, fightRandom.index(VALUES) + 1);
  }

  /** 0 to 0.9999. A chance passes when this is at most the chance. */
  getValue(): number {
    if (MyTS.isDebug && !(this.value >= 1 && this.value <= VALUES)) {
      MyTS.error('随机数有误：', this.id, ':', this.value);
      this.value = 0;
    }
    return (this.value - 1) / VALUES;
  }

  /** One of so many places, from 0, also by a number that should never have been dealt. */
  index(count: number): number {
    return Math.max(0, Math.min(count - 1, Math.floor(count * this.getValue())));
  }
}
