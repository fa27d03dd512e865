/*
 * Loads the state of a player's refund, claims it, and decides whether the home screen shows its
 * button. `Begin` starts the loading, whose answer fills the public fields; `GetReward` later
 * marks the refund as taken. Both requests report failure as false instead of throwing.
 */
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { Platform } from '../../../core/platform/platform.ts';
import { SDKHandle } from '../../../net/login/sdk-handle.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';

interface Reply<Data> {
  /** 0 means success. */
  code: number;
  msg?: string;
  data?: Data;
}

interface Rebate {
  is_get: number;
  can_get: number;
  get_msg?: { money: string | number };
}

/** The refund for payments during the beta test. Its amount, and who gets it: `server/login/rebates.ts`. */
export class BetaRebate {
  isGet = false;
  can_get = false;
  money = 0;
  private isRequested = false;

  /** Loads the refund in the background, once. The request needs a sign-in token. */
  Begin(): void {
    if (this.isRequested || !SDKHandle.baseLoginInfo.token) return;
    // Set before the answer arrives and not reset, so a failed load isn't repeated by `Begin`,
    // only by calling `GetServerData` directly.
    this.isRequested = true;
    void this.GetServerData();
  }

  async GetServerData(): Promise<boolean> {
    const { token } = SDKHandle.baseLoginInfo;
    const reply = await Platform.request.getRebate<Reply<Rebate>>(String(token)).catch(() => null);
    // A failed request leaves the fields as they were and shows no message.
    if (!reply) return false;
    const { code, msg, data } = reply;
    if (code !== 0 || !data) {
      if (msg) toast(msg);
      return false;
    }
    this.isGet = data.is_get === 1;
    this.can_get = data.can_get === 1;
    // The amount may come as text; decimals are cut off, so "12.50" becomes 12.
    this.money = Number.parseInt(String(data.get_msg?.money ?? 0), 10);
    return true;
  }

  async GetReward(): Promise<boolean> {
    const { token } = SDKHandle.baseLoginInfo;
    const server = SDKHandle.curServer?.Id ?? 0;
    const reply = await Platform.request
      .doRebate<Reply<unknown>>(String(token), APP.DATA.Role.id, server)
      .catch(() => null);
    if (!reply) return false;
    // Once true it stays true, even if a later claim is refused.
    this.isGet ||= reply.code === 0;
    toast(reply.code === 0 ? word('rebate_by_mail') : (reply.msg ?? ''));
    return reply.code === 0;
  }

  /**
   * Hidden until the state has loaded, since `can_get` starts as false, and on servers that the
   * setting lists.
   */
  ShowBtnHome(): boolean {
    const left = SystemConfig.Get('BetaRebateIgnore') ?? [];
    return !this.isGet && this.can_get && !left.includes(SDKHandle.curServer?.Id ?? 0);
  }
}

registerRecord('BetaRebate', BetaRebate);

declare module '../../ground/app.ts' {
  interface CardRecords {
    BetaRebate: BetaRebate;
  }
}
