/** What a swap gives for a value that it leaves alone. */
export const SAME = Symbol('same');

/**
 * A copy of a property's value for another node. Lists and plain records are copied all through, each part
 * offered to `swap` first; assets, functions and objects of classes are shared.
 */
export function copied(value: unknown, swap: (value: object) => unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const other = swap(value);
  if (other !== SAME) return other;
  if (Array.isArray(value)) return value.map((each) => copied(each, swap));
  if (Object.getPrototypeOf(value) !== Object.prototype || 'address' in value) return value;
  const copy: Record<string, unknown> = {};
  for (const key in value) copy[key] = copied((value as Record<string, unknown>)[key], swap);
  return copy;
}
