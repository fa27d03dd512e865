import { showRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';

/** One way to sound: "sound", or "headSound_sound" for one that follows another. */
export class SoundStru {
  headSound = '';
  sound = '';

  init(text: string): void {
    const parts = text.split('_');
    if (parts.length > 2) {
      MyTS.error('str分割有误：', text);
      return;
    }
    this.sound = parts.pop()!;
    this.headSound = parts.pop() ?? '';
  }
}

/** The ways in which a bullet may sound, joined by "|". */
export class BulletSound {
  soundStr = '';
  soundStruArr: SoundStru[] = [];

  init(text: string): void {
    this.soundStr = text;
    this.soundStruArr = !text
      ? []
      : text.split('|').map((part) => {
          const sound = new SoundStru();
          sound.init(part);
          return sound;
        });
  }

  getSoundStru(): SoundStru | null {
    return this.soundStruArr[showRandom.index(this.soundStruArr.length)] ?? null;
  }
}
