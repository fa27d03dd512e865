import type { MessageName } from '../../src/codec/index.ts';
import * as codec from '../../src/codec/index.ts';
import { type Asked, type Body, decodeRequest, hasField } from '../wire/bodies.ts';
import { isNamed } from '../wire/names.ts';
import type { Player } from '../world/player.ts';

export type RequestName = Extract<MessageName, `C2S_${string}`>;
type ReplyName<Name> = Name extends `C2S_${infer Topic}` ? Extract<MessageName, `S2C_${Topic}`> : never;

/** Handles a request. The result becomes the reply's fields; `ret` is filled in. */
type Work<Name extends RequestName> = (
  player: Player,
  request: Asked<Body<Name>>,
  // biome-ignore lint/suspicious/noConfusingVoidType: many replies hold nothing, and their answers end without a return
) => Body<ReplyName<Name>> | void;

const answers = new Map<RequestName, Work<RequestName>>();

/**
 * Registers the handler of a request. If it throws, as `refuse` does, all its changes are undone. `server/README.md`
 * has an example.
 */
export function answer<Name extends RequestName>(name: Name, work: Work<Name>): void {
  if (answers.has(name)) throw new Error(`${name} has two handlers`);
  answers.set(name, work as Work<RequestName>);
}

/** The name of a request's reply; null for reports, which get none. */
export function replyTo(name: RequestName): MessageName | null {
  const request = (codec as unknown as Record<string, Partial<codec.Request<never, unknown>>>)[name];
  if (request?.reply) return codec.decodeID[request.reply.id]!;
  const reply = name.replace('.C2S_', '.S2C_');
  return isNamed(name) && isNamed(reply) ? (reply as MessageName) : null;
}

/** Runs the handler of a signed-in player's request. Returns false if there is none. */
export function handleRequest(player: Player, name: RequestName, body: Uint8Array): boolean {
  const found = answers.get(name);
  if (!found) return false;
  player.world.act(() => {
    const fields = found(player, decodeRequest(name, body)) ?? {};
    const reply = replyTo(name);
    if (reply)
      player.push(reply, (hasField(reply, 'ret') ? { ret: 1, ...fields } : fields) as Body<MessageName>);
  });
  return true;
}
