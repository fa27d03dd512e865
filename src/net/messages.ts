import { type Heard, type Plain, plain, type Report, type Request, type Sendable } from '../codec/index.ts';
import { Button } from '../engine/controls/button.ts';
import { GameSocket } from './socket/game-socket.ts';
import { HANDLED } from './socket/pending-requests.ts';

/**
 * Subscribes to all messages of one type, whether requested or not. Runs before the callback of a request:
 *
 *     hear(S2C_PetLvUp, ({ petId }) => …);
 *
 * 64-bit numbers arrive as plain ones.
 */
export function hear<T>({ id, decode }: Heard<T>, apply: (message: Plain<T>) => void): void {
  GameSocket.Ins.setAlwaysListener(id, (bytes) => apply(plain(decode(bytes))));
}

/** Shows refusals of requests without a callback: the socket only shows them for messages that have a listener. */
export function hearRefusals(...replies: Heard<unknown>[]): void {
  for (const { id } of replies) GameSocket.Ins.setAlwaysListener(id, () => {});
}

/** The open requests of each button, as id and body. */
const openRequests = new WeakMap<Button, Set<string>>();

/**
 * Marks a request of the tapped button as open and returns the function that ends it. Returns null if the same
 * request is still open, so that a second tap doesn't buy or draw twice.
 */
function openRequest(key: string): (() => void) | null {
  const button = Button.clicked;
  if (!button) return () => {};
  const open = openRequests.get(button) ?? new Set();
  if (open.has(key)) return null;
  openRequests.set(button, open.add(key));
  return () => open.delete(key);
}

/**
 * Sends a request without a callback. The reply, or a refusal, goes to the listener (`hear`). A second tap on the
 * same button before the reply sends nothing.
 */
export function report<T>(
  { id, encode, reply }: Report<T> & Partial<Request<T, unknown>>,
  message: Sendable<T>,
): void {
  const body = encode(message);
  const closeRequest = reply ? openRequest(`${id} ${body}`) : () => {};
  if (!closeRequest) return;
  const end = () => {
    closeRequest();
    return HANDLED;
  };
  GameSocket.Ins.send(id, body, reply?.id, reply && end, false, end);
}

/**
 * Sends a request: `ask(C2S_PetLvUp, { petId }, (reply) => …)`. `done` runs only after success; a refusal is shown to
 * the player. `atEnd` always runs once, after the reply, a refusal or a lost connection, and gets whether there was a
 * reply: unlock buttons there. A second tap on the same button before the reply sends nothing.
 */
export function ask<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  message: Sendable<T>,
  done?: (reply: Plain<Reply>) => void,
  atEnd?: (isAnswered: boolean) => void,
): void {
  const body = encode(message);
  const closeRequest = openRequest(`${id} ${body}`);
  if (!closeRequest) return;
  const end = (isAnswered: boolean) => {
    closeRequest();
    return atEnd?.(isAnswered);
  };
  const onReply = (bytes: Uint8Array) => {
    try {
      done?.(plain(reply.decode(bytes)));
    } finally {
      end(true);
    }
  };
  GameSocket.Ins.send(id, body, reply.id, onReply, false, () => end(false));
}

/** Like `ask`, but each tap sends a request, however quick: for boxes that are opened one by one. */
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
 * doesn't retry after a lost reply: the card game's `askWithRetry` (`src/card-game/ground/ask-with-retry.ts`) does.
 */
export const askOnce: typeof ask = (request, message, done, atEnd) => {
  if (!isAsking(request)) ask(request, message, done, atEnd);
};

export function isAsking({ reply }: Request<never, unknown>): boolean {
  return GameSocket.Ins.isWaitingFor(reply.id);
}
