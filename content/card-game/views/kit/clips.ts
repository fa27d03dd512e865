import { tableOf } from '../../../table.ts';
import { track } from '../../../views/kit/clips.ts';

/** Of the sun's beams: every third one is wide. */
const PERIOD = 45;

/** The sky is awake, if only just. */
export const clips = tableOf('card-game', 'clip', {
  'sky/drift': {
    length: 60,
    loop: true,
    tracks: [
      track('rays', 'angle', [0, 0], [60, -PERIOD]),
      track('cloud1', 'x', [0, -280], [15, -262], [45, -298], [60, -280]),
      track('cloud2', 'x', [0, 320], [20, 296], [50, 340], [60, 320]),
    ],
  },
});
