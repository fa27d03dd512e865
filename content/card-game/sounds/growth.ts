import { assetTable } from '../../asset-table.ts';
import { bell, melody, sound } from '../../sounds/effects.ts';

/** Sounds for a card's next level, and for its awakening. */
export const growth = assetTable('music', 'sound', {
  'sounds/LevelUP': sound(...melody('C5 E5 G5 C6', 0.06, bell)),
  'sounds/Break': sound(
    { pitch: 240, volume: 0.24, shape: 'noise', slide: 10, sustain: 0.2, release: 0.25 },
    ...melody('G4 C5 E5 G5 C6 E6', 0.08, { ...bell, release: 0.5 }).map((note) => ({
      ...note,
      at: note.at! + 0.16,
    })),
  ),
});
