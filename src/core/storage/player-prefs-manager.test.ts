/*
 * Exercises the preferences from typed reads down to the raw store. Each test starts with a reset
 * engine and a fresh manager whose player ID is still empty. Values enter through the manager,
 * through `Platform.storage` or directly through `platform.store`, depending on the layer under
 * test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { platform } from '../../engine/platform/services.ts';
import { resetEngine } from '../../engine/testing.ts';
import { Platform } from '../platform/platform.ts';
import { PlayerPrefsManager } from './player-prefs-manager.ts';

let prefs: PlayerPrefsManager;

beforeEach(() => {
  resetEngine();
  prefs = new PlayerPrefsManager();
});

// The empty text reads as the number 0, because `Number('')` is 0; only null, objects and texts
// that aren't numbers give the default 5.
test.each([
  [true, 1, true],
  ['12', 12, '12'],
  ['', 0, ''],
  [0, 0, 0],
  ['abc', 5, 'abc'],
  [{ a: 1 }, 5, { a: 1 }],
  [null, 5, 'none'],
])('%j reads as the number %j and as the text %j', (value, number, text) => {
  Platform.storage.setItem('k', value);
  expect([prefs.GetInt('k', 5), prefs.GetString('k', 'none')]).toEqual([number, text]);
});

test.each([
  ['plain text', 'plain text'],
  ['null', 'null'],
  ['17', undefined],
  ['{}', undefined],
])('%j, stored by other code, reads as %j', (stored, value) => {
  platform.store.set('k', stored);
  expect(Platform.storage.getItem('k')).toBe(value);
});

test("a role's key is invisible to other roles", () => {
  // No player is set yet, so the prefix is empty and the mark lands under plain "mark". Player 42
  // then looks for "42mark" and finds nothing.
  prefs.SetInt('mark', 1, true);
  prefs.SetPlayerID(42);
  expect([prefs.HasKey('mark'), prefs.HasKey('mark', true)]).toEqual([true, false]);
  prefs.SetString('timer', 'x', true);
  expect(platform.store.get('42timer')).toBe('{"key":"x"}');
  prefs.DeleteKey('timer', true);
  expect(prefs.GetString('timer', null, true)).toBeNull();
});

test('a value disappears when it expires', () => {
  const now = Math.floor(Date.now() / 1000);
  Platform.storage.setItem('never', { expireTime: 0 });
  Platform.storage.setItem('later', { expireTime: now + 60 });
  // An expiry time equal to the current second already counts as expired, while 0 means no expiry.
  Platform.storage.setItem('now', { expireTime: now });
  expect(['never', 'later', 'now'].map((key) => Platform.storage.getItem(key) !== null)).toEqual([
    true,
    true,
    false,
  ]);
  expect(platform.store.get('now')).toBeNull();
});

test('a failed write loses only that value', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  platform.store.set = () => {
    throw new Error('full');
  };
  prefs.SetInt('k', 1);
  expect(error).toHaveBeenCalledWith('Set Storage Error', expect.any(Error));
});
