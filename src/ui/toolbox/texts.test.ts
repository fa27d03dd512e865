/*
 * Checks the text helpers: shortened counts, attribute and skill texts, times since an event, rich
 * text and the check of player names. The game is started once for the whole file, so the tests
 * share its tables, language setting and services. A test that changes a table row or the language
 * puts the old values back itself, while spies are removed after each test.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { MoneyConfig } from '../../core/config.ts';
import { startGame } from '../../start/testing.ts';
import { GetAttrName, GetAttrValue } from './attributes.ts';
import { GetFormatCountStr } from './counts.ts';
import { GetChapterName, GetLastSeen, GetTimeAgo, IsUserNameInLow } from './texts.ts';
import { GetRichTextContent } from './texts-uncalled.ts';

beforeAll(startGame);
afterEach(() => {
  vi.restoreAllMocks();
});

const { CN, EN } = MoneyConfig.LanguageType;

it.each([
  [999999, CN, 7, '999999'],
  [1234567, CN, 7, '123万'],
  [123456, CN, 6, '12万'],
  [1234567, EN, 7, '1234K'],
  [1234567890, EN, 7, '1234M'],
  // There is no larger unit, so no more digits are removed.
  [1234567890123456, CN, 7, '12345678亿'],
  [1234, CN, 4, '1234'],
])('shortens %i in language %i from %i digits on: %s', (value, language, threshold, text) => {
  // The language is a shared setting, not an argument, so the previous one is put back for the
  // following tests. Digits are cut off, not rounded: 1234567 gives 123万 in Chinese and 1234K in
  // English.
  const { curMoneyType } = MoneyConfig;
  MoneyConfig.curMoneyType = language;
  expect(GetFormatCountStr(value, false, threshold)[0]).toBe(text);
  MoneyConfig.curMoneyType = curMoneyType;
});

it('scales only the numbers of growing effects in a skill card', () => {
  const card = Object.values(ResTablesConfig.Ins.getTableByName('skillSelectTable'))[0]!;
  // A shallow copy is enough to restore the card, because the test replaces `toSkill` with new
  // arrays and never changes the old one in place.
  const before = { ...card };
  const text = (scale?: number) => GetAttrName(1, card.id, scale);
  Object.assign(card, { content: '+0.1% 与 -5 和 3', toSkill: ['10010_damage_1_2', '10010_damage_-5_3'] });
  expect([text(), text(3)]).toEqual([card.content, '+0.3% 与 -15 和 3']);
  // With scale 2 just the last number may change, from 3 to 6: the entries ending in 4 and the
  // `id` entry must leave their numbers alone.
  card.toSkill = ['10010_damage_1_4', '10010_id_1_1', '10010_damage_3_2'];
  expect(text(2)).toBe('+0.1% 与 -5 和 6');
  Object.assign(card, before);
});

it('shows the ids of unknown attributes', () => {
  expect([GetAttrName(0, 98765), GetAttrName(1, 5), GetAttrName(9, 1)]).toEqual(['0_98765', '1_5', '9_1']);
  expect([GetAttrValue(98765, 3), GetChapterName(98765)]).toEqual(['3', '无']);
});

it('shows percentages for shares', () => {
  const row = Object.values(ResTablesConfig.Ins.getTableByName('TableAttrDetail'))[0]!;
  const { type } = row;
  const texts = [0, 1].map((each) => {
    row.type = each;
    return GetAttrValue(row.id, 12);
  });
  // Put back before the expectation, so that a failure can't leave the shared row changed. Type 1
  // counts in tenths of a percent: 12 becomes 1.2%.
  row.type = type;
  expect(texts).toEqual(['12', '1.2%']);
});

it('says how long ago something happened', () => {
  vi.spyOn(APP.TIME, 'RealNow').mockReturnValue(1_700_000_000.9);
  // The device's clock is fast
  vi.spyOn(Date, 'now').mockReturnValue(1_800_000_000_000);
  // `gone &&` keeps 0 as 0, which means online. 30 seconds round down to 0 minutes and are raised
  // to 1, 5400 seconds round down to 1 hour, and 3 days are 72 hours.
  const seen = [0, 30, 90 * 60, 3 * 86_400].map((gone) => GetLastSeen(gone && 1_700_000_000 - gone));
  expect(seen).toEqual(['在线', '1分钟前', '1小时前', '3天以上']);
  expect([GetTimeAgo(59), GetTimeAgo(86_399), GetTimeAgo(10 * 86_400, 7)]).toEqual([
    '1分钟前',
    '23小时前',
    '7天前',
  ]);
});

it('outlines a text with or without a colour', () => {
  expect([GetRichTextContent('A', '#111111', '#ffffff'), GetRichTextContent('A', null, '#ffffff')]).toEqual([
    '<outline color=#ffffff width=2><color=#111111>A</color></outline>',
    '<outline color=#ffffff width=2>A</outline>',
  ]);
});

it.each([
  ['守城Mage7', null],
  ['', '请输入昵称!'],
  [undefined, '请输入昵称!'],
  ['a b', '名字中不能有空格或特殊符号'],
  ['《书》', '名字中不能有空格或特殊符号'],
  ['a-b', '名字中不能有空格或特殊符号'],
  ['a]b', '名字中不能有空格或特殊符号'],
  ['a\\b', '名字中不能有空格或特殊符号'],
])('checks the name %j', (name, refusal) => {
  const toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
  expect(IsUserNameInLow(name)).toBe(refusal === null);
  // A refused name must give exactly one toast, an accepted one none.
  expect(toast.mock.calls.map(([text]) => text)).toEqual(refusal ? [refusal] : []);
});
