/*
 * Checks the conversion between game and window rectangles in both directions, with and without
 * the flip.
 */
import { expect, test } from 'vitest';
import { screen } from '../../../engine/platform/screen.ts';
import { transformGameWorldToWechatRect, transformWechatToGameWorldRect } from './rects-uncalled.ts';

test('a rectangle of the game has its place in the window, counted from the top', () => {
  // This size gives a scale of 0.5, so y becomes 667 - 200 * 0.5 = 567, or 100 without the flip.
  screen.resize({ width: 375, height: 667 });
  const rect = { x: 100, y: 200, width: 50, height: 30 };
  const inWindow = { x: 50, y: 567, width: 25, height: 15 };
  expect(transformGameWorldToWechatRect(rect)).toEqual(inWindow);
  expect(transformWechatToGameWorldRect(inWindow)).toEqual(rect);
  expect(transformGameWorldToWechatRect(rect, false).y).toBe(100);
});
