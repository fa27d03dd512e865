/*
 * Checks how `Screen` turns a window in CSS pixels into a visible area and a safe area in design
 * units, and that a window without a size changes nothing.
 */
import { expect, test, vi } from 'vitest';
import { Screen } from './screen.ts';

// For 1080 by 2400 the scales are 1.44 by width and 1.8 by height. `all` takes the smaller, so
// 2400 / 1.44 = 1666.67 units are visible; `height` takes the larger, which leaves 600.3 units of
// width.
test.each([
  ['the design itself', 'all', [750, 1334], [750, 1334]],
  ['a tall phone shows more height', 'all', [1080, 2400], [750, 1666.67]],
  ['a tablet shows more width', 'all', [768, 1024], [1000.5, 1334]],
  ['a desktop window shows more width', 'all', [1920, 1080], [2371.56, 1334]],
  ['the height held on a tall phone cuts the sides', 'height', [1080, 2400], [600.3, 1334]],
] as const)('%s', (_, fit, [width, height], [shownWidth, shownHeight]) => {
  const screen = new Screen();
  screen.fit = fit;
  screen.resize({ width, height });
  expect(screen.width).toBeCloseTo(shownWidth, 1);
  expect(screen.height).toBeCloseTo(shownHeight, 1);
});

test('the safe area is measured from the bottom, in design units', () => {
  const screen = new Screen();
  // The scale is 375 / 750 = 0.5, so the bottom inset of 34 becomes y = 68, and the height is (812
  // - 44 - 34) / 0.5 = 1468.
  screen.resize({ width: 375, height: 812, insets: { left: 0, top: 44, right: 0, bottom: 34 } });
  expect(screen.safeArea).toEqual({ x: 0, y: 68, width: 750, height: 1468 });
});

test('ignores a window without a size, such as that of a hidden page', () => {
  const screen = new Screen();
  const resized = vi.fn();
  screen.on('resize', resized);
  screen.resize({ width: 0, height: 0 });
  expect(screen.width).toBe(750);
  expect(resized).not.toHaveBeenCalled();
});
