import { assetLoader } from '../../../core/resources/asset-loader.ts';
import type { Sound } from '../../../engine/assets/asset.ts';
import { audioManager } from './audio-manager-uncalled.ts';

/** The id passed to `onEnd`. Only one track plays at a time. */
const ID = 0;

/** Plays background music in a page through the interface of mini-game platforms, for debugging. */
export class DebugNormalMusic {
  private loop = false;

  async playBgmAudio(
    clipOrUrl: Sound | string,
    loop = false,
    onEnd?: ((id: number, url: string) => void) | null,
  ): Promise<void> {
    this.loop = loop;
    const clip = typeof clipOrUrl === 'string' ? await assetLoader.loadRemoteAudioClip(clipOrUrl) : clipOrUrl;
    audioManager.playMusicByClip(clip, loop, () => {
      if (!this.loop) onEnd?.(ID, clip.address);
    });
  }

  /** Only decides whether `onEnd` is called; the track itself keeps its loop setting. */
  setLoop(loop: boolean): void {
    this.loop = loop;
  }

  resumeBmgAudio(): void {
    audioManager.resumeMusic();
  }

  pauseBmgAudio(): void {
    audioManager.pauseMusic();
  }

  stopBgmAudio(): void {
    audioManager.stopMusic();
  }

  get bgmAudioPaused(): boolean {
    return !audioManager.isMusicPlaying;
  }
}
