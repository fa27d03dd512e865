/*
 * Feeds user, privilege and purchase messages to a new `Role` and checks what it stores and
 * triggers. Reports and opened screens aren't carried out: mocks write them to `happened`, in
 * order. The level-up screen opens with a delay, so tests wait 0.2 seconds before they look for
 * it.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { CharacterBaseId, DEFAULT_FRAME } from '../../core/enums/default-looks.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { pass } from '../../engine/testing.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { registerController } from '../../ui/controller/registry.ts';
import { shared } from '../../ui/toolbox/shared.ts';
import { Role } from './role.ts';

registerController('BIZCamp', class extends BIZBase {});

let role: Role;
let happened: string[];

beforeAll(startGame);

beforeEach(() => {
  role = new Role();
  happened = [];
  vi.spyOn(SDKHandle, 'sdkReportRoleInfo').mockImplementation((type) => void happened.push(`report ${type}`));
  vi.spyOn(APP.BIZ, 'Additive').mockImplementation((name, ...levels) => {
    happened.push(`${name} ${levels}`);
    return null;
  });
});

afterEach(() => {
  // These two are shared by the whole program, so a test that changes them would alter the start
  // of the next one.
  APP.DATA.firstLogin = true;
  shared.recordLevelUp = null;
  vi.restoreAllMocks();
});

/** Applies a message and returns the events that it triggers. */
function hear(user: Parameters<Role['OpData']>[0]): string[] {
  happened = [];
  role.OpData(user);
  return happened;
}

test('a new level is shown and reported, but not while the account loads', async () => {
  // The level rises from 0 here, which is a load and not a level-up.
  expect(hear({ id: 7, level: 3 })).toEqual([]);
  APP.DATA.firstLogin = false;
  expect(hear({ id: 7, level: 3 })).toEqual(['report 2']);
  expect(hear({ id: 7, level: 5 })).toEqual(['report 2']);
  await pass(0.2);
  // The screen gets the level before the rise, 3, and not the new one.
  expect(happened).toEqual(['report 2', 'BIZLevelUp 3']);
  // Without a level in the message nothing is reported.
  expect(hear({ id: 7, exp: 20 })).toEqual([]);
  // The level goes from 5 to 9, but the id changes too, so this is another character and no
  // level-up.
  expect(hear({ id: 8, level: 9 })).toEqual(['report 2']);
});

test('levels reached in a battle are shown after it', async () => {
  APP.DATA.firstLogin = false;
  hear({ id: 7, level: 3 });
  vi.spyOn(APP.BIZ, 'Focus', 'get').mockReturnValue({ Name: 'BIZBattle' } as typeof APP.BIZ.Focus);
  // Two rises, 3 to 4 and 4 to 5, must leave the level before the first one.
  for (const level of [4, 5]) expect(hear({ id: 7, level })).toEqual(['report 2']);
  await pass(0.2);
  expect(shared.recordLevelUp).toBe(3);
});

test('the event comes after the whole record is updated, with default looks', () => {
  const seen: unknown[] = [];
  // Reads the fields at the moment of the event, so a record that is only half updated would show
  // up here.
  const look = () => seen.push([role.name, role.level, role.head, role.frame]);
  EventManager.AddListener(EventType.OnUserInfoChange, look);
  role.OpData({ id: 7, level: 2, head: 0, name: 'anna' });
  EventManager.RemoveListener(EventType.OnUserInfoChange, look);
  expect(seen).toEqual([['anna', 2, CharacterBaseId, DEFAULT_FRAME]]);
  // The id of the message has become the prefix of the player's storage keys.
  expect(APP.PlayerPrefsManager.GetKey('x', true)).toBe('7x');
});

test('a renewed privilege replaces the old one', () => {
  role.setPrerogtiveData([
    { id: 1, l_buy: 100 },
    { id: 2, l_buy: 100 },
  ]);
  role.setPrerogtiveData([{ id: 1, l_buy: 200 }]);
  expect([1, 2].map((id) => role.getPrerogtiveData().get(id)?.l_buy)).toEqual([200, 100]);
});

test('only the first purchase of a product counts as the first', () => {
  role.SetDataRecharge({ recharge_ids: [100] });
  role.OpDataRecharge({ recharge_id: [300] });
  expect([100, 200, 300].map((id) => role.IsFirstRecharge(id))).toEqual([false, true, false]);
  role.Clear();
  expect(role.IsFirstRecharge(100)).toBe(true);
});
