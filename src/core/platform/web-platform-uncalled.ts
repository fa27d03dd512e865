/*
 * Adds methods to `WebPlatform` by copying them onto its prototype when this module is imported.
 * The listener methods edit the sets `shown` and `hidden`, which the handlers set up by
 * `initialize` go through at each screen event. The others log a line or return sample data.
 */
import { settings } from '../settings.ts';
import { WebPlatform } from './web-platform.ts';

const methods = {
  onGameShow(this: WebPlatform, callback: () => void): void {
    this.shown.add(callback);
  },

  onGameHide(this: WebPlatform, callback: () => void): void {
    this.hidden.add(callback);
  },

  offGameShow(this: WebPlatform, callback: () => void): void {
    // Removal needs the same function object that was added; an equal-looking new arrow function
    // removes nothing.
    this.shown.delete(callback);
  },

  offGameHide(this: WebPlatform, callback: () => void): void {
    this.hidden.delete(callback);
  },

  async getUserInfo(_showToast = true) {
    return {
      userInfo: {
        nickName: 'nickName',
        avatarUrl: 'avatarUrl',
        gender: 1,
        country: 'country',
        province: 'province',
        city: 'city',
      },
      code: settings.sampleLoginCode,
      rawData: 'rawData',
      signature: 'signature',
      encryptedData: 'encryptedData',
      iv: 'iv',
    };
  },

  showLoading(title = '加载中', _mask = false): void {
    console.log('showLoading', title);
  },

  hideLoading(): void {
    console.log('hideLoading');
  },

  hideKeyboard(): void {
    console.log('hideKeyboard');
  },

  exitMiniProgram(): void {
    console.log('exitMiniProgram');
  },

  createGameClubButton(_left: number, _top: number, _width = 50, _height = 50, _icon = 'light'): void {
    console.log('创建游戏圈');
  },

  hideGameClubButton(): void {
    console.log('隐藏游戏圈');
  },
};

// Runs as a side effect of the import. The declaration below adds types only, so without this line
// the calls would compile and fail at run time.
Object.assign(WebPlatform.prototype, methods);

type Methods = typeof methods;

declare module './web-platform.ts' {
  interface WebPlatform extends Methods {}
}
