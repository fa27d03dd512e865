import type { Request, Sendable } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { WAITS } from '../../net/socket/link-state.ts';
import { HANDLED } from '../../net/socket/waiting-replies.ts';

interface Wishes {
  /** Asked before each try. */
  isWanted?: () => boolean;
  /** The server has answered, by a reply or a refusal. */
  onAnswer?: () => void;
  /** Refused after a lost answer: it had been done the first time, and what it brought has come by itself. */
  onDone?: () => void;
  /** The link has broken at it so often that it must be the reason. */
  onHopeless?: () => void;
}

/**
 * A link that breaks before the answer has come doesn't swallow the request: it is made again when the player is back,
 * a few times. Whoever signs in as somebody else hears nothing of it.
 */
export function request<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  message: Sendable<T>,
  onReply: (reply: Reply) => void,
  { isWanted = () => true, onAnswer, onDone, onHopeless }: Wishes = {},
): void {
  const socket = GameSocket.Ins;
  const body = encode(message);
  const player = APP.DATA.Role.id;
  const waits = [...WAITS.repeat];
  const isRepeat = () => waits.length < WAITS.repeat.length;
  const take = (bytes: Uint8Array) => {
    onAnswer?.();
    onReply(reply.decode(bytes));
  };
  const send = () => {
    if (APP.DATA.Role.id !== player || !isWanted()) return;
    socket.send(id, body, reply.id, take, false, fail);
  };
  const repeat = () => {
    const wait = waits.shift();
    if (wait === undefined) onHopeless?.();
    else socket.whenLive(() => TimeUtil.setTimeout(wait, () => socket.whenLive(send)));
  };
  const fail = (code?: number) => {
    if (code === undefined) {
      repeat();
      return HANDLED;
    }
    onAnswer?.();
    if (!onDone || !isRepeat()) return null;
    onDone();
    return HANDLED;
  };
  socket.whenLive(send);
}
