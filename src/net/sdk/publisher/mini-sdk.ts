import type { MiniGameRuntime, Modal, Share } from '../../../core/platform/minigame/runtime.ts';
import { miniGameSettings } from '../../../core/settings.ts';
import type { Order, PayOutcome } from './payways.ts';
import { PendingOrders } from './pending-orders.ts';
import { type PublisherPlatform, platforms } from './platforms.ts';
import { CHANNEL, DEVICE_ID, PublisherApi, versionFields } from './publisher-api.ts';

const ACTIVE = '__active_flag__';
/** Milliseconds between two payments, and from the game's return to the delivery of pending orders. */
const PAY_PAUSE = 1000;
const SETTLING = 1000;
/** Milliseconds after which a video that still loads may be requested again. */
const VIDEO_TIMEOUT = 15_000;

/** Settings that the publisher's server sends. */
interface PublisherConfig {
  shareTitle?: string;
  shareImageId?: string;
  shareImageUrl?: string;
  /** Added to the query of all shared links. */
  query?: string;
  adUnitId?: string;
  openCustomerServiceConversation?: Record<string, unknown>;
  navigateToMiniProgram?: { appId?: string; envVersion?: string };
  pay_limit_title?: string;
  pay_limit_content?: string;
  pay_limit_confirm_text?: string;
  use_scene?: number;
  use_scene_prefix?: string;
}

export interface PublisherLogin {
  openid: string;
  timestamp: string | number;
  sign: string;
  mobile?: string;
  [more: string]: unknown;
}

type Values = Record<string, unknown>;

interface Limit extends Modal {
  is_open: number;
  type: number;
  img: string;
}

/**
 * The client of the publisher's services on any of its mini-game platforms. Calls for which the player waits throw an
 * error with a text to show; calls that the platform doesn't offer do nothing.
 */
export class MiniSDK {
  readonly api: PublisherApi;
  readonly orders: PendingOrders;
  config: PublisherConfig = {};
  private readonly platform: PublisherPlatform;
  private paidLast = Number.NEGATIVE_INFINITY;
  private videoRequested = Number.NEGATIVE_INFINITY;

  constructor(
    type: keyof typeof platforms,
    readonly runtime: MiniGameRuntime,
    isDevelopment = false,
  ) {
    this.platform = platforms[type];
    this.api = new PublisherApi(runtime, this.platform, isDevelopment);
    this.orders = new PendingOrders(this.api);
  }

  /** Called once. Nothing has to wait for it. */
  async init(): Promise<void> {
    const { api, platform, runtime } = this;
    if (platform.settlesLater) {
      runtime.onShow(() => setTimeout(() => this.orders.deliverAll(), SETTLING));
    }
    const { adLog } = platform.paths;
    await Promise.all([
      this.getConfig().then(() => this.activeApp()),
      adLog &&
        api.tryAsk(adLog, runtime.launchOptions().query).then((data) => this.keep(CHANNEL, data?.channel)),
    ]);
  }

  private async getConfig(): Promise<void> {
    this.config = (await this.api.tryAsk(this.platform.paths.config)) ?? this.config;
  }

  /** Registers the device once. It gets an id, and a channel if no advertisement has set one. */
  private async activeApp(): Promise<void> {
    const { api, platform, runtime } = this;
    if (api.stored(ACTIVE)) return;
    const { activatedBy } = platform;
    const version = activatedBy && versionFields(runtime.systemInfo()[activatedBy]);
    const data = await api.tryAsk('device/activate', { ...api.system, ...version });
    if (!data) return;
    if (!api.stored(CHANNEL)) this.keep(CHANNEL, this.sceneChannel ?? data.channel);
    this.keep(DEVICE_ID, data.device_id);
    this.keep(ACTIVE, 'actived');
  }

  private get sceneChannel(): string | null {
    const { use_scene, use_scene_prefix = '' } = this.config;
    const { scene } = this.runtime.launchOptions();
    const isUsed = this.platform.hasSceneChannel && use_scene === 1 && scene;
    return isUsed ? `${use_scene_prefix}${scene}` : null;
  }

  private keep(key: string, value: unknown): void {
    if (value) this.runtime.storage.set(key, String(value));
  }

  // --- Account

  async login(): Promise<PublisherLogin> {
    const { api, platform, runtime } = this;
    const { code } = await runtime.login();
    if (!code) throw new Error('登录失败');
    const { userentity } = await api.ask<{ userentity: Values }>(platform.paths.login, {
      [platform.loginCode ?? 'js_code']: code,
    });
    api.accessToken = String(userentity.accesstoken);
    api.openid = String(userentity.openid);
    this.orders.deliverAll();
    const fields = platform.loginFields.map((name) => [name, userentity[name] ?? '']);
    return { ...Object.fromEntries(fields), mobile: userentity.phone };
  }

