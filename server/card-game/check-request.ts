import type { BodyOf, NamedRequest } from '../../src/card-game/wire/messages.ts';
import { requests } from '../../src/card-game/wire/requests/index.ts';
import type { Fields, Shape } from '../../src/card-game/wire/requests/shapes.ts';
import { checkText } from '../features/texts.ts';
import { Code, refuse } from '../game/refusal.ts';

/** Length of the data that a client may store. Its twenty notes need a tenth of this. */
const LONGEST_DATA = 5000;
/** Entries in a list: more than a player can own of one kind. */
const LONGEST_LIST = 5000;

function check(value: unknown, shape: Shape): void {
  if (shape === 'text' || shape === 'data') {
    if (typeof value !== 'string') refuse(Code.NOT_FOUND);
    if (shape === 'text') checkText(value);
    else if (value.length > LONGEST_DATA) refuse(Code.TOO_LONG);
  } else if (shape === 'number') {
    if (!Number.isSafeInteger(value)) refuse(Code.NOT_FOUND);
  } else if (shape === 'flag') {
    if (typeof value !== 'boolean') refuse(Code.NOT_FOUND);
  } else if (isList(shape)) {
    if (!Array.isArray(value) || value.length > LONGEST_LIST) refuse(Code.NOT_FOUND);
    for (const one of value) check(one, shape[0]);
  } else checkFields(value, shape);
}

const isList = (shape: Shape): shape is readonly [Shape] => Array.isArray(shape);

function checkFields(value: unknown, fields: Fields): void {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) refuse(Code.NOT_FOUND);
  const rest = new Map<string, unknown>(Object.entries(value));
  for (const [field, shape] of Object.entries(fields)) {
    const name = field.replace('?', '');
    if (rest.has(name)) check(rest.get(name), shape);
    else if (name === field) refuse(Code.NOT_FOUND);
    rest.delete(name);
  }
  if (rest.size > 0) refuse(Code.NOT_FOUND);
}

/**
 * Refuses a request whose fields differ from those in `requests`. Strict types matter: rows are found by 1, "1" and
 * [1] alike, but a list of claimed rewards contains only one of these.
 */
export function checkBody<Name extends NamedRequest>(
  name: Name,
  body: unknown,
): asserts body is BodyOf<Name> {
  checkFields(body, { ...requests[name], 'serial?': 'number' });
}

/** The highest number of goods in one request. */
const MOST = 999;

/** Refuses a count that isn't a whole number from 1 to `most`. */
export function checkCount(count: number, most = MOST, code = Code.NOT_FOUND): void {
  if (!Number.isInteger(count) || count < 1 || count > most) refuse(code);
}
