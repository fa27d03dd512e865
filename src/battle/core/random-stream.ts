import { C2S_GetRandom, longToNumber, type S2C_GetRandom } from '../../codec/index.ts';
import { request } from '../../net/request.ts';
import { effectRandom, fightRandom } from './local-random.ts';
import { RandomStru } from './random-stru.ts';

/**
 * Random numbers that the server sends in batches, so that it can check what they decide. When half of a batch is
 * left, the next one is requested.
 */
export class RandomStream {
  /** The oldest first. */
  queue: RandomStru[] = [];
  /** Called after each batch. */
  onDealt: () => void = () => {};
  /** Counts battles: a reply that was requested in an earlier battle is ignored. */
  private battle = 0;

  constructor(
    readonly type: number,
    readonly batch: number,
  ) {}

  reset(): void {
    this.queue = [];
    this.onDealt = () => {};
    this.battle++;
  }

  request(): void {
    const { battle, type, batch } = this;
    const isWanted = () => battle === this.battle;
    const deal = (numbers: S2C_GetRandom) => {
      if (isWanted()) dealOut(numbers);
    };
    request(C2S_GetRandom, { counts: batch, tp: type }, deal, { isWanted });
  }

  /** Takes the next number. It never waits: an empty queue gives a local number. */
  next(): RandomStru {
    const { length } = this.queue;
    if (length === 0) return RandomStru.own();
    if (length === this.batch / 2) this.request();
    return this.queue.shift()!;
  }
}

/** For events of units: hits, dodges, effects. */
export const importantStream = new RandomStream(1, 2000);
/** For cards and for which enemies come. */
export const vipStream = new RandomStream(2, 200);

function dealOut({ tp, randomStruArr = [] }: S2C_GetRandom): void {
  const stream = [importantStream, vipStream].find(({ type }) => type === tp);
  if (!stream) return;
  for (const { id, randomValue } of randomStruArr) {
    stream.queue.push(new RandomStru(id && longToNumber(id), randomValue));
  }
  stream.onDealt();
}

/** Seeds the local generators with the server's first numbers: a battle with the same numbers runs the same again. */
export function seedFromDealt(): void {
  const seed = importantStream.queue
    .slice(0, 8)
    .reduce((mixed, { value }) => Math.imul(mixed, 31) + value, 17);
  fightRandom.seed(seed);
  effectRandom.seed(~seed);
}
