/*
 * Feeds `chances` one draw with two pools and no wheel rows, then checks the text that comes back
 * for each.
 */
import { expect, test } from 'vitest';
import { rowsOf, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { chances } from './chances.ts';

test('the help text of a draw lists the chances of all prizes, and the guaranteed ones', () => {
  const { textId, texts } = textBlock(99);
  const item = (id: number, name: string) => ({
    id,
    name: textId(name),
    desc: 0,
    quality: 3,
    type: 13,
    icon: '',
  });
  const prize = { type: 3, itemQua: 3 };
  // Integer keys of an object come out in ascending order, so text 4206, for draw type 3, precedes
  // 4210.
  const [partners, wheel] = rowsOf('TableLanager', [
    chances([
      seed('TableItem', [item(1, '木头'), item(2, '金子')]),
      seed('TableDrawCard', [{ id: 3, type: 3, cardId: 301, naward: [[20, 302]], ncost: [] }]),
      seed('TableDrawCardAward', [
        { id: 1, cardPoolId: 301, itemId: 1, num: 5, gailv: 999, ...prize },
        { id: 2, cardPoolId: 301, itemId: 2, num: 1, gailv: 1, ...prize },
        { id: 3, cardPoolId: 302, itemId: 2, num: 1, gailv: 7, ...prize },
      ]),
      texts,
    ]),
  ]);
  expect(wheel).toEqual({ id: 4210, tp: '' });
  // Pool 301 weighs 999 + 1 = 1000, hence 99.9% and 0.1%. Pool 302 has a single prize, hence 100%.
  expect(partners!.tp.replace(/<.*?>/g, '').split('\\n')).toEqual([
    '木头x5: 99.9%',
    '金子x1: 0.1%',
    '每20次必得其一：',
    '金子x1: 100%',
  ]);
});
