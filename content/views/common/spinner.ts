/*
 * Builds the waiting ring from star sprites, and the looping clip that turns it: `spinner`
 * attaches `common:clips/turn`, one full turn in 1.2 seconds, to the ring's root.
 */
import { assetTable } from '../../asset-table.ts';
import { nodeWith, type Place, sprite, type ViewNode } from '../kit/index.ts';

export const turning = assetTable('common', 'clip', {
  'clips/turn': {
    length: 1.2,
    loop: true,
    tracks: [
      {
        path: '',
        property: 'angle',
        keys: [
          [0, 0],
          [1.2, -360],
        ],
      },
    ],
  },
});

const STARS = 8;

/** A rotating ring of stars, shown while the player has to wait. */
export function spinner(size: number, place: Place = {}): ViewNode {
  const stars = Array.from({ length: STARS }, (_, i) => {
    const angle = (2 * Math.PI * i) / STARS;
    // Stars grow and brighten with `i`, which gives the ring a head and a tail: at size 150, star
    // 0 has scale 0.25 and opacity 90, star 7 about 0.91 and 234.
    const scale = (0.25 + (0.75 * i) / STARS) * (size / 150);
    return sprite(`star${i}`, 'common:icon/star', {
      x: (Math.sin(angle) * size) / 2,
      y: (Math.cos(angle) * size) / 2,
      scaleX: scale,
      scaleY: scale,
      opacity: 90 + (165 * i) / STARS,
    });
  });
  const settings = { clips: [{ asset: 'common:clips/turn' }], autoplay: 'turn' };
  return nodeWith('SpriteSplash', 'Animation', { width: size, height: size, ...settings, ...place }, stars);
}
