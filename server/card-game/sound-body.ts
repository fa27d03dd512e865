import { Code, refuse } from '../game/refusal.ts';

// Bodies are JSON, and what they hold is looked up by key: 1, "1" and [1] find the same row, but a list of what was
// taken knows only one of them. So each kind of value stands only where our client puts it.

/** What players write. */
const TEXTS = new Set([
  'cdk',
  'column_name',
  'content',
  'data',
  'decl',
  'declaration',
  'name',
  'newname',
  'notice',
  'notify',
]);

/** What is so or not, besides all whose names begin with "is". */
const FLAGS = new Set([
  'allget',
  'confirm',
  'flag',
  'usediscountitem',
  // A flush says so of each part of the player's data. No row has the key "true".
  ...'user equipment knight gem item red_point resarms exclusive fightknight history camp activity'.split(
    ' ',
  ),
  ...'recharge gmnotify mark awakeitem skinshop recvskin pet girlroom resonance'.split(' '),
]);

/** Several numbers. */
const LISTS = new Set([
  'PropBases',
  'PropTypes',
  'all',
  'cur_help_npc',
  'exclusiveids',
  'gemfeatures',
  'gemids',
  'gems',
  'kids',
  'markids',
  'optionalitems',
  'problock',
  'team_ids',
  'uids',
  'unique_ids',
]);

/** Records, one or several. */
const RECORDS = new Set([
  'atkPets',
  'atkteam',
  'boxs',
  'cost_items',
  'defPets',
  'defteam',
  'gempro',
  'items',
]);

/** Whether it may stand there, by itself or as one of several. */
function fits(value: unknown, field: string, isOneOfMany: boolean): boolean {
  if (typeof value === 'string') return TEXTS.has(field);
  if (TEXTS.has(field) || value === null || Array.isArray(value)) return false;
  if (typeof value === 'object') return true;
  if (RECORDS.has(field) || LISTS.has(field) !== isOneOfMany) return false;
  if (typeof value === 'boolean') return FLAGS.has(field) || field.startsWith('is');
  return Number.isSafeInteger(value);
}

/** Refuses fractions, and whatever stands in the place of something else. */
export function checkBody(body: unknown): void {
  if (typeof body !== 'object' || body === null) refuse(Code.NOT_FOUND);
  for (const [field, value] of Object.entries(body)) {
    const isList = Array.isArray(value);
    for (const each of isList ? value : [value]) {
      if (!fits(each, field, isList)) refuse(Code.NOT_FOUND);
      if (typeof each === 'object') checkBody(each);
    }
  }
}

/** More than anybody needs at once. */
const MOST = 999;

/** Of things that are bought, used or done several at once. */
export function checkCount(count: number, most = MOST, code = Code.NOT_FOUND): void {
  if (!Number.isInteger(count) || count < 1 || count > most) refuse(code);
}
