/*
 * Pairs small scripts with the names that `usedGlobals` must find in them, in the order of their
 * first use.
 */
import { expect, it } from 'vitest';
import { usedGlobals } from './used-globals.ts';

it.each([
  ['new URL(a.fetch).document', ['URL', 'a']],
  ['function f(navigator, { x: y = Image }) { return navigator + y }', ['Image']],
  ['const { atob: b, ...performance } = window; b(performance)', ['window']],
  ['new Map([[{ location: 1 }, self]])', ['self']],
  ['class A { fetch() { return this.fetch } } try { new A() } catch (Event) { throw Event }', []],
])('%s', (code, globals) => {
  expect([...usedGlobals(code)]).toEqual(globals);
});
