/** A sound, made by a small synthesiser from its notes. */
export interface Tone {
  notes: readonly Note[];
  /**
   * Decibels below the usual loudness. The build makes all sounds equally loud, so the notes' `volume` only balances
   * them against each other.
   */
  softer?: number;
  /** Seconds after which the sound repeats. Notes that still ring then continue at its start. */
  loop?: number;
  /** Long sounds without high notes, which are compressed more. */
  isMusic?: boolean;
}

export type Shape = 'sine' | 'triangle' | 'saw' | 'tangent' | 'noise' | 'square';

export interface Note {
  at?: number;
  volume?: number;
  /** Frequency in hertz. */
  pitch: number;
  shape?: Shape;
  /** Shape of the wave: below 1 it sounds fuller, above 1 thinner. */
  curve?: number;
  /** Volume over time, in seconds: rise, fall to the share `held`, hold, fade out. */
  attack?: number;
  decay?: number;
  sustain?: number;
  release?: number;
  held?: number;
  /** Change of the pitch, and acceleration of that change. */
  slide?: number;
  bend?: number;
  jump?: { by: number; after: number };
  /** Seconds after which changes of the pitch start again. */
  repeat?: number;
  noise?: number;
  wobble?: number;
  crush?: number;
  /** Delay of an echo, in seconds. */
  echo?: number;
  tremolo?: number;
  /** Cutoff frequency in hertz. Positive values remove lower frequencies, negative ones higher. */
  filter?: number;
}
