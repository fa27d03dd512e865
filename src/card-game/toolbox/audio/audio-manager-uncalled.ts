/*
 * Plays music and single sounds through the two sources of `persistantRootNode`. The methods that
 * take a path get their clip from `fetch`, which caches it, and pass it to the methods that take a
 * clip. There is one music track with one `finish` callback at a time, while sounds can overlap.
 */
import { AudioManager } from '../../../core/audio/audio-manager.ts';
import { persistantRootNode } from '../../../core/platform/persistant-root-node.ts';
import { assetLoader } from '../../../core/resources/asset-loader.ts';
import { Bundle_Name } from '../../../core/resources/bundle-name.ts';
import type { Sound } from '../../../engine/assets/asset.ts';
import type { AudioSource } from '../../../engine/sound/audio-source.ts';

type Finish = (() => void) | null;

/** Returns the source, and logs an error if it doesn't exist yet. */
function ready(source: AudioSource | null, name: string): AudioSource | null {
  // Only logs, so callers have to cope with null: they return early or use `?.`.
  if (!source) console.error(`persistantRootNode.${name} not inited!`);
  return source;
}

/** The live game's audio manager, which can also play single clips. Loaded clips are cached. */
export class CardAudioManager extends AudioManager {
  private readonly clips = new Map<string, Sound>();
  private finish: Finish = null;

  get musicSouce(): AudioSource | null {
    return persistantRootNode.musicSource;
  }

  get audioSouce(): AudioSource | null {
    return persistantRootNode.soundSource;
  }

  /** Plays a music track. A track that is already playing isn't restarted. */
  playMusicByClip(clip: Sound, loop = true, onFinish: Finish = null): void {
    const source = ready(this.musicSouce, 'musicNode');
    if (!source) return;
    // Set before the check below, so that a repeated call for the running track still changes its
    // callback and looping.
    this.finish = onFinish;
    source.loop = loop;
    if (source.clip === clip && source.isPlaying) {
      console.log('当前播放的正是此music:', clip.address);
      return;
    }
    // Removing the listener first keeps it registered once. Otherwise each new track would add
    // another call of `finish`.
    persistantRootNode.musicNode!.off('ended', this.onMusicEnded);
    persistantRootNode.musicNode!.on('ended', this.onMusicEnded);
    source.clip = clip;
    source.play();
  }

  async playMusic(path: string, loop = true, onFinish: Finish = null, bundle?: string): Promise<void> {
    this.playMusicByClip(await this.fetch(path, bundle), loop, onFinish);
  }

  /** Plays a sound once, over other sounds. */
  playSoundByClip(clip: Sound, volume = 1): void {
    ready(this.audioSouce, 'audioNode')?.playOneShot(clip, volume);
  }

  async playSound(path: string, volume = 1, bundle?: string): Promise<void> {
    this.playSoundByClip(await this.fetch(path, bundle), volume);
  }

  /**
   * An arrow function in a field keeps `this` when the node calls it, and stays the same object,
   * which `off` needs to find it.
   */
  readonly onMusicEnded = (): void => this.finish?.();

  stopAudio(): void {
    ready(this.audioSouce, 'audioNode')?.stop();
  }

  pauseMusic(): void {
    if (this.isMusicPlaying) this.musicSouce!.pause();
  }

  resumeMusic(): void {
    // Not playing can also mean that there is no source yet, hence the `?.`.
    if (!this.isMusicPlaying) this.musicSouce?.play();
  }

  stopMusic(): void {
    if (this.isMusicPlaying) this.musicSouce!.stop();
  }

  private async fetch(path: string, bundle: string = Bundle_Name.RESOURCES): Promise<Sound> {
    // The bundle is part of the key, so equal paths in two bundles don't share a clip.
    const address = `${bundle}:${path}`;
    const clip = this.clips.get(address) ?? (await assetLoader.loadAudioClip(path, bundle));
    // A failed load throws before this line, so nothing is cached and the next call tries again.
    this.clips.set(address, clip);
    return clip;
  }
}

export const audioManager = new CardAudioManager();
