/*
 * Checks the texts for attributes and passives and the award list of a drop group, after filling
 * the tables and a handful of words that the expected texts are built from.
 */
import { beforeAll, expect, it } from 'vitest';
import { cardGameRows } from '../../../content/card-game/tables/index.ts';
import { AttibuteName } from '../../core/enums/game.ts';
import { I18nConfig } from '../../core/language/i18n-manager.ts';
import { PassiveTarget as Target, PassiveType as Type } from '../tables/enums/cards.ts';
import { fillCardTables } from '../tables/fill.ts';
import { GetAwardsByDropId, GetInbornDescribe, GetPropertyShowNumber } from './index.ts';

const { HP, CRT, Rage } = AttibuteName;

beforeAll(() => {
  // The later key wins, so this single group 5 takes the place of any `ItemGroupConfig` rows in
  // the spread.
  fillCardTables({
    ...cardGameRows,
    ItemGroupConfig: [
      { ID: 5, Items: [1], Cnts: [9], RandomItems: [2, 3], RandomCnts: [4, 5], RandomRates: [10_000, 2500] },
    ],
  });
  const words = {
    self_all: '全队',
    [`attr_name_${HP}`]: '生命',
    [`attr_name_${CRT}`]: '暴击',
    buff_desc_7: '睡着',
    SameRacePassive: '%s%s+%s，每位+%s',
  };
  I18nConfig.fill(Object.entries(words).map(([Key, Value]) => ({ Key, Value })));
});

it.each([
  [CRT, 0.155, '15.5%'],
  [CRT, 0.15, '15%'],
  [CRT, 0.29, '29%'],
  [HP, 1234.9, '1234'],
  [Rage, 2, '2'],
])('shows attribute %i of %d as %s', (attribute, value, text) => {
  expect(GetPropertyShowNumber(attribute, value)).toBe(text);
});

it.each([
  [Type.AttChange, Target.Self, [HP, 120, CRT, 0.1], '生命+ 120，暴击+ 10%'],
  [Type.AttChange, Target.SelfTeam, [HP, 120], '全队 生命+ 120'],
  [Type.AddBuff, Target.Self, [7], '睡着'],
  [Type.RaceAttChange, Target.Self, [CRT, 0.03, 0.02], '暴击+3%，每位+2%'],
])('describes passive %i with target %i', (type, target, params, text) => {
  expect(GetInbornDescribe(type, target, params)).toBe(text);
});

it('lists certain drops of a group before random ones, and nothing for an unknown group', () => {
  // Item 2 stands in the random list too, but its rate of 10,000 makes it certain; item 3 with
  // 2500 keeps `isRandom`.
  expect(GetAwardsByDropId(5)).toEqual([
    { value: 1, size: 9 },
    { value: 2, size: 4 },
    { value: 3, size: 5, isRandom: true },
  ]);
  expect(GetAwardsByDropId(404)).toEqual([]);
});
