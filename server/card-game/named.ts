import './tables.ts';

// Answers of the card game's named requests, a file for each package, such as `cs.ts`:
//
//     answerNamed('cultivate.C2S_KnightHeartUp', (player, { baseid, entry }) => {
//       spend(player, [[COIN, 500]]);
//       cards.of(player)[baseid].heart = entry;
//     });
//
// Stored data is changed in place. `tellNamed` and `tellRecords` declare how changes are sent to clients, before the
// reply. The fields of requests are declared in `src/card-game/wire/requests`, and any other request is refused before
// its answer runs. The fields of replies are in `Bodies` (`src/card-game/wire/messages.ts`).
import type { BattleReport } from '../../src/card-game/rules/report.ts';
import {
  type BodyOf,
  type NamedMessage,
  type NamedRequest,
  REMEMBERED_REPLIES,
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
import { checkBody } from './check-request.ts';

addNamed(wireIds);

type Push = Extract<NamedMessage, `${string}.S2C_${string}`>;

const named = <Name extends Push>(name: Name, body: BodyOf<Name>): Message =>
  message(name as unknown as MessageName, body as never);

export type Work<Name extends NamedRequest> = (
  player: Player,
  body: BodyOf<Name>,
  // biome-ignore lint/suspicious/noConfusingVoidType: many replies hold nothing, and their answers end without a return
) => Partial<BodyOf<ReplyTo<Name>>> | void;

interface Answered {
  name: string;
  serial: number;
  reply: object;
  /** Messages sent before the reply that belong to it, such as the rounds of a fight. They are repeated with it. */
  besides?: Besides;
}
type Besides = [name: Push, body: object][];

/** The player's last replies, the newest at the end. Only the latest fight has its rounds. */
const lastReplies = part<Answered[]>('told in the card game', () => []);

type Reported = { report?: Partial<BattleReport> };
const bodiesOf = ({ reply, besides = [] }: Answered): Reported[] => [
  reply,
  ...besides.map(([, body]) => body),
];
const hasRounds = (one: Answered) => bodiesOf(one).some(({ report }) => report?.rounds?.length);

/** The same fight without its course, which is long. A client that gets it shows the result at once. */
function withoutRounds(one: Answered): Answered {
  if (!hasRounds(one)) return one;
  const shorten = (body: Reported) =>
    body.report ? { ...body, report: { ...body.report, rounds: [] } } : body;
  const { reply, besides = [] } = one;
  return { ...one, reply: shorten(reply), besides: besides.map(([push, body]) => [push, shorten(body)]) };
}

/** Messages pushed while a request is being answered, by player. */
const openPushes = new Map<Player, Besides>();

/**
 * Declares the answer of a request. Refusals and lost links work as for `answer`. A request that is sent again with
 * the same `serial`, because its reply got lost, gets the same reply and changes nothing.
 */
export function answerNamed<Name extends NamedRequest>(name: Name, work: Work<Name>): void {
  const once = (player: Player, body: BodyOf<Name>) => {
    checkBody(name, body);
    const { serial = 0 } = body as { serial?: number };
    const last = lastReplies.of(player);
    const before = serial && last.find((one) => one.name === name && one.serial === serial);
    if (before) {
      for (const [push, body] of before.besides ?? []) pushNamed(player, push, body as never);
      return before.reply;
    }
    const besides: Besides = [];
    openPushes.set(player, besides);
    let reply: object;
    try {
      reply = work(player, body) ?? {};
    } finally {
      openPushes.delete(player);
    }
    for (const note of notes.get(name) ?? []) note(player, body as object, reply);
    if (serial) {
      const answered = { name, serial, reply, besides };
      if (hasRounds(answered)) last.splice(0, last.length, ...last.map(withoutRounds));
      last.push(answered);
    }
    if (last.length > REMEMBERED_REPLIES) last.shift();
    return reply;
  };
  answer(name as never, once as never);
}

type Note = (player: Player, body: object, reply: object) => void;
const notes = new Map<string, Note[]>();

/** Runs `note` after each successful answer to a request, but not when a reply is only repeated. */
export function onAnswered<Name extends NamedRequest>(
  name: Name,
  note: (player: Player, body: BodyOf<Name>, reply: Partial<BodyOf<ReplyTo<Name>>>) => void,
): void {
  notes.set(name, [...(notes.get(name) ?? []), note as Note]);
}

/** Sends a message before the reply. */
export function pushNamed<Name extends Push>(player: Player, name: Name, body: BodyOf<Name>): void {
  openPushes.get(player)?.push([name, body as object]);
  player.push(name as never, body as never);
}

/**
 * Sends a message when the player opens the card game, and again whenever it changes together with one of the parts.
 */
export function tellNamed<Name extends Push>(
  parts: readonly Part<unknown>[],
  name: Name,
  body: (player: Player) => BodyOf<Name>,
): void {
  copies.push({ ...wholeCopy(parts, (player) => named(name, body(player))), when: 'cards' });
}

/** Sends records by id: first `{ all }`, then `{ insert, update, delete }` for changes. */
export function tellRecords<Name extends Push, Record_ extends object>(
  name: Name,
  kept: Part<Record<number, Record_>>,
  // Wraps the list where one message has several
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

/** A map of numbers as the list of pairs that messages use. */
export const pairsOf = (counts: Readonly<Record<number, number>>): Pair[] =>
  Object.entries(counts).map(([key, value]) => ({ key: Number(key), value }));
