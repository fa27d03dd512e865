import { APP } from '../core/app.ts';

const CONFIRM_OR_CANCEL = 0;
const CONFIRM = 1;

/** Text of dialogs that offer to load something again. */
export const LOAD_FAILED = '加载失败，请检查网络后重试';

/** The text with this id from the text table; other texts stay as they are. */
function resolveText(text: string | number): string {
  return typeof text === 'number' ? APP.moreLanguageMgr.getMoreStr(text) : text;
}

/** Shows a short message: `toast('请输入用户名', 1)`, or a text of the text table by its id. */
export function toast(text: string | number, seconds?: number): void {
  APP.Tips.Show_AutoClose(resolveText(text), seconds);
}

/** Shows a dialog with only an OK button. */
export function showDialog(text: string | number, onConfirm?: () => void): void {
  APP.DIALOG.ShowMsg(CONFIRM, resolveText(text), onConfirm);
}

/** Asks a question: `onConfirm` runs if the player agrees. */
export function confirm(text: string | number, onConfirm: () => void): void {
  APP.DIALOG.ShowMsg(CONFIRM_OR_CANCEL, resolveText(text), onConfirm);
}

/** Says that loading has failed and offers to retry; with `goBack`, also to go back. */
export function offerRetry(retry: () => void, goBack?: () => void): void {
  if (goBack) APP.DIALOG.ShowMsg(CONFIRM_OR_CANCEL, LOAD_FAILED, retry, goBack, '重试', '返回');
  else showDialog(LOAD_FAILED, retry);
}

export function openLogin(): void {
  APP.BIZ.Active('BIZLogin');
}

/** Opens the home screen after the sign-in, and starts the guide. */
export function openMainLayer(): void {
  APP.GUIDE.StartUp(() => console.log('------------------GUIDE START UP------------------'));
  closeMainLayer();
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer');
}

export function closeMainLayer(): void {
  APP.MainLayer?.Passive();
  APP.MainLayer = null;
}
