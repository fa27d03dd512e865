import type { PlayingSound, SoundOptions, SoundOutput } from '../platform/platform.ts';
import { screen } from '../platform/screen.ts';

/** Softer than anybody hears: packed sounds are heralded by some noise. */
const UNHEARD = 0.01;
/** Seconds after its beginning to which a loop leaps back, as far as the file goes on that long after its end. */
const SEAM = 0.05;

interface Ready {
  buffer: AudioBuffer;
  /** Seconds of silence before the sound itself. */
  begin: number;
}

const SILENT: PlayingSound = { setVolume() {}, stop() {} };

/** Sounds through the browser's mixer, which stays silent until the player first touches the page. */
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

  /** It takes long to open: with the first sound, when the first picture stands. */
  private get context(): AudioContext {
    this.opened ??= new AudioContext();
    return this.opened;
  }

  /** Keeps a sound file ready; tells its seconds. */
  async load(address: string, file: ArrayBuffer): Promise<number> {
    const buffer = await this.context.decodeAudioData(file);
    this.ready.set(address, { buffer, begin: beginOf(buffer) });
    return buffer.duration;
  }

  /** One that hasn't arrived yet is not heard: it would come too late. */
  play(address: string, { loop, length, volume, from }: SoundOptions): PlayingSound {
    const ready = this.ready.get(address);
    if (!ready) return SILENT;
    const { buffer, begin } = ready;
    const source = this.context.createBufferSource();
    const loudness = this.context.createGain();
    source.buffer = buffer;
    source.loop = loop;
    source.loopStart = begin + Math.max(0, Math.min(SEAM, buffer.duration - begin - length));
    source.loopEnd = source.loopStart + length;
    loudness.gain.value = volume;
    source.connect(loudness).connect(this.context.destination);
    source.start(0, begin + from);
    return {
      setVolume: (value) => {
        loudness.gain.value = value;
      },
      stop: () => source.stop(),
    };
  }
}

/** Packing puts some silence first, and each browser leaves more or less of it: a tap would be heard late. */
function beginOf(buffer: AudioBuffer): number {
  const first = buffer.getChannelData(0).findIndex((sample) => Math.abs(sample) > UNHEARD);
  return Math.max(0, first) / buffer.sampleRate;
}

export const sounds = new Sounds();
