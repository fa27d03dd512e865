/*
 * Follows one background through the cache: creation, showing, closing and creation anew.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { resetEngine } from '../../engine/testing.ts';
import { BIZScenery } from './scenery-uncalled.ts';

let sceneries: BIZScenery;
beforeEach(() => {
  resetEngine();
  sceneries = new BIZScenery();
});
afterEach(() => sceneries.Clear());

test('a scenery is created once, hidden until `Show`, and created again after `Close`', () => {
  const sky = sceneries.Achieve('BG002');
  expect(sky.GO?.active).toBe(false);
  sky.Show();
  expect([sceneries.Get('BG002') === sky, sky.GO?.active]).toEqual([true, true]);
  // Both calls work on the one cached instance, so `TempClean` closes `sky` as well, although it
  // was fetched with `Achieve`.
  sceneries.TempAchieve('BG002');
  sceneries.TempClean();
  const next = sceneries.Get('BG002');
  expect([next === sky, next.GO?.isValid]).toEqual([false, true]);
});
