/*
 * Feeds `initFightUse` with small users as the server would send them, and checks what arrives in
 * `MyTS`. A replaced pet table has one pet of each type that matters here, and `beginBattle`
 * prepares `MyTS` before each test, since the code under test appends to its lists.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type AtkPet, type FightUser, numberToLong } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { MyTS } from '../core/my-ts.ts';
import { beginBattle } from '../core/testing.ts';
import { initFightUse } from './fight-user.ts';

const CHARACTER = 10;
const PARTNER = 20;
const MONSTER = 30;

beforeEach(() => {
  beginBattle();
  const pets = { [CHARACTER]: { type: 1 }, [PARTNER]: { type: 2 }, [MONSTER]: { type: 3 } };
  vi.spyOn(ResTablesConfig.Ins, 'getTableByName').mockReturnValue(pets as never);
});

function pet(baseid: number, attributes: Record<string, number>, more: AtkPet = {}): AtkPet {
  // Attributes travel as key and 64-bit value, so plain numbers are converted first.
  const attrs = Object.entries(attributes).map(([k, v]) => ({ k, v: numberToLong(v) }));
  return { unitId: numberToLong(7), baseid, attrs, ...more };
}

const skill = (id: number, lv: number, ...eft: { tp: string; val: string }[]) => ({
  id: numberToLong(id),
  lv,
  eft,
});

test('the attributes of the character become combat values, and overwrite nothing else', () => {
  // `frame` and `damageUp` exist in `MyTS` but aren't figures of the character. They must keep
  // their values, 0 and 1, and be logged instead.
  const attributes = { attack: 300, wallBlood: 900, transProbabilityWhenDamage: 5, frame: 99, damageUp: 7 };
  initFightUse({ pets: [pet(CHARACTER, attributes, { skillSlot: [{ k: 3, v: 2 }], skinId: 905011 })] });
  expect(MyTS.roleAttriStru).toMatchObject({ id: 7, petId: CHARACTER, attack: 300, crit: 0 });
  expect(MyTS).toMatchObject({ wallBlood: 900, transProbabilityWhenDamage: 5, frame: 0, damageUp: 1 });
  expect(MyTS).toMatchObject({ roleSkillSelectUpArr: [3], roleSkillSelectUpLevArr: [2], roleSkin: 905011 });
  expect(MyTS.traceLog.match(/MyTS缺少属性：\w+/g)).toEqual([
    'MyTS缺少属性：frame',
    'MyTS缺少属性：damageUp',
  ]);
});

test('partners only have their own combat values, and other pets are ignored', () => {
  // `wallBlood` belongs to the character, so the partner's 1 is dropped without a log entry. Type
  // 3 and the unknown id 99 are logged as errors.
  initFightUse({
    pets: [pet(PARTNER, { crit: 50, wallBlood: 1 }, { pos: 2 }), pet(MONSTER, {}), pet(99, {})],
  });
  expect(MyTS.petAttriStruArr).toMatchObject([{ petId: PARTNER, pos: 2, crit: 50 }]);
  expect(MyTS.wallBlood).toBe(0);
  expect(MyTS.traceLog).toContain('错误的Pet类型：3');
  expect(MyTS.traceLog).toContain('找不到pet：99');
});

test('skills are sorted by id and changed by their levels, and ignored without a wall', () => {
  const user: FightUser = { skillInfos: [skill(10180, 2, { tp: 'damage', val: '1200' }), skill(10130, 4)] };
  initFightUse(user);
  expect(MyTS.skillIdArr).toEqual([]);
  // The same skills now count, because the user has a wall, even an empty one.
  initFightUse({ ...user, wall: {} });
  expect([MyTS.skillIdArr, MyTS.skillLevArr]).toEqual([
    [10130, 10180],
    [4, 2],
  ]);
  // The text '1200' becomes a number, and the skill's id marks which skill the change is for.
  const change = { skillUpMark: 10180, skillTableAttri: 'damage', value: 1200, handle: 4 };
  expect(MyTS.toSkillStruArr).toMatchObject([change]);
});
