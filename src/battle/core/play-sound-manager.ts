import { audioManager } from '../../core/audio/audio-manager.ts';
import { Platform } from '../../core/platform/platform.ts';
import { MyTS } from './my-ts.ts';

/** Battle frames in which what sounds alike is heard once. */
const GAP = 6;

export class PlaySoundManager {
  /** When each sound was last heard. */
  private readonly frames = new Map<string, number>();

  /** `mark`: what sounds alike. */
  play(mark: string, sound?: { sound: string } | null): void {
    if (!sound) return;
    const last = this.frames.get(mark);
    if (last !== undefined && MyTS.frame - last < GAP) return;
    this.frames.set(mark, MyTS.frame);
    Platform.audio.play(`sounds/${sound.sound}`, false, audioManager.sfxVolume);
  }
}
