/*
 * Passes the game's wishes to the native shell as named events and turns the shell's events into
 * steps of the game. `init` has to run before the others, as it connects `onEvent`; without that,
 * no answer arrives. Requests and answers are separate events, so `playAd` leaves its callback in
 * a field until the award comes. In a page without a shell, requests vanish silently.
 */
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { openLogin } from '../feedback.ts';
import { BaseSDK } from './base-sdk.ts';
import { ChannelAnswer } from './channel-answer.ts';
import { SDKEVENT } from './sdk-event.ts';

/** The channel of the phone app, reached through the native shell around the game. */
export class QuenSdk extends BaseSDK {
  /**
   * The award event names no advertisement, so it goes to the callback of the latest `playAd`.
   */
  private onReward: (() => void) | null = null;
  private readonly answer = new ChannelAnswer();

  override init(): void {
    const { shell } = Platform.platform;
    if (shell) shell.onNative = (event, payload) => this.onEvent(event, payload);
    EventManager.TriggerListener(EventType.HIDE_START_GAME);
  }

  override login(): void {
    // Comes before the event, so that even an answer given during the call is expected.
    this.answer.expect();
    this.sendEvent(SDKEVENT.LOGIN);
  }

  override handLogin(): void {
    // A verified account goes straight on to the game server. Otherwise the login window opens,
    // unless a request is still under way.
    if (this.handle.loginData) void this.handle.loginToLogicServer();
    else if (!this.handle.isAsking) openLogin();
  }

  override relogin(): void {
    this.handle.clearAfterLoginData();
  }

  override reportRoleInfo(type: number): void {
    // `type` comes last, so it wins over a field of that name in the role.
    this.sendEvent(SDKEVENT.REPORT_ROLEINFO, { ...this.role(), type });
  }

  /** The game server delivers the goods, whatever the shell reports. */
  override pay(orderId: string | number, itemId: number, price: number): void {
    // Rounded, as 100 × 4.35 is a little less than 435.
    const amount = Math.round(100 * price);
    // The order's number travels as `callback`, where `PhoneShell` reads it to settle the payment.
    this.sendEvent(SDKEVENT.PAY, { amount, product_id: itemId, callback: orderId, ...this.role() });
  }

  override playAd(onReward: () => void): void {
    this.onReward = onReward;
    this.sendEvent(SDKEVENT.SHOW_AD);
  }

  private ckUserResult(sign: string, openId: string, timestamp: string | number): void {
    void this.handle.sdkCheckUser(CONFIG.app_id, sign, openId, timestamp);
  }

  private sendEvent(event: string, payload?: object): void {
    // Without a payload the shell gets undefined, not a JSON text.
    Platform.platform.shell?.sendToNative(event, payload && JSON.stringify(payload));
  }

  private onEvent(event: string, payload: string): void {
    console.log('接受到指令', event);
    if (event === SDKEVENT.LOGIN_SUCESS) {
      const account = readRecord(payload);
      // An unreadable payload ends here, before `arrive`, so the sign-in goes on waiting for an
      // answer.
      if (!account) return;
      this.answer.arrive();
      this.ckUserResult(account.sign, account.mOpenid, account.timestamp);
    } else if (event === SDKEVENT.CHANGE_ACCOUNT_SUCESS) {
      // A running battle still stores its result for the player who leaves.
      openLogin();
      APP.DATA.Clear();
    } else if (event === SDKEVENT.AD_AWARD) {
      this.onReward?.();
    } else if (event === SDKEVENT.PAY_SUCESS || event === SDKEVENT.PAY_FAIL) {
      // Success and failure end the payment alike, as neither event decides about the goods.
      this.handle.onPayEnd();
    }
  }

  override kickOut(): void {
    this.sendEvent(SDKEVENT.LOGOUT);
  }

  // Not called in this client

  override startLoadZip(): void {
    this.handle.handVersion('0');
  }

  override exit(): void {
    this.sendEvent(SDKEVENT.LOGOUT);
  }
}

interface Account {
  sign: string;
  mOpenid: string;
  timestamp: string | number;
}

/**
 * Returns null for broken JSON, an empty payload and plain values such as `5`. The fields
 * themselves aren't checked, so they may be undefined in spite of the type.
 */
function readRecord(payload: string): Account | null {
  try {
    const value = JSON.parse(payload);
    return typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
