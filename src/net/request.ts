import type { Request, Sendable } from '../codec/index.ts';
import { APP } from '../core/app.ts';
import { TimeUtil } from '../core/time/time-util.ts';
import { GameSocket } from './socket/game-socket.ts';
import { WAITS } from './socket/link-state.ts';
import { HANDLED } from './socket/pending-requests.ts';

interface RequestOptions<T> {
  /** The message of all attempts after a new sign-in: by then, the player may have played on another device. */
  later?: Sendable<T>;
  /** Checked before each attempt. */
  isWanted?: () => boolean;
  /** Called when the server has answered, by a reply or a refusal with this code. */
  onAnswer?: (code?: number) => void;
  /**
   * Called instead of showing a refusal when the request was a repeat: the first attempt succeeded, and its results
   * have arrived by themselves.
   */
  onAlreadyDone?: () => void;
  /** Called after the last attempt: a link that breaks this often breaks because of the request. */
  onGiveUp?: () => void;
}

/**
 * Sends a request that survives a lost link: it is repeated up to three times once the player is back
 * (`WAITS.repeat`), and dropped if another player signs in.
 * Example: `request(C2S_StageDoubleReward, { tp: 1 }, onReply, { onAlreadyDone })`
 */
export function request<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  message: Sendable<T>,
  onReply: (reply: Reply) => void,
  { later = message, isWanted = () => true, onAnswer, onAlreadyDone, onGiveUp }: RequestOptions<T> = {},
): void {
  const socket = GameSocket.Ins;
  const isAtOnce = socket.state === 'live';
  const player = APP.DATA.Role.id;
  const waits = [...WAITS.repeat];
  const isRepeat = () => waits.length < WAITS.repeat.length;
  const take = (bytes: Uint8Array) => {
    onAnswer?.();
    onReply(reply.decode(bytes));
  };
  const send = () => {
    if (APP.DATA.Role.id !== player || !isWanted()) return;
    socket.send(id, encode(isAtOnce && !isRepeat() ? message : later), reply.id, take, false, fail);
  };
  const repeat = () => {
    const wait = waits.shift();
    if (wait === undefined) onGiveUp?.();
    else socket.whenLive(() => TimeUtil.setTimeout(wait, () => socket.whenLive(send)));
  };
  const fail = (code?: number) => {
    if (code === undefined) {
      repeat();
      return HANDLED;
    }
    onAnswer?.(code);
    if (!onAlreadyDone || !isRepeat()) return null;
    onAlreadyDone();
    return HANDLED;
  };
  socket.whenLive(send);
}
