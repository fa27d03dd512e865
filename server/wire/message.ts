import type { MessageName } from '../../src/codec/index.ts';
import { type Body, encode } from './bodies.ts';

/** An encoded message, ready to send. Later changes of the data don't affect it. */
export class Message {
  constructor(
    readonly name: MessageName,
    readonly body: Uint8Array,
  ) {}
}

export function message<Name extends MessageName>(name: Name, body: Body<Name>): Message {
  return new Message(name, encode(name, body));
}
