import { CONFIG } from '../../../core/config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { Platform } from '../../../core/platform/platform.ts';
import type { LoginHandle } from '../../login/sdk-handle.ts';
import { BaseSDK } from '../base-sdk.ts';
import { ChannelAnswer } from '../channel-answer.ts';
import type { MiniSDK } from './mini-sdk.ts';
import { Refusal } from './publisher-api.ts';

/** The channel of the mini-game: the platform signs the player in, and the publisher verifies the account. */
export class WXSDK extends BaseSDK {
  private readonly answer = new ChannelAnswer();
  private attempts = 0;

  constructor(
    handle: LoginHandle,
    private readonly sdk: MiniSDK,
  ) {
    super(handle);
  }

  override MainInit(): void {
    void this.sdk.init();
  }

  override init(): void {
    EventManager.TriggerListener(EventType.HIDE_START_GAME);
  }

  override async login(): Promise<void> {
    const { platform } = Platform;
    const attempt = ++this.attempts;
    this.answer.expect();
    const account = await this.sdk.login().catch(() => null);
    // The player may have tried again meanwhile: a late failure then says nothing about the newer attempt.
    if (!account && attempt !== this.attempts) return;
    if (!this.answer.arrive()) return;
    if (account) {
      platform.showToast('登录成功');
      await this.handle.sdkCheckUser(CONFIG.app_id, account.sign, account.openid, account.timestamp);
    } else {
      platform.showToast('登录失败');
      EventManager.TriggerListener(EventType.LOGIN_SHOWREGISTER);
    }
  }

  override handLogin(): void {
    if (this.handle.loginData) void this.handle.loginToLogicServer();
    else if (!this.handle.isAsking) void this.login();
  }

  override relogin(): void {
    this.handle.clearAfterLoginData();
  }

  override reportRoleInfo(type: number): void {
    const { sdk } = this;
    const role = this.role();
    const reports = [() => sdk.roleLogin(role), () => sdk.roleCreate(role), () => sdk.roleUpgrade(role)];
    reports[type]?.().catch(() => {});
  }

  /** The game server delivers the goods, whatever the platform reports. */
  override async pay(orderId: string | number, product_id: number, price: number): Promise<void> {
    // Rounded, as 100 × 4.35 is a little less than 435.
    const amount = Math.round(100 * price);
    const callback = JSON.stringify({ order_id: orderId });
    try {
      await this.sdk.pay({ amount, product_id, callback }, this.role());
    } catch (error) {
      // The platform's own errors, such as for a cancelled payment, aren't meant for players.
      Platform.platform.showToast(error instanceof Refusal ? error.message : '支付未完成');
    }
    this.handle.onPayEnd();
  }

  override async playAd(onReward: () => void, onFail?: () => void): Promise<void> {
    const { platform } = Platform;
    if (this.sdk.isVideoLoading) {
      platform.showToast('广告正在加载，请稍候');
      return;
    }
    const isWatched = await this.sdk
      .createRewardedVideoAd()
      .show()
      .catch(() => {
        platform.showToast('暂时没有广告，请稍后再试');
        return false;
      });
    (isWatched ? onReward : onFail)?.();
  }

  // Not called in this client

  override startLoadZip(): void {
    this.handle.handVersion('0');
  }
}
