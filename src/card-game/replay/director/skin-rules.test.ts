/*
 * Checks which effects `SkinRules` shows for a skin, using a small table in which gown and maid
 * belong to series 3 and 12 and the plain skin has no row. The table is emptied afterwards.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { fillCardTables } from '../../tables/fill.ts';
import { SkinRules } from './skin-rules.ts';

const GOWN = 103;
const MAID = 112;
const PLAIN = 7;

beforeAll(() =>
  fillCardTables({
    SkinSeriesConfig: [
      { SkinID: GOWN, SeriesID: 3 },
      { SkinID: MAID, SeriesID: 12 },
    ],
  }),
);
afterAll(() => fillCardTables({}));

test.each([
  [GOWN, '3_fire', true],
  [GOWN, '4_fire', false],
  [GOWN, 'fire', true],
  [MAID, '12_ice', true],
  [MAID, '11_ice', false],
  [PLAIN, '3_fireCAT', false],
  [PLAIN, '3_fire', true],
])('with the skin %i the effect %s shows: %s', (skin, effect, shows) => {
  expect(new SkinRules().SkinFunction(skin, effect, 'CAT') !== null).toBe(shows);
});

// The gown alone would not match series 12; the maid, passed as the fourth argument, does. Series
// 4 fits neither.
test("in a combined skill, either fighter's skin can show a series' effects", () => {
  const rules = new SkinRules();
  expect(rules.SkinFunction(GOWN, '12_ice', 'SUP', MAID)).not.toBeNull();
  expect(rules.SkinFunction(GOWN, '4_ice', 'SUP', MAID)).toBeNull();
});

test('a rule hides effects, and another replaces them', () => {
  const rules = new SkinRules();
  // The rule set through the `SUP` method also hides `a` from a `CAT` call. Times arrive as text
  // and come back as numbers.
  rules.SetSkinEffMutedTargesSUP(['a']);
  rules.SetSkinEffReplaceListCAT(['b', 'c'], ['y', 'z'], ['0.5', '1']);
  expect(['a', 'b', 'c', 'd'].map((effect) => rules.SkinFunction(GOWN, effect, 'CAT'))).toEqual([
    null,
    { effect: 'y', time: 0.5 },
    { effect: 'z', time: 1 },
    { effect: '', time: -1 },
  ]);
});
