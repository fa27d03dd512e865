import { assetTable } from '../asset-table.ts';

/** Three rising notes that play after an upgrade. */
export const praise = assetTable('music', 'sound', {
  'sounds/sound_develop': {
    notes: [523, 659, 784].map((pitch, i) => ({
      at: i * 0.09,
      pitch,
      volume: 0.4,
      shape: 'triangle' as const,
      sustain: 0.05,
      release: 0.22,
    })),
  },
});
