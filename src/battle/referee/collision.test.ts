/*
 * Checks the geometry behind hits at its borders, where a tiny shift changes the answer. Upright
 * boxes are given by centre and half sizes, while turned shapes are flat lists of corners, which
 * the helpers here build. The corner test is tried directly on squares and then through
 * `isCollision_Animal_Rect`, which turns an enemy's box into corners first.
 */
import { expect, test } from 'vitest';
import { Collision } from './collision.ts';
import { CollisionMrVosk, type Corners } from './collision-mr-vosk.ts';

const collision = new Collision();

/**
 * Pairs of x and y that go round the square in the same direction as the box that `Collision`
 * fills for an enemy.
 */
const square = (x: number, y: number, size: number): Corners => [
  x,
  y,
  x,
  y + size,
  x + size,
  y + size,
  x + size,
  y,
];

/** Corners of a rectangle around this centre, turned by these degrees. */
function rectangle(x: number, y: number, width: number, height: number, degrees: number): Corners {
  const cos = Math.cos((degrees * Math.PI) / 180);
  const sin = Math.sin((degrees * Math.PI) / 180);
  const corners = [
    [-width, -height],
    [-width, height],
    [width, height],
    [width, -height],
  ] as const;
  // `width` and `height` are full sizes, so the turned offsets are halved before the centre is
  // added.
  return corners.flatMap(([w, h]) => [x + (w * cos - h * sin) / 2, y + (w * sin + h * cos) / 2]);
}

function backwards(corners: Corners): Corners {
  return [6, 4, 2, 0].flatMap((i) => [corners[i]!, corners[i + 1]!]);
}

test.each([
  ['overlap', square(40, 40, 50), true],
  ['share an edge', square(60, 10, 50), true],
  ['share a corner', square(60, 60, 50), true],
  ['lie one in the other', square(20, 20, 5), true],
  ['are a hair apart', square(60.001, 10, 50), false],
])('squares that %s', (_, other, expected) => {
  const vosk = new CollisionMrVosk();
  const one = square(10, 10, 50);
  // Neither the order of the two shapes nor the direction in which corners are listed may change
  // the answer.
  const answers = [
    vosk.isCollision(one, other),
    vosk.isCollision(other, one),
    vosk.isCollision(backwards(one), other),
  ];
  expect(answers).toEqual([expected, expected, expected]);
});

test('boxes meet when their edges touch', () => {
  const meet = (x: number, y: number) =>
    collision.isCollision_NormalRect_NormalColRect(0, 0, 30, 50, x, y, 20, 10);
  // The half sizes add up to 30 + 20 = 50 across and 50 + 10 = 60 upwards. Exactly that distance
  // still touches, and exceeding it on one axis is enough to part the boxes.
  expect([meet(50, 60), meet(-50, -60), meet(50.01, 0), meet(0, -60.01)]).toEqual([true, true, false, false]);
});

// An enemy of 60 by 100. A square with a side of 100 that stands on its corner reaches 70.7 to each side.
test.each([
  ['its corner pokes into the enemy', rectangle(100, 0, 100, 100, 45), true],
  ['its corner ends before the enemy', rectangle(101, 0, 100, 100, 45), false],
  ['only the frame around it reaches the enemy', rectangle(90, 110, 100, 100, 45), false],
  ['it crosses the enemy and no corner of either is in the other', rectangle(0, 0, 400, 10, 20), true],
  ['it passes the enemy by', rectangle(0, 100, 400, 10, 20), false],
  ['all of it is in the enemy', rectangle(5, 5, 20, 10, 30), true],
  ['the enemy is all in it', rectangle(5, 5, 400, 300, 30), true],
])('a turned rectangle: %s', (_, turned, expected) => {
  // The enemy ends at x = 30. The tip of the first square is at 100 − 70.7 = 29.3, that of the
  // second at 101 − 70.7 = 30.3.
  expect(collision.isCollision_Animal_Rect(0, 0, 30, 50, turned)).toBe(expected);
});
