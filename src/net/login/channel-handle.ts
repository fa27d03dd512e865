import { APP } from '../../core/app.ts';
import { confirm, openLogin, showDialog } from '../feedback.ts';
import type { BaseSDK } from '../sdk/base-sdk.ts';
import { GameSocket } from '../socket/game-socket.ts';

/** The calls that the game makes to its distribution channel: sign-in, payments, advertisements, reports. */
export abstract class ChannelHandle {
  abstract readonly baseLoginInfo: { version: string };
  abstract curSDK: BaseSDK;

  sdkInit(): void {
    this.curSDK.init();
  }

  sdkReady(): void {
    this.curSDK.login();
  }

  sdkHandLogin(name?: string): void {
    this.curSDK.handLogin(name);
  }

  handSDKChongQi(): void {
    this.curSDK.chongQi();
  }

  sdkUserIsKill(): void {
    this.curSDK.userIsSkill();
  }

  sdkRelogin(): void {
    this.curSDK.relogin();
  }

  /** `type`: 0 after a sign-in, 1 for a new character, 2 at a new level. */
  sdkReportRoleInfo(type: number): void {
    console.log('上报角色__________type = ', type);
    this.curSDK.reportRoleInfo(type);
  }

  playAd(onReward: () => void, onFail: () => void): void {
    this.curSDK.playAd(onReward, onFail);
  }

  pay(orderId: string | number, itemId: number, price: number): void {
    this.curSDK.pay(orderId, itemId, price);
  }

  /** Payments of the messaging platform. */
  wxPay(_environment: unknown, _offerId: unknown, _money: unknown): void {}

  kickOut(): void {
    this.curSDK.kickOut();
  }

  // Not called in this client

  /** Channels of this client need no trace of the sign-in, and the login server has no queue. */
  sdkTrace(_step: unknown, _value: unknown, _more: unknown): void {}
  checkQueueFun(_reply: unknown): void {}

  handYinSiFun(kind = 0): void {
    this.curSDK.handYinSiFun(kind);
  }

  handChangeUser(): void {
    if (!this.curSDK.changeUser()) showDialog(10718, openLogin); // 登录失败，请重新登录
  }

  handKickOut(message: string): void {
    GameSocket.Ins.closeSocket();
    APP.BIZ.Achieve('BIZHome');
    confirm(message, () => this.kickOut());
  }

  handVersion(version: string): void {
    if (version !== this.baseLoginInfo.version) confirm(10725, () => this.exitGame()); // 游戏版本过旧，请重新启动游戏
  }

  exitGame(): void {
    this.curSDK.exit();
  }
}
