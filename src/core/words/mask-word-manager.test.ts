/*
 * Fills the two word tables through a replaced loader and checks texts against each list.
 */
import { expect, test } from 'vitest';
import { configHost } from '../../config/host.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { MaskWordManager } from './mask-word-manager.ts';

function table(name: string, ...texts: string[]) {
  return {
    name,
    json: { [name]: Object.fromEntries(texts.map((text, id) => [id + 1, { id: id + 1, text }])) },
  };
}

test('names and longer texts are checked against different lists', async () => {
  configHost.loadDir = async () => [
    table('TableMaskWord', '', 'bad', '坏蛋'),
    table('TableMaskWord2', 'worse'),
  ];
  // Must come before `getInstance`, since the manager reads its lists when it is created.
  await ResTablesConfig.Ins.load();
  const filter = MaskWordManager.getInstance();
  const check = (text: string) => [filter.checkMaskWordToBool(text), filter.checkMaskWordToBool2(text)];
  // The first table's empty entry is dropped; otherwise every text would contain it.
  expect(check('')).toEqual([false, false]);
  expect(check('你是坏蛋')).toEqual([true, false]);
  expect(check('worse')).toEqual([false, true]);
  expect(check('[E12]bad')).toEqual([false, false]);
  // Each occurrence becomes one asterisk, whatever its length.
  expect(filter.checkMaskWordToStr('bad 坏蛋坏蛋')).toBe('* **');
});
