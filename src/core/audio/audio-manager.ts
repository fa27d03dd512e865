import { persistantRootNode } from '../platform/persistant-root-node.ts';
import { Platform } from '../platform/platform.ts';

/** Volumes of music and sound effects, from the player's switches and sliders. */
export class AudioManager {
  /** Called once, when the persistent nodes exist. */
  initialize(): void {
    const { musicSource, soundSource } = persistantRootNode;
    if (musicSource) musicSource.volume = this.bgmVolume;
    if (soundSource) soundSource.volume = this.sfxVolume;
  }

  get bgmVolume(): number {
    return Platform.toggleAudioStatus.isNoMusic ? 0 : stored('BGMVolume', 0.5);
  }

  get sfxVolume(): number {
    return Platform.toggleAudioStatus.isNoSound ? 0 : stored('SFXVolume', 1);
  }

  /** Volume of the shots of the player's own characters, a share of the effects' volume. */
  get roleVolume(): number {
    return Platform.toggleAudioStatus.isNoRoleSound ? 0 : this.sfxVolume * stored('RoleSFXVolume', 1);
  }

  get isMusicPlaying(): boolean {
    return persistantRootNode.musicSource?.isPlaying ?? false;
  }

  /** Plays a sound effect once, at the player's volume. */
  playEffect(name: string): void {
    Platform.audio.play(`sounds/${name}`, false, this.sfxVolume);
  }

  /** Changes the volume of the current track. The settings screen stores the value. */
  setBgmVolume(volume: number): void {
    const { musicSource } = persistantRootNode;
    if (musicSource) musicSource.volume = Math.min(1, Math.max(0, volume));
  }
}

export const audioManager = new AudioManager();

function stored(key: string, byDefault: number): number {
  const volume = Platform.storage.getItem(key);
  return typeof volume === 'number' ? volume : byDefault;
}
