/*
 * Checks `getFinalDamage` against results worked out by hand. A case opens a field, sets bonuses
 * on the shared `MyTS`, adds an enemy and compares the damage of a hit; the field is closed after
 * each test.
 */
import { afterEach, expect, test } from 'vitest';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import { getFinalDamage } from './damage.ts';
import { type Field, openField } from './testing.ts';

let field: Field;

afterEach(() => field.close());

type Hit = Parameters<typeof getFinalDamage> extends [Animal, ...infer Rest] ? Rest : never;
const plain: Hit = [100, 1, false, false, 0];

// Armour 10 against 12 leaves max(3, 2) = 3, doubled to 6. A reduction of 300 lets 30 through, and
// 600 ignored leaves 30 * 0.4 = 12. In the critical hit, 900 of 1000 blood is cut to 4.5 times the
// attack, so 100 + 450 = 550.
test.each<[string, Hit, number, object?, object?]>([
  ['a plain hit', plain, 100],
  ['armour takes its part', plain, 70, { armor: 30 }],
  ['armour leaves a quarter', [12, 2, false, false, 0], 6, { armor: 10 }],
  ['a reduction lets a share through', plain, 30, { reduceDamage: 300 }],
  [
    'a bullet that ignores 600 of it lets less through',
    [100, 1, false, false, 600],
    12,
    { reduceDamage: 300 },
  ],
  [
    'a boss at full blood',
    plain,
    130,
    { animalType: 5 },
    { damageUpWhenAnimalBloodPercent70: 100, bossDamageUp: 200 },
  ],
  [
    'a first hit takes a share of the blood',
    [100, 1, false, true, 0],
    200,
    {},
    { extraDamageWhenFirstDamage: 100 },
  ],
  ['but no more than the character can do', [100, 1, true, false, 0], 550, {}, { extraDamageWhenCrit: 900 }],
  ['levels and losses raise everything', plain, 120, {}, { extraDamageUP: 1.2 }],
  ['nothing comes from nothing', [0, 1, true, true, 0], 0, {}, { extraDamageWhenFirstDamage: 100 }],
])('%s', async (_, hit, damage, kind = {}, role = {}) => {
  field = await openField({ kinds: [{ blood: 1000, ...kind }] });
  Object.assign(MyTS, { extraDamageUP: 1, ...role });
  // Must follow `openField`, which replaces `roleAttriStru`.
  MyTS.roleAttriStru!.attack = 100;
  expect(getFinalDamage(field.add(), ...hit)).toBeCloseTo(damage);
});

// Full blood gives 1.1, and the early wave adds half and a tenth of the attack: 110 * 1.5 + 10 =
// 175. The bad state doubles 1.1 to 2.2: 220 * 1.5 + 10 = 340. In wave 6 only the 1.1 is left.
test('enemies of early waves and enemies in a bad state take more damage', async () => {
  field = await openField();
  Object.assign(MyTS, { extraDamageUP: 1, battleDamageUpPreWave5: 500, damageWhenAnimalAttackPreWave5: 100 });
  MyTS.badStateDamageUp = 1000;
  MyTS.damageUpWhenAnimalBloodPercent70 = 100;
  MyTS.roleAttriStru!.attack = 100;
  const early = field.add();
  expect(getFinalDamage(early, ...plain)).toBeCloseTo(175);
  early.addState(1, 10, 1);
  field.run();
  expect(getFinalDamage(early, ...plain)).toBeCloseTo(340);
  MyTS.curBattleWave = 6;
  expect(getFinalDamage(field.add(), ...plain)).toBeCloseTo(110);
});
