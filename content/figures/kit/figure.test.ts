/*
 * Checks how `figures` turns moves into keyframes, by building a small figure and reading its pose
 * with the engine's own functions. This covers the pivot arithmetic and the error for an unknown
 * part.
 */
import { expect, it } from 'vitest';
import type { Figure } from '../../../src/engine/assets/asset.ts';
import {
  createPose,
  POSE_FIELDS,
  writeAnimatedPose,
  writeRestPose,
} from '../../../src/engine/motion/pose.ts';
import { draw } from '../../pictures/draw/drawing.ts';
import { type AnimationPlan, figures } from './figure.ts';
import { squash, turn } from './moves.ts';

/** Position of a part, 100 high and standing on the figure's origin, half-way through an animation. */
function halfWay(animation: AnimationPlan, pivot?: readonly [number, number]): Record<string, number> {
  const plan = {
    width: 100,
    height: 100,
    parts: { body: { drawing: draw(60, 100, ''), y: 50, pivot } },
    animations: { move: animation },
  };
  const source = figures('resources', { 'Animal/test': plan }).sources.find(({ type }) => type === 'figure')!;
  const figure = source.source as unknown as Figure;
  const pose = createPose(figure);
  // The rest pose must come first: `figures` leaves out tracks that never differ from rest, so
  // those fields keep the values written here.
  writeRestPose(pose, figure);
  writeAnimatedPose(pose, figure, figure.animations.move!, animation.seconds / 2);
  return Object.fromEntries(POSE_FIELDS.map((field, i) => [field, Math.round(pose[i]! * 100) / 100]));
}

it('keeps the foot of a squashed part on the ground', () => {
  const { y, scaleY } = halfWay({ seconds: 1, moves: { body: squash(0.4) } });
  // The pivot lies 50 below the middle. At 0.6 of the height that distance is 30, so the middle
  // sinks from 50 to 30.
  expect(scaleY).toBe(0.6);
  expect(y! - 50 * scaleY!).toBeCloseTo(0);
});

it('rotates a part around its pivot', () => {
  // Half of 180 degrees swings the middle from above the foot to its left.
  expect(halfWay({ seconds: 2, moves: { body: turn(180) } })).toMatchObject({ angle: 90, x: -50, y: 0 });
  expect(halfWay({ seconds: 2, moves: { body: turn(180) } }, [0, 0])).toMatchObject({
    angle: 90,
    x: 0,
    y: 50,
  });
});

it('refuses to move a missing part', () => {
  expect(() => halfWay({ seconds: 1, moves: { tail: turn(90) } })).toThrow('tail');
});
