/*
 * Composes the background music from strings in which each sign stands for one step of time.
 * `part` turns such a line into timed notes for one voice, `drums` does so for beats, and `bars`
 * and `drive` write lines of chords and basses to be passed to `part`. A piece lays several voices
 * over each other and loops after 256 steps. The voices aren't checked against each other or
 * against the loop, so a sign too many or too few shifts the rest of its line against the others.
 */
import { assetTable } from '../asset-table.ts';
import { pitchOf } from './effects.ts';
import type { Note, Tone } from './tone.ts';

type Voice = Omit<Note, 'at' | 'pitch'>;

/**
 * The notes of one voice, one for each step: `part('C4 - E4 .', 0.3, lute)`. "-" lets the last note ring, "." is a
 * pause.
 */
export function part(line: string, step: number, voice: Voice): Note[] {
  const signs = line.trim().split(/\s+/);
  return signs.flatMap((sign, i) => {
    if (sign === '-' || sign === '.') return [];
    // Counts the steps that the note lasts, its own included; the end of the line stops the count
    // too. In `C4 - E4 .` with steps of 0.3, C4 starts at 0 and holds 0.3 longer than the voice's
    // own sustain, while E4 starts at 0.6 and holds no longer than the voice says. A "-" after a
    // pause or at the start extends nothing.
    let held = 1;
    while (signs[i + held] === '-') held++;
    return [
      { ...voice, at: i * step, pitch: pitchOf(sign), sustain: (voice.sustain ?? 0) + (held - 1) * step },
    ];
  });
}

/** Drum beats, one for each step: "x" low, "o" high, "h" hi-hat. */
function drums(line: string, step: number): Note[] {
  const sounds: Record<string, Omit<Note, 'at'>> = {
    x: { pitch: 110, volume: 0.34, slide: -3, release: 0.12 },
    o: { pitch: 260, volume: 0.13, shape: 'noise', curve: 1.2, release: 0.1 },
    h: { pitch: 3000, volume: 0.04, shape: 'noise', release: 0.03 },
  };
  // Spaces just group the beats and take no time, unlike in `part`, where they separate the signs.
  // A sign without a sound, such as ".", is a silent step: it still counts in `i`.
  return Array.from(line.replace(/\s/g, '')).flatMap((sign, i) => {
    const sound = sounds[sign];
    return sound ? [{ ...sound, at: i * step }] : [];
  });
}

/** Notes of each chord: two low ones, then four for the lute. */
const CHORDS: Record<string, string> = {
  C: 'C3 G3 C4 E4 G4 C5',
  Dm: 'D3 A3 D4 F4 A4 D5',
  Em: 'E3 B3 B3 E4 G4 B4',
  F: 'F2 C3 C4 F4 A4 C5',
  G: 'G2 D3 B3 D4 G4 B4',
  Am: 'A2 E3 C4 E4 A4 C5',
};

/** One bar for each chord: `bars('C G', '0 2 3 4')` plays the notes with these indices of both chords. */
export function bars(chords: string, places: string): string {
  const bar = (chord: string) => {
    const tones = CHORDS[chord]!.split(' ');
    // Only digits are replaced, so "-" and "." reach `part` unchanged. For C, `0 2 3 4` becomes
    // `C3 C4 E4 G4`. Indices go from 0 to 5; a higher one would put the word "undefined" into the
    // line, at which `pitchOf` throws.
    return places.replace(/\d/g, (place) => tones[Number(place)]!);
  };
  // The space at the end lets results be joined with + without two notes running together.
  return `${chords.split(' ').map(bar).join(' ')} `;
}

