import { Platform } from '../platform/platform.ts';
import { audioManager } from './audio-manager.ts';

declare module '../app.ts' {
  interface Helpers {
    AudioHelper: Helper_Audio;
  }
}

/** Plays music by the card game's ids, all of which stand for the same theme today. */
export class Helper_Audio {
  PlayBGM(_id: BGMEnum): void {
    Platform.bgmAudio.play('bgm_zhucheng', audioManager.bgmVolume, true);
  }

  // Not called in this client

  PlayBGMByName(_name: string): void {
    this.PlayBGM(BGMEnum.MainScene);
  }
}

export enum BGMEnum {
  Battle = 1,
  Cartoon = 2,
  MainScene = 3,
  Map = 4,
  Role = 5,
  ShopScene = 6,
  Story = 7,
  Login = 8,
  Draw = 9,
  hammer = 10,
  through = 11,
  HardBoss = 12,
  Boss = 13,
  Run = 14,
  Win = 15,
  MusicGame = 17,
  Spring = 18,
  Xmas = 19,
  GirlRoom = 20,
  Story_2 = 21,
}
