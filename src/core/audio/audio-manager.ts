import { persistantRootNode } from '../platform/persistant-root-node.ts';
import { Platform } from '../platform/platform.ts';

/** How loud music and sounds are, by the player's switches and sliders. */
export class AudioManager {
  /** Once, when the persistent nodes are there. */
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

  /** Of what the player's own characters fire: a part of the sounds. */
  get roleVolume(): number {
    return Platform.toggleAudioStatus.isNoRoleSound ? 0 : this.sfxVolume * stored('RoleSFXVolume', 1);
  }

  get isMusicPlaying(): boolean {
    return persistantRootNode.musicSource?.isPlaying ?? false;
  }

  /** Once, as loud as the player likes it. */
  playEffect(name: string): void {
    Platform.audio.play(`sounds/${name}`, false, this.sfxVolume);
  }

  /** For the track that plays; the settings screen stores it. */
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
