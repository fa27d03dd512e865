import { WebAudio } from '../audio/web-audio.ts';
import { WebBgmAudio } from '../audio/web-bgm-audio.ts';
import { ToggleAudioStatus } from './toggle-audio-status.ts';
import { WebPlatform } from './web-platform.ts';
import { WebRequest } from './web-request.ts';
import { WebSocketNative } from './web-socket-native.ts';
import { WebStorage } from './web-storage.ts';

/** Access to everything that differs between the builds: page, phone app and mini-game. */
export class Platform {
  static isDebug = true;
  static readonly isDevRes = false;
  static isWeb = true;
  /** Whether this is the build for a messaging platform's mini-games. */
  static isWechat = false;

  static storage = new WebStorage();
  static request = new WebRequest();
  static platform = new WebPlatform();
  static toggleAudioStatus = new ToggleAudioStatus(Platform.storage);
  static audio = new WebAudio(Platform.toggleAudioStatus);
  static bgmAudio = new WebBgmAudio(Platform.toggleAudioStatus);
  static socket = new WebSocketNative();

  /** Called once, when the persistent nodes exist. */
  static init(): void {
    Platform.platform.initialize();
    Platform.audio.initialize();
  }
}
