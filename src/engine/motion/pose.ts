import type { Figure, FigureAnimation, Motion } from '../assets/asset.ts';
import { type Curve, curveOf, valueAt } from './curve.ts';

/** Fields of each part in a pose, in the order of the figure's parts. */
export const POSE_FIELDS = ['x', 'y', 'scaleX', 'scaleY', 'angle', 'alpha'] as const satisfies Motion[];
export const POSE_STRIDE = POSE_FIELDS.length;

/** The fields of all parts, one after the other. */
export type Pose = Float32Array;

interface PoseTrack {
  place: number;
  curve: Curve;
}

const tracksOf = new WeakMap<FigureAnimation, PoseTrack[]>();

export function createPose(figure: Figure): Pose {
  return new Float32Array(figure.parts.length * POSE_STRIDE);
}

/** Writes the transforms of the figure at rest. */
export function writeRestPose(pose: Pose, figure: Figure): void {
  let place = 0;
  for (const part of figure.parts) {
    for (const field of POSE_FIELDS) pose[place++] = part[field];
  }
}

/** Writes the fields that the animation changes; all others keep their values. */
export function writeAnimatedPose(
  pose: Pose,
  figure: Figure,
  animation: FigureAnimation,
  time: number,
): void {
  let tracks = tracksOf.get(animation);
  if (!tracks) {
    tracks = prepare(figure, animation);
    tracksOf.set(animation, tracks);
  }
  for (const { place, curve } of tracks) pose[place] = valueAt(curve, time);
}

function prepare(figure: Figure, animation: FigureAnimation): PoseTrack[] {
  return animation.tracks.flatMap(({ part, motion, keys }) => {
    const index = figure.parts.findIndex((other) => other.name === part);
    if (index < 0 || !keys.length) return [];
    return [{ place: index * POSE_STRIDE + POSE_FIELDS.indexOf(motion), curve: curveOf(keys) }];
  });
}
