import { Platform } from './platform/platform.ts';
import { settings } from './settings.ts';

/** Which channel SDK the build talks to. */
export enum GAMETARGET {
  /** The player types an account name. */
  NORMAL = 0,
  WEB_SDK = 1,
  /** The SDK of the phone app's shell. */
  QU_EN_NATIVE = 2,
  /** The publisher of the mini-game; its start brings the SDK. */
  MINI_GAME = 3,
}

/** What a build fixes before it ships. */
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
  /** 1 and 2: the table that texts come from; 2 also sells in dollars. */
  LanguageType: 1,
  DEBUG: false,
  PayType: 'TWD',

  /** Once, at the start. */
  async initialize(): Promise<void> {
    await Platform.request.initialize();
    if (CONFIG.areaId === 0) {
      CONFIG.getServerUrl = settings.loginApis[CONFIG.channelId] ?? CONFIG.getServerUrl;
    }
    if (Platform.isWechat) CONFIG.app_id = settings.miniGameAppId;
  },
};

export const Config = {
  /** Shows the toned-down form of characters that have one. */
  skin_switch: false,
};

/** How prices and large numbers are written. */
export const MoneyConfig = {
  MoneyType: { CNY: 1, Dollar: 2 },
  curMoneyType: 1,
  LanguageType: { CN: 1, TW: 2, EN: 3, JP: 4 },
  curLanguageType: 1,
};
