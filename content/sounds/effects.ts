/*
 * Builds the sounds of the interface, and holds the helpers with which other sound tables write
 * notes. `melody` turns note names into timed notes through `pitchOf`, `sound` wraps notes into a
 * tone, and `softer` marks whole groups as quieter.
 */
import { assetTable } from '../asset-table.ts';
import type { Note, Tone } from './tone.ts';

export const sound = (...notes: Note[]): Tone => ({ notes });

/** Notes one after the other, `seconds` apart: `melody('C5 E5 G5', 0.07, bell)`. */
export function melody(notes: string, seconds: number, voice: Omit<Note, 'at' | 'pitch'>): Note[] {
  // With 0 seconds all notes start together, as a chord, which the victory sound uses for its last
  // three notes.
  return notes.split(' ').map((name, i) => ({ ...voice, at: i * seconds, pitch: pitchOf(name) }));
}

const STEPS = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Frequency of a note such as "A4" or "F#3", in hertz. */
export function pitchOf(name: string): number {
  // Accepts a capital letter, an optional sharp and one digit. Flats and other names don't match,
  // and taking apart the null result throws.
  const [, letter, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(name)!;
  const step = STEPS[letter as keyof typeof STEPS] + (sharp ? 1 : 0) + (Number(octave) - 4) * 12;
  // Counts semitones from A4, which is 9 above C4. C5 has step 12, so 440 * 2 ** (3 / 12) gives
  // about 523 hertz; F#3 has step -6 and gives about 185.
  return 440 * 2 ** ((step - 9) / 12);
}

/**
 * Spread it into a note before the properties that change it, since the later property wins.
 */
export const bell = {
  volume: 0.28,
  shape: 'triangle',
  attack: 0.005,
  decay: 0.05,
  held: 0.5,
  release: 0.25,
} as const;

/** Makes sounds quieter by some decibels, for those that play often. */
export const softer = (decibels: number, tones: Readonly<Record<string, Tone>>): Record<string, Tone> =>
  Object.fromEntries(Object.entries(tones).map(([path, tone]) => [path, { ...tone, softer: decibels }]));

const taps = {
  'sounds/click': sound({ pitch: 620, volume: 0.3, shape: 'triangle', slide: 8, release: 0.05 }),
  'sounds/ui_back': sound({ pitch: 520, volume: 0.3, shape: 'triangle', slide: -8, release: 0.06 }),
};

export const effects = assetTable('music', 'sound', {
  ...softer(6, taps),
  // With many rewards, it plays ten times a second.
  ...softer(3, { 'sounds/reward': sound(...melody('G5 C6 E6', 0.07, bell)) }),
  'sounds/rewardOpen': sound(...melody('C5 E5 G5 C6 E6 G6', 0.06, bell), {
    at: 0.36,
    pitch: 1600,
    volume: 0.1,
    shape: 'noise',
    release: 0.4,
  }),
  'sounds/sound_change': sound(
    { pitch: 380, volume: 0.3, shape: 'triangle', slide: 12, release: 0.12 },
    { at: 0.08, ...bell, pitch: 880 },
  ),
  'sounds/sound_fightsuccess': sound(
    ...melody('C5 C5 C5 G5', 0.13, { ...bell, shape: 'square', curve: 0.5, volume: 0.16 }),
    ...melody('E5 G5 C6', 0, { ...bell, release: 0.9 }).map((note) => ({ ...note, at: 0.52 })),
  ),
  ...softer(3, {
    'sounds/sound_fightfail': sound(
      ...melody('E4 D#4 D4 C#4', 0.24, { ...bell, shape: 'saw', volume: 0.3, release: 0.4 }),
    ),
  }),
  'sounds/battleWarning': sound(
    ...[0, 0.5, 1].map((at) => ({
      at,
      pitch: 330,
      volume: 0.28,
      shape: 'square' as const,
      slide: 2.2,
      sustain: 0.3,
      release: 0.1,
    })),
  ),
});
