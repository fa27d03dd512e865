import type { PlayingSound, SoundOptions, SoundOutput } from '../platform/platform.ts';
import { screen } from '../platform/screen.ts';

/** Softer than anybody hears: packed sounds are heralded by some noise. */
const UNHEARD = 0.01;
/** Seconds after its beginning to which a loop leaps back, as far as the file goes on that long after its end. */
const SEAM = 0.05;
/** Seconds in which even the hardest cut is made: a harder one clicks. */
const CUT = 0.01;
/** Of the time that a fade takes, the share in which it does two thirds of its way. */
const PACE = 0.2;
/** Seconds: the same sound twice at one moment is no richer, only louder than all others. */
const MOMENT = 0.03;

interface Ready {
  buffer: AudioBuffer;
  /** Seconds of silence before the sound itself. */
  begin: number;
  /** When it was played last. */
  heard: number;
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
    this.ready.set(address, { buffer, begin: beginOf(buffer), heard: Number.NEGATIVE_INFINITY });
    return buffer.duration;
  }

  /** One that hasn't arrived yet is not heard: it would come too late. */
  play(address: string, { loop, length, volume, from, fade = 0 }: SoundOptions): PlayingSound {
    const ready = this.ready.get(address);
    const { context } = this;
    if (!ready || (!loop && context.currentTime - ready.heard < MOMENT)) return SILENT;
    ready.heard = context.currentTime;
    const { buffer, begin } = ready;
    const source = context.createBufferSource();
    const loudness = context.createGain();
    const turnTo = (value: number, seconds: number) =>
      loudness.gain.setTargetAtTime(value, context.currentTime, PACE * seconds);
    source.buffer = buffer;
    source.loop = loop;
    source.loopStart = begin + Math.max(0, Math.min(SEAM, buffer.duration - begin - length));
    source.loopEnd = source.loopStart + length;
    const edge = Math.max(fade, CUT);
    loudness.gain.value = loop ? 0 : volume;
    if (loop) turnTo(volume, edge);
    source.connect(loudness).connect(context.destination);
    source.start(0, begin + from);
    return {
      setVolume: (value) => turnTo(value, CUT),
      stop() {
        turnTo(0, edge);
        source.stop(context.currentTime + edge);
      },
    };
  }
}

/** Packing puts some silence first, and each browser leaves more or less of it: a tap would be heard late. */
function beginOf(buffer: AudioBuffer): number {
  const first = buffer.getChannelData(0).findIndex((sample) => Math.abs(sample) > UNHEARD);
  return Math.max(0, first) / buffer.sampleRate;
}

export const sounds = new Sounds();
