import { legacyTable } from '../../config/legacy/legacy-table.ts';
import { APP } from '../app.ts';

export class I18nConfig extends legacyTable(1, 'Key:text Value:text') {}
export class I18nUIConfig extends legacyTable(1, 'Key:text CN:text') {}
export class I18nErrorMsgConfig extends legacyTable(1, 'ID CN:text') {}

/** Those that today's screens still ask for, by the ids of their texts. */
const KNOWN: Readonly<Record<string, number>> = {
  how_to_play_title: 10892,
  user_not_be_empty: 10737,
  have_special_char: 10893,
};

/** The words of the card game, by their key, while that is open. A missing word shows its key. */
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
