/*
 * Implements the game's platform services on top of the mini-game runtime, which is passed in so
 * that tests can simulate it. `initialize` connects the runtime's events to the game: visibility,
 * updates and the share menu. Bundles pass through `ZipDownloads`, which decides on retries and
 * old versions and calls back into this class for the download, the unpacking and the removal.
 * Login codes and bundle folders are kept in `Platform.storage`, where later calls look them up.
 * Failures are handled by kind: file checks turn them into false, side effects such as copying log
 * them, and other calls pass them on.
 */
import { stage } from '../../../engine/node/scene.ts';
import { screen } from '../../../engine/platform/screen.ts';
import { miniGameSettings } from '../../settings.ts';
import { TimeUtil } from '../../time/time-util.ts';
import { Platform } from '../platform.ts';
import { WECHAT_LOGIN_CODE, WxModelChooseValue } from '../platform-type.ts';
import { WebPlatform } from '../web-platform.ts';
import type {
  MiniGameRuntime,
  MiniProgram,
  MiniUserInfo,
  Modal,
  PlatformButton,
  Transfer,
} from './runtime.ts';
import { ZipDownloads } from './zip-downloads.ts';

/** Milliseconds. */
const EVENT_DELAY = 500;
/**
 * Limit for one attempt; each retry gets the full time again.
 */
const DOWNLOAD_TIME = 60_000;
const LOGIN_PAUSE = 1000;
/** Seconds for which a login code is valid. */
const CODE_LIFETIME = 300;
/**
 * Counts the attempts after the first, so a zip is requested at most four times.
 */
const ZIP_RETRIES = 3;
const CLUB_SINCE = '2.0.3';
/** Pictures for sharing, in the game's own package. */
const SHARE_PICTURE = 'subpackages/share/0.png';
const PREVIEW_PICTURE = 'subpackages/share/preview0.png';

/** Platform services in a messaging platform's mini-game. */
export class WechatPlatform extends WebPlatform {
  /**
   * Null while no button exists, which makes the next `createGameClubButton` build a new one.
   */
  private club: PlatformButton | null = null;
  private readonly zips: ZipDownloads;

  /**
   * Listens for errors here rather than in `initialize`, so that those raised before it are logged
   * too. `ZipDownloads` merely stores the reference to this object, which is why it can be passed
   * before construction ends.
   */
  constructor(private readonly runtime: MiniGameRuntime) {
    super();
    this.zips = new ZipDownloads(this, runtime.userFolder);
    runtime.onError(({ message, stack }) => console.error(message, stack));
  }

  override initialize(): void {
    const { runtime } = this;
    super.initialize();
    // Uses real time, because the game's timers pause while it is hidden.
    runtime.onShow(() => setTimeout(() => screen.setShown(true), EVENT_DELAY));
    // Has the same delay as the show event, so that a quick change between the two reaches the
    // game in its original order.
    runtime.onHide(() => setTimeout(() => screen.setShown(false), EVENT_DELAY));
    runtime.keepScreenOn().catch((error) => console.error('keepScreenOn', error));
    const { updates } = runtime;
    // `updates` is null where the runtime has no update service, and then neither listener is
    // registered.
    updates?.onFound(() => updates.apply());
    updates?.onReady(async () => {
      const choice = await this.showModal({
        title: '更新提示',
        content: '新版本已经准备好，是否重启应用？',
        showCancel: false,
        confirmText: 'OK',
        confirmColor: '#ED0505',
      });
      // The dialog has no cancel button, but the answer is still checked, so the update isn't
      // applied if the runtime reports anything other than a confirmation.
      if (choice === WxModelChooseValue.Choose_Confirm) updates.apply();
    });
    if (Platform.isDebug) runtime.setDebug(true);
    const { shareTitle: title } = miniGameSettings;
    const toChat = { title, imageUrl: SHARE_PICTURE };
    const toTimeline = { title, imageUrl: PREVIEW_PICTURE, imagePreviewUrl: PREVIEW_PICTURE };
    // The runtime asks for the content when the player shares: `chat` gets the first, other
    // targets the one with a preview picture.
    runtime
      .shareMenu((target) => (target === 'chat' ? toChat : toTimeline))
      .catch((error) => console.error('shareMenu', error));
  }

  override get systemInfo() {
    // Takes `system` and `platform` out of the device's values, which then override those of the
    // base class. `os` is the platform, for example `android`, or the system if the platform is
    // empty.
    const { system, platform, ...info } = this.runtime.systemInfo();
    return { ...super.systemInfo, ...info, os: platform || system, isMobile: true };
  }

  // --- Bundles

