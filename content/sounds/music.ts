import { tableOf } from '../table.ts';
import { pitchOf } from './effects.ts';
import type { Note, Tone } from './tone.ts';

type Voice = Omit<Note, 'at' | 'pitch'>;

/** A line of notes, one for each step; "-" lets the last one ring, "." is silent. */
function part(line: string, step: number, voice: Voice): Note[] {
  const signs = line.trim().split(/\s+/);
  return signs.flatMap((sign, i) => {
    if (sign === '-' || sign === '.') return [];
    let held = 1;
    while (signs[i + held] === '-') held++;
    return [
      { ...voice, at: i * step, pitch: pitchOf(sign), sustain: (voice.sustain ?? 0) + (held - 1) * step },
    ];
  });
}

/** Drums by sign: "x" low, "o" high, "h" a tick. */
function drums(line: string, step: number): Note[] {
  const sounds: Record<string, Omit<Note, 'at'>> = {
    x: { pitch: 110, volume: 0.34, slide: -3, release: 0.12 },
    o: { pitch: 260, volume: 0.13, shape: 'noise', curve: 1.2, release: 0.1 },
    h: { pitch: 3000, volume: 0.04, shape: 'noise', release: 0.03 },
  };
  return Array.from(line.replace(/\s/g, '')).flatMap((sign, i) => {
    const sound = sounds[sign];
    return sound ? [{ ...sound, at: i * step }] : [];
  });
}

const lute: Voice = { volume: 0.15, shape: 'triangle', attack: 0.004, decay: 0.08, held: 0.35, release: 0.3 };
const pipe: Voice = {
  volume: 0.1,
  shape: 'sine',
  attack: 0.03,
  sustain: 0.1,
  release: 0.14,
  tremolo: 0.15,
  repeat: 0.18,
};
const bass: Voice = { volume: 0.2, shape: 'triangle', attack: 0.006, sustain: 0.08, release: 0.12 };
const lead: Voice = {
  volume: 0.07,
  shape: 'square',
  curve: 0.6,
  attack: 0.005,
  sustain: 0.05,
  release: 0.08,
};

/** Half the rate of the effects: these are long, and have no high tones to lose. */
const rate = 22050;

/** An evening in town: five tones, a lute and a pipe. */
function town(): Tone {
  const step = 0.3;
  const notes = [
    ...part(
      `C4 G4 C5 G4 E4 G4 C5 G4  A3 E4 A4 E4 C4 E4 A4 E4  F3 C4 F4 C4 A3 C4 F4 C4  G3 D4 G4 D4 B3 D4 G4 D4
       C4 G4 C5 G4 E4 G4 C5 G4  A3 E4 A4 E4 C4 E4 A4 E4  D4 A4 D5 A4 F4 A4 D5 A4  G3 D4 G4 D4 B3 D4 G4 D4`,
      step,
      lute,
    ),
    ...part(
      `E5 - - D5 C5 - - .  A4 - C5 - D5 - - -  C5 - A4 - G4 - A4 -  G4 - - - . . . .
       E5 - G5 - A5 - G5 -  E5 - D5 - C5 - - .  D5 - E5 - D5 - A4 -  G4 - - - . . . .`,
      step,
      pipe,
    ),
    ...part(
      'C3 - - - G3 - - -  A2 - - - E3 - - -  F2 - - - C3 - - -  G2 - - - D3 - - - '.repeat(2),
      step,
      bass,
    ),
  ];
  return { notes, loop: 64 * step, rate };
}

/** The walls hold: drums, a driving bass and a call above them. */
function fight(): Tone {
  const step = 0.15;
  const notes = [
    ...drums(`${'xhohxxoh'.repeat(12)} xhohxooo xxohxooo xhohxoxo oooooooo`, step),
    ...part(
      `A2 . A2 A3 . A2 G2 A2 `.repeat(4) +
        'F2 . F2 F3 . F2 E2 F2 '.repeat(4) +
        'D2 . D2 D3 . D2 C2 D2 '.repeat(4) +
        'E2 . E2 E3 . E2 D2 E2 '.repeat(4),
      step,
      bass,
    ),
    ...part(
      `A4 - - C5 - - E5 -  D5 - C5 - D5 - E5 -  A4 - - - . . . .  G4 - A4 - C5 - D5 -
       C5 - - A4 - - F4 -  A4 - C5 - D5 - C5 -  F5 - E5 - D5 - C5 -  A4 - - - . . . .
       D5 - - F5 - - A5 -  G5 - F5 - E5 - D5 -  F5 - - - E5 - D5 -  C5 - D5 - E5 - F5 -
       E5 - - - G#4 - B4 -  E5 - - - . . . .  E5 - D5 - C5 - B4 -  G#4 - B4 - E5 - - -`,
      step,
      lead,
    ),
  ];
  return { notes, loop: 128 * step, rate };
}

export const music = tableOf('music', 'sound', { bgm_zhucheng: town(), bgm_fight: fight() });
