// Requests of the card game go over the live link, so refusals, lost links and double taps are handled for them:
//
//     ask(C2S('camp.CampMembers'), {}, ({ members }) => this.show(members));
//     askOnce(C2S('cultivate.DrawCard'), { drawtype: 1, count: 10 }, ({ getItem }) => this.show(getItem));
//     hear(S2C('cultivate.GetKnight'), (knights) => APP.DATA.CardBag.SetData(knights));
//
// The fields of a request stand in `../wire/requests`, those of a reply in `Bodies` (`../wire/messages.ts`). A name that
// isn't there doesn't compile. The server answers with `answerNamed('cultivate.C2S_DrawCard', …)`: see
// `server/card-game/cs.ts`.
import type { Heard, MessageId, Request } from '../../codec/index.ts';
import { ask as askAnybody, hear as hearForEver } from '../../net/messages.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import {
  type BodyOf,
  decode,
  encode,
  type NamedMessage,
  type NamedRequest,
  replyId,
  wireIds,
} from '../wire/messages.ts';
import { visit } from './visit.ts';

export { report } from '../../net/messages.ts';
export { askOnce } from './once.ts';

/** As in the live game, for as long as the player stays in this one. */
export const ask: typeof askAnybody = (request, message, done, atEnd) => {
  const isStaying = visit();
  askAnybody(
    request,
    message,
    (reply) => void (isStaying() && done?.(reply)),
    (isAnswered) => void (isStaying() && atEnd?.(isAnswered)),
  );
};

const heard = new Set<MessageId>();

/** As in the live game, but until the player leaves this one. */
export const hear: typeof hearForEver = (message, apply) => {
  heard.add(message.id);
  hearForEver(message, apply);
};

export function forgetHeard(): void {
  for (const id of heard) GameSocket.Ins.removeAlwaysListener(id);
  heard.clear();
}

type Topic<Way extends 'C2S' | 'S2C'> =
  | NamedRequest
  | Extract<NamedMessage, `${string}.S2C_${string}`> extends infer Name
  ? Name extends `${infer Package}.${Way}_${infer T}`
    ? `${Package}.${T}`
    : never
  : never;
type Named<Name, Way extends 'C2S' | 'S2C'> = Name extends `${infer Package}.${infer T}`
  ? `${Package}.${Way}_${T}`
  : never;

/** Frames carry any number; the live messages' own are a type. */
const idOf = (name: string) => wireIds.get(name) as MessageId;

/** What the server sends. */
export function S2C<Name extends Topic<'S2C'>>(name: Name): Heard<BodyOf<Named<Name, 'S2C'>>> {
  return { id: idOf(name.replace('.', '.S2C_')), decode: decode as never };
}

/** What the client asks. */
export function C2S<Name extends Topic<'C2S'>>(
  name: Name,
): Request<BodyOf<Named<Name, 'C2S'>>, BodyOf<Named<Name, 'S2C'>>> {
  const whole = name.replace('.', '.C2S_');
  const reply = replyId(whole);
  return {
    id: idOf(whole),
    encode: encode as never,
    // What is only reported has none.
    reply: (reply ? { id: reply, decode } : undefined) as never,
  };
}
