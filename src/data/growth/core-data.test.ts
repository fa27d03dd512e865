/*
 * Checks the core's skill levels, the conditions for upgrading them and the skin it wears. Data
 * goes straight into `APP.DATA`, which is cleared before each test, so each one begins without a
 * core. Upgrades also depend on the role's level and the item bag.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { item, scrollOf } from '../../../content/tables/ids.ts';
import { APP } from '../../core/app.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';

const SKILL = 10110;
const LATE_SKILL = 10150;

beforeAll(startGame);
beforeEach(() => APP.DATA.Clear());

test('a skill can be upgraded at the required level if the player can pay', () => {
  const { Core, Role } = APP.DATA;
  const owned = [scrollOf(SKILL), scrollOf(LATE_SKILL), item.coins];
  APP.DATA.ItemBag.SetData({ items: owned.map((id) => ({ id, num: 500 })) });
  Role.level = 2;
  // Without a core, a skill counts as level 1 and can be checked by id, but there are no known
  // skills to search.
  expect([Core.GetSkillLevel(SKILL), Core.CanSkillLevelUp(), Core.CanSkillLevelUp(SKILL)]).toEqual([
    1,
    false,
    true,
  ]);
  Core.SetData({ update: { id: item.core } });
  expect(Core.CanSkillLevelUp()).toBe(false);
  // Looking at a skill makes it count among the known ones
  Core.GetSkillLevel(LATE_SKILL);
  expect(Core.CanSkillLevelUp()).toBe(false);
  Role.level = 8;
  expect(Core.CanSkillLevelUp()).toBe(true);
  // The update replaces the core together with its skill levels, so only the late skill is known
  // now. Skill 77 has no table row.
  Core.OpData({ update: [{ id: item.core, skills: [{ K: LATE_SKILL, V: 31 }] }] });
  expect([Core.CanSkillLevelUp(), Core.CanSkillLevelUp(77)]).toEqual([false, false]);
});

test('no request is sent for a skill that can not be upgraded', () => {
  const send = vi.spyOn(GameSocket.Ins, 'send');
  const say = vi.spyOn(APP.Tips, 'ShowItemNotEnough').mockImplementation(() => {});
  // The bag is empty, so the check fails before anything is asked, and the player gets a tip
  // instead.
  APP.DATA.Core.SendSkillUp(SKILL, 1);
  expect([send.mock.calls.length, say.mock.calls.length]).toEqual([0, 1]);
  vi.restoreAllMocks();
});

test('the core wears the skin in the reply, or none', () => {
  const { Core } = APP.DATA;
  // Without a core there is nothing to dress, so this reply is dropped.
  Core.UpdateCoreSkin({ skinId: 2001001 });
  expect(Core.GetCoreCurSkinId()).toBeNull();
  Core.SetData({ update: { id: item.core, lv: 4 } });
  expect([Core.GetCoreCurSkinId(), Core.GetCoreCurLv()]).toEqual([item.core, 4]);
  Core.UpdateCoreSkin({ skinId: 2001001 });
  expect(Core.GetCoreCurSkinId()).toBe(2001001);
  Core.UpdateCoreSkin();
  expect(Core.GetCoreCurSkinId()).toBe(item.core);
});
