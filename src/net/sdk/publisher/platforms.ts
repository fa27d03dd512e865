import { alipayPayways, douyinPayways, type Payways, qqPayways, wechatPayways } from './payways.ts';

/** Differences between the mini-game platforms for the publisher's client. */
export interface PublisherPlatform {
  /** Paths on the publisher's servers. The platform doesn't offer services without a path. */
  paths: {
    config: string;
    login: string;
    msgSecCheck: string;
    textDetect: string;
    /** Reports the advertisement through which the player came. */
    adLog?: string;
    subscribe?: string;
    decrypt?: string;
  };
  payways: Payways;
  /** Whether this name of an operating system is that of iOS, where a platform doesn't call it "ios". */
  isIos?(system: string): boolean;
  /** Name of the login code's field in the sign-in request, if not `js_code`. */
  loginCode?: string;
  /** The version that registers a device, where requests don't carry the mini-game's own. */
  activatedBy?: 'sdkVersion' | 'appVersion';
  /** Fields of the sign-in reply that the game gets. */
  loginFields: readonly string[];
  /** Requests carry the mini-game's version. */
  sendsVersion?: boolean;
  /** At most one payment a second. */
  isPayThrottled?: boolean;
  /** The reply to an order may be a notice instead of a way to pay. */
  hasLimit?: boolean;
  /** An order that was paid while the game was in the background is settled when the game returns. */
  settlesLater?: boolean;
  /** A video that closes without a result counts as watched. */
  isSilenceWatched?: boolean;
  loadsVideoFirst?: boolean;
  hasCustomerService?: boolean;
  /** The channel can be derived from the scene in which the game was opened. */
  hasSceneChannel?: boolean;
}

const SIGNED = ['openid', 'timestamp', 'sign'];

const pathsOf = (folder: string) => ({
  config: `${folder}/config`,
  login: `${folder}/login`,
  msgSecCheck: `${folder}/msg_sec_check`,
  textDetect: `${folder}/text/detect`,
});

export const platforms = {
  Wechat: {
    paths: {
      ...pathsOf('wxmini'),
      msgSecCheck: 'wxmini/msg_sec_check_f',
      adLog: 'wxmini/ad_v2',
      subscribe: 'wxmini/sub',
      decrypt: 'wxmini/decrypt',
    },
    payways: wechatPayways,
    loginFields: [...SIGNED, 'open_pay', 'wx_open_id', 'wx_session_key', 'attached_account', 'lbf_acc'],
    sendsVersion: true,
    isPayThrottled: true,
    hasLimit: true,
    settlesLater: true,
    isSilenceWatched: true,
    hasCustomerService: true,
  },
  Douyin: {
    paths: { ...pathsOf('dymini'), adLog: 'dymini/ad' },
    payways: douyinPayways,
    activatedBy: 'sdkVersion',
    loginFields: [...SIGNED, 'open_pay'],
    hasCustomerService: true,
  },
  Alipay: {
    paths: pathsOf('alimini'),
    payways: alipayPayways,
    isIos: (system) => !/android/i.test(system),
    loginCode: 'authCode',
    activatedBy: 'appVersion',
    loginFields: SIGNED,
    loadsVideoFirst: true,
    isSilenceWatched: true,
  },
  QQ: {
    paths: { ...pathsOf('qqmini'), adLog: 'qqmini/ad' },
    payways: qqPayways,
    activatedBy: 'sdkVersion',
    loginFields: [...SIGNED, 'open_pay'],
    isPayThrottled: true,
    isSilenceWatched: true,
    hasSceneChannel: true,
  },
} satisfies Record<string, PublisherPlatform>;
