import type { Node } from '../node/node.ts';

const records = new WeakMap<Node, unknown>();

/**
 * Sets the record that a cell shows. A press on a button in the cell survives a redraw as long as the record is the
 * same:
 *
 *     setRecord(cell, mail);
 */
export function setRecord(cell: Node, record: unknown): void {
  records.set(cell, record);
}

/** The records of all cells around a node, from the innermost outwards. Empty outside of cells. */
export function recordsAround(node: Node): unknown[] {
  const found: unknown[] = [];
  for (let at: Node | null = node; at; at = at.parent) if (records.has(at)) found.push(records.get(at));
  return found;
}

/** Fields that identify a record, by priority: several copies of one item share its `id`. */
const IDS = ['uniqueId', 'id', 'uid', 'ID'];

/**
 * Whether two values represent the same record, since redraws often create new objects. Records with an id are
 * compared by it alone, as their count or level may have changed; others by all their fields except functions.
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

/** Only plain objects and arrays are compared by content: class instances may contain cycles. */
const isPlain = (value: object) => Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
