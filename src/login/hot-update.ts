import { AssetsManager, type UpdateEvent } from '../core/platform/app/assets-manager.ts';
import type { ShellFiles } from '../core/platform/native-shell.ts';
import { platform } from '../engine/platform/services.ts';
import { APP, EventManager, EventType, TimeUtil } from '../ui/index.ts';
import type { UILogin } from './ui-login.ts';

/** Storage keys that the app reads before the game starts: see `ShellFiles`. */
const SEARCH_PATHS = 'HotUpdateSearchPaths';
const APP_VERSION = 'HotUpdateAppVersion';
/** Milliseconds that the last message stays readable before the restart. */
const RESTART_DELAY = 1000;

/**
 * Updates the phone app while the sign-in screen is open, with its controls hidden. It doesn't ask before. A version
 * that comes out while somebody plays waits for his next sign-in. After a failure, the player can retry or start the
 * installed version.
 */
export class HotUpdate {
  private readonly manager: AssetsManager;
  private isBusy = false;
  private hadServer = false;

  constructor(private readonly files: ShellFiles) {
    this.manager = new AssetsManager(files, (event) => this.hear(event));
    EventManager.AddListener(EventType.CHECK_HOT_UPDATE, this.checkUpdate, this);
  }

  close(): void {
    EventManager.RemoveListener(EventType.CHECK_HOT_UPDATE, this.checkUpdate, this);
  }

  async checkUpdate(): Promise<void> {
    // Reconnecting triggers the check, too, but nobody is updated during the game.
    if (!this.view) return;
    this.hideControls();
    this.say('检测版本');
    if (this.isBusy) return;
    this.isBusy = true;
    const local = await this.manager.localManifest();
    if (local) this.showVersion(local.version);
    if (await this.manager.check()) await this.manager.update();
    this.isBusy = false;
  }

  private hear(event: UpdateEvent): void {
    const { type } = event;
    if (type === 'up to date') {
      this.say('当前已是最新版本');
      this.showVersion(event.version);
    }
    // An app packed without a manifest has nothing to compare.
    if (type === 'up to date' || type === 'no local manifest') this.showControls();
    else if (type === 'no remote manifest') this.fail('下载manifest失败');
    else if (type === 'new version') this.showProgress(0);
    else if (type === 'progress') this.showProgress(event.fraction);
    else if (type === 'file failed') this.say(`下载错误:${event.file}, ${event.message}`);
    else if (type === 'failed') this.fail(`下载失败:${event.message}`);
    else void this.finish(event.searchPaths);
  }

  private async finish(newest: string[]): Promise<void> {
    this.say('已经更新至最新版本');
    const paths = [...newest, ...this.files.searchPaths];
    platform.store.set(APP_VERSION, this.files.appVersion);
    platform.store.set(SEARCH_PATHS, JSON.stringify(paths));
    this.files.searchPaths = paths;
    await TimeUtil.waitSeconds(RESTART_DELAY);
    platform.restart();
  }

  private fail(text: string): void {
    this.say(text);
    const again = () => void this.checkUpdate();
    APP.DIALOG.ShowMsg(0, text, again, () => this.showControls(), '重试', '直接进入');
  }

  // --- The sign-in screen

  private get view(): UILogin | null {
    return (APP.GUI.Search('UILogin')?.ui as UILogin | undefined) ?? null;
  }

  private hideControls(): void {
    const { view } = this;
    if (!view || view.loadG.active) return;
    this.hadServer = view.bgServer.node.active;
    view.setLoginInfoVisible(false);
    view.showOrHideServerPanel(false);
    view.loadG.active = true;
  }

  private showControls(): void {
    const { view } = this;
    if (!view) return;
    view.setLoginInfoVisible(true);
    view.showOrHideServerPanel(this.hadServer);
    view.loadG.active = false;
    EventManager.TriggerListener(EventType.HOT_UPDATE_UPDATE_OVER);
  }

  private showProgress(fraction: number): void {
    this.view?.showProgress(fraction * 100);
    this.say(`更新版本${Math.floor(fraction * 100)}%`);
  }

  private showVersion(version: string): void {
    if (this.view) this.view._verSion.text = `版本号:V${version}`;
  }

  private say(text: string): void {
    if (this.view) this.view.progressText.text = text;
  }
}
