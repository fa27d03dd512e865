/*
 * Checks toolbox functions that turn numbers and ids into texts, figures, rarities and lists. All
 * cases share one small set of tables and texts, filled once before the first test, so changing a
 * row there can change the results of several tests.
 */
import { beforeAll, expect, it } from 'vitest';
import { I18nConfig } from '../../core/language/i18n-manager.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { fillCardTables } from '../tables/fill.ts';
import { CombineRewards, DelStr } from './index.ts';
import {
  GetOtherCardFinalRare,
  GetOtherFinalSpineId,
  GetShowCostItemAndNum,
  IsLocationApplyToType,
} from './others-uncalled.ts';
import { CutStrContent, Join2String, PhoneNumIsValid } from './plain-texts-uncalled.ts';
import { GetHonorLevel, GetTeamChapterStage } from './texts-by-key-uncalled.ts';

const [FOX, OWL, CELL, SKIN] = [1, 2, 50, 900];

// The rows depend on each other: the skin belongs to FOX, and CELL leads to OWL by its
// `ItemEffect`. Three raises are the limit that the cases below reach.
beforeAll(() => {
  fillCardTables({
    parameters: { RareUpGirlTimes: [3] },
    CharacterConfig: [{ ID: FOX, Type: 2 }],
    ItemConfig: [
      { ID: FOX, Rare: 3 },
      { ID: OWL, Rare: 1 },
      { ID: CELL, Rare: 2, ItemEffect: OWL },
    ],
    SkinConfig: [{ SkinID: SKIN, GirlID: FOX }],
  });
  I18nConfig.fill([
    { Key: 'honor_star_level', Value: '%s星%s级' },
    { Key: 'the_initial', Value: '起点' },
    { Key: 'day_1', Value: '周一' },
    { Key: 'day_2', Value: '周二' },
  ]);
});

// Tags, ornaments and spaces don't use up the length in `CutStrContent`: with 2, both characters
// between the ornaments stay, and the space too. A prefix makes `Join2String` look up words, so 1
// becomes `day_1` and then 周一.
it.each([
  [() => CutStrContent('<color=#ffffff>abcdef</color>', 3), '<color=#ffffff>abc</color>'],
  [() => CutStrContent('꧁阿 狐꧂来了', 2), '꧁阿 狐꧂'],
  [() => CutStrContent('早', 5), '早'],
  [() => DelStr('起-床 了!ok'), '起床了ok'],
  [() => Join2String(['a', 'b', 'c'], ','), 'a,b,c'],
  [() => Join2String([1, 2], '、', '', 'day_'), '周一、周二'],
  [() => Join2String([]), ''],
  [() => GetTeamChapterStage(2, 2005), '2-5'],
  [() => GetTeamChapterStage(2, 0), '起点'],
  [() => GetHonorLevel(23), '2星3级'],
])('writes text %#', (write, expected) => {
  expect(write()).toBe(expected);
});

// The second number fails by its first digit, the third by having ten digits instead of eleven.
it.each([
  ['13812345678', true],
  ['23812345678', false],
  ['1381234567', false],
])('accepts %s as a phone number: %s', (text, expected) => {
  expect(PhoneNumIsValid(text)).toBe(expected);
});

const looks = (skin_id: number, clone_id = 0) => [{ kbase_id: FOX, skin_id, clone_id }];

// Three raises add one to the rarity, 3 to 4 for FOX. The flag for the raised figure is set only
// without a skin or a clone. A clone takes both figure and rarity from OWL, so 1 becomes 2.
it.each([
  ['as it is', looks(0), 0, [FOX, false], 3],
  ['raised as often as it can be', looks(0), 3, [FOX, true], 4],
  ['in other clothes', looks(SKIN), 3, [SKIN, false], 4],
  ['as somebody else', looks(0, CELL), 3, [OWL, false], 2],
])('shows another player’s card %s', (_, worn, times, figure, rarity) => {
  expect(GetOtherFinalSpineId(worn, FOX, times)).toEqual(figure);
  expect(GetOtherCardFinalRare(worn, FOX, times)).toBe(rarity);
});

// FOX with this clone alone looks like OWL, as above. Here OWL has a clone as well, and the answer
// must be FOX's own figure.
it('handles two cards that are clones of each other', () => {
  const each = [
    { kbase_id: OWL, skin_id: 0, clone_id: CELL },
    { kbase_id: FOX, skin_id: 0, clone_id: CELL },
  ];
  expect(GetOtherFinalSpineId(each, FOX)).toEqual([FOX, false]);
});

// FOX has type 2, which fits 2, 8 and 0 but neither 3 nor 7.
it("checks an item's role, and lists other cards in a cost one by one", () => {
  expect([2, 3, 7, 8, 0].map((type) => IsLocationApplyToType(FOX, type))).toEqual([
    true,
    false,
    false,
    true,
    true,
  ]);
  // A count of 2 for this id becomes two entries of 1, while the 9 of item 5 stay together.
  const other = ItemIDEnum.Same_RaceAndRareGirl;
  expect(GetShowCostItemAndNum([5, other], [9, 2])).toEqual([
    [5, other, other],
    [9, 1, 1],
  ]);
});

it('sums up awards by item', () => {
  const [coins, bread] = [
    { value: 1, size: 5 },
    { value: 2, size: 1 },
  ];
  expect(CombineRewards([{ awards: [coins, bread] }, { awards: [coins] }])).toEqual([
    { value: 1, size: 10 },
    bread,
  ]);
  // The sum of 10 must go into a new record, since adding to the first award would change the
  // caller's data.
  expect(coins.size).toBe(5);
});
