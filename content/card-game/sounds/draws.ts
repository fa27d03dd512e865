import { assetTable } from '../../asset-table.ts';
import { sound } from '../../sounds/effects.ts';

const ring = (at: number) => ({
  at,
  pitch: 1240,
  volume: 0.2,
  shape: 'square' as const,
  slide: 3,
  sustain: 0.03,
  release: 0.03,
});

/** The alarm clock before a card is unveiled. */
export const draws = assetTable('music', 'sound', {
  'sounds/alarm': { ...sound(...[0, 0.07, 0.14, 0.21].map(ring)), softer: 6 },
});
