// Mails are deleted after the days in `content/tables/system/mails.ts`, with goods that weren't claimed by then. A full
// mailbox (`MAILBOX_SIZE` in `src/config/limits.ts`) loses only mails without unclaimed goods. Players can't write
// mails.

import type { Mail } from '../../src/codec/index.ts';
import { MAILBOX_SIZE } from '../../src/config/limits.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { DAY } from '../world/clock.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { type Goods, gain, goodsOf } from './goods.ts';

type StoredMail = With<Plain<Mail>, 'id' | 'mid' | 'time' | 'awards' | 'is_deal'>;

/** The mail that a new player finds, with its goods. */
const WELCOME = 101;

const mails = part<{ last: number; letters: StoredMail[] }>('mails', (player) => {
  const goods = tables.TableEmail[WELCOME]!.enclosure.map(goodsOf);
  return { last: 1, letters: [newMail(player, { id: 1, mid: WELCOME, goods })] };
});

// Sends only whether unread mails exist. The mails themselves would open the client's mailbox, so it requests them.
tell([mails], (player) =>
  message('S2C_MailFlag', { flag: 0, new_mail: mails.of(player).letters.some(({ is_deal }) => !is_deal) }),
);

interface Letter {
  id: number;
  /** Id of its row in the mail table. */
  mid: number;
  words?: Record<string, string>;
  goods: readonly Goods[];
  sender?: number;
}

function newMail({ world }: Player, { id, mid, words = {}, goods, sender = 0 }: Letter): StoredMail {
  return {
    id,
    sender_id: sender,
    mid,
    time: world.clock.now(),
    contents: Object.entries(words).map(([key, value]) => ({ key, value })),
    awards: goods.map(([type, value, size]) => ({ type, value, size })),
    is_deal: false,
  };
}

/**
 * Sends a mail: a row of the mail table with `words` for its "#keys#", and goods to claim. Clients interpret markup
 * in the words unless `sender` is a player: name him if the words contain his name.
 */
export function sendMail(
  player: Player,
  mid: number,
  words: Record<string, string> = {},
  goods: readonly Goods[] = [],
  sender = 0,
): void {
  const own = mails.of(player);
  own.letters.push(newMail(player, { id: ++own.last, mid, words, goods, sender }));
  own.letters = withinLimit(own.letters);
  // Updates a mailbox that is open.
  player.push('S2C_MailFlag', { flag: 1, mails: own.letters });
}

/** A row of `TableEmail`. */
export const UNCLAIMED_MAIL = 1004;

/** Sends rewards that the player has earned and not claimed in time. `from` names what they are for, also repeatedly. */
export function mailUnclaimed(player: Player, from: readonly string[], goods: readonly Goods[]): void {
  if (goods.length) sendMail(player, UNCLAIMED_MAIL, { from: [...new Set(from)].join('、') }, goods);
}

/**
 * Deletes the oldest mails above `MAILBOX_SIZE` (`src/config/limits.ts`): first read ones, then unread ones without
 * goods. Mails with unclaimed goods stay.
 */
function withinLimit(letters: StoredMail[]): StoredMail[] {
  const dealt = letters.filter(({ is_deal }) => is_deal);
  const plain = letters.filter(({ is_deal, awards }) => !is_deal && awards.length === 0);
  const gone = new Set([...dealt, ...plain].slice(0, Math.max(0, letters.length - MAILBOX_SIZE)));
  return letters.filter((mail) => !gone.has(mail));
}

// How many days mails are kept: `content/tables/system/mails.ts`. Goods not claimed by then are lost.
asTimePasses((player) => {
  const own = mails.of(player);
  const now = player.world.clock.now();
  own.letters = own.letters.filter(({ mid, time, is_deal }) => {
    const { savetime, deltime } = tables.TableEmail[mid]!;
    return now < time + DAY * (is_deal ? deltime : savetime);
  });
});

const goodsIn = ({ awards }: StoredMail) =>
  awards.map(({ type = 0, value = 0, size = 0 }): Goods => [type, value, size]);

answer('C2S_GetMail', (player) => ({ mails: mails.of(player).letters }));

answer('C2S_DealMail', (player, { id }) => {
  const mail = mails.of(player).letters.find((other) => other.id === id) ?? refuse(Code.NOT_FOUND);
  if (mail.is_deal) refuse(Code.TAKEN);
  mail.is_deal = true;
  gain(player, goodsIn(mail));
  return { mail, del: false };
});

/** Claims the goods of all mails. */
answer('C2S_OneKeyMail', (player) => {
  const open = mails.of(player).letters.filter(({ is_deal, awards }) => !is_deal && awards.length > 0);
  if (open.length === 0) refuse(Code.NOTHING_WAITS);
  for (const mail of open) mail.is_deal = true;
  return { awards: gain(player, open.flatMap(goodsIn)), mails: open };
});

/** Deletes mails, but none with unclaimed goods. */
answer('C2S_DelMail', (player, { id: ids }) => {
  const own = mails.of(player);
  const gone = own.letters.filter(({ id }) => ids.includes(id));
  if (gone.length === 0) refuse(Code.NOT_FOUND);
  if (gone.some(({ is_deal, awards }) => !is_deal && awards.length > 0)) refuse(Code.NOT_YET);
  own.letters = own.letters.filter((mail) => !gone.includes(mail));
  return { id: gone.map(({ id }) => id) };
});
