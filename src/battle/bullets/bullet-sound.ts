import { effectRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';

/** One variant of a sound: "sound", or "headSound_sound" with a head that plays first. */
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

/** The variants of a bullet's sound, joined by "|". One of them is played at random. */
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
    return this.soundStruArr[effectRandom.index(this.soundStruArr.length)] ?? null;
  }
}
