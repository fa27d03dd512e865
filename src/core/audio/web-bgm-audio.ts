import type { Sound } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import { persistantRootNode } from '../platform/persistant-root-node.ts';
import type { ToggleAudioStatus } from '../platform/toggle-audio-status.ts';

/** Seconds of the cross-fade between two tracks. */
const FADE = 0.8;

/** Plays background music, one track at a time. */
export class WebBgmAudio {
  /** The last track requested: an earlier one that loads later doesn't replace it. */
  private wanted = '';

  constructor(private readonly switches: ToggleAudioStatus) {}

  /** Does nothing if the track is already playing. The callbacks are only called for a track that doesn't loop. */
  async play(
    path: string,
    volume = 1,
    loop = true,
    onStart?: (() => void) | null,
    onEnd?: (() => void) | null,
  ): Promise<void> {
    const { musicNode, musicSource } = persistantRootNode;
    if (!musicNode || !musicSource || this.switches.isNoMusic) return;
    this.wanted = path;
    try {
      const clip = await this.filterPath(path);
      if (this.wanted !== path || (musicSource.clip === clip && musicSource.isPlaying)) return;
      musicSource.stop();
      Object.assign(musicSource, { clip, loop, volume, fade: FADE });
      musicNode.off('started');
      musicNode.off('ended');
      if (!loop && onStart) musicNode.on('started', onStart);
      if (!loop && onEnd) musicNode.on('ended', onEnd);
      musicSource.play();
    } catch (error) {
      console.error('[WebBgmAudio] ', error);
    }
  }

  /** Loads a track by name; a clip that is passed instead is returned. */
  async filterPath(pathOrClip: string | Sound): Promise<Sound> {
    return typeof pathOrClip === 'string' ? assets.load(`music:${pathOrClip}`, 'sound') : pathOrClip;
  }

  // Not called in this client

  stop(): void {
    this.wanted = '';
    persistantRootNode.musicSource?.stop();
  }

  pause(): void {
    persistantRootNode.musicSource?.pause();
  }

  resume(): void {
    persistantRootNode.musicSource?.play();
  }
}
