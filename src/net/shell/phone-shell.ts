import { CONFIG } from '../../core/config.ts';
import { copyText } from '../../core/platform/clipboard.ts';
import type { NativeShell } from '../../core/platform/native-shell.ts';
import { Platform } from '../../core/platform/platform.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { toast } from '../feedback.ts';
import { LoginRet } from '../login/login-server.ts';
import { settlePayment } from '../login/settle-payment.ts';
import { SDKEVENT } from '../sdk/sdk-event.ts';
import { channelSign } from './channel-sign.ts';

const ACCOUNT_KEY = 'phone-shell-account';
const SIGN_IN_SECONDS = 0.2;
const AD_SECONDS = 1;

/** Shown when it is unknown whether the money was taken. */
const MAYBE_PAID = '支付结果还在确认，到账前请勿重复支付';

export type ShellAnswer = 'success' | 'refusal' | 'silence';

/** Texts of the imitated app windows. The game gets no event for these. */
const MESSAGES = {
  ad: { refusal: '广告没有看完，没有奖励', silence: '暂时没有广告，请稍后再试' },
  pay: { refusal: '支付已取消', silence: '支付没有响应，请稍后再试' },
};

/**
 * Imitates the phone app's shell while the game runs in a browser. The page's address sets the account and the
 * shell's answers: `?account=anna&ad=refusal&pay=silence`. The console can change them through `phoneShell`.
 */
export class PhoneShell implements NativeShell {
  onNative: NativeShell['onNative'] = null;
  readonly answers: Record<'login' | 'ad' | 'pay', ShellAnswer>;
  private account: string;
  private isShowingAd = false;

  constructor(address: URLSearchParams) {
    const answer = (name: string) => (address.get(name) as ShellAnswer | null) ?? 'success';
    this.answers = { login: answer('login'), ad: answer('ad'), pay: answer('pay') };
    this.account = address.get('account') || keptAccount();
  }

  sendToNative(event: string, payload = ''): void {
    if (event === SDKEVENT.LOGIN) TimeUtil.setTimeout(SIGN_IN_SECONDS, () => this.signIn());
    else if (event === SDKEVENT.SHOW_AD) this.showAd();
    else if (event === SDKEVENT.PAY) void this.pay(JSON.parse(payload).callback);
    else if (event === SDKEVENT.COPY_TO_CLIPBOARD) copyText(payload);
  }

  /** Changes the account, as the channel's own menu does: `phoneShell.changeAccount('anna')` in the console. */
  changeAccount(account: string): void {
    this.account = account;
    this.sendEvent(SDKEVENT.CHANGE_ACCOUNT_SUCESS);
  }

  private signIn(): void {
    if (this.answers.login === 'silence') return;
    // There is no event for a refused sign-in: the login server rejects an empty signature.
    const sign = this.answers.login === 'success' ? channelSign(this.account) : '';
    this.sendEvent(SDKEVENT.LOGIN_SUCESS, {
      sign,
      mOpenid: this.account,
      timestamp: Math.floor(Date.now() / 1000),
    });
  }

  /** Ignored while an advertisement plays, as a real one covers the game. */
  private showAd(): void {
    if (this.isShowingAd) return;
    this.isShowingAd = true;
    if (this.answers.ad !== 'silence') toast('广告播放中…', AD_SECONDS);
    TimeUtil.setTimeout(AD_SECONDS, () => this.endAd());
  }

  private endAd(): void {
    this.isShowingAd = false;
    const { ad } = this.answers;
    if (ad === 'success') this.sendEvent(SDKEVENT.AD_AWARD);
    else toast(MESSAGES.ad[ad], 1);
  }

  private async pay(orderId: string | number): Promise<void> {
    const { pay } = this.answers;
    if (pay !== 'success') {
      toast(MESSAGES.pay[pay], 1);
      this.sendEvent(SDKEVENT.PAY_FAIL);
      return;
    }
    const reply = await settlePayment(orderId);
    if (reply?.ret === LoginRet.SUCCESS) {
      this.sendEvent(SDKEVENT.PAY_SUCESS);
      return;
    }
    toast(reply ? MESSAGES.pay.refusal : MAYBE_PAID, 3);
    this.sendEvent(SDKEVENT.PAY_FAIL);
  }

  private sendEvent(event: string, payload?: object): void {
    this.onNative?.(event, payload ? JSON.stringify(payload) : '');
  }
}

function keptAccount(): string {
  const kept = Platform.storage.getItem(ACCOUNT_KEY);
  if (kept) return kept;
  const account = `player${Math.floor(Math.random() * 1e6)}`;
  Platform.storage.setItem(ACCOUNT_KEY, account);
  return account;
}

/**
 * Called once at the start of a page without a phone app. `?target=0` lets the player type an account name,
 * `?debug=1` shows the debugging tools.
 */
export function openPhoneShell(search: string): void {
  const address = new URLSearchParams(search);
  CONFIG.GAMETARGET = Number(address.get('target') ?? CONFIG.GAMETARGET);
  CONFIG.DEBUG ||= address.get('debug') === '1';
  const phoneShell = new PhoneShell(address);
  Platform.platform.shell = phoneShell;
  Object.assign(globalThis, { phoneShell });
}
