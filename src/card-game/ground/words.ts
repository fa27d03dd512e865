// Texts by key: `word('exclusive_adv_level', 3, 10)`. They lie in `content/card-game/words-of-….ts`; names of cards,
// items and stages come from their tables.
import { I18nConfig, I18nUIConfig } from '../../core/language/i18n-manager.ts';
import { UITXT } from '../../core/language/uitxt.ts';
import { APP } from './app.ts';

/** The text of a key, with the values in place of each "%s". For an unknown key it returns the key and the values. */
export function word(key: string, ...values: (string | number)[]): string {
  const text = I18nConfig.Get(key)?.Value;
  if (text === undefined) return [key, ...values].join(' ');
  let next = 0;
  return text.replace(/%s/g, () => String(values[next++] ?? ''));
}

/** Fills both tables of `APP.I18nManager` with the same texts. */
export function fillWords(words: Readonly<Record<string, string>>): void {
  const rows = Object.entries(words).map(([Key, text]) => ({ Key, Value: text, CN: text }));
  I18nConfig.fill(rows);
  I18nUIConfig.fill(rows);
  APP.UITXT = new UITXT();
}
