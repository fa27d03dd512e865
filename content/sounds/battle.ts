/*
 * Defines the battle's sounds as notes for a synthesiser, grouped by how often they play; the
 * table at the end lowers three of the groups by some decibels. Where one hit repeats, its notes
 * come from `map` over the start times. `lasting` overlaps two notes: with 0.5 seconds, the first
 * rises until 0.5 and fades until 1, while the second rises from 0.5 and fades until 1.5, which,
 * in a loop of 1 second, falls on the first note's next rise. Its voice must not set `at`, as that
 * would replace both start times.
 */
import { assetTable } from '../asset-table.ts';
import { bell, melody, softer, sound } from './effects.ts';
import type { Note, Tone } from './tone.ts';

/**
 * The common shot: one note whose pitch drops while it fades out within 0.07 seconds. The three
 * shots in the table use 780, 720 and 840 hertz and differ in nothing else, so they sound like
 * variants of one shot. The volume of 0.18 doesn't decide how loud a shot is in the game, as the
 * build levels all sounds; the decibels of its group do that.
 */
const shot = (pitch: number): Tone =>
  sound({ pitch, volume: 0.18, shape: 'triangle', slide: -14, release: 0.07 });

/** A sound that lasts as long as its bullet flies: each note fades into the next. */
const lasting = (seconds: number, voice: Note): Tone => ({
  notes: [0, seconds].map((at) => ({ at, ...voice, attack: seconds, release: seconds })),
  loop: 2 * seconds,
});

/** The loudest sounds: turning points of a battle, and the player's own actions. */
const turns = {
  'sounds/cardTaken': sound(...melody('C5 G5 C6', 0.05, { ...bell, volume: 0.2 })),
  'sounds/wallBreak': sound(
    { pitch: 60, volume: 0.45, shape: 'noise', curve: 0.7, slide: -0.4, release: 0.55, filter: -1400 },
    ...[0.08, 0.17, 0.3].map((at) => ({ at, pitch: 210, volume: 0.16, slide: -4, release: 0.08, noise: 1 })),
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
};

/** Occasional announcements. */
const news = {
  /** A heartbeat that repeats while the wall is nearly destroyed. */
  'sounds/wallDanger': sound(
    ...[0, 0.2].map((at) => ({
      ...{ at, pitch: 280 - 200 * at, volume: 0.2, shape: 'triangle' as const, curve: 0.4 },
      ...{ slide: -1, attack: 0.01, release: 0.18 },
    })),
    { pitch: 740, volume: 0.16, shape: 'triangle', attack: 0.02, sustain: 0.1, release: 0.25 },
  ),
  'sounds/cards': sound(
    ...[0, 0.06, 0.12].map((at) => ({
      ...{ at, pitch: 900 + 2000 * at, volume: 0.1, shape: 'noise' as const },
      ...{ curve: 0.5, attack: 0.015, release: 0.05, filter: 900 },
    })),
  ),
  'sounds/wave': sound(
    ...melody('A4 E5', 0.14, { ...bell, shape: 'square', curve: 0.6, volume: 0.1, release: 0.3 }),
  ),
  'sounds/breakGlass': sound(
    { pitch: 2400, volume: 0.1, shape: 'noise', curve: 0.4, release: 0.12 },
    ...melody('E6 B6 G6', 0.035, { ...bell, volume: 0.1, release: 0.12 }),
  ),
};

/** Shots of the player's side. Several play at once, for minutes. */
const weapons = {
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
    filter: -2600,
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
    pitch: 170,
    volume: 0.34,
    shape: 'square',
    curve: 0.7,
    repeat: 0.09,
    slide: 1,
    sustain: 0.35,
    release: 0.2,
  }),
  'sounds/bulletDragon': sound({
    pitch: 290,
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
};

/** The quietest sounds: they play several times a second, or without a pause. */
const incessant = {
  'sounds/bulletFlame': lasting(0.5, { pitch: 120, shape: 'noise', filter: -1300 }),
  'sounds/bulletFocus': lasting(0.5, { pitch: 320, shape: 'saw', wobble: 6 }),
  'sounds/enemyDown': sound({
    pitch: 300,
    volume: 0.16,
    shape: 'triangle',
    slide: 14,
    release: 0.09,
    noise: 0.2,
  }),
  'sounds/wallHit': sound(
    { pitch: 260, volume: 0.26, shape: 'triangle', slide: -3, release: 0.1 },
    { pitch: 300, volume: 0.2, shape: 'noise', release: 0.06, filter: -1200 },
  ),
  'sounds/bulletShot1': shot(780),
  'sounds/bulletShot2': shot(720),
  'sounds/bulletShot3': shot(840),
  'sounds/bulletBaseHit1': sound({
    pitch: 360,
    volume: 0.2,
    shape: 'square',
    slide: -7,
    release: 0.06,
    noise: 0.8,
  }),
  'sounds/bulletBaseHit2': sound({
    pitch: 430,
    volume: 0.2,
    shape: 'square',
    slide: -8,
    release: 0.06,
    noise: 0.6,
  }),
};

/**
 * Loudness is decided here, not in the notes: the turning points keep the usual level, and the
 * other groups lie 4, 8 and 12 decibels below it, which is about 63, 40 and 25 percent of the
 * amplitude. To make a sound louder or quieter against the others, move it to another group, since
 * a new `volume` on a single note is levelled out again. Paths must differ between the groups:
 * with the same path in two of them, the later spread replaces the earlier sound without an error.
 */
export const battle = assetTable('music', 'sound', {
  ...turns,
  ...softer(4, news),
  ...softer(8, weapons),
  ...softer(12, incessant),
});
