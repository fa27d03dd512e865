import type { Note, Shape, Tone } from '../../content/sounds/tone.ts';
import type { BundleWriter } from './bundle-writer.ts';

const RATE = 44100;
const SHAPES: readonly Shape[] = ['sine', 'triangle', 'saw', 'tangent', 'noise', 'square'];

/** Renders it to a WAV file, which every browser plays. */
export async function addSound(writer: BundleWriter, path: string, tone: Tone): Promise<void> {
  const file = await writer.addFile(path, 'wav', JSON.stringify(tone), () => render(tone));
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
  return wav(mix, rate);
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

/** One channel of 16 bits a sample. Loud places are bent back softly instead of being cut off. */
function wav(samples: Float32Array, rate: number): Uint8Array {
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + samples.length * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((value, i) => {
    file.writeInt16LE(Math.round(Math.tanh(value) * 32000), 44 + i * 2);
  });
  return file;
}