// Curves below 1 add overtones, without which phone speakers don't play low notes.
export const lute: Voice = {
  ...{ volume: 0.12, shape: 'triangle', curve: 0.7 },
  ...{ attack: 0.004, decay: 0.08, held: 0.35, release: 0.3 },
};
export const pipe: Voice = {
  volume: 0.1,
  shape: 'sine',
  curve: 0.85,
  attack: 0.03,
  sustain: 0.1,
  release: 0.14,
  tremolo: 0.15,
  repeat: 0.18,
};
export const chime: Voice = {
  volume: 0.12,
  shape: 'triangle',
  attack: 0.004,
  decay: 0.1,
  held: 0.4,
  release: 0.6,
};
export const bass: Voice = {
  ...{ volume: 0.09, shape: 'triangle', curve: 0.4 },
  ...{ attack: 0.006, sustain: 0.08, release: 0.12 },
};
const lead: Voice = {
  volume: 0.07,
  shape: 'square',
  attack: 0.005,
  sustain: 0.05,
  release: 0.08,
};

/**
 * Music of the main screens: a pipe over a lute, answered by a chime. Players hear it for half an hour, so it is long
 * and hardly repeats.
 */
function town(): Tone {
  const step = 0.3;
  const song = [
    'C Am F G C Am Dm G',
    'Am Em F C Dm Am F G',
    'C Em F G C Am F C',
    'F G Em Am F G C G',
  ] as const;
  const rolling = '2 4 5 4 3 4 5 4';
  // Both patterns fill 8 steps, but this one has four notes, each held for two steps. It
  // accompanies the chime's passages, the rolling one the pipe's.
  const resting = '2 - 4 - 5 - 4 -';
  // 64 steps, which are 8 bars or a quarter of the piece. The pipe plays in the first and third
  // quarter and the chime in the second and fourth, so each needs pauses of this length to stay in
  // its place.
  const silence = '. '.repeat(64);
  const notes = [
    ...part(
      bars(song[0], rolling) + bars(song[1], resting) + bars(song[2], rolling) + bars(song[3], resting),
      step,
      lute,
    ),
    ...part(bars(song.join(' '), '0 - - - 1 - - -'), step, bass),
    ...part(
      `E5 - - D5 C5 - - .  A4 - C5 - D5 - - -  C5 - A4 - G4 - A4 -  G4 - - - . . . .
       E5 - G5 - A5 - G5 -  E5 - D5 - C5 - - .  D5 - E5 - D5 - A4 -  G4 - - - . . . .
       ${silence}
       E5 - G5 E5 D5 - C5 -  E5 - - - . . B4 -  C5 - D5 - E5 - D5 -  D5 - - - . . . .
       G5 - - A5 G5 - E5 -  C5 - - - . . E5 -  D5 - C5 - A4 - C5 -  C5 - - - - - . .`,
      step,
      pipe,
    ),
    ...part(
      `${silence}
       . . E5 - A5 - - -  G5 - E5 - - - . .  . . C5 - A5 - G5 -  E5 - - - - - . .
       . . D5 - A5 - G5 -  E5 - - C5 - - . .  A4 - C5 - D5 - C5 -  D5 - - - - - . .
       ${silence}
       C6 - - - . . . .  B5 - - - . . . .  G5 - - - . . . .  A5 - - - E5 - - -
       A5 - - - C6 - - -  B5 - - - D5 - - -  E5 - - - . . . .  D5 - - - . . . .`,
      step,
      chime,
    ),
  ];
  return { notes, loop: 256 * step, isMusic: true, softer: 4 };
}

/** Four bars of a driving bass, with a step down in each. */
function drive(tone: string, below: string): string {
  const [low, high] = [2, 3].map((octave) => tone + octave);
  // For A and G one bar is `A2 . A2 A3 . A2 G2 A2`. Four bars make 32 steps, so a piece needs
  // eight calls to fill its loop.
  return `${low} . ${low} ${high} . ${low} ${below}2 ${low} `.repeat(4);
}

