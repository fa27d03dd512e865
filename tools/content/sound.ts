import { createMp3Encoder } from 'wasm-media-encoders';
import type { Note, Shape, Tone } from '../../content/sounds/tone.ts';
import type { BundleWriter } from './bundle-writer.ts';
import { loudnessOf } from './loudness.ts';

/** Encoding of music. It has no high tones, so a low sample rate and bitrate are enough. */
const MUSIC = { sampleRate: 22050, bitrate: 32 } as const;
const EFFECT = { sampleRate: 44100, vbrQuality: 4 } as const;
/**
 * Seconds of a loop's beginning that are repeated behind its end. Compression blurs both ends of a file, so playback
 * jumps back within this overlap.
 */
const OVERLAP = 0.1;
/** Loudness of every sound, as `loudnessOf` measures it. It leaves room for peaks six times as high. */
const LOUDNESS = 0.15;
/** Samples that are averaged to one: sharp edges would add false tones otherwise, since they reach above the sample rate. */
const FINER = 8;
const SHAPES: readonly Shape[] = ['sine', 'triangle', 'saw', 'tangent', 'noise', 'square'];

const mp3Encoder = createMp3Encoder();

/** Adds a sound as an MP3 file, which every browser plays. */
export function addSound(writer: BundleWriter, path: string, tone: Tone): void {
  const file = writer.addMade(path, 'mp3', JSON.stringify([LOUDNESS, FINER, tone]), {
    type: 'sound',
    path,
    tone,
  });
  writer.addSound(path, file, secondsOf(tone));
}

function secondsOf({ notes, loop }: Tone): number {
  return loop ?? Math.max(...notes.map((note) => (note.at ?? 0) + lengthOf(note)));
}

function lengthOf({ attack = 0, decay = 0, sustain = 0, release = 0.1, echo = 0 }: Note): number {
  return attack + decay + sustain + release + echo;
}

/** `overlap`: seconds of a loop's beginning to repeat behind its end. */
export async function renderSound(path: string, tone: Tone, { overlap = OVERLAP } = {}): Promise<Uint8Array> {
  const { loop, softer = 0 } = tone;
  const packing = tone.isMusic ? MUSIC : EFFECT;
  const rate = packing.sampleRate;
  const sound = await mix(tone, rate);
  const factor = (LOUDNESS / loudnessOf(sound, rate)) * 10 ** (-softer / 20);
  sound.forEach((value, i) => {
    sound[i] = factor * value;
  });
  if (sound.some((value) => Math.abs(value) > 1)) {
    throw new Error(`${path} lies too low for a phone's speaker: give it higher tones, too`);
  }
  const again = sound.subarray(0, loop ? Math.round(overlap * rate) : 0);
  const whole = new Float32Array(sound.length + again.length);
  whole.set(sound);
  whole.set(again, sound.length);
  return mp3(whole, packing);
}

async function mix(tone: Tone, rate: number): Promise<Float32Array> {
  const synthesiser = await loadSynthesiser();
  const samples = new Float32Array(Math.ceil(secondsOf(tone) * rate));
  for (const note of tone.notes) {
    const from = Math.round((note.at ?? 0) * rate);
    const finer = note.shape === 'square' && !note.noise ? FINER : 1;
    synthesiser.sampleRate = finer * rate;
    averages(synthesiser.buildSamples(...numbersOf(note)), finer).forEach((value, i) => {
      const place = tone.loop ? (from + i) % samples.length : from + i;
      if (place < samples.length) samples[place]! += value;
    });
  }
  return samples;
}

function averages(samples: number[], count: number): number[] {
  if (count === 1) return samples;
  return Array.from({ length: Math.floor(samples.length / count) }, (_, i) => {
    let sum = 0;
    for (let part = i * count; part < (i + 1) * count; part++) sum += samples[part]!;
    return sum / count;
  });
}

function numbersOf(note: Note): number[] {
  const { volume = 1, pitch, shape = 'sine', curve = 1, jump, held = 1 } = note;
  const { attack = 0, decay = 0, sustain = 0, release = 0.1, slide = 0, bend = 0, repeat = 0 } = note;
  const { noise = 0, wobble = 0, crush = 0, echo = 0, tremolo = 0, filter = 0 } = note;
  const steady = 0;
  return [
    ...[volume, steady, pitch, attack, sustain, release, SHAPES.indexOf(shape), curve, slide, bend],
    ...[jump?.by ?? 0, jump?.after ?? 0, repeat, noise, wobble, crush, echo, held, decay, tremolo, filter],
  ];
}

interface Synthesiser {
  sampleRate: number;
  volume: number;
  buildSamples(...numbers: number[]): number[];
}

async function loadSynthesiser(): Promise<Synthesiser> {
  // The package creates an `AudioContext` when it loads; only its generator is used here.
  Object.assign(globalThis, { AudioContext: class {} });
  const { ZZFX } = (await import('zzfx')) as { ZZFX: Synthesiser };
  ZZFX.volume = 1;
  return ZZFX;
}

/** Encodes one channel. */
async function mp3(samples: Float32Array, packing: typeof MUSIC | typeof EFFECT): Promise<Uint8Array> {
  const encoder = await mp3Encoder;
  encoder.configure({ channels: 1, ...packing });
  // Copied, because both parts lie in the encoder's memory, which the next call overwrites.
  const most = Buffer.from(encoder.encode([samples]));
  return Buffer.concat([most, encoder.finalize()]);
}
