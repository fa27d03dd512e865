import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { openLogin, showDialog, toast } from '../feedback.ts';

export const SUCCESS = 1;
/** The account has signed in elsewhere. */
export const KICKED_OUT = 4;
/** The client's own code for a server that can't be reached. */
export const NO_CONNECTION = 10000;

// Values of `errorStatus` in `TableServerRet`; others mean a toast
const DIALOG = 1;
const LOGIN = 2;

/** Whether a refusal leads back to the sign-in. It then says nothing about the request itself. */
export const endsSession = (code: number): boolean =>
  ResTablesConfig.Ins.getServerByRecId(code)?.errorStatus === LOGIN;

let isLeavingForOther = false;

/** Whether the sign-in is replacing the game because the account has signed in elsewhere. */
export const isKickedOut = (): boolean => isLeavingForOther;

/**
 * Shows the text for a refusal, as the code's row in `TableServerRet` says (`content/tables/text/return-codes.ts`):
 * in a toast, a dialog or at the sign-in.
 */
export function showReturnCode(code: number): void {
  const row = ResTablesConfig.Ins.getServerByRecId(code);
  if (!row) {
    toast(`缺少服务器状态码 ${code}`, 2);
  } else if (row.errorStatus === LOGIN) {
    isLeavingForOther = code === KICKED_OUT;
    openLogin();
    isLeavingForOther = false;
    showDialog(row.tipId);
  } else if (row.errorStatus === DIALOG) {
    showDialog(row.tipId);
  } else {
    toast(row.tipId, 2);
  }
}
