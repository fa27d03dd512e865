import { audioManager } from '../../../core/audio/audio-manager.ts';
import { Platform } from '../../../core/platform/platform.ts';

/** The music of all screens but fights. */
const MORNING = 'bgm_qingchen';

/** Plays music until another one is wanted. After a fight, `playMusic()` returns to the usual one. */
export function playMusic(name = MORNING): void {
  void Platform.bgmAudio.play(name, audioManager.bgmVolume);
}
