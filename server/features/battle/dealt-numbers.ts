import { Random } from '../../world/random.ts';

/**
 * The random numbers that a battle has received from the server. They follow from the seed, so only their counts are
 * stored.
 */
export interface Dealt {
  seed: number;
  /** Numbers dealt so far, by stream. */
  counts: Record<number, number>;
}

const VALUES = 10_000;
/** The last digit of a number's id is its stream. */
const STREAMS = 10;

export interface DealtNumber {
  id: number;
  randomValue: number;
}

/** The n-th number of a stream, from 1. */
function numberAt(seed: number, stream: number, n: number): DealtNumber {
  const id = n * STREAMS + stream;
  return { id, randomValue: new Random(seed + id).from(1, VALUES) };
}

/** Deals the next numbers of a stream. */
export function deal(dealt: Dealt, stream: number, count: number): DealtNumber[] {
  const before = dealt.counts[stream] ?? 0;
  dealt.counts[stream] = before + count;
  return Array.from({ length: count }, (_, i) => numberAt(dealt.seed, stream, before + i + 1));
}

/** Checks that a client uses a stream's numbers in order and unchanged. */
export class NumberUse {
  private used = 0;
  /** How many numbers the client certainly has: later ones may still be on their way. */
  private arrived: number;

  constructor(
    private readonly dealt: Dealt,
    private readonly stream: number,
  ) {
    this.arrived = this.count;
  }

  private get count(): number {
    return this.dealt.counts[this.stream] ?? 0;
  }

  /** Returns what is wrong with a use, or ''. With `hasGaps`, reports about earlier numbers may have been lost. */
  check(id: number, value: number, hasGaps: boolean): string {
    // The client draws nothing before its first numbers have arrived.
    this.arrived ||= this.count;
    // Id 0: the client made up a number because it had none left
    if (id === 0)
      return this.used >= this.arrived || hasGaps ? '' : `had numbers of stream ${this.stream} left`;
    const n = Math.floor(id / STREAMS);
    if (id % STREAMS !== this.stream || n > this.count) return `was never dealt number ${id}`;
    if (numberAt(this.dealt.seed, this.stream, n).randomValue !== value) return `changed number ${id}`;
    if (n <= this.used || (n > this.used + 1 && !hasGaps)) return `used number ${id} out of turn`;
    this.used = n;
    if (n > this.arrived) this.arrived = this.count;
    return '';
  }
}
