import { type Body, encode } from '../../server/wire/bodies.ts';
import { encodeID, type MessageName } from '../codec/index.ts';
import { GameSocket } from '../net/socket/game-socket.ts';

/** For tests: delivers a message to its listener as if the server had sent it. */
export function deliver<Name extends MessageName>(name: Name, body: Body<Name>): void {
  const { listeners } = GameSocket.Ins as unknown as { listeners: Map<number, (body: Uint8Array) => void> };
  listeners.get(encodeID[name])!(encode(name, body));
}
