// Requests of the card game. They use the live game's link, which handles refusals, lost links and double taps:
//
//     ask(C2S('camp.CampMembers'), {}, ({ members }) => this.show(members));
//     askWithRetry(C2S('cultivate.DrawCard'), { drawtype: 1, count: 10 }, ({ getItem }) => this.show(getItem));
//     hear(S2C('cultivate.GetKnight'), (knights) => APP.DATA.CardBag.SetData(knights));
//
// The fields of requests are declared in `../wire/requests`, those of replies in `Bodies` (`../wire/messages.ts`).
// Unknown names don't compile. The server answers with `answerNamed('cultivate.C2S_DrawCard', …)`: see
// `server/card-game/cs.ts`.
import type { Heard, MessageId, Request } from '../../codec/index.ts';
import { ask as askAnybody, hear as hearForEver } from '../../net/messages.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import {
  type BodyOf,
  encode,
  type NamedMessage,
  type NamedRequest,
  replyId,
  wireIds,
} from '../wire/messages.ts';
import { replyName } from '../wire/msg-ids.ts';
import { readReply } from '../wire/read-reply.ts';
import { forgetReplies, noteReply, noteRequest } from './first-data.ts';
import { makeStayCheck } from './stay-check.ts';

export { report } from '../../net/messages.ts';
export { askEachWithRetry, askForFight, askWithRetry, load } from './ask-with-retry.ts';

/** Like `ask` of the live game, but its callbacks don't run after the player has left the card game. */
export const ask: typeof askAnybody = (request, message, done, atEnd) => {
  const isStaying = makeStayCheck();
  noteRequest(request.id);
  askAnybody(
    request,
    message,
    (reply) => void (isStaying() && done?.(reply)),
    (isAnswered) => {
      if (!isStaying()) return;
      noteReply(request.id, isAnswered);
      atEnd?.(isAnswered);
    },
  );
};

const heard = new Set<MessageId>();

/** Like `hear` of the live game, but the subscription ends when the player leaves the card game. */
export const hear: typeof hearForEver = (message, apply) => {
  heard.add(message.id);
  hearForEver(message, apply);
};

export function forgetHeard(): void {
  for (const id of heard) GameSocket.Ins.removeAlwaysListener(id);
  heard.clear();
  forgetReplies();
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

const readerOf = (name: string) => ((bytes: Uint8Array) => readReply(name, bytes)) as never;

/** The cast is safe: frames carry any number as an id, and `MessageId` only lists those of the live game. */
const idOf = (name: string) => wireIds.get(name) as MessageId;

/** A message from the server, for `hear`. */
export function S2C<Name extends Topic<'S2C'>>(name: Name): Heard<BodyOf<Named<Name, 'S2C'>>> {
  const whole = name.replace('.', '.S2C_');
  return { id: idOf(whole), decode: readerOf(whole) };
}

/** A request to the server, for `ask` and `askWithRetry`. */
export function C2S<Name extends Topic<'C2S'>>(
  name: Name,
): Request<BodyOf<Named<Name, 'C2S'>>, BodyOf<Named<Name, 'S2C'>>> {
  const whole = name.replace('.', '.C2S_');
  const reply = replyId(whole);
  return {
    id: idOf(whole),
    encode: encode as never,
    // Requests for `report` have no reply.
    reply: (reply ? { id: reply, decode: readerOf(replyName(whole)) } : undefined) as never,
  };
}
