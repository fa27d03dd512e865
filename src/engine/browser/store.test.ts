import { afterEach, expect, it, vi } from 'vitest';
import { browserStore } from './store.ts';

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('keeps things for as long as the page lives where the browser has no store', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('localStorage', null);
  const store = browserStore();
  store.set('name', 'anna');
  expect(store.get('name')).toBe('anna');
});
