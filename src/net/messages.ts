import { type Heard, type Plain, plain, type Report, type Request, type Sendable } from '../codec/index.ts';
import { GameSocket } from './socket/game-socket.ts';

/** Hears every message of a name, asked for or not, before whoever asked. 64-bit numbers are plain ones. */
export function hear<T>({ id, decode }: Heard<T>, apply: (message: Plain<T>) => void): void {
  GameSocket.Ins.setAlwaysListener(id, (bytes) => apply(plain(decode(bytes))));
}

/** Of replies that nobody waits for, refusals alone are to be seen: the socket shows those of ids that are heard. */
export function hearRefusals(...replies: Heard<unknown>[]): void {
  for (const { id } of replies) GameSocket.Ins.setAlwaysListener(id, () => {});
}

/** Tells the server something that nobody waits for: an answer goes to whoever hears it. */
export function report<T>({ id, encode }: Report<T>, message: Sendable<T>): void {
  GameSocket.Ins.send(id, encode(message));
}

/**
 * Asks the server: `ask(C2S_PetLvUp, { petId }, (reply) => …)`. A refusal is shown to the player, and `done` never
 * runs. `atEnd` runs once whatever happens, after the reply, a refusal or the loss of the link, and is told whether
 * there was a reply: a screen that has locked a button frees it there.
 */
export function ask<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  message: Sendable<T>,
  done?: (reply: Plain<Reply>) => void,
  atEnd?: (isAnswered: boolean) => void,
): void {
  const take = (bytes: Uint8Array) => {
    try {
      done?.(plain(reply.decode(bytes)));
    } finally {
      atEnd?.(true);
    }
  };
  GameSocket.Ins.send(id, encode(message), reply.id, take, false, () => atEnd?.(false));
}

/** The same, but for a request that still waits for its answer: a double tap must not buy twice. */
export const askOnce: typeof ask = (request, message, done, atEnd) => {
  if (!isAsking(request)) ask(request, message, done, atEnd);
};

export function isAsking({ reply }: Request<never, unknown>): boolean {
  return GameSocket.Ins.isWaitingFor(reply.id);
}
