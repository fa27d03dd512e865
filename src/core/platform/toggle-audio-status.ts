/*
 * Keeps three audio switches, which are read from storage on first use and written back as one
 * record at each change. The getters return the negated values. `status` and `flip` share the
 * cached record, so a change made to storage by other code goes unnoticed after the first read.
 */
import type { WebStorage } from './web-storage.ts';

const KEY = 'AUDIO_STATUS';

interface AudioStatus {
  music: boolean;
  sound: boolean;
  roleSound: boolean;
}

/** The player's switches for music, sounds and shots of the own characters. All are on by default. */
export class ToggleAudioStatus {
  private readonly storage: WebStorage;
  private read: AudioStatus | null = null;

  constructor(storage: WebStorage) {
    this.storage = storage;
  }

  get isNoMusic(): boolean {
    return !this.status.music;
  }
  get isNoSound(): boolean {
    return !this.status.sound;
  }
  get isNoRoleSound(): boolean {
    return !this.status.roleSound;
  }

  switchMusicStatus(): void {
    this.flip('music');
  }
  switchSoundStatus(): void {
    this.flip('sound');
  }
  switchRoleSoundStatus(): void {
    this.flip('roleSound');
  }

  private get status(): AudioStatus {
    if (!this.read) {
      const stored: Partial<AudioStatus> | null = this.storage.getItem(KEY);
      const { music, sound, roleSound } = stored ?? {};
      // `??` replaces only a missing or null value, so a stored false stays false.
      this.read = { music: music ?? true, sound: sound ?? true, roleSound: roleSound ?? true };
    }
    return this.read;
  }

  private flip(name: keyof AudioStatus): void {
    // The getter returns the cached object itself, so this assignment also updates the cache.
    this.status[name] = !this.status[name];
    this.storage.setItem(KEY, this.status);
  }
}
