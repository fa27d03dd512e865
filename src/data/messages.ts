import { type MessageId, type Plain, plain } from '../codec/index.ts';
import { GameSocket } from '../net/socket/game-socket.ts';

type Decode<T> = (bytes: Uint8Array) => T;

/** Hears every message of an id, asked for or not, before whoever asked. 64-bit numbers are plain ones. */
export function hear<T>(id: MessageId, decode: Decode<T>, apply: (message: Plain<T>) => void): void {
  GameSocket.Ins.setAlwaysListener(id, (bytes) => apply(plain(decode(bytes))));
}

/** Of requests that nobody waits for, refusals alone are to be seen: the socket shows those of ids that are heard. */
export function hearRefusals(...ids: MessageId[]): void {
  for (const id of ids) GameSocket.Ins.setAlwaysListener(id, () => {});
}

/** Asks the server. A refusal is shown to the player, and `done` never runs. `onLost`: no answer can come any more. */
export function ask<T>(
  id: MessageId,
  body: Uint8Array | null,
  replyId: MessageId,
  decode: Decode<T>,
  done: (reply: Plain<T>) => void,
  onLost?: () => void,
): void {
  const fail = (ret?: number) => ret === undefined && onLost?.();
  GameSocket.Ins.send(id, body, replyId, (bytes) => done(plain(decode(bytes))), false, fail);
}
