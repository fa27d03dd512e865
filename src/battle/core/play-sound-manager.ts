import { audioManager } from '../../core/audio/audio-manager.ts';
import { MyTS } from './my-ts.ts';

const GAP = 6;

export class PlaySoundManager {
  /** When each sound was last heard. */
  private readonly frames = new Map<string, number>();

  /** `mark`: what sounds alike. `gap`: battle frames in which that is heard once. */
  play(mark: string, sound?: { sound: string } | null, gap = GAP): void {
    if (!sound) return;
    const last = this.frames.get(mark);
    if (last !== undefined && MyTS.frame - last < gap) return;
    this.frames.set(mark, MyTS.frame);
    audioManager.playEffect(sound.sound);
  }
}
