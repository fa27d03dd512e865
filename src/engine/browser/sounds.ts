import type { PlayingSound, SoundOptions, SoundOutput } from '../platform/platform.ts';
import { screen } from '../platform/screen.ts';
import { REPEAT_GAP } from '../sound/audio-source.ts';

/** Amplitude below which a sample counts as silence. */
const SILENCE = 0.01;
/** Seconds after its start to which a loop jumps back, as far as the file continues that long after the loop's end. */
const LOOP_OVERLAP = 0.05;
/** Shortest fade, in seconds: a harder cut is heard as a click. */
const SHORTEST_FADE = 0.01;
/** Time constant of a fade, as a share of its duration: two thirds of the change happen in this time. */
const FADE_CONSTANT = 0.2;

interface Ready {
  buffer: AudioBuffer;
  /** Length of the silence at the file's start, in seconds. */
  begin: number;
  /** When the sound was last started. */
  lastPlayed: number;
}

const SILENT: PlayingSound = { setVolume() {}, stop() {} };

/** Plays sounds through Web Audio. Browsers keep it silent until the player first touches the page. */
class Sounds implements SoundOutput {
  private opened: AudioContext | null = null;
  private readonly ready = new Map<string, Ready>();

  constructor() {
    const wake = () => {
      if (screen.isShown) void this.opened?.resume();
    };
    for (const type of ['pointerup', 'keydown']) window.addEventListener(type, wake, { capture: true });
    screen.on('show', wake);
    screen.on('hide', () => void this.opened?.suspend());
  }

  /** Created with the first sound, because opening an audio context delays the first frame. */
  private get context(): AudioContext {
    this.opened ??= new AudioContext();
    return this.opened;
  }

  /** Decodes a sound file and keeps it; resolves to its length in seconds. */
  async load(address: string, file: ArrayBuffer): Promise<number> {
    const buffer = await this.context.decodeAudioData(file);
    this.ready.set(address, { buffer, begin: beginOf(buffer), lastPlayed: Number.NEGATIVE_INFINITY });
    return buffer.duration;
  }

  /** A sound that hasn't loaded yet is skipped: it would come too late. */
  play(address: string, { loop, length, volume, from, fade = 0 }: SoundOptions): PlayingSound {
    const ready = this.ready.get(address);
    const { context } = this;
    if (!ready || (!loop && context.currentTime - ready.lastPlayed < REPEAT_GAP)) return SILENT;
    ready.lastPlayed = context.currentTime;
    const { buffer, begin } = ready;
    const source = context.createBufferSource();
    const loudness = context.createGain();
    const turnTo = (value: number, seconds: number) =>
      loudness.gain.setTargetAtTime(value, context.currentTime, FADE_CONSTANT * seconds);
    source.buffer = buffer;
    source.loop = loop;
    source.loopStart = begin + Math.max(0, Math.min(LOOP_OVERLAP, buffer.duration - begin - length));
    source.loopEnd = source.loopStart + length;
    const edge = Math.max(fade, SHORTEST_FADE);
    loudness.gain.value = loop ? 0 : volume;
    if (loop) turnTo(volume, edge);
    source.connect(loudness).connect(context.destination);
    source.start(0, begin + from);
    return {
      setVolume: (value) => turnTo(value, SHORTEST_FADE),
      stop() {
        turnTo(0, edge);
        source.stop(context.currentTime + edge);
      },
    };
  }
}

/**
 * Finds the first audible sample. Compression adds silence at the start, and each browser keeps a different part of
 * it, which would delay the sound of a tap.
 */
function beginOf(buffer: AudioBuffer): number {
  const first = buffer.getChannelData(0).findIndex((sample) => Math.abs(sample) > SILENCE);
  return Math.max(0, first) / buffer.sampleRate;
}

export const sounds = new Sounds();
