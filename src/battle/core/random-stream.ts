import { decodeS2C_GetRandom, encodeC2S_GetRandom, encodeID, longToNumber } from '../../codec/index.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { LocalRandom } from './local-random.ts';
import { RandomStru } from './random-stru.ts';

/** Numbers that the server deals in batches, so that it can check what they decide. */
export class RandomStream {
  /** The oldest first. */
  queue: RandomStru[] = [];
  /** A batch has come in this battle. */
  hasArrived = false;
  /** The link broke before a batch came. */
  private isLost = false;
  /** Counts battles: what was dealt for an earlier one doesn't count in this one. */
  private battle = 0;

  constructor(
    readonly type: number,
    readonly batch: number,
  ) {}

  reset(): void {
    this.queue = [];
    this.hasArrived = false;
    this.isLost = false;
    this.battle++;
  }

  request(): void {
    const { battle, type, batch } = this;
    this.isLost = false;
    const deal = (body: Uint8Array) => {
      if (battle === this.battle) dealOut(body);
    };
    const fail = (code?: number) => {
      if (battle === this.battle) this.isLost = code === undefined;
    };
    const body = encodeC2S_GetRandom({ counts: batch, tp: type });
    GameSocket.Ins.send(encodeID.C2S_GetRandom, body, encodeID.S2C_GetRandom, deal, false, fail);
  }

  /** Never waits: an empty queue gives a number of our own. */
  next(): RandomStru {
    const { length } = this.queue;
    if (length === 0) return RandomStru.own();
    if (length === this.batch / 2 || this.isLost) this.request();
    return this.queue.shift()!;
  }
}

/** For what happens to units. */
export const importantStream = new RandomStream(1, 2000);
/** For cards and for who comes. */
export const vipStream = new RandomStream(2, 200);

function dealOut(body: Uint8Array): void {
  const { tp, randomStruArr = [] } = decodeS2C_GetRandom(body);
  const stream = [importantStream, vipStream].find(({ type }) => type === tp);
  if (!stream) return;
  const numbers = randomStruArr.map(
    ({ id, randomValue }) => new RandomStru(id && longToNumber(id), randomValue),
  );
  if (stream === importantStream && !stream.hasArrived) LocalRandom.seed(mixed(numbers));
  stream.queue.push(...numbers);
  stream.hasArrived = true;
}

function mixed(numbers: RandomStru[]): number {
  return numbers.slice(0, 8).reduce((seed, { value }) => Math.imul(seed, 31) + value, 17);
}
