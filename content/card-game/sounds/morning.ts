/*
 * Writes the background music as text and turns it into one looping list of notes. Four voices,
 * lute, bass, pipe and chime, are laid over each other on the same grid of 256 steps. Lute and
 * bass follow the chords in `song`, while pipe and chime have written melodies.
 */
import { assetTable } from '../../asset-table.ts';
import { bars, bass, chime, lute, part, pipe } from '../../sounds/music.ts';
import type { Tone } from '../../sounds/tone.ts';

/** The card game's music: a slow morning with lute, pipe, and a chime that rings like an alarm clock. */
function morning(): Tone {
  const step = 0.24;
  // Four sections of eight chords. A chord lasts one bar of 8 steps, so 4 × 8 × 8 gives the 256
  // steps.
  const song = ['C F C G C F G C', 'Am Em F C Dm G Em Am', 'F G C Am F G C C', 'C G Am F C G F C'] as const;
  const strolling = '2 . 4 3 . 4 5 .';
  const rocking = '2 4 5 4 3 4 5 4';
  // Eight bars, the length of one section. The pipe rests for the third section, and the chime,
  // silent for the first two, comes in there.
  const silence = '. '.repeat(64);
  const notes = [
    ...part(
      bars(song[0], strolling) + bars(song[1], rocking) + bars(song[2], strolling) + bars(song[3], rocking),
      step,
      lute,
    ),
    ...part(bars(song.join(' '), '0 - - . 1 - - .'), step, bass),
    ...part(
      `G4 - E5 - - D5 C5 -  A4 - C5 - - - . .  G4 - E5 - - D5 C5 -  D5 - - - . . . .
       G4 - E5 - - G5 - -  A5 - G5 - F5 - - -  D5 - B4 - D5 - F5 -  E5 - - - . . . .
       C5 - - E5 A5 - G5 -  G5 - E5 - B4 - - -  A4 - C5 - F5 - E5 -  E5 - - - . . . .
       D5 - F5 - A5 - F5 -  G5 - - D5 B4 - - -  B4 - E5 - G5 - E5 -  C5 - - - . . . .
       ${silence}
       G4 - E5 - G5 - E5 -  D5 - B4 - G4 - - -  A4 - C5 - E5 - A5 -  F5 - - - C5 - - -
       E5 - G5 - - E5 C5 -  D5 - - B4 G4 - - .  A4 - C5 - F5 - E5 D5  C5 - - - - - . .`,
      step,
      pipe,
    ),
    ...part(
      `${silence} ${silence}
       . . . . . . . .  . . . . . . . .  G5 G5 G5 G5 . . . .  E5 - C5 - A4 - - -
       . . . . . . . .  . . . . . . . .  G5 G5 G5 G5 C6 C6 C6 C6  G5 - E5 - C5 - - -
       C6 - - - . . . .  B5 - - - . . . .  A5 - - - . . . .  A5 - - - F5 - - -
       G5 - - - . . . .  B5 - - - . . . .  A5 - - - . . . .  G5 - - - . . . .`,
      step,
      chime,
    ),
  ];
  // The loop lasts 256 × 0.24 = 61.44. A voice that gains or loses bars needs the others and this
  // number to change with it.
  return { notes, loop: 256 * step, isMusic: true, softer: 5 };
}

/** Music has to be in the bundle "music". */
export const music = assetTable('music', 'sound', { bgm_qingchen: morning() });
