import type { MessageName } from '../../src/codec/index.ts';
import { type Body, encode } from './bodies.ts';

/** A message as it was when it was made, ready to go out. */
export class Message {
  constructor(
    readonly name: MessageName,
    readonly body: Uint8Array,
  ) {}
}

export function message<Name extends MessageName>(name: Name, body: Body<Name>): Message {
  return new Message(name, encode(name, body));
}
