import { legacyTable } from '../../config/legacy/legacy-table.ts';
import { APP } from '../app.ts';

export const I18nConfig = legacyTable('I18nConfig', 1, ['Key', 'Value']);
export const I18nUIConfig = legacyTable('I18nUIConfig', 1, ['Key', 'CN']);
export const I18nErrorMsgConfig = legacyTable('I18nErrorMsgConfig', 1, ['ID', 'CN']);

/** Those that today's screens still ask for, by the ids of their texts. */
const KNOWN: Readonly<Record<string, number>> = {
  how_to_play_title: 10892,
  user_not_be_empty: 10737,
  have_special_char: 10893,
};

/** The words of the earlier design, by their key. No content holds them yet: a missing word shows its key. */
export class I18nManager {
  GetUIWord(key: string): string {
    const known = KNOWN[key];
    return known ? APP.moreLanguageMgr.getMoreStr(known) : (I18nUIConfig.Get(key)?.CN ?? key);
  }

  GetWord(key: string): string {
    return I18nConfig.Get(key)?.Value ?? key;
  }

  GetErrorMsgWord(id: number | string): string {
    return I18nErrorMsgConfig.Get(id)?.CN ?? String(id);
  }
}
