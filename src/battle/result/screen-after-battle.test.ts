/*
 * Checks which screen is on top after a battle, using empty controllers in place of the real
 * screens. Each case opens some screens to build a history, puts a battle on top and leaves it
 * with `switchUI`. The outcome depends on the kind of battle, the history and the names registered
 * so far.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { loadRows } from '../../config/testing.ts';
import { APP } from '../../core/app.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { HIMBIZ } from '../../ui/controller/him-biz.ts';
import { registerController } from '../../ui/controller/registry.ts';
import { MyTS } from '../core/my-ts.ts';
import { beginBattle } from '../core/testing.ts';
import { switchUI } from './screen-after-battle.ts';

const register = (...names: string[]) => {
  for (const name of names) registerController(name, class extends BIZBase {});
};

/** Opens these screens and then a battle, leaves the battle, and returns the name of the screen on top. */
async function returnFrom(functionId: number, ...opened: string[]): Promise<string> {
  await loadRows({ battleInfoTable: [{ id: 7, functionId }] });
  MyTS.battleId = 7;
  for (const name of [...opened, 'BIZBattle']) {
    APP.BIZ.Active(name);
    await pass(0);
  }
  switchUI();
  await pass(0);
  return APP.BIZ.Focus!.Name;
}

beforeEach(() => {
  resetEngine();
  beginBattle();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  APP.BIZ = new HIMBIZ();
});

test('leaving a battle opens the screen that its kind belongs to', async () => {
  register('BIZBattle', 'BIZCamp', 'BIZMap');
  // `BIZHome` isn't registered yet, so `switchUI` falls back to the screen below the battle. The
  // next `register` has to stay after this line.
  expect(await returnFrom(1, 'BIZCamp', 'BIZMap')).toBe('BIZMap');

  register('BIZHome', 'BIZBases', 'BIZArena');
  expect(await returnFrom(1, 'BIZCamp', 'BIZMap')).toBe('BIZHome');
  // `BIZBases` is already in the history, so the fallback goes past `BIZMap` to reach it.
  expect(await returnFrom(3, 'BIZBases', 'BIZMap')).toBe('BIZBases');
  expect(await returnFrom(11, 'BIZArena', 'BIZMap')).toBe('BIZArena');
  // The screen isn't in the history: it is opened.
  APP.BIZ = new HIMBIZ();
  expect(await returnFrom(5, 'BIZCamp')).toBe('BIZBases');
});