  override getLocalDirPathByUrl(url: string, _bundle = ''): string {
    // `ZipDownloads` stores this path only after unpacking, so null means that the bundle can't be
    // opened yet. A stored path is the user folder, the subfolder, the hash of the URL and the
    // directory inside the zip.
    return Platform.storage.getItem(url);
  }

  override downloadZipAndUnzip(
    url: string,
    directory: string,
    progress?: Transfer,
    subFolder = '',
    keySuffix = '_A',
    retries = ZIP_RETRIES,
  ): Promise<void> {
    // Resolves without a download if the URL is already stored. Zips with the same `keySuffix`
    // count as versions of one bundle, so different bundles need different suffixes or they remove
    // each other.
    return this.zips.fetch({ url, directory, progress, subFolder, keySuffix }, retries);
  }

  override downloadFile(url: string, progress: Transfer = () => {}): Promise<string> {
    // Makes a single attempt and resolves to the path of the downloaded file; retries are up to
    // the caller.
    return this.runtime.download(url, DOWNLOAD_TIME, progress);
  }

  override async unzip(path: string, subFolder = ''): Promise<void> {
    // With the user folder `/user`, the subfolder `A/x` gives `/user/A/x`, and an empty one gives
    // `/user` without a trailing slash.
    const folder = this.runtime.userFolder + (subFolder && `/${subFolder}`);
    // A failure to create the folder is not reported here, because `mkDir` resolves to false; it
    // is left to the unpacking to reject.
    if (subFolder && !(await this.fileAccess(folder))) await this.mkDir(folder);
    await this.runtime.unzip(path, folder);
  }

  override loadSubPackage(name: string, progress: Transfer = () => {}): Promise<void> {
    return this.runtime.loadSubPackage(name, progress);
  }

  /**
   * Doesn't tell a missing path from another failure: both give false.
   */
  fileAccess(path: string): Promise<boolean> {
    return succeeds(this.runtime.access(path));
  }
  mkDir(path: string): Promise<boolean> {
    return succeeds(this.runtime.makeFolder(path));
  }
  /**
   * Never rejects, so `ZipDownloads` goes on to update its list of versions even if a folder was
   * already gone.
   */
  rmDir(path: string): Promise<boolean> {
    return succeeds(this.runtime.removeFolder(path));
  }

  // --- The player

  /** Retries until the platform returns a code, since nobody can play without one. */
  override async wxLogin(): Promise<string> {
    for (;;) {
      // A rejected login counts as an empty code, so that it takes the same path as an answer
      // without one.
      const { code, message } = await this.runtime.login().catch(() => ({ code: '', message: '' }));
      if (code) {
        // The expiry time is in whole seconds, not milliseconds: at `Date.now()` = 10,500 it is 10
        // + 300 = 310.
        const expireTime = Math.floor(Date.now() / 1000) + CODE_LIFETIME;
        Platform.storage.setItem(WECHAT_LOGIN_CODE, { code, expireTime });
        return code;
      }
      console.error('登录失败！', message);
      this.showToast('微信登陆失败，尝试重新登录.');
      // Without the pause, a login that fails at once would be requested again and again and flood
      // the player with messages.
      await TimeUtil.waitSeconds(LOGIN_PAUSE);
    }
  }

  async authorizeSetting(scope: string): Promise<boolean> {
    const settings = await this.runtime.settings().catch(() => null);
    // A scope that is missing from the settings counts as not granted, just like a refused one or
    // a failed query.
    return settings?.[scope] === true;
  }

  checkAuthorize(scope: string): Promise<void> {
    return this.runtime.authorize(scope);
  }

  /**
   * Resolves only once recording is granted. After a refusal it waits for the settings to open and
   * then starts over, so it may ask several times. If the settings can't be opened, the rejection
   * ends the loop and reaches the caller.
   */
  override async permissionRecord(): Promise<void> {
    const scope = 'scope.record';
    if (await this.authorizeSetting(scope)) return;
    try {
      await this.checkAuthorize(scope);
    } catch (error) {
      console.error('获取录音权限错误:', error);
      await this.openSetting();
      await this.permissionRecord();
    }
  }

  /** The platform opens its settings only during a touch, so this waits for one. */
  openSetting(): Promise<void> {
    return new Promise((resolve, reject) => {
      const open = () =>
        this.runtime.openSettings().then(
          () => {
            // Otherwise each later touch would open the settings again.
            stage.off('capture-touch-start', open);
            resolve();
          },
          (error) => {
            console.error(' ---   打开设置 失败 ---- ');
            reject(error);
          },
        );
      stage.on('capture-touch-start', open);
    });
  }

  // --- Dialogs and buttons of the platform

  override showToast(text: string, duration = 2000, icon = 'none'): void {
    this.runtime.toast(text, duration, icon);
  }

