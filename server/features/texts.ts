// Which names and texts are allowed, and how long they may be. Forbidden words: `content/words.ts`. Prices of a new
// name: `rename.ts` for players, `guild/members.ts` for guilds.

import { impostors } from '../../content/tables/text/masked-words.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';

/** For all kinds of names. Input fields have limits of their own: `maxLength` in `content/views`. */
const LONGEST_NAME = 20;
/** Longer than any text that the client allows, including one with a shared battle report. */
const LONGEST_TEXT = 200;
const forbiddenInNames = [...Object.values(tables.TableMaskWord).map(({ text }) => text), ...impostors];

/** Characters that don't show. With them, a name could look like another player's, or contain a forbidden word. */
const INVISIBLE = /[\p{C}\p{Zl}\p{Zp}\u115f\u1160\u2800\u3164\uffa0]/u;

/** A name without what readers hardly see: blanks, and wide forms of letters and digits, as Chinese keyboards have. */
export const readAs = (name: string): string => name.normalize('NFKC').replace(/\s/g, '');

/** Refuses a name that is empty, too long, forbidden (`content/words.ts`), or reads like one that is taken. */
export function checkName(name: string, taken: readonly string[]): void {
  if (
    !name.trim() ||
    name.length > LONGEST_NAME ||
    INVISIBLE.test(name) ||
    forbiddenInNames.some((word) => word && name.includes(word))
  )
    refuse(Code.BAD_NAME);
  if (taken.some((other) => readAs(other) === readAs(name))) refuse(Code.NAME_TAKEN);
}

/** Repairs a stored text: cuts it to the length that `checkText` allows, and replaces other values by "". */
export const mendText = (text: unknown): string =>
  typeof text === 'string' ? text.slice(0, LONGEST_TEXT) : '';

/**
 * Refuses a text that is too long. Forbidden words in chat lines and guild texts are only refused by the client
 * (`src/core/words/mask-word-manager.ts`).
 */
export function checkText(text: string): void {
  if (text.length > LONGEST_TEXT) refuse(Code.TOO_LONG);
}