  roleCreate(role: Values): Promise<unknown> {
    return this.api.ask('user/create_role', role);
  }
  roleLogin(role: Values): Promise<unknown> {
    return this.api.ask('user/role_login', role);
  }
  roleUpgrade(role: Values): Promise<unknown> {
    return this.api.ask('user/role_upgrade', role);
  }

  // --- Payments and advertisements

  async pay(what: Values, role: Values): Promise<PayOutcome> {
    const { api, platform, runtime } = this;
    const now = Date.now();
    // The device's clock may have been set back
    if (platform.isPayThrottled && Math.abs(now - this.paidLast) < PAY_PAUSE) {
      console.log('操作频繁，稍后再试');
      return 'nothing';
    }
    this.paidLast = now;
    const order = await api.ask<Order & { limit?: Limit }>('h5pay/make_order', { ...what, ...role });
    const { limit, payway } = order;
    if (platform.hasLimit && limit?.is_open === 1) {
      const { title, content, img } = limit;
      if (limit.type === 1) await runtime.modal({ title, content, showCancel: false });
      else if (limit.type === 2) await runtime.previewImage(img);
      return 'nothing';
    }
    const way = platform.payways[payway];
    return way ? way(this, { ...order, amount: Number(what.amount) }) : 'nothing';
  }

  /** Whether an advertisement is loading. Requesting another one would replace it, and its reward would be lost. */
  get isVideoLoading(): boolean {
    return Math.abs(Date.now() - this.videoRequested) < VIDEO_TIMEOUT;
  }

  /** `show` resolves to whether the player has watched the video to its end. */
  createRewardedVideoAd(unit = this.config.adUnitId ?? miniGameSettings.publisher.adUnit): {
    show(): Promise<boolean>;
  } {
    const { platform, runtime } = this;
    const video = runtime.rewardedVideo(unit);
    const reload = () => video.load().then(() => video.show());
    return {
      show: async () => {
        this.videoRequested = Date.now();
        this.adClickLog();
        const closed = new Promise<boolean>((resolve) => {
          video.onClose((result) => resolve(result?.isEnded ?? platform.isSilenceWatched ?? false));
        });
        await (platform.loadsVideoFirst ? reload() : video.show().catch(reload)).finally(() => {
          this.videoRequested = Number.NEGATIVE_INFINITY;
        });
        return closed;
      },
    };
  }

  /** Reports that the player has requested an advertisement. */
  private adClickLog(): void {
    void this.api.tryAsk('device/ad/log');
  }

  // Not called in this client

  msgSecCheck(message: Values): Promise<unknown> {
    return this.api.ask(this.platform.paths.msgSecCheck, message);
  }

  textDetect(message: Values): Promise<unknown> {
    return this.api.ask(this.platform.paths.textDetect, message);
  }

  async getUserInfo(): Promise<unknown> {
    const { userInfo, encryptedData, iv } = await this.runtime.userInfo();
    return encryptedData ? this.decrypt({ encryptedData, iv }) : userInfo;
  }

  async getGameClubData(types: readonly unknown[]): Promise<unknown> {
    return this.platform.paths.decrypt ? this.decrypt(await this.runtime.gameClubData(types)) : null;
  }

  private async decrypt(rawData: Values): Promise<unknown> {
    const { decrypt } = this.platform.paths;
    return decrypt ? this.api.ask(decrypt, { rawData }) : null;
  }

  /** Asks the player to accept notifications, and returns the accepted templates. */
  async requestSubscribeMessage(templates: readonly string[]): Promise<string[]> {
    const answers = await this.runtime.subscribe(templates);
    const accepted = Object.keys(answers).filter((id) => answers[id] === 'accept');
    const { subscribe } = this.platform.paths;
    if (subscribe && accepted.length) void this.api.tryAsk(subscribe, { tpl_ids: accepted });
    return accepted;
  }

  async openCustomerService(): Promise<void> {
    if (this.platform.hasCustomerService) await this.runtime.customerService({ showMessageCard: false });
  }

  /** Sets what the platform's own menu shares. */
  onShareAppMessage(what: Share = {}): Promise<void> {
    return this.runtime.shareMenu(() => this.shared(what));
  }

  /** Enables the platform's own menu with the publisher's text and picture. */
  showShareMenu(onSuccess?: () => void, onFail?: (error: unknown) => void): void {
    this.onShareAppMessage().then(onSuccess, onFail ?? console.error);
  }

  shareAppMessage(what: Share = {}): void {
    this.runtime.share(this.shared(what));
  }

  private shared(what: Share): Share {
    const { shareTitle: title, shareImageId: imageUrlId, shareImageUrl: imageUrl, query } = this.config;
    const own = Object.fromEntries(Object.entries(what).filter(([, value]) => value));
    const queries = [what.query?.replace(/&$/, ''), query].filter(Boolean);
    return {
      ...(title && { title, imageUrlId, imageUrl }),
      ...own,
      ...(queries.length && { query: queries.join('&') }),
    };
  }

  report(message: unknown): void {
    void this.api.tryAsk('api/minilog', { report_msg: JSON.stringify(message) });
  }
}
