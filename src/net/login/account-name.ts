import { APP } from '../../core/app.ts';
import { Platform } from '../../core/platform/platform.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { toast } from '../feedback.ts';

/** What the login screen shows in place of a name that nobody has typed yet. */
export const NO_NAME = '账号登录';
const SAMPLE_NAME = 10733;

/** The name that was accepted last on this device, or an empty text. */
export function storedName(): string {
  return Platform.storage.getItem('userName') || '';
}

/** What the account panel's edit box starts with. */
export function suggestedName(): string {
  return storedName() || APP.moreLanguageMgr.getMoreStr(SAMPLE_NAME);
}

/** Keeps a typed name and gives it back without blanks; the sample name gets a number. Null: nothing typed. */
export function acceptName(typed: string): string | null {
  const sample = APP.moreLanguageMgr.getMoreStr(SAMPLE_NAME);
  let name = StringUtils.trim(typed);
  if (name === '') {
    toast(10734, 2);
    return null;
  }
  if (name === sample) name = sample + Math.floor(Math.random() * 10000);
  Platform.storage.setItem('userName', name);
  Platform.storage.setItem('password', '');
  return name;
}

export function checkPlayerName(name: string): boolean {
  if (name !== '' && name !== NO_NAME) return true;
  toast('请输入用户名!', 2);
  return false;
}