  /**
   * Callers compare the result with `WxModelChooseValue`, so the runtime's boolean must not be
   * passed on as it is.
   */
  override async showModal(options: object): Promise<number> {
    const isConfirmed = await this.runtime.modal(options as Modal);
    return isConfirmed ? WxModelChooseValue.Choose_Confirm : WxModelChooseValue.Choose_Cancel;
  }

  override navigateToMiniProgram(options: object): Promise<unknown> {
    return this.runtime.openMiniProgram(options as MiniProgram);
  }

  override copyToClipboard(text: string): void {
    // Runs in the background: the caller isn't told of a failure, which appears only in the log.
    this.runtime.copy(text).catch((error) => console.error('copy', error));
  }

  /** Surveys open in a mini-program of the survey service, by the number in their URL. */
  override jumpToSurvey(url: string): void {
    // Takes the text after the last slash up to the first dot: `vm/abc123.aspx` gives `abc123`.
    const [id] = url.slice(url.lastIndexOf('/') + 1).split('.');
    const { appId, page } = miniGameSettings.survey;
    // Encoding keeps characters such as `&` in the number from starting another parameter.
    const path = `${page}?activityId=${encodeURIComponent(id!)}`;
    this.navigateToMiniProgram({ appId, path }).catch((error) => console.error('survey', error));
  }

  override shareAppMessage(title = miniGameSettings.shareTitle): void {
    this.runtime.share({ title, imageUrlId: miniGameSettings.shareTemplate, imageUrl: SHARE_PICTURE });
  }

  // Not called in this client

  override get launchOptionsSync(): Record<string, unknown> {
    return { ...this.runtime.launchOptions() };
  }

  checkSession(): Promise<boolean> {
    return succeeds(this.runtime.checkSession());
  }

  // biome-ignore lint/suspicious/noExplicitAny: the base class returns a fixed sample
  override async getUserInfo(showToast = true): Promise<any> {
    const isAuthorised = await this.authorizeSetting('scope.userInfo');
    // Reuses a stored code and logs in only if there is none. Since `wxLogin` keeps trying, the
    // button for user data doesn't appear before a code exists.
    const code = Platform.storage.getItem(WECHAT_LOGIN_CODE)?.code ?? (await this.wxLogin());
    const info = isAuthorised ? await this.runtime.userInfo() : await this.askForUserInfo(showToast);
    return { ...info, code };
  }

  /** The platform gives user data only through a native button, so an almost invisible one covers the whole screen. */
  private askForUserInfo(showToast: boolean): Promise<MiniUserInfo> {
    const { screenWidth: width, screenHeight: height } = this.runtime.systemInfo();
    const button = this.runtime.userInfoButton({
      left: 0,
      top: 0,
      width,
      height,
      lineHeight: 40,
      opacity: 0.05,
      backgroundColor: '#000000',
      color: '#ffffff',
      textAlign: 'center',
      fontSize: 16,
      borderRadius: 4,
    });
    return new Promise((resolve, reject) => {
      button.onTap((info) => {
        // With `showToast`, a refusal leaves the button in place, so the promise stays pending
        // until the player taps again and agrees. Without it, the first refusal rejects.
        if (!info && showToast) {
          this.showToast('需要授权访问', 2000, 'error');
          return;
        }
        // The button covers the screen and would go on catching touches meant for the game.
        button.destroy();
        if (info) resolve(info);
        else reject(new Error('refused'));
      });
      button.show();
    });
  }

  override showLoading(title = '加载中', mask = false): Promise<void> {
    return this.runtime.showLoading(title, mask);
  }

  override hideLoading(): Promise<void> {
    return this.runtime.hideLoading();
  }

  override hideKeyboard(): Promise<void> {
    return this.runtime.hideKeyboard();
  }

  override exitMiniProgram(): Promise<void> {
    return this.runtime.exit();
  }

  /** Returns whether the platform supports it. There is one button at a time. */
  override createGameClubButton(left: number, top: number, width = 50, height = 50, icon = 'light'): boolean {
    if (this.runtime.systemInfo().sdkVersion < CLUB_SINCE) return false;
    // Position, size and icon count only when the button is created. To move an existing one, call
    // `hideGameClubButton` first.
    this.club ??= this.runtime.gameClubButton({ left, top, width, height }, icon);
    this.club.show();
    return true;
  }

  override hideGameClubButton(): void {
    this.club?.destroy();
    // Forgets the destroyed button, so that it isn't shown again. Calling this without a button
    // does nothing.
    this.club = null;
  }
}

/**
 * Turns the outcome into a boolean and drops both the value and the error. It can stand below the
 * class because the methods read it only when they are called.
 */
const succeeds = (call: Promise<unknown>): Promise<boolean> =>
  call.then(
    () => true,
    () => false,
  );
