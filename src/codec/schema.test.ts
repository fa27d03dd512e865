/*
 * Checks that faulty definitions of messages and ids are refused with an error that tells what is
 * wrong. The patterns match only part of the error, so the rest of its wording may change.
 */
import { expect, test } from 'vitest';
import { parseIds, parseMessages } from './schema.ts';

test.each([
  ['Wall: 1 lv uint23', /messages.txt, Wall: lv is of an unknown kind, uint23/],
  ['Wall: 1 lv uint32, 1 id uint64', /1 id repeats/],
  ['Wall: 1 lv uint32, 2 lv uint64', /2 lv repeats/],
  ['Wall: 0 lv uint32', /can't read the field "0 lv uint32"/],
  ['Wall: 1 open bool[]', /can't be a list/],
  ['Wall: 1 lv uint32\nWall', /stands there twice/],
  ['Wall 1 lv uint32', /can't read this line/],
])('refuses %j', (text, message) => {
  expect(() => parseMessages(text)).toThrow(message);
});

test.each(['1 A\n1 B', '1 A\n2 A', 'A 1'])('refuses the ids %j', (text) => {
  expect(() => parseIds(text)).toThrow(/ids.txt/);
});
