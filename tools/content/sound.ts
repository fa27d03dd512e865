import { createMp3Encoder } from 'wasm-media-encoders';
import type { Note, Shape, Tone } from '../../content/sounds/tone.ts';
import type { BundleWriter } from './bundle-writer.ts';

const RATE = 44100;
/** Seconds of its beginning that follow a loop's end: packing blurs both ends, so players leap back between them. */
const OVERLAP = 0.1;
/** Root mean square of each sound's loudest moment. Its peaks, up to four times as high, are still clean. */
const LOUDNESS = 0.14;
/** Seconds over which an ear adds up what it hears. */
const MOMENT = 0.2;
const SHAPES: readonly Shape[] = ['sine', 'triangle', 'saw', 'tangent', 'noise', 'square'];

const mp3Encoder = createMp3Encoder();

/** Renders it to an MP3 file, which every browser plays. */
export async function addSound(writer: BundleWriter, path: string, tone: Tone): Promise<void> {
  const file = await writer.addFile(path, 'mp3', JSON.stringify([LOUDNESS, tone]), () => render(tone));
  writer.addSound(path, file, secondsOf(tone));
}

function secondsOf({ notes, loop }: Tone): number {
  return loop ?? Math.max(...notes.map((note) => (note.at ?? 0) + lengthOf(note)));
}

function lengthOf({ attack = 0, decay = 0, sustain = 0, release = 0.1, echo = 0 }: Note): number {
  return attack + decay + sustain + release + echo;
}

async function render(tone: Tone): Promise<Uint8Array> {
  const { rate = RATE, loop } = tone;
  const synthesiser = await loadSynthesiser();
  synthesiser.sampleRate = rate;
  const mix = new Float32Array(Math.ceil(secondsOf(tone) * rate));
  for (const note of tone.notes) {
    const from = Math.round((note.at ?? 0) * rate);
    synthesiser.buildSamples(...numbersOf(note)).forEach((value, i) => {
      const place = loop ? (from + i) % mix.length : from + i;
      if (place < mix.length) mix[place]! += value;
    });
  }
  evenOut(mix, MOMENT * rate, tone.softer);
  const overlap = mix.subarray(0, loop ? Math.round(OVERLAP * rate) : 0);
  const whole = new Float32Array(mix.length + overlap.length);
  whole.set(mix);
  whole.set(overlap, mix.length);
  return mp3(whole, rate);
}

/** A louder mix would be no better, only louder than its neighbours. */
function evenOut(mix: Float32Array, moment: number, softer = 0): void {
  let energy = 0;
  let most = 0;
  mix.forEach((value, i) => {
    energy += value ** 2 - (mix[i - moment] ?? 0) ** 2;
    most = Math.max(most, energy);
  });
  const factor = (LOUDNESS / Math.sqrt(most / moment)) * 10 ** (-softer / 20);
  for (let i = 0; i < mix.length; i++) mix[i]! *= factor;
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
  // It opens the browser's sound output when it loads; only its generator is used here.
  Object.assign(globalThis, { AudioContext: class {} });
  const { ZZFX } = (await import('zzfx')) as { ZZFX: Synthesiser };
  ZZFX.volume = 1;
  return ZZFX;
}

/** One channel. Loud places are bent back softly instead of being cut off. */
async function mp3(samples: Float32Array, sampleRate: number): Promise<Uint8Array> {
  const encoder = await mp3Encoder;
  encoder.configure({ sampleRate, channels: 1, vbrQuality: 4 });
  // Both parts lie in the encoder's own memory, which the next call writes over.
  const most = Buffer.from(encoder.encode([samples.map(Math.tanh)]));
  return Buffer.concat([most, encoder.finalize()]);
}
