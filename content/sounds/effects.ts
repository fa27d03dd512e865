import { tableOf } from '../table.ts';
import type { Note, Tone } from './tone.ts';

const sound = (...notes: Note[]): Tone => ({ notes });

/** Notes one after the other, for example "C5 E5 G5". */
export function melody(notes: string, seconds: number, voice: Omit<Note, 'at' | 'pitch'>): Note[] {
  return notes.split(' ').map((name, i) => ({ ...voice, at: i * seconds, pitch: pitchOf(name) }));
}

const STEPS = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Hertz of a note such as "A4" or "F#3". */
export function pitchOf(name: string): number {
  const [, letter, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(name)!;
  const step = STEPS[letter as keyof typeof STEPS] + (sharp ? 1 : 0) + (Number(octave) - 4) * 12;
  return 440 * 2 ** ((step - 9) / 12);
}

const shot = (pitch: number): Tone =>
  sound({ pitch, volume: 0.18, shape: 'triangle', slide: -14, release: 0.07 });

const bell = {
  volume: 0.28,
  shape: 'triangle',
  attack: 0.005,
  decay: 0.05,
  held: 0.5,
  release: 0.25,
} as const;

export const effects = tableOf('music', 'sound', {
  'sounds/click': sound({ pitch: 620, volume: 0.3, shape: 'triangle', slide: 8, release: 0.05 }),
  'sounds/ui_back': sound({ pitch: 520, volume: 0.3, shape: 'triangle', slide: -8, release: 0.06 }),
  'sounds/reward': sound(...melody('G5 C6 E6', 0.07, bell)),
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
  'sounds/sound_fightfail': sound(
    ...melody('E4 D#4 D4 C#4', 0.24, { ...bell, shape: 'saw', volume: 0.3, release: 0.4 }),
  ),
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

  // Heard for a whole battle: soft, short and low, so that they lie below all else
  'sounds/enemyDown': sound({
    pitch: 300,
    volume: 0.16,
    shape: 'triangle',
    slide: 14,
    release: 0.09,
    noise: 0.2,
  }),
  'sounds/wallHit': sound({ pitch: 95, volume: 0.26, slide: -2, release: 0.13, noise: 0.5 }),
  'sounds/breakGlass': sound(
    { pitch: 2400, volume: 0.1, shape: 'noise', curve: 0.4, release: 0.12 },
    ...melody('E6 B6 G6', 0.035, { ...bell, volume: 0.1, release: 0.12 }),
  ),
  // Heard now and then
  'sounds/wallBreak': sound(
    { pitch: 60, volume: 0.45, shape: 'noise', curve: 0.7, slide: -0.4, release: 0.55, filter: -1400 },
    ...[0.08, 0.17, 0.3].map((at) => ({ at, pitch: 210, volume: 0.16, slide: -4, release: 0.08, noise: 1 })),
  ),
  /** A heart that beats: heard for as long as the wall is about to fall. */
  'sounds/wallDanger': sound(
    { pitch: 110, volume: 0.34, shape: 'triangle', slide: -1, attack: 0.01, release: 0.16 },
    { at: 0.2, pitch: 92, volume: 0.26, shape: 'triangle', slide: -1, attack: 0.01, release: 0.2 },
    { pitch: 440, volume: 0.08, shape: 'triangle', attack: 0.02, sustain: 0.1, release: 0.25 },
  ),
  'sounds/bossDown': sound(
    { pitch: 55, volume: 0.5, shape: 'noise', curve: 0.8, slide: -0.3, release: 0.8, filter: -1700 },
    ...melody('G4 C5 E5 G5', 0.08, { ...bell, volume: 0.2 }).map((note) => ({
      ...note,
      at: note.at! + 0.15,
    })),
  ),
  'sounds/superStart': sound(
    { pitch: 160, volume: 0.3, shape: 'saw', slide: 9, attack: 0.04, sustain: 0.12, release: 0.25 },
    { at: 0.16, ...bell, pitch: 1047 },
  ),
  'sounds/cards': sound(
    ...[0, 0.06, 0.12].map((at) => ({
      ...{ at, pitch: 900 + 2000 * at, volume: 0.1, shape: 'noise' as const },
      ...{ curve: 0.5, attack: 0.015, release: 0.05, filter: 900 },
    })),
  ),
  'sounds/cardTaken': sound(...melody('C5 G5 C6', 0.05, { ...bell, volume: 0.2 })),
  'sounds/wave': sound(
    ...melody('A4 E5', 0.14, { ...bell, shape: 'square', curve: 0.6, volume: 0.1, release: 0.3 }),
  ),

  // Twice a second for minutes: three that differ a little tire nobody
  'sounds/bulletShot1': shot(780),
  'sounds/bulletShot2': shot(720),
  'sounds/bulletShot3': shot(840),
  'sounds/bulletSuper': sound({
    pitch: 340,
    volume: 0.32,
    shape: 'saw',
    slide: -5,
    release: 0.2,
    echo: 0.04,
  }),
  'sounds/bulletSpray': sound(
    ...melody('E6 G6 B6 E7', 0.025, { shape: 'triangle', volume: 0.1, slide: -3, release: 0.08 }),
  ),
  'sounds/bulletPierce': sound(
    { pitch: 1500, volume: 0.1, shape: 'saw', slide: -9, release: 0.22, filter: -3000 },
    { pitch: 260, volume: 0.2, shape: 'triangle', slide: -4, release: 0.12 },
  ),
  'sounds/bulletBounce': sound({ pitch: 210, volume: 0.3, shape: 'triangle', slide: 16, release: 0.14 }),
  'sounds/bulletThrow': sound({ pitch: 420, volume: 0.2, slide: 9, release: 0.12, noise: 0.4 }),
  'sounds/bulletFire': sound({
    pitch: 190,
    volume: 0.3,
    shape: 'noise',
    curve: 0.6,
    slide: -2,
    release: 0.28,
    filter: -1800,
  }),
  'sounds/bulletFlame': sound({
    pitch: 120,
    volume: 0.22,
    shape: 'noise',
    sustain: 0.5,
    release: 0.1,
    attack: 0.08,
    filter: -1300,
  }),
  'sounds/bulletIce': sound(
    { pitch: 1300, volume: 0.14, shape: 'triangle', slide: -3, release: 0.18 },
    { at: 0.04, pitch: 1900, volume: 0.1, shape: 'triangle', release: 0.2 },
  ),
  'sounds/bulletThunder': sound({
    pitch: 90,
    volume: 0.4,
    shape: 'noise',
    curve: 1.4,
    slide: -0.6,
    release: 0.45,
  }),
  'sounds/bulletLaser': sound({
    pitch: 900,
    volume: 0.2,
    shape: 'saw',
    slide: -6,
    sustain: 0.12,
    release: 0.2,
    wobble: 20,
  }),
  'sounds/bulletFocus': sound({
    pitch: 240,
    volume: 0.14,
    shape: 'saw',
    sustain: 0.5,
    attack: 0.05,
    release: 0.05,
    wobble: 6,
  }),
  'sounds/bulletWind': sound({
    pitch: 500,
    volume: 0.2,
    shape: 'noise',
    attack: 0.1,
    slide: 3,
    release: 0.25,
    filter: -2400,
  }),
  'sounds/bulletWheel': sound({
    pitch: 700,
    volume: 0.14,
    shape: 'saw',
    repeat: 0.05,
    slide: 6,
    sustain: 0.15,
    release: 0.15,
  }),
  'sounds/bulletChariot': sound({
    pitch: 70,
    volume: 0.34,
    shape: 'square',
    curve: 0.7,
    repeat: 0.09,
    slide: 1,
    sustain: 0.35,
    release: 0.2,
  }),
  'sounds/bulletDragon': sound({
    pitch: 150,
    volume: 0.36,
    shape: 'saw',
    slide: -1.4,
    attack: 0.06,
    sustain: 0.2,
    release: 0.4,
    noise: 0.6,
  }),
  'sounds/bulletBlast': sound({
    pitch: 70,
    volume: 0.42,
    shape: 'noise',
    curve: 0.8,
    slide: -0.5,
    release: 0.4,
    filter: -1500,
  }),
  'sounds/bulletBaseHit1': sound({
    pitch: 170,
    volume: 0.2,
    shape: 'square',
    slide: -5,
    release: 0.06,
    noise: 0.8,
  }),
  'sounds/bulletBaseHit2': sound({
    pitch: 220,
    volume: 0.2,
    shape: 'square',
    slide: -6,
    release: 0.06,
    noise: 0.6,
  }),
});
