/*
 * Treats source files as plain text, without a syntax tree, to compare the keys in text calls with
 * the known texts. `checkWords` gathers the texts once and hands each file that isn't a test to
 * `missingIn`. That blanks comment lines, lets `argumentsAt` cut up each call, and looks up the
 * strings in the first argument. The remaining arguments are only counted, against the
 * placeholders of the text.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { words } from '../../content/card-game/words.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';
import { wordsOfRows } from '../../src/card-game/tables/names.ts';

const CODE = 'src/card-game';
const CALL = /\b(?:word|GetWord|GetUIWord)\(/g;
const COMMENT = /^\s*(\/\/|\*|\/\*).*$/gm;
/** A text's key in the code: a plain string, or a template. */
const KEY = /'([\w ]+)'|`([^`]+)`/g;

/**
 * Finds text keys in the card game's code that have no text, and calls with too few values for the text's
 * placeholders.
 */
export function checkWords(): string[] {
  fillCardTables(cardGameRows);
  const known = { ...wordsOfRows(), ...words };
  return readdirSync(CODE, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/(\.test|testing)\.ts$/.test(file))
    .flatMap((file) => {
      const path = join(CODE, file);
      return missingIn(readFileSync(path, 'utf8'), known).map((what) => `${path}: ${what}`);
    });
}

export function missingIn(code: string, known: Readonly<Record<string, string>>): string[] {
  const spoken = code.replace(COMMENT, '');
  return [...spoken.matchAll(CALL)].flatMap(({ index, 0: call }) => {
    const [key = '', ...values] = argumentsAt(spoken, index + call.length);
    const isSpread = values.some((value) => value.startsWith('...'));
    // The first argument may hold several strings, as in `isMet ? 'full' : 'lost'`, and each is
    // looked up. A plain variable holds none and so yields no message.
    return [...key.matchAll(KEY)].flatMap(([, whole, pattern]) => {
      if (pattern) return matches(pattern, known) ? [] : [`there is no word like ${pattern}`];
      const text = known[whole!];
      if (text === undefined) return [`there is no word ${whole}`];
      // `%s级` splits into two pieces, which makes one place.
      const places = text.split('%s').length - 1;
      // Surplus values are accepted, and so is a spread, whose length can't be known from the
      // text.
      const isFilled = isSpread || places <= values.length;
      return isFilled ? [] : [`${whole} has ${places} places for ${values.length} values`];
    });
  });
}

/** Whether any known key matches a template. */
function matches(pattern: string, known: Readonly<Record<string, string>>): boolean {
  // `race_${race}` becomes `^race_.+$`, which `race_1` matches. A placeholder must stand for at
  // least one character.
  const family = new RegExp(`^${pattern.replace(/\$\{[^}]*\}/g, '.+')}$`);
  return Object.keys(known).some((key) => family.test(key));
}

/** The arguments of a call, from behind its opening bracket. */
function argumentsAt(code: string, start: number): string[] {
  const found = [''];
  let depth = 0;
  let quote = '';
  for (const sign of code.slice(start)) {
    // Inside a string, brackets and commas don't count until the same quote sign comes again.
    if (quote) quote = sign === quote ? '' : quote;
    else if (`'"\``.includes(sign)) quote = sign;
    else if ('([{'.includes(sign)) depth++;
    else if (')]}'.includes(sign) && depth-- === 0) break;
    else if (sign === ',' && depth === 0) {
      found.push('');
      continue;
    }
    found[found.length - 1] += sign;
  }
  // Dropping empty pieces keeps a trailing comma from counting as a value.
  return found.map((each) => each.trim()).filter(Boolean);
}
