import { vi } from 'vitest';
import * as codec from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { clock } from '../../engine/clock/clock.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { DataHandle } from './data-handle.ts';
import { MyTS } from './my-ts.ts';

type Name = codec.MessageName;
type Fields = Record<string, unknown>;

interface SentMessage {
  name: Name;
  /** The message's fields, with plain numbers for 64-bit values. */
  body: Fields;
  /** Delivers the reply to the sender's callback. */
  reply(body: Fields): void;
  /** Refuses the request with `code`; without one, the link breaks. */
  fail(code?: number): unknown;
}

/**
 * Starts a battle of that type without a screen or a server. Returns the messages that it sends, in order; logged
 * errors are in `MyTS.traceLog`.
 */
export function beginBattle(battleType = 1): SentMessage[] {
  const sent: SentMessage[] = [];
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const send = (
    id: codec.MessageId,
    bytes: Uint8Array,
    replyId: codec.MessageId,
    callback?: (bytes: Uint8Array) => void,
    _isLogged?: boolean,
    fail: SentMessage['fail'] = () => {},
  ) => {
    const name = codec.decodeID[id]!;
    const reply = (body: Fields) =>
      callback?.(functionOf('encode', codec.decodeID[replyId]!)(body) as Uint8Array);
    sent.push({ name, body: plain(functionOf('decode', name)(bytes)) as Fields, reply, fail });
  };
  vi.spyOn(GameSocket.Ins, 'send').mockImplementation(send as never);
  APP.DATA ??= { Role: { id: 1 } } as typeof APP.DATA;
  GameSocket.Ins.enterState('live');
  clock.frameRate = 60;
  Object.assign(MyTS, { battleType, rootWidth: 750, rootHeight: 1334, traceLog: '', lostCount: 0 });
  MyTS.reset();
  DataHandle.reset();
  return sent;
}

function functionOf(kind: 'encode' | 'decode', name: Name): (value: unknown) => unknown {
  return (codec as unknown as Record<string, (value: unknown) => unknown>)[kind + name]!;
}

function plain(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(plain);
  if (typeof value !== 'object' || value === null) return value;
  if ('unsigned' in value) return codec.longToNumber(value as codec.LongValue);
  return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, plain(each)]));
}
