import './tables.ts';

// The card game's requests are named by package. One file a package answers them, as in `cs.ts`:
//
//     answerNamed('cultivate.C2S_KnightHeartUp', (player, { baseid, entry }) => {
//       spend(player, [[COIN, 500]]);
//       cards.of(player)[baseid].heart = entry;
//     });
//
// What is kept is changed in place; `tellNamed` and `tellRecords` say how clients hear of it, before the reply. The
// fields of a request stand in `src/card-game/wire/requests`, and whatever differs is refused before its answer runs;
// those of a reply stand in `Bodies` (`src/card-game/wire/messages.ts`).
import {
  type BodyOf,
  type NamedMessage,
  type NamedRequest,
  type ReplyTo,
  wireIds,
} from '../../src/card-game/wire/messages.ts';
import type { ListUpdate, Pair } from '../../src/card-game/wire/records.ts';
import type { MessageName } from '../../src/codec/index.ts';
import { answer } from '../game/answers.ts';
import { type Message, message } from '../wire/message.ts';
import { addNamed } from '../wire/names.ts';
import { copies, wholeCopy } from '../world/copies.ts';
import { type Part, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { checkBody } from './sound-body.ts';

addNamed(wireIds);

type Push = Extract<NamedMessage, `${string}.S2C_${string}`>;

const named = <Name extends Push>(name: Name, body: BodyOf<Name>): Message =>
  message(name as unknown as MessageName, body as never);

export type Work<Name extends NamedRequest> = (
  player: Player,
  body: BodyOf<Name>,
  // biome-ignore lint/suspicious/noConfusingVoidType: many replies hold nothing, and their answers end without a return
) => Partial<BodyOf<ReplyTo<Name>>> | void;

/** More than one link can lose. */
const REMEMBERED = 8;

interface Answered {
  name: string;
  serial: number;
  reply: object;
  /** What came before the reply and belongs to it, such as the rounds of a fight. */
  besides?: Besides;
}
type Besides = [name: Push, body: object][];

/** What the player was told last, the newest at the end. */
const told = part<Answered[]>('told in the card game', () => []);

/** Of those whose requests are being answered. */
const asides = new Map<Player, Besides>();

/**
 * What a refusal or a lost link does is the same as for `answer`. Who asks again with the same `serial`, because the
 * answer got lost, hears the same, and nothing is done twice.
 */
export function answerNamed<Name extends NamedRequest>(name: Name, work: Work<Name>): void {
  const once = (player: Player, body: BodyOf<Name>) => {
    checkBody(name, body);
    const { serial = 0 } = body as { serial?: number };
    const last = told.of(player);
    const before = serial && last.find((one) => one.name === name && one.serial === serial);
    if (before) {
      for (const [push, body] of before.besides ?? []) pushNamed(player, push, body as never);
      return before.reply;
    }
    const besides: Besides = [];
    asides.set(player, besides);
    let reply: object;
    try {
      reply = work(player, body) ?? {};
    } finally {
      asides.delete(player);
    }
    for (const note of notes.get(name) ?? []) note(player, body as object, reply);
    if (serial) last.push({ name, serial, reply, besides });
    if (last.length > REMEMBERED) last.shift();
    return reply;
  };
  answer(name as never, once as never);
}

type Note = (player: Player, body: object, reply: object) => void;
const notes = new Map<string, Note[]>();

/** Does something besides whenever a player has succeeded with a request; not when he only hears its answer again. */
export function whenDone<Name extends NamedRequest>(
  name: Name,
  note: (player: Player, body: BodyOf<Name>, reply: Partial<BodyOf<ReplyTo<Name>>>) => void,
): void {
  notes.set(name, [...(notes.get(name) ?? []), note as Note]);
}

/** Sends a message before the reply. */
export function pushNamed<Name extends Push>(player: Player, name: Name, body: BodyOf<Name>): void {
  asides.get(player)?.push([name, body as object]);
  player.push(name as never, body as never);
}

/** Tells something when the player opens the card game, and again whenever it has changed with one of its parts. */
export function tellNamed<Name extends Push>(
  parts: readonly Part<unknown>[],
  name: Name,
  body: (player: Player) => BodyOf<Name>,
): void {
  copies.push({ ...wholeCopy(parts, (player) => named(name, body(player))), when: 'cards' });
}

/** Records by id: first `{ all }`, then `{ insert, update, delete }` of what is new, changed and gone. */
export function tellRecords<Name extends Push, Record_ extends object>(
  name: Name,
  kept: Part<Record<number, Record_>>,
  // One message may tell of several kinds.
  bodyOf: (told: ListUpdate<Record_>) => BodyOf<Name> = (told) => told as BodyOf<Name>,
): Part<Record<number, Record_>> {
  const tell = (told: ListUpdate<Record_>) => named(name, bodyOf(told));
  copies.push({
    parts: [kept],
    when: 'cards',
    atSignIn: (player) => tell({ all: Object.values(kept.of(player)) }),
    pieces: kept.of,
    change: ({ added, changed, gone }) =>
      tell({ insert: added as Record_[], update: changed as Record_[], delete: gone }),
  });
  return kept;
}

/** A number for each of some others, as messages tell them. */
export const pairsOf = (counts: Readonly<Record<number, number>>): Pair[] =>
  Object.entries(counts).map(([key, value]) => ({ key: Number(key), value }));
