/** Events between the game and the phone app's shell, in both directions. */
export const SDKEVENT = {
  LOGIN: 'login',
  LOGIN_SUCESS: 'login_sucess',
  LOGOUT: 'logout',
  LOGOUT_SUCESS: 'logout_sucess',
  CHANGE_ACCOUNT: 'change_account',
  CHANGE_ACCOUNT_SUCESS: 'change_account_sucess',
  REPORT_ROLEINFO: 'report_roleinfo',
  PAY: 'pay',
  PAY_SUCESS: 'pay_sucess',
  /** The payment was cancelled or has failed. */
  PAY_FAIL: 'pay_fail',
  SHOW_AD: 'show_ad',
  AD_AWARD: 'ad_award',
  COPY_TO_CLIPBOARD: 'copy_to_clipboard',
} as const;
