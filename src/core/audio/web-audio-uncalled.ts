/*
 * Installs further methods on WebAudio's prototype when it is imported: playing remote clips,
 * reading and changing a source, disposing of all effects, and registering interruption callbacks.
 * They work on the instance's own map and callback sets, and so share their state with `play` and
 * `initialize`.
 */
import { assets } from '../../engine/assets/assets.ts';
import type { AudioSource } from '../../engine/sound/audio-source.ts';
import { persistantRootNode } from '../platform/persistant-root-node.ts';
import { WebAudio } from './web-audio.ts';

type Callback = () => void;

const methods = {
  async playRemoteAudio(this: WebAudio, url: string, volume = 1): Promise<void> {
    if (this.switches.isNoSound) return;
    const clip = await assets.loadRemote(url);
    // Plays through the shared source, so the clip gets no entry in `effects` and `destroyAll`
    // doesn't reach it.
    if (clip.type === 'sound') persistantRootNode.soundSource?.playOneShot(clip, volume);
  },

  setVolume(this: WebAudio, source: AudioSource | null, volume: number): void {
    const target = this.target(source);
    if (target) target.volume = volume;
  },

  getVolume(this: WebAudio, source?: AudioSource | null): number {
    return this.target(source)?.volume ?? 0;
  },

  setCurrentTime(this: WebAudio, source: AudioSource | null, seconds: number): void {
    const target = this.target(source);
    if (target) target.time = seconds;
  },

  getCurrentTime(this: WebAudio, source?: AudioSource | null): number {
    return this.target(source)?.time ?? 0;
  },

  getDuration(this: WebAudio, source?: AudioSource | null): number {
    return this.target(source)?.duration ?? 0;
  },

  destroyAll(this: WebAudio): void {
    for (const source of [...this.effects.keys()]) this.disposeAudioSource(source);
  },

  /** Called when the game leaves the foreground. */
  onInterruptBegin(this: WebAudio, callback: Callback): void {
    // The callbacks form a set: adding the same function twice calls it once, and removing it
    // takes the same reference.
    this.interruptBegin.add(callback);
  },

  offInterruptBegin(this: WebAudio, callback: Callback): void {
    this.interruptBegin.delete(callback);
  },

  onInterruptEnd(this: WebAudio, callback: Callback): void {
    this.interruptEnd.add(callback);
  },

  offInterruptEnd(this: WebAudio, callback: Callback): void {
    this.interruptEnd.delete(callback);
  },
};

// Instances that already exist get the methods too, and a prototype method of the same name is
// replaced.
Object.assign(WebAudio.prototype, methods);

type Methods = typeof methods;

declare module './web-audio.ts' {
  interface WebAudio extends Methods {}
}
