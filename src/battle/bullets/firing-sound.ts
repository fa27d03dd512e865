import { audioManager } from '../../core/audio/audio-manager.ts';
import { Platform } from '../../core/platform/platform.ts';
import type { AudioSource } from '../../engine/sound/audio-source.ts';
import type { SoundStru } from './bullet-sound.ts';

/** Playing sounds that last as long as their bullets. A battle ends all its bullets when it closes. */
const lasting = new Set<AudioSource>();

/** Silences lasting sounds while the battle stands still. */
export function holdSounds(isHeld: boolean): void {
  for (const source of lasting) {
    if (isHeld) Platform.audio.pause(source);
    else Platform.audio.resume(source);
  }
}

/** The sound of a bullet: an optional head plays first, then the sound itself, which may last as long as the bullet. */
export class FiringSound {
  private source: AudioSource | null = null;
  private isOver = false;

  constructor(
    private readonly sound: SoundStru,
    private readonly isSustained: boolean,
  ) {
    if (sound.headSound) play(sound.headSound, false, () => this.start());
    else this.start();
  }

  private async start(): Promise<void> {
    if (this.isOver || !this.sound.sound) return;
    const source = await play(this.sound.sound, this.isSustained);
    if (!this.isSustained) return;
    this.source = source;
    if (source) lasting.add(source);
    if (this.isOver) this.stop();
  }

  stop(): void {
    this.isOver = true;
    if (this.source) {
      lasting.delete(this.source);
      Platform.audio.stop(this.source);
    }
    this.source = null;
  }
}

function play(sound: string, loop: boolean, onEnd?: () => void): Promise<AudioSource | null> {
  return Platform.audio.play(`sounds/${sound}`, loop, audioManager.roleVolume, false, null, onEnd);
}
