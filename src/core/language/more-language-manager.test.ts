/*
 * Checks how MoreLanguageManager fills placeholders, reports surplus values and finds numerals,
 * using four rows loaded through ResTablesConfig. The manager fetches its table at the first
 * lookup, so it can be created before the hook has loaded the rows.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { configHost } from '../../config/host.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { MoreLanguageManager } from './more-language-manager.ts';

const texts = new MoreLanguageManager();

beforeAll(async () => {
  const rows = {
    1: { id: 1, tp: 'A{0}B{1}' },
    2: { id: 2, tp: '{0}\\n{0}' },
    4: { id: 4, tp: '%s级，%s' },
    10717: { id: 10717, tp: '十' },
  };
  configHost.loadDir = async () => [{ name: 'TableLanager', json: { TableLanager: rows } }];
  await ResTablesConfig.Ins.load();
});

// Row 2 appears twice because its first lookup rewrites the stored text with real line breaks. The
// value "%s" stays as it is, since placeholders are numbered before values go in.
test.each([
  [1, [1, 2], 'A1B2', 0],
  ['1', [1], 'A1B{1}', 0],
  [1, [1, 2, 3], 'A1B2', 1],
  [2, ['x'], 'x\nx', 0],
  [2, ['again'], 'again\nagain', 0],
  [4, ['%s', 2], '%s级，2', 0],
  [4, [], '%s级，%s', 0],
  [3, [], '语言表没有配置id=3', 0],
])('text %j with %j is %j', (id, values, text, complaints) => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  expect(texts.getMoreStr(id, values)).toBe(text);
  expect(log).toHaveBeenCalledTimes(complaints);
  log.mockRestore();
});

// 10 is looked up as 10707 + 10 = 10717; 0 and 11 are out of range and give an empty text without
// a lookup.
test('numerals exist from one to ten', () => {
  expect([0, 10, 11].map((n) => texts.getChineseNum(n))).toEqual(['', '十', '']);
});
