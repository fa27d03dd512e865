import type { PlayingSound, SoundOptions, SoundOutput } from '../platform/platform.ts';
import { screen } from '../platform/screen.ts';

const SILENT: PlayingSound = { setVolume() {}, stop() {} };

/** Sounds through the browser's mixer, which stays silent until the player first touches the page. */
class Sounds implements SoundOutput {
  private readonly context = new AudioContext();
  private readonly buffers = new Map<string, AudioBuffer>();

  constructor() {
    const wake = () => {
      if (screen.isShown) void this.context.resume();
    };
    for (const type of ['pointerup', 'keydown']) window.addEventListener(type, wake, { capture: true });
    screen.on('show', wake);
    screen.on('hide', () => void this.context.suspend());
  }

  /** Keeps a sound file ready; tells its seconds. */
  async load(address: string, file: ArrayBuffer): Promise<number> {
    const buffer = await this.context.decodeAudioData(file);
    this.buffers.set(address, buffer);
    return buffer.duration;
  }

  /** One that hasn't arrived yet is not heard: it would come too late. */
  play(address: string, { loop, volume, from }: SoundOptions): PlayingSound {
    const buffer = this.buffers.get(address);
    if (!buffer) return SILENT;
    const source = this.context.createBufferSource();
    const loudness = this.context.createGain();
    source.buffer = buffer;
    source.loop = loop;
    loudness.gain.value = volume;
    source.connect(loudness).connect(this.context.destination);
    source.start(0, from);
    return {
      setVolume: (value) => {
        loudness.gain.value = value;
      },
      stop: () => source.stop(),
    };
  }
}

export const sounds = new Sounds();
