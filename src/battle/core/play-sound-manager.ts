import { audioManager } from '../../core/audio/audio-manager.ts';
import { MyTS } from './my-ts.ts';

const GAP = 6;

export class PlaySoundManager {
  /** The battle frame in which each sound last played. */
  private readonly frames = new Map<string, number>();

  /** Plays a sound, but only once in `gap` battle frames for each `mark`. */
  play(mark: string, sound?: { sound: string } | null, gap = GAP): void {
    if (!sound) return;
    const last = this.frames.get(mark);
    if (last !== undefined && MyTS.frame - last < gap) return;
    this.frames.set(mark, MyTS.frame);
    audioManager.playEffect(sound.sound);
  }
}
