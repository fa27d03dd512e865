import { legacyTable } from '../../config/legacy/legacy-table.ts';
import { APP } from '../app.ts';

export class I18nConfig extends legacyTable(1, 'Key:text Value:text') {}
export class I18nUIConfig extends legacyTable(1, 'Key:text CN:text') {}
export class I18nErrorMsgConfig extends legacyTable(1, 'ID CN:text') {}

/** Keys that screens of the live game use, with their text ids there. */
const LIVE_TEXT_IDS: Readonly<Record<string, number>> = {
  how_to_play_title: 10892,
  user_not_be_empty: 10737,
  have_special_char: 10893,
};

/**
 * The card game's texts by key. A missing text shows its key. In the live game, only the keys in `LIVE_TEXT_IDS` have texts.
 */
export class I18nManager {
  GetUIWord(key: string): string {
    const known = LIVE_TEXT_IDS[key];
    return known ? APP.moreLanguageMgr.getMoreStr(known) : (I18nUIConfig.Get(key)?.CN ?? key);
  }

  // Not called in this client

  GetWord(key: string): string {
    return I18nConfig.Get(key)?.Value ?? key;
  }

  GetErrorMsgWord(id: number | string): string {
    return I18nErrorMsgConfig.Get(id)?.CN ?? String(id);
  }
}
