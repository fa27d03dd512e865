import type { MessageId } from './ids.ts';
import type { Sendable } from './long.ts';

/** A message that the server sends. Its generated constant has the message's name. */
export interface ServerMessage<Message> {
  readonly id: MessageId;
  readonly decode: (bytes: Uint8Array) => Message;
}

/** A message that the client sends without getting a reply. */
export interface ClientMessage<Message> {
  readonly id: MessageId;
  readonly encode: (message: Sendable<Message>) => Uint8Array;
}

export interface Request<Message, Reply> extends ClientMessage<Message> {
  readonly reply: ServerMessage<Reply>;
}
