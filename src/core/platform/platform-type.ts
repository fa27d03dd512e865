/** Where the login code of the messaging platform is kept. */
export const WECHAT_LOGIN_CODE = 'WECHAT_LOGIN_CODE';

/** The answer to a modal box. */
export const WxModelChooseValue = { Choose_Cancel: 0, Choose_Confirm: 1 } as const;
