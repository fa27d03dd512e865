import { alipayPayways, douyinPayways, type Payways, qqPayways, wechatPayways } from './payways.ts';

/** How the publisher's client differs from one mini-game platform to the next. */
export interface PublisherPlatform {
  /** Of the publisher's servers. What isn't there, the platform doesn't offer. */
  paths: {
    config: string;
    login: string;
    msgSecCheck: string;
    textDetect: string;
    /** Tells which advertisement has brought the player. */
    adLog?: string;
    subscribe?: string;
    decrypt?: string;
  };
  payways: Payways;
  /** The name by which the publisher takes the platform's login code, where it isn't `js_code`. */
  loginCode?: string;
  /** The version that activates a device, where requests don't carry the mini-game's own. */
  activatedBy?: 'sdkVersion' | 'appVersion';
  /** What a sign-in tells the game besides the account. */
  loginFields: readonly string[];
  /** Each request carries the mini-game's version. */
  sendsVersion?: boolean;
  /** One payment in a second. */
  isPayThrottled?: boolean;
  /** An order may come back with a notice in place of a way to pay. */
  hasLimit?: boolean;
  /** An order that was paid while the game lay behind is settled when it comes back. */
  settlesLater?: boolean;
  /** A video that closes without a word has been watched. */
  isSilenceWatched?: boolean;
  loadsVideoFirst?: boolean;
  hasCustomerService?: boolean;
  /** The channel may follow from where the game was opened. */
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