/** Battle music: drums, bass, and a melody that rises. */
function fight(): Tone {
  const step = 0.15;
  // The two drum lines follow each other: the first has 128 steps, and the second starts with 128
  // silent ones.
  const notes = [
    ...drums(`${'xhohxxoh'.repeat(12)} xhohxooo xxohxooo xhohxoxo oooooooo`, step),
    ...drums(`${'.'.repeat(128)} ${'xhhhohhh'.repeat(8)} ${'xhohxxoh'.repeat(6)} xhohxooo oooooooo`, step),
    ...part(
      drive('A', 'G') +
        drive('F', 'E') +
        drive('D', 'C') +
        drive('E', 'D') +
        drive('F', 'E') +
        drive('G', 'F') +
        drive('A', 'G') +
        drive('E', 'D'),
      step,
      bass,
    ),
    ...part(
      `A4 - - C5 - - E5 -  D5 - C5 - D5 - E5 -  A4 - - - . . . .  G4 - A4 - C5 - D5 -
       C5 - - A4 - - F4 -  A4 - C5 - D5 - C5 -  F5 - E5 - D5 - C5 -  A4 - - - . . . .
       D5 - - F5 - - A5 -  G5 - F5 - E5 - D5 -  F5 - - - E5 - D5 -  C5 - D5 - E5 - F5 -
       E5 - - - G#4 - B4 -  E5 - - - . . . .  E5 - D5 - C5 - B4 -  G#4 - B4 - E5 - - -
       C5 - - - A4 - C5 -  F5 - - - E5 - D5 -  C5 - - - A4 - - -  . . . . A4 - C5 -
       D5 - - - B4 - D5 -  G5 - - - F5 - E5 -  D5 - - - B4 - - -  . . . . B4 - D5 -
       E5 - - - C5 - E5 -  A5 - - - G5 - E5 -  C5 - D5 - E5 - G5 -  A5 - - - - - . .
       G#5 - - - E5 - - -  B4 - - - E5 - - -  D5 - C5 - B4 - G#4 -  B4 - - - . . . .`,
      step,
      lead,
    ),
  ];
  return { notes, loop: 256 * step, isMusic: true, softer: 4 };
}

interface March {
  step: number;
  /** Drum beats of 32 steps, which repeat. */
  beat: string;
  /** Bass note of each line, and the note below it. */
  tones: string;
  /**
   * Eight lines of 32 signs, for 256 steps in all. The fifth line must start with a note or a
   * pause, as the second voice is cut there and a "-" at the cut would be lost.
   */
  lines: string;
  /** A second voice that joins the melody in the second half. */
  answer: Voice;
}

/** Further battle music, in eight lines. */
function march({ step, beat, tones, lines, answer }: March): Tone {
  const basses = tones.split(' ').map((pair) => {
    const [tone, below] = pair.split('/');
    return drive(tone!, below!);
  });
  // Pauses for the first 128 steps, then the melody's own signs from the 129th on, so the second
  // voice doubles the lead at the same pitch and time.
  const half = `${'. '.repeat(128)} ${lines.trim().split(/\s+/).slice(128).join(' ')}`;
  const notes = [
    ...drums(beat.repeat(8), step),
    ...part(basses.join(''), step, bass),
    ...part(lines, step, lead),
    ...part(half, step, answer),
  ];
  // Steps are in seconds, so a step of 0.155 gives a loop of 39.68 seconds.
  return { notes, loop: 256 * step, isMusic: true, softer: 4 };
}

/** A cheerful one. */
const parade = march({
  step: 0.155,
  beat: 'xhohxhoh xhohxhoo xhohxhoh xhoxxooo',
  tones: 'C/B G/F A/G F/E C/B G/F F/E C/B',
  lines: `
    E4 - - - G4 - - -  C5 - - - G4 - E4 -  F4 - E4 - D4 - E4 -  C4 - - - . . . .
    D4 - - - G4 - - -  B4 - - - G4 - D4 -  E4 - D4 - B3 - D4 -  G4 - - - . . . .
    A4 - - - C5 - - -  E5 - - - C5 - A4 -  B4 - C5 - D5 - C5 -  A4 - - - . . . .
    F4 - A4 - C5 - - -  D5 - C5 - A4 - F4 -  G4 - A4 - C5 - A4 -  G4 - - - - - . .
    C5 - C5 - E5 - - -  D5 - C5 - G4 - - -  A4 - G4 - E4 - G4 -  C5 - - - . . . .
    B4 - B4 - D5 - - -  C5 - B4 - G4 - - -  A4 - B4 - C5 - D5 -  B4 - - - . . . .
    A4 - C5 - F5 - - -  E5 - D5 - C5 - - -  D5 - E5 - F5 - A5 -  G5 - F5 - E5 - D5 -
    E5 - - - C5 - - -  G4 - A4 - B4 - - -  C5 - - - - - - -  . . . . . . . .`,
  answer: chime,
});

