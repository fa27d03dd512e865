import type { Body } from '../wire/bodies.ts';
import type { Message } from '../wire/message.ts';
import { type Part, part } from './part.ts';
import type { Player } from './player.ts';

/** The fields of `S2C_OpObject`: changed records by kind. One answer's changes are sent together. */
export type Objects = Body<'S2C_OpObject'>;

export interface Change<Piece> {
  added: Piece[];
  changed: Piece[];
  /** Ids of removed pieces. */
  gone: number[];
}

export type SendTime = 'first' | 'late' | 'cards';

/** Data that clients keep a copy of, divided into pieces by id. */
export interface Copied<Piece = unknown> {
  /** The parts that the data is made of. Without parts it is sent at the sign-in only. */
  parts: readonly Part<unknown>[];
  /**
   * When all of it is sent: by default before the sign-in's reply, "late" after it, "cards" when the card game opens.
   */
  when?: SendTime;
  atSignIn(player: Player): Message;
  pieces(player: Player): Record<number, Piece>;
  change(change: Change<Piece>, player: Player): Message | Objects;
}

/** In the order in which a sign-in sends them. `tellFirst` puts one in front. */
export const copies: Copied[] = [];

export function wholeCopy(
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
 * Sends data at each sign-in, and again when a change of its parts has changed it: by the same message, or by what
 * `change` returns. Without parts, only at the sign-in.
 *
 *     tell([mails], (player) => message('S2C_MailFlag', { new_mail: hasNewMail(player) }));
 */
export function tell(...copied: Parameters<typeof wholeCopy>): void {
  copies.push(wholeCopy(...copied));
}

/** Like `tell`, but before all others: for data that the client needs to read the rest. */
export function tellFirst(...copied: Parameters<typeof wholeCopy>): void {
  copies.unshift(wholeCopy(...copied));
}

type Listed<Field extends keyof Objects> =
  NonNullable<Objects[Field]> extends { update?: (infer R)[] } ? R : never;

/**
 * How the fields of `S2C_OpObject` name their lists: these have "insert" for new records, and those below call
 * removed ids "del".
 */
const WITH_INSERT = new Set<string>(['item', 'equips', 'pet', 'jewell', 'month_card', 'frame']);
const WITH_DEL = new Set<string>(['weaponSkin', 'petSkin', 'wallSkin', 'coreSkin']);

/**
 * Declares stored records by id. Clients receive all of them at the sign-in, then each new, changed or removed one in
 * a field of `S2C_OpObject`.
 *
 *     const frames = copiedRecords('frame', () => ({}), (all) => message('S2C_GetFrame', { frames: all }));
 */
export function copiedRecords<Field extends keyof Objects, Record_ extends Listed<Field>>(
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
