import { Platform } from './platform/platform.ts';
import { settings } from './settings.ts';

/** The SDK through which players sign in and pay. */
export enum GAMETARGET {
  /** No SDK: players sign in by typing an account name. */
  NORMAL = 0,
  WEB_SDK = 1,
  /** The SDK of the phone app. */
  QU_EN_NATIVE = 2,
  /** The SDK of the mini-game's publisher. */
  MINI_GAME = 3,
}

/** Settings of a build. Addresses and keys of a deployment are in `settings.ts`. */
export const CONFIG = {
  Host: settings.webService,
  BIHostName: settings.analyticsHost,
  BIPort: 9900,
  channelId: 50004,
  areaId: 0,
  getServerUrl: settings.loginApis[50002]!,
  app_id: settings.nativeAppId,
  GAMETARGET: GAMETARGET.QU_EN_NATIVE,
  CustomorUrl: null as string | null,
  SurveyDataUrl: null as string | null,
  PrivacyUrl: null as string | null,
  PayUrl: null as string | null,
  BindPhoneUrl: null as string | null,
  EvaluateUrl: '',
  CommunityCard: null as string | null,
  IsAllowShare: false,
  /** 1 or 2: the text table to use. 2 also shows prices in dollars. */
  LanguageType: 1,
  DEBUG: false,
  PayType: 'TWD',

  /** Called once at start-up. */
  async initialize(): Promise<void> {
    await Platform.request.initialize();
    if (CONFIG.areaId === 0) {
      CONFIG.getServerUrl = settings.loginApis[CONFIG.channelId] ?? CONFIG.getServerUrl;
    }
    if (Platform.isWechat) CONFIG.app_id = settings.miniGameAppId;
  },
};

export const Config = {
  /** Shows the censored variants of characters that have one. */
  skin_switch: false,
};

/** Currency and format of prices and large numbers. */
export const MoneyConfig = {
  MoneyType: { CNY: 1, Dollar: 2 },
  curMoneyType: 1,
  LanguageType: { CN: 1, TW: 2, EN: 3, JP: 4 },
  curLanguageType: 1,
};
