/*
 * Checks that `browserStore` falls back to a store in memory: with `localStorage` stubbed as null,
 * a stored value can still be read.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { browserStore } from './store.ts';

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('stores values until the page closes if the browser has no storage', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('localStorage', null);
  const store = browserStore();
  store.set('name', 'anna');
  expect(store.get('name')).toBe('anna');
});
