/** Storage key for the messaging platform's login code. */
export const WECHAT_LOGIN_CODE = 'WECHAT_LOGIN_CODE';

/** Results of `showModal`. */
export const WxModelChooseValue = { Choose_Cancel: 0, Choose_Confirm: 1 } as const;
