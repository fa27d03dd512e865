import { assetTable } from '../../asset-table.ts';
import { track } from '../kit/index.ts';

/**
 * Seconds of a wave's announcement. The battle removes it after a number of frames, which take this long at its higher
 * speed.
 */
const NEWS = 1.5;
/** Seconds of one pulse of the warning before a boss. */
const BEAT = 0.6;
const HALF = BEAT / 2;

export const battleClips = assetTable('ui', 'clip', {
  'battle/arrive': {
    length: NEWS,
    loop: false,
    tracks: [
      track('', 'scaleY', [0, 0], [0.12, 1.15], [0.2, 1]),
      track('', 'opacity', [0, 255], [NEWS - 0.2, 255], [NEWS, 0]),
      track('waveCueTxt', 'x', [0, -420], [0.22, 16], [0.3, 0], [NEWS - 0.2, 0], [NEWS, 260]),
    ],
  },
  /** On the card that repairs the wall. */
  'battle/hammer': {
    length: 0.8,
    loop: true,
    tracks: [track('', 'angle', [0, -10], [0.4, -35], [0.55, 20], [0.8, -10])],
  },
  'battle/warn': {
    length: BEAT,
    loop: true,
    tracks: [
      track('glow', 'opacity', [0, 60], [HALF, 220], [BEAT, 60]),
      track('band', 'scaleY', [0, 1], [HALF, 1.12], [BEAT, 1]),
      track('warning/warningText', 'scaleX', [0, 1], [HALF, 1.12], [BEAT, 1]),
      track('warning/warningText', 'scaleY', [0, 1], [HALF, 1.12], [BEAT, 1]),
      track('warning/skullLeft', 'angle', [0, -14], [HALF, 14], [BEAT, -14]),
      track('warning/skullRight', 'angle', [0, 14], [HALF, -14], [BEAT, 14]),
    ],
  },
});
