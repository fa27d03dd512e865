import { legacyTable } from '../../config/legacy/legacy-table.ts';

export const I18nConfig = legacyTable('I18nConfig', 1, ['Key', 'Value']);
export const I18nUIConfig = legacyTable('I18nUIConfig', 1, ['Key', 'CN']);
export const I18nErrorMsgConfig = legacyTable('I18nErrorMsgConfig', 1, ['ID', 'CN']);

/** The words of the earlier design, by their key. No content holds them yet: a missing word shows its key. */
export class I18nManager {
  GetUIWord(key: string): string {
    return I18nUIConfig.Get(key)?.CN ?? key;
  }

  GetWord(key: string): string {
    return I18nConfig.Get(key)?.Value ?? key;
  }

  GetErrorMsgWord(id: number | string): string {
    return I18nErrorMsgConfig.Get(id)?.CN ?? String(id);
  }
}
