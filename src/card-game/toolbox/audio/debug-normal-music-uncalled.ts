// Not called in this client
import { assetLoader } from '../../../core/resources/asset-loader.ts';
import type { Sound } from '../../../engine/assets/asset.ts';
import { audioManager } from './audio-manager-uncalled.ts';

/** There is one track at a time. */
const ID = 0;

/** Plays music as mini-games do it, to try it out in a page. */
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

  /** For what is told at the end alone. */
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
