/*
 * Plays each sound effect through an audio source of its own on the persistent audio node, and
 * keeps a map from source to request. `play` adds the entry, the node's events look it up to run
 * the callbacks, and disposal removes it together with the source. Methods called without a source
 * act on the shared source for short sounds instead. `initialize` has to run first, or ended
 * effects are never removed.
 */
import { assets } from '../../engine/assets/assets.ts';
import { screen } from '../../engine/platform/screen.ts';
import { AudioSource, MAX_SOUNDS } from '../../engine/sound/audio-source.ts';
import { persistantRootNode } from '../platform/persistant-root-node.ts';
import type { ToggleAudioStatus } from '../platform/toggle-audio-status.ts';

type Callback = () => void;

interface Effect {
  src: string;
  isLogger: boolean;
  startCallback?: Callback | null;
  finishCallback?: Callback | null;
}

/** Plays sound effects of the music bundle. Each gets its own audio source, which is removed when it has ended. */
export class WebAudio {
  /**
   * Holds an entry from the request until disposal, so sounds that are still loading count towards
   * the limit as well.
   */
  protected readonly effects = new Map<AudioSource, Effect>();
  protected readonly interruptBegin = new Set<Callback>();
  protected readonly interruptEnd = new Set<Callback>();

  constructor(private readonly switches: ToggleAudioStatus) {}

  /**
   * Call this once, after the persistent nodes exist: without the audio node its listeners are
   * skipped, and a second call would run every callback twice.
   */
  initialize(): void {
    const { audioNode } = persistantRootNode;
    audioNode?.on('started', (source: AudioSource) => {
      const effect = this.effects.get(source);
      if (effect?.isLogger) console.log('音效开始: ', effect.src);
      effect?.startCallback?.();
    });
    audioNode?.on('ended', (source: AudioSource) => {
      // A source without an entry, such as the shared one, passes through here without callbacks
      // and isn't destroyed.
      const effect = this.effects.get(source);
      if (effect?.isLogger) console.log('音效结束: ', effect.src);
      // Runs before the disposal, so the callback still finds the source in place.
      effect?.finishCallback?.();
      this.disposeAudioSource(source);
    });
    screen.on('hide', () => {
      for (const callback of this.interruptBegin) callback();
    });
    screen.on('show', () => {
      for (const callback of this.interruptEnd) callback();
    });
  }

  /** Resolves to null if sounds are off, too many are playing, or the sound can't be loaded. */
  async play(
    path: string,
    loop = false,
    volume = 1,
    isLogger = false,
    onStart?: Callback | null,
    onEnd?: Callback | null,
  ): Promise<AudioSource | null> {
    const { audioNode } = persistantRootNode;
    if (!audioNode || this.switches.isNoSound) return null;
    const playing = this.effects.size;
    // Refuses the request once MAX_SOUNDS - 1 effects exist, which keeps one place free.
    if (playing >= MAX_SOUNDS - 1) {
      console.error(`音效: "${path}"同时播放数量超出限制: ${MAX_SOUNDS}。当前: ${playing}`);
      return null;
    }
    const source = audioNode.addComponent(AudioSource);
    // Registered before the load, so that requests made in quick succession see each other in the
    // count and `destroyAll` can cancel a pending one.
    this.effects.set(source, { src: path, isLogger, startCallback: onStart, finishCallback: onEnd });
    try {
      const clip = await assets.load(`music:${path}`, 'sound');
      // The source may have been disposed of while loading.
      if (!source.isValid) return null;
      Object.assign(source, { clip, loop, volume });
      source.play();
      return source;
    } catch (error) {
      console.error('[WebAudio] ', path, error);
      // Frees the place of the failed sound. Nothing happens if the source was already disposed of
      // during the load.
      this.disposeAudioSource(source);
      return null;
    }
  }

  /** Without a source, stops the one for short sounds. */
  stop(source?: AudioSource | null): void {
    // The shared source is only stopped: `destroy` ignores a missing argument, so it can be used
    // again.
    this.target(source)?.stop();
    this.destroy(source);
  }

  disposeAudioSource(source: AudioSource): void {
    // The entry goes first, and its presence decides: a source is destroyed once at most, and one
    // that `play` didn't create is left alone.
    if (this.effects.delete(source)) source.destroy();
  }

  destroy(source?: AudioSource | null): void {
    if (source) this.disposeAudioSource(source);
  }

  pause(source?: AudioSource | null): void {
    this.target(source)?.pause();
  }

  resume(source?: AudioSource | null): void {
    const target = this.target(source);
    // Skips a source that is already playing, so resuming twice doesn't call `play` again.
    if (target && !target.isPlaying) target.play();
  }

  private target(source?: AudioSource | null): AudioSource | null {
    return source ?? persistantRootNode.soundSource;
  }

  // Not called in this client

  async playRemoteAudio(url: string, volume = 1): Promise<void> {
    if (this.switches.isNoSound) return;
    const clip = await assets.loadRemote(url);
    // Clips of another type are ignored. The shared source plays this one, so it doesn't count
    // towards the limit.
    if (clip.type === 'sound') persistantRootNode.soundSource?.playOneShot(clip, volume);
  }

  setVolume(source: AudioSource | null, volume: number): void {
    const target = this.target(source);
    if (target) target.volume = volume;
  }

  getVolume(source?: AudioSource | null): number {
    // Gives 0 if there is neither a source nor a shared one.
    return this.target(source)?.volume ?? 0;
  }

  setCurrentTime(source: AudioSource | null, seconds: number): void {
    const target = this.target(source);
    if (target) target.time = seconds;
  }

  getCurrentTime(source?: AudioSource | null): number {
    return this.target(source)?.time ?? 0;
  }

  getDuration(source?: AudioSource | null): number {
    return this.target(source)?.duration ?? 0;
  }

  destroyAll(): void {
    // Loops over a copy of the keys, because each disposal deletes from the map.
    for (const source of [...this.effects.keys()]) this.disposeAudioSource(source);
  }

  /** Called when the game leaves the foreground. */
  onInterruptBegin(callback: Callback): void {
    // Callbacks run in the order in which they were added, and a repeated one is kept once.
    this.interruptBegin.add(callback);
  }

  offInterruptBegin(callback: Callback): void {
    this.interruptBegin.delete(callback);
  }

  onInterruptEnd(callback: Callback): void {
    this.interruptEnd.add(callback);
  }

  offInterruptEnd(callback: Callback): void {
    this.interruptEnd.delete(callback);
  }
}
