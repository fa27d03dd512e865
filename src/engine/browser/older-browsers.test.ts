/*
 * Checks the replacement array methods against the native ones. The calls run once natively, then
 * the methods are deleted from `Array.prototype`, the module is imported and the same calls run
 * again.
 */
import { expect, it } from 'vitest';

type Method = (...args: never[]) => unknown;

it('older browsers get the array methods that the game uses, with the same results', async () => {
  const own = Array.prototype as unknown as Record<string, Method>;
  const calls: [name: string, ...args: unknown[]][] = [
    ['toSorted'],
    ['toSorted', (a: number, b: number) => b - a],
    ['toReversed'],
    ['toSpliced', 1, 0, 7, 8],
    ['toSpliced', -1, 1],
    ['with', -1, 9],
    ['findLast', (value: number) => value < 3],
    ['findLastIndex', (value: number) => value < 3],
    ['findLast', () => false],
  ];
  // Each call gets a fresh array and looks up its method by name, so the second run reaches the
  // replacements.
  const run = () => calls.map(([name, ...args]) => own[name]!.apply([3, 1, 2, 10], args as never[]));
  const expected = run();
  const names = new Set(calls.map(([name]) => name));
  const native = Object.fromEntries([...names].map((name) => [name, own[name]!]));
  for (const name of names) delete own[name];
  try {
    // Imported only now, because the module adds just those methods that are missing while it
    // loads.
    await import('./older-browsers.ts');
    expect(run()).toEqual(expected);
    const listed: string[] = [];
    // `for … in` also lists inherited enumerable properties, so an enumerable replacement would
    // appear beside '0'.
    for (const key in [1]) listed.push(key);
    expect(listed).toEqual(['0']);
  } finally {
    // Puts the native methods back even after a failure, not enumerable as before.
    for (const [name, value] of Object.entries(native))
      Object.defineProperty(own, name, { value, writable: true, configurable: true });
  }
});
