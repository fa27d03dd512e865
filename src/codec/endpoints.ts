import type { MessageId } from './ids.ts';
import type { Sendable } from './long.ts';

/** What the server sends: its constant has the message's name. */
export interface Heard<Message> {
  readonly id: MessageId;
  readonly decode: (bytes: Uint8Array) => Message;
}

/** What the client sends and nobody answers. */
export interface Report<Message> {
  readonly id: MessageId;
  readonly encode: (message: Sendable<Message>) => Uint8Array;
}

export interface Request<Message, Reply> extends Report<Message> {
  readonly reply: Heard<Reply>;
}
