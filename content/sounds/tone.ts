/** Notes of a little synthesiser, each starting at its second. */
export interface Tone {
  notes: readonly Note[];
  /** Decibels below the others, which are all made equally loud: a note's volume counts only beside other notes. */
  softer?: number;
  /** Seconds after which it repeats: what still rings then rings on at the start. */
  loop?: number;
  /** Long, and without high tones: it is packed smaller. */
  isMusic?: boolean;
}

export type Shape = 'sine' | 'triangle' | 'saw' | 'tangent' | 'noise' | 'square';

export interface Note {
  at?: number;
  volume?: number;
  /** Hertz. */
  pitch: number;
  shape?: Shape;
  /** Below 1 fuller, above 1 thinner. */
  curve?: number;
  /** Seconds: to full volume, down to `held`, held, and away. */
  attack?: number;
  decay?: number;
  sustain?: number;
  release?: number;
  held?: number;
  /** How the pitch moves, and how that movement moves. */
  slide?: number;
  bend?: number;
  jump?: { by: number; after: number };
  /** Seconds after which its pitch starts again. */
  repeat?: number;
  noise?: number;
  wobble?: number;
  crush?: number;
  /** Seconds of echo. */
  echo?: number;
  tremolo?: number;
  /** Hertz: lets pass what is above, or with a minus what is below. */
  filter?: number;
}
