import { type Heard, type Plain, plain, type Report, type Request, type Sendable } from '../codec/index.ts';
import { Button } from '../engine/controls/button.ts';
import { GameSocket } from './socket/game-socket.ts';
import { NO_MATTER } from './socket/waiting-replies.ts';

/** Hears every message of a name, asked for or not, before whoever asked. 64-bit numbers are plain ones. */
export function hear<T>({ id, decode }: Heard<T>, apply: (message: Plain<T>) => void): void {
  GameSocket.Ins.setAlwaysListener(id, (bytes) => apply(plain(decode(bytes))));
}

/** Of replies that nobody waits for, refusals alone are to be seen: the socket shows those of ids that are heard. */
export function hearRefusals(...replies: Heard<unknown>[]): void {
  for (const { id } of replies) GameSocket.Ins.setAlwaysListener(id, () => {});
}

/** What each button has asked for and still waits for, word for word. */
const wishes = new WeakMap<Button, Set<string>>();

/** Returns what to call at the end, or null for a second tap on what still waits: it must not buy or draw twice. */
function wish(words: string): (() => void) | null {
  const button = Button.clicked;
  if (!button) return () => {};
  const waiting = wishes.get(button) ?? new Set();
  if (waiting.has(words)) return null;
  wishes.set(button, waiting.add(words));
  return () => waiting.delete(words);
}

/**
 * Tells the server something that nobody waits for: an answer, and a refusal, go to whoever hears them. A button that is
 * tapped again before the answer tells nothing twice.
 */
export function report<T>(
  { id, encode, reply }: Report<T> & Partial<Request<T, unknown>>,
  message: Sendable<T>,
): void {
  const body = encode(message);
  const granted = reply ? wish(`${id} ${body}`) : () => {};
  if (!granted) return;
  const end = () => {
    granted();
    return NO_MATTER;
  };
  GameSocket.Ins.send(id, body, reply?.id, reply && end, false, end);
}

/**
 * Asks the server: `ask(C2S_PetLvUp, { petId }, (reply) => …)`. A refusal is shown to the player, and `done` never
 * runs. `atEnd` runs once whatever happens, after the reply, a refusal or the loss of the link, and is told whether
 * there was a reply: a screen that has locked a button frees it there. A button that is tapped again before the answer
 * asks for nothing that it has asked for already.
 */
export function ask<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  message: Sendable<T>,
  done?: (reply: Plain<Reply>) => void,
  atEnd?: (isAnswered: boolean) => void,
): void {
  const body = encode(message);
  const granted = wish(`${id} ${body}`);
  if (!granted) return;
  const end = (isAnswered: boolean) => {
    granted();
    return atEnd?.(isAnswered);
  };
  const take = (bytes: Uint8Array) => {
    try {
      done?.(plain(reply.decode(bytes)));
    } finally {
      end(true);
    }
  };
  GameSocket.Ins.send(id, body, reply.id, take, false, () => end(false));
}

/** The same, but each tap asks for one more, however quick: for boxes that are opened one by one. */
export const askEach: typeof ask = (request, message, done, atEnd) => {
  const { clicked } = Button;
  Button.clicked = null;
  try {
    ask(request, message, done, atEnd);
  } finally {
    Button.clicked = clicked;
  }
};

/**
 * Like `ask`, but does nothing while a request of this type still waits for its reply, even one with other contents. It
 * doesn't retry after a lost reply: the card game's `askOnce` (`src/card-game/ground/once.ts`) does.
 */
export const askOnce: typeof ask = (request, message, done, atEnd) => {
  if (!isAsking(request)) ask(request, message, done, atEnd);
};

export function isAsking({ reply }: Request<never, unknown>): boolean {
  return GameSocket.Ins.isWaitingFor(reply.id);
}
