import { APP } from '../../core/app.ts';
import { Platform } from '../../core/platform/platform.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { toast } from '../feedback.ts';

/** Shown on the login screen until a name is typed. */
export const NO_NAME = '账号登录';
const SAMPLE_NAME = 10733; // 用户名

/** The account name that was last accepted on this device, or an empty text. These accounts have no password. */
export function storedName(): string {
  return Platform.storage.getItem('userName') || '';
}

/** The initial text of the account panel's edit box. */
export function suggestedName(): string {
  return storedName() || APP.moreLanguageMgr.getMoreStr(SAMPLE_NAME);
}

/**
 * Stores a typed name and returns it without blanks, or null if it is empty. The sample name gets a random number.
 * Longest name: `maxLength` in `content/views/login/panels.ts`.
 */
export function acceptName(typed: string): string | null {
  const sample = APP.moreLanguageMgr.getMoreStr(SAMPLE_NAME);
  let name = StringUtils.trim(typed);
  if (name === '') {
    toast(10734, 2); // 请输入用户名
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
