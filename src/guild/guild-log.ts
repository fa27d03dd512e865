import type { GuildNotice, Plain, S2C_GetGuildLog } from '../codec/index.ts';
import { GetRichText, plainText, textOf } from '../ui/index.ts';

const SHOWN = 50;
const COLOR = '#ed8d41';

const DAMAGE = 2;

/** Text ids by the event's type. */
const TEXTS: Record<number, number> = {
  [DAMAGE]: 12100,
  3: 12101,
  4: 12102,
  5: 12103,
  6: 12104,
  7: 12105,
  8: 12106,
};

export type GuildEvent = Plain<GuildNotice>;

/** The latest events, newest first. How many are kept: `KEPT_EVENTS` in `server/features/guild/guilds.ts`. */
export function latestEvents({ notices = [] }: Plain<S2C_GetGuildLog>): GuildEvent[] {
  const events = notices.flatMap(({ notice = [] }) => notice);
  return events.sort((a, b) => (b.time ?? 0) - (a.time ?? 0)).slice(0, SHOWN);
}

/** An event as rich text; empty for unknown types. */
export function textOfEvent({ type = 0, UserName = '', harm = 0 }: GuildEvent): string {
  const text = TEXTS[type];
  if (!text) return '';
  const values = type === DAMAGE ? [plainText(UserName), harm] : [plainText(UserName)];
  return textOf(text, ...values.map((value) => GetRichText(value, COLOR)));
}

/** The event's date, such as "2024.7.5". */
export function dayOfEvent({ time = 0 }: GuildEvent): string {
  const date = new Date(1000 * time);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('.');
}
