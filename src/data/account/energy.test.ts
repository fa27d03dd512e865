/*
 * Drives `Energy` with server messages and a clock that the tests move by hand through `now`. A
 * new instance and a random player id come before each test, because recovery times are stored
 * under keys of the player and would otherwise reach the next test. The waits rely on 900 seconds
 * between two recoveries for an advertisement.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { startGame } from '../../start/testing.ts';
import { Energy } from './energy.ts';

let now: number;
let energy: Energy;

beforeAll(startGame);

beforeEach(() => {
  now = 1_700_000_000;
  vi.spyOn(APP.TIME, 'Now').mockImplementation(() => now);
  APP.PlayerPrefsManager.SetPlayerID(Math.random());
  energy = new Energy();
});

test('a new meal lights the red point until the player visits the canteen', () => {
  energy.SetData({ info: { collect: [{ id: 'a', num: 30 }] } });
  energy.InsertCollectData({ collect: [{ id: 'b', num: 30 }], lastCollectTm: now });
  expect([energy.ShowRed, energy.CollectEnergy.map(({ id }) => id)]).toEqual([true, ['a', 'b']]);
  // Plays the visit. `SetData` only replaces null, so false survives the next load until `Clear`
  // brings null back.
  energy.ShowRed = false;
  energy.RemoveCollectData({ tp: 0, id: 'a' });
  energy.SetData({ info: { collect: energy.CollectEnergy } });
  expect([energy.ShowRed, energy.CollectEnergy]).toEqual([false, [{ id: 'b', num: 30 }]]);
  energy.RemoveCollectData({ tp: 1 });
  expect(energy.CollectEnergy).toEqual([]);
  energy.Clear();
  energy.SetData({ info: { collect: [{ id: 'c', num: 30 }] } });
  expect(energy.ShowRed).toBe(true);
});

test('an advertisement refills the energy once every quarter of an hour', () => {
  expect([energy.GetAdRecoveryTimer(), energy.TryAdRecovery(), energy.GetAdRecoveryTimer()]).toEqual([
    0,
    true,
    900,
  ]);
  now += 899;
  expect([energy.TryAdRecovery(), energy.GetAdRecoveryTimer()]).toEqual([false, 1]);
  now += 1;
  expect([energy.GetAdRecoveryTimer(), energy.TryAdRecovery()]).toEqual([0, true]);
});

test('the device remembers the last recovery if the server does not send it', () => {
  energy.SetData({ info: {} });
  expect(energy.LastRecoverTime).toBe(now);
  energy.SetData({ info: { rst: now - 100 } });
  // A new instance starts with 0, so the time that it returns can only come from storage.
  const restarted = new Energy();
  restarted.SetData({ info: { num: 3 } });
  expect([restarted.LastRecoverTime, restarted.Num]).toEqual([now - 100, 3]);
});
