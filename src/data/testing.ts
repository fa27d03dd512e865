import { type Body, encode } from '../../server/wire/bodies.ts';
import { encodeID, type MessageName } from '../codec/index.ts';
import { GameSocket } from '../net/socket/game-socket.ts';

/** For tests of records: lets them hear a message as if the server had sent it, without a link. */
export function tell<Name extends MessageName>(name: Name, body: Body<Name>): void {
  const { listeners } = GameSocket.Ins as unknown as { listeners: Map<number, (body: Uint8Array) => void> };
  listeners.get(encodeID[name])!(encode(name, body));
}
