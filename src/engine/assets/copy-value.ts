/** Returned by `swap` for a value that it doesn't replace. */
export const UNCHANGED = Symbol('same');

/**
 * Copies a property's value for another node. Arrays and plain objects are copied deeply, and `swap` may replace each
 * object in them first. Assets, functions and class instances are shared.
 */
export function copyValue(value: unknown, swap: (value: object) => unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const other = swap(value);
  if (other !== UNCHANGED) return other;
  if (Array.isArray(value)) return value.map((each) => copyValue(each, swap));
  if (Object.getPrototypeOf(value) !== Object.prototype || 'address' in value) return value;
  const copy: Record<string, unknown> = {};
  for (const key in value) copy[key] = copyValue((value as Record<string, unknown>)[key], swap);
  return copy;
}
