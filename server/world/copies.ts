import type { Body } from '../wire/bodies.ts';
import type { Message } from '../wire/message.ts';
import { type Part, part } from './part.ts';
import type { Player } from './player.ts';

/** Changed goods, by kind. Those of one answer go out together. */
export type Objects = Body<'S2C_OpObject'>;

export interface Change<Piece> {
  added: Piece[];
  changed: Piece[];
  /** The ids of those that are no more. */
  gone: number[];
}

export type Telling = 'first' | 'late' | 'cards';

/** Something that clients keep a copy of, in pieces by id. */
export interface Copied<Piece = unknown> {
  /** The parts that it is made of; without any it is told at the sign-in alone. */
  parts: readonly Part<unknown>[];
  /** When clients are told all of it: "late" is after the sign-in's reply, "cards" when they open the card game. */
  when?: Telling;
  atSignIn(player: Player): Message;
  pieces(player: Player): Record<number, Piece>;
  change(change: Change<Piece>, player: Player): Message | Objects;
}

/** In the order in which a sign-in tells them, which matters little: see `tellFirst`. */
export const copies: Copied[] = [];

export function whole(
  parts: Copied['parts'],
  atSignIn: (player: Player) => Message,
  change: (player: Player) => Message | Objects = atSignIn,
): Copied {
  return {
    parts,
    atSignIn,
    pieces: (player) => ({ 0: Buffer.from(atSignIn(player).body).toString('base64') }),
    change: (_, player) => change(player),
  };
}

/**
 * Tells something at each sign-in and again whenever it has changed with one of its parts: by the same message, or as
 * `change` says it. Without parts it never changes.
 */
export function tell(...copied: Parameters<typeof whole>): void {
  copies.push(whole(...copied));
}

/** For what the client needs to make sense of the rest. */
export function tellFirst(...copied: Parameters<typeof whole>): void {
  copies.unshift(whole(...copied));
}

type Listed<Field extends keyof Objects> =
  NonNullable<Objects[Field]> extends { update?: (infer R)[] } ? R : never;

/** The fields of change records that have one for new things, and those that name the ids of lost ones "del". */
const WITH_INSERT = new Set<string>(['item', 'equips', 'pet', 'jewell', 'month_card', 'frame']);
const WITH_DEL = new Set<string>(['weaponSkin', 'petSkin', 'wallSkin', 'coreSkin']);

/** Records by id. Clients are told all of them at the sign-in, then each that is new, changed or gone. */
export function goods<Field extends keyof Objects, Record_ extends Listed<Field>>(
  field: Field,
  begin: (player: Player) => Record<number, Record_>,
  atSignIn: (records: Record_[]) => Message,
): Part<Record<number, Record_>> {
  const kept = part<Record<number, Record_>>(field, begin);
  const insert = WITH_INSERT.has(field) ? 'insert' : 'update';
  const remove = WITH_DEL.has(field) ? 'del' : 'delete';
  copies.push({
    parts: [kept],
    atSignIn: (player) => atSignIn(Object.values(kept.of(player))),
    pieces: kept.of,
    change({ added, changed, gone }) {
      const change: Record<string, unknown[]> = { update: changed };
      change[insert] = [...(change[insert] ?? []), ...added];
      if (gone.length) change[remove] = gone;
      return { [field]: change };
    },
  });
  return kept;
}
