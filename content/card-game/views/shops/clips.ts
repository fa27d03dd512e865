import { assetTable } from '../../../asset-table.ts';
import { track } from '../kit/index.ts';

/** The shopkeeper's snoring. */
export const clips = assetTable('card-game', 'clip', {
  'shop/snore': {
    length: 4,
    loop: true,
    tracks: [
      track('zzz', 'opacity', [0, 0], [0.6, 255], [2.4, 255], [3.2, 0], [4, 0]),
      track('zzz', 'y', [0, 40], [3.2, 92], [4, 40]),
      track('zzz', 'x', [0, 70], [1.6, 92], [3.2, 84], [4, 70]),
    ],
  },
});
