import { assetTable } from '../../asset-table.ts';
import { bell, melody, softer, sound } from '../../sounds/effects.ts';

/** The end of a fight: a wake-up call for the winners, and a yawn for the others. */
export const fights = assetTable('music', 'sound', {
  'sounds/Victory': sound(
    ...melody('G4 C5 E5 G5 E5 G5', 0.11, { ...bell, shape: 'square', curve: 0.5, volume: 0.15 }),
    ...melody('E5 G5 C6', 0, { ...bell, release: 0.9 }).map((note) => ({ ...note, at: 0.68 })),
  ),
  ...softer(3, {
    'sounds/Lose': sound(
      { pitch: 300, volume: 0.3, shape: 'triangle', slide: 2, attack: 0.15, release: 0.35 },
      { at: 0.45, pitch: 420, volume: 0.3, shape: 'triangle', slide: -1.6, attack: 0.05, release: 0.8 },
    ),
  }),
});
