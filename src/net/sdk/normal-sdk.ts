import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { openLogin } from '../feedback.ts';
import { NO_NAME } from '../login/account-name.ts';
import { settlePayment } from '../login/settle-payment.ts';
import { BaseSDK } from './base-sdk.ts';

/** Signs in without a channel: the player types an account name, and the login server itself settles payments. */
export class NormalSDK extends BaseSDK {
  override readonly takesName = true;

  /** The first call loads the server list, the next one signs in on the chosen server. */
  override handLogin(name?: string): void {
    if (name === '' || name === NO_NAME) EventManager.TriggerListener(EventType.LOGIN_SHOWREGISTER);
    else if (this.handle.loginData) void this.handle.loginToLogicServer();
    else if (name === undefined) openLogin();
    else void this.handle.loginAndForServerList(name, 0);
  }

  override relogin(): void {
    this.handle.clearAfterLoginData();
  }

  override pay(orderId: string | number): void {
    settlePayment(orderId, this.handle.baseLoginInfo.app_id).then((reply) => {
      this.handle.onPayEnd();
      this.handle.onPayOrder(reply);
    });
  }

  // Not called in this client

  override startLoadZip(): void {
    this.handle.handVersion('0');
  }
}
