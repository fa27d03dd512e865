import type { Node } from '../node/node.ts';

const records = new WeakMap<Node, unknown>();

/**
 * Says which record a cell shows from now on. A press on a button inside it survives a redraw as long as the cell
 * shows the same one:
 *
 *     setRecord(cell, mail);
 */
export function setRecord(cell: Node, record: unknown): void {
  records.set(cell, record);
}

/** The records that a node belongs to, from the innermost cell outwards. Empty outside of cells. */
export function recordsAround(node: Node): unknown[] {
  const found: unknown[] = [];
  for (let at: Node | null = node; at; at = at.parent) if (records.has(at)) found.push(records.get(at));
  return found;
}

/** What tells one record from another, in the order in which it is looked for: pieces of one item share its `id`. */
const IDS = ['uniqueId', 'id', 'uid', 'ID'];

/**
 * Whether two values stand for one record: redraws often make new objects. Those with an id are compared by it alone,
 * since a count or a level may have changed; others by what they hold, apart from functions.
 */
export function isSameRecord(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (typeof one === 'function') return typeof other === 'function';
  if (!isObject(one) || !isObject(other)) return false;
  const id = IDS.find((name) => name in one);
  if (id) return Object.is(one[id], other[id]);
  const names = Object.keys(one);
  const isAlike = isPlain(one) && isPlain(other) && names.length === Object.keys(other).length;
  return isAlike && names.every((name) => isSameRecord(one[name], other[name]));
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Others may lead round in circles. */
const isPlain = (value: object) => Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
