/*
 * Passes single lines to `missingComment`, which returns the comment that a line should have, or
 * undefined if it is right or names no text.
 */
import { expect, test } from 'vitest';
import { missingComment } from './check-text-comments.ts';

const texts = { 101: { tp: '退出成功' }, 102: { tp: '第{0}关' } };

test.each([
  ['toast(101, 1);', '退出成功'],
  ['toast(101, 1); // 修改成功', '退出成功'],
  ['toast(101, 1); // 退出成功', undefined],
  ['confirm(null, textOf(102, 5), () => toast(101)); // 退出成功', '第{0}关 / 退出成功'],
  ['toast(name, 101);', undefined],
  [' * toast(101) in a comment', undefined],
])('%s', (line, wanted) => {
  expect(missingComment(line, texts)).toBe(wanted);
});