/** A fast one. */
const chase = march({
  step: 0.135,
  beat: 'xhxhohxh xhxhohxo xhxhohxh xxohoooo',
  tones: 'E/D C/B A/G D/C E/D C/B A/G B/A',
  lines: `
    E5 - B4 - E5 - G5 -  F#5 - E5 - D5 - B4 -  E5 - - - . . G4 A4  B4 - - - . . . .
    C5 - G4 - C5 - E5 -  D5 - C5 - B4 - G4 -  A4 - - - . . E4 G4  A4 - - - . . . .
    A4 - C5 - E5 - A5 -  G5 - E5 - D5 - C5 -  D5 - E5 - . . C5 D5  E5 - - - . . . .
    F#4 - A4 - D5 - F#5 -  E5 - D5 - C5 - A4 -  B4 - - - D5 - - -  B4 - - - . . . .
    G5 - F#5 - E5 - - -  B4 - - - E5 - - -  D5 - E5 - F#5 - G5 -  E5 - - - . . . .
    E5 - D5 - C5 - - -  G4 - - - C5 - - -  B4 - C5 - D5 - E5 -  C5 - - - . . . .
    C5 - E5 - A5 - - -  E5 - - - C5 - - -  A4 - B4 - C5 - E5 -  D5 - C5 - B4 - A4 -
    B4 - - - D#5 - - -  F#5 - - - A5 - - -  G5 - F#5 - D#5 - B4 -  B4 - - - . . . .`,
  answer: pipe,
});

/** A heavy one, for bosses. */
const giant = march({
  step: 0.17,
  beat: 'x..xo..x xx.xo.xo x..xo..x xxoxoooo',
  tones: 'A/G# F/E D/C# E/D# A/G# F/E D/C# E/D#',
  lines: `
    A3 - - - - - C4 -  B3 - - - G#3 - - -  A3 - - - E4 - - -  D#4 - - - E4 - - -
    F4 - - - - - A4 -  G4 - - - E4 - - -  F4 - - - C4 - - -  B3 - - - C4 - - -
    D4 - - - F4 - - -  A4 - G#4 - A4 - - -  F4 - - - D4 - - -  C4 - B3 - A3 - - -
    E4 - - - G#4 - - -  B4 - A#4 - B4 - - -  D5 - - - B4 - - -  G#4 - - - E4 - - -
    A4 - - - - - C5 -  B4 - - - G#4 - - -  A4 - - - E5 - - -  D#5 - - - E5 - - -
    F5 - - - - - A5 -  G5 - - - E5 - - -  F5 - - - C5 - - -  B4 - - - C5 - - -
    D5 - - - F5 - - -  A5 - G#5 - A5 - - -  F5 - - - D5 - - -  C5 - B4 - A4 - - -
    E5 - - - D5 - - -  B4 - - - G#4 - - -  E4 - - - - - - -  . . . . . . . .`,
  answer: pipe,
});

/**
 * The pieces are computed when the module loads, so a misspelt note in one of them already makes
 * the import fail.
 */
export const music = assetTable('music', 'sound', {
  bgm_zhucheng: town(),
  bgm_fight: fight(),
  bgm_fight2: parade,
  bgm_fight3: chase,
  bgm_boss: giant,
});
