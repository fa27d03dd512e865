import { C2S_GetRandom, longToNumber, type S2C_GetRandom } from '../../codec/index.ts';
import { fightRandom, showRandom } from './local-random.ts';
import { RandomStru } from './random-stru.ts';
import { request } from './request.ts';

/** Numbers that the server deals in batches, so that it can check what they decide. */
export class RandomStream {
  /** The oldest first. */
  queue: RandomStru[] = [];
  /** Told of each batch. */
  onDealt: () => void = () => {};
  /** Counts battles: what was asked for an earlier one doesn't count in this one. */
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

  /** Never waits: an empty queue gives a number of our own. */
  next(): RandomStru {
    const { length } = this.queue;
    if (length === 0) return RandomStru.own();
    if (length === this.batch / 2) this.request();
    return this.queue.shift()!;
  }
}

/** For what happens to units. */
export const importantStream = new RandomStream(1, 2000);
/** For cards and for who comes. */
export const vipStream = new RandomStream(2, 200);

function dealOut({ tp, randomStruArr = [] }: S2C_GetRandom): void {
  const stream = [importantStream, vipStream].find(({ type }) => type === tp);
  if (!stream) return;
  for (const { id, randomValue } of randomStruArr) {
    stream.queue.push(new RandomStru(id && longToNumber(id), randomValue));
  }
  stream.onDealt();
}

/** Our own numbers follow from the first that were dealt, so that a battle can be fought again as it was. */
export function seedFromDealt(): void {
  const seed = importantStream.queue
    .slice(0, 8)
    .reduce((mixed, { value }) => Math.imul(mixed, 31) + value, 17);
  fightRandom.seed(seed);
  showRandom.seed(~seed);
}
