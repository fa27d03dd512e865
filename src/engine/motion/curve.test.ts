/*
 * Builds a curve from each row's keys and compares its value at the listed times, to five
 * decimals, with the expected one.
 */
import { expect, it } from 'vitest';
import { curveOf, type Keys, valueAt } from './curve.ts';

// The sway has slope 0 at all its keys, so at 0.1 it is 10 * 0.01 * 2.8 = 0.28. At the jump, the
// later of two keys with equal times wins.
it.each<[string, Keys, [time: number, value: number][]]>([
  [
    'holds its ends',
    [
      [0.2, 3],
      [0.4, 5],
    ],
    [
      [0, 3],
      [0.3, 4],
      [9, 5],
    ],
  ],
  [
    'a turn goes at one speed',
    [
      [0, 0],
      [1, 360],
    ],
    [
      [0.25, 90],
      [0.5, 180],
      [0.9, 324],
    ],
  ],
  [
    'a sway is slow where it turns back',
    [
      [0, 0],
      [1, 10],
      [2, 0],
    ],
    [
      [0.1, 0.28],
      [0.5, 5],
      [1, 10],
      [1.9, 0.28],
    ],
  ],
  [
    'a jump has no values between',
    [
      [0, 1],
      [1, 1],
      [1, 0],
      [2, 0],
    ],
    [
      [0.99, 1],
      [1, 0],
      [1.5, 0],
    ],
  ],
  ['nothing', [], [[1, 0]]],
])('%s', (_, keys, points) => {
  const curve = curveOf(keys);
  expect(points.map(([time]) => valueAt(curve, time))).toEqual(
    points.map(([, value]) => expect.closeTo(value, 5)),
  );
});
