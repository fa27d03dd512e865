/*
 * Gives a web page the services that the client expects of its platform, such as foreground and
 * background events, device information, dialogs, the clipboard and sharing. Several methods just
 * log or resolve at once, so callers can await them as they would a real platform. `initialize`
 * links the engine's screen events to the two listener sets. These are read at each event, so
 * listeners may be added before or after that call.
 */
import { screen } from '../../engine/platform/screen.ts';
import { APP } from '../app.ts';
import { TimeUtil } from '../time/time-util.ts';
import { copyText } from './clipboard.ts';
import type { NativeShell } from './native-shell.ts';
import { WxModelChooseValue } from './platform-type.ts';

type Progress = (percent: number) => void;

const SHARE_TITLE = '一起来守住城墙！';

/** Platform services in a web page. Functions that only messaging platforms have are simulated. */
export class WebPlatform {
  /** The phone app, if the page runs inside one. */
  shell: NativeShell | null = null;

  /**
   * A Set calls a function once per event even if it was added twice, in the order of adding.
   */
  readonly shown = new Set<() => void>();
  readonly hidden = new Set<() => void>();

  /**
   * Call it once, because each call hands new closures to the screen.
   */
  initialize(): void {
    screen.on('show', () => {
      console.log('------游戏进入前台-------');
      for (const callback of this.shown) callback();
    });
    screen.on('hide', () => {
      console.log('------游戏进入后台-------');
      for (const callback of this.hidden) callback();
    });
  }

  get systemInfo() {
    const { width, height } = screen;
    // Where `navigator` doesn't exist, the texts are empty and `isMobile` is false.
    const { platform: os = '', language = '', userAgent = '' } = globalThis.navigator ?? {};
    const isMobile = /Android|iPhone|iPad|Mobile/.test(userAgent);
    return { width, height, os, language, isMobile, screenWidth: width, screenHeight: height };
  }

  // --- Bundles: a page needs no downloads

  getLocalDirPathByUrl(_url: string, bundle: string): string {
    // The bundle's name serves as its path, and `AssetLoader.loadRemoteZipBundle` passes it
    // straight to `loadBundle`.
    return bundle;
  }

  async downloadZipAndUnzip(
    _url: string,
    _directory: string,
    progress?: Progress,
    _subFolder?: string,
    _keySuffix?: string,
  ): Promise<void> {
    for (let percent = 0; percent <= 100; percent += 10) {
      await TimeUtil.waitSeconds(60);
      progress?.(percent);
    }
  }

  async downloadFile(_url: string, _progress?: Progress): Promise<string> {
    return '';
  }

  async unzip(_path: string, _subFolder?: string): Promise<void> {}

  async loadSubPackage(_name: string, _progress?: Progress): Promise<void> {}

  // --- The player

  async wxLogin(): Promise<string> {
    return '';
  }

  async permissionRecord(): Promise<void> {
    console.log('permissionRecord');
  }

  // --- Dialogs and buttons of the platform

  showToast(text: string, _duration = 3000, _icon = 'none'): void {
    console.log('msg: ', text);
  }

  /**
   * Shows no dialog and resolves to the value for confirming, so callers go on as if the player
   * had agreed.
   */
  async showModal(options: object): Promise<number> {
    console.log('模拟选择确定: ', options);
    return WxModelChooseValue.Choose_Confirm;
  }

  navigateToMiniProgram(options: object): void {
    console.log('navigateToMiniProgram', options);
  }

  copyToClipboard(text: string): void {
    this.shell?.sendToNative('copy_to_clipboard', text);
    // Inside the phone app the text counts as copied once it is sent, without waiting for an
    // answer. `copyText` is tried only when there is no shell, and its result then decides which
    // message appears.
    const isCopied = this.shell !== null || copyText(text);
    APP.Tips.Show_AutoClose(APP.moreLanguageMgr.getMoreStr(isCopied ? 10726 : 10727), 1);
  }

  jumpToSurvey(url: string): void {
    // `noopener` denies the new page access to this one through `window.opener`. Without a
    // `window` the call does nothing.
    globalThis.window?.open(url, '_blank', 'noopener');
  }

  shareAppMessage(title = SHARE_TITLE): void {
    console.log('shareAppMessage', title);
  }

  // Not called in this client

  get launchOptionsSync(): Record<string, unknown> {
    return {};
  }
}
