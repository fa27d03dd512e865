import { assetTable } from '../../../asset-table.ts';
import { track } from '../../../views/kit/clips.ts';

/** Degrees after which the sun's rays look the same again: every third one is wide. */
const PERIOD = 45;

type Track = ReturnType<typeof track>;
const loop = (length: number, ...tracks: Track[]) => ({ length, loop: true, tracks });

/** Animations of the sky, and of the objects in places. */
export const clips = assetTable('card-game', 'clip', {
  'sky/drift': {
    length: 60,
    loop: true,
    tracks: [
      track('rays', 'angle', [0, 0], [60, -PERIOD]),
      track('cloud1', 'x', [0, -280], [15, -262], [45, -298], [60, -280]),
      track('cloud2', 'x', [0, 320], [20, 296], [50, 340], [60, 320]),
    ],
  },
  // Motions of `moving`, by their names
  'place/bob': loop(2.4, track('body', 'y', [0, 0], [1.2, 7], [2.4, 0])),
  'place/breathe': loop(3.2, track('body', 'scaleY', [0, 1], [1.6, 1.045], [3.2, 1])),
  'place/sway': loop(3.6, track('body', 'angle', [0, -3], [1.8, 3], [3.6, -3])),
  /** Waits, and then shakes to invite a tap. */
  'place/beckon': loop(
    2.6,
    track('body', 'angle', [0, 0], [1.8, 0], [1.9, -6], [2.05, 6], [2.2, -5], [2.35, 3], [2.6, 0]),
    track('body', 'scaleX', [0, 1], [1.75, 1], [1.95, 1.07], [2.35, 1.07], [2.6, 1]),
    track('body', 'scaleY', [0, 1], [1.75, 1], [1.95, 1.07], [2.35, 1.07], [2.6, 1]),
  ),
  'place/drift': loop(16, track('body', 'x', [0, 0], [8, 26], [16, 0])),
  /** For a figure with two feet: nodes "body", "foot1" and "foot2". */
  'place/run': loop(
    0.6,
    track('body', 'y', [0, 0], [0.15, 9], [0.3, 0], [0.45, 9], [0.6, 0]),
    track('body', 'angle', [0, -4], [0.3, 3], [0.6, -4]),
    track('foot1', 'x', [0, -34], [0.3, 12], [0.6, -34]),
    track('foot1', 'y', [0, 0], [0.15, 14], [0.3, 0], [0.6, 0]),
    track('foot2', 'x', [0, 34], [0.3, -12], [0.6, 34]),
    track('foot2', 'y', [0, 0], [0.3, 0], [0.45, 14], [0.6, 0]),
  ),
  'place/turn': loop(24, track('body', 'angle', [0, 0], [24, -360])),
});
