/*
 * Pins down the rules of CustomMap: which keys count as equal, when an added value is stored, how
 * iteration ends and how objects serve as keys.
 */
import { expect, test } from 'vitest';
import { CustomMap } from './custom-map.ts';

function keysOf(map: CustomMap<unknown>): string[] {
  const keys: string[] = [];
  // push returns the new length, which is truthy, so the iteration goes on to the last key.
  map.for((key) => keys.push(key));
  return keys;
}

test('a number and its text are the same key, and integers come first', () => {
  const map = new CustomMap<string>();
  for (const key of ['b', 10, 'a', 2]) map.add(key, `at ${key}`);
  expect(map.get('10')).toBe('at 10');
  expect(map.isInKey(2) && map.isInKey('2')).toBe(true);
  // The record has no prototype, so names that ordinary objects inherit aren't found as keys.
  expect(map.isInKey('toString')).toBe(false);
  expect(keysOf(map)).toEqual(['2', '10', 'b', 'a']);
});

test('an existing key keeps its value unless replacing is requested', () => {
  const map = new CustomMap<CustomMap<number>>();
  const inner = new CustomMap<number>();
  inner.add(1, 1);
  const next = new CustomMap<number>();
  expect([map.add('x', inner), map.add('x', next), map.get('x') === inner]).toEqual([true, false, true]);
  expect([map.add('x', next, undefined, true), map.get('x') === next]).toEqual([true, true]);
  // Replacing a stored CustomMap clears the old one, so inner is now empty. The outer length stays
  // 1, as the key existed before.
  expect([inner.length, map.length]).toEqual([0, 1]);
  // Nothing is stored under the missing key "y", which the length of 1 below confirms.
  map.update('y', inner);
  expect([map.length, map.del('x') === next, map.del('x'), map.length]).toEqual([1, true, undefined, 0]);
});

test('iteration stops at the first falsy result', () => {
  const map = new CustomMap<number>();
  for (const key of [1, 2, 3]) map.add(key, key);
  const seen: number[] = [];
  // The value 2 is still recorded, because the callback pushes it before 2 < 2 ends the loop.
  map.forEach((value) => {
    seen.push(value);
    return value < 2;
  });
  expect(seen).toEqual([1, 2]);
});

test('objects are compared by identity, also within a scope', () => {
  const [one, two, scope] = [{}, {}, {}];
  const map = new CustomMap<string>();
  map.add(one, 'one');
  map.add(two, 'two');
  map.add(one, 'scoped', scope);
  expect([map.get(one), map.get(two), map.get(one, scope)]).toEqual(['one', 'two', 'scoped']);
  // The cast gets a missing key past the type check. The error comes before anything is counted,
  // so the length stays 3.
  const missing = undefined as unknown as string;
  expect(() => map.add(missing, 'x')).toThrow('uid生成失败');
  expect(map.length).toBe(3);
});
