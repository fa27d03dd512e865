import type { Request, Sendable } from '../codec/index.ts';
import { APP } from '../core/app.ts';
import { repeatAfterLoss } from './repeat-after-loss.ts';
import { GameSocket } from './socket/game-socket.ts';
import { type FailCallback, HANDLED } from './socket/pending-requests.ts';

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
  const take = (bytes: Uint8Array) => {
    onAnswer?.();
    onReply(reply.decode(bytes));
  };
  const send = (onFail: FailCallback, isRepeat: boolean) => {
    if (APP.DATA.Role.id !== player || !isWanted()) return;
    socket.send(id, encode(isAtOnce && !isRepeat ? message : later), reply.id, take, false, onFail);
  };
  const onRefusal = (code: number, isRepeat: boolean) => {
    onAnswer?.(code);
    if (!onAlreadyDone || !isRepeat) return null;
    onAlreadyDone();
    return HANDLED;
  };
  socket.whenLive(() => repeatAfterLoss({ send, onRefusal, onGiveUp }));
}
