import { MoneyConfig } from '../../core/config.ts';
import { textOf } from './texts.ts';

/** Text ids of 万 (ten thousand) and 亿 (a hundred million). */
const CHINESE = { digits: 4, units: [10692, 10693] };
const ENGLISH = { digits: 3, units: ['K', 'M', 'B'] };

/**
 * Shortens a number of at least `threshold` digits with a unit: `GetFormatCountStr(1234567)[0]` is "123万". With
 * `isSplit` it returns the digits, the number of removed digits and the unit separately.
 */
export function GetFormatCountStr(
  value: number,
  isSplit = false,
  threshold = 7,
): [text: string, cut?: number, unit?: string | null] {
  const { CN, TW } = MoneyConfig.LanguageType;
  const { curMoneyType } = MoneyConfig;
  const { digits, units } = curMoneyType === CN || curMoneyType === TW ? CHINESE : ENGLISH;
  let text = String(value);
  let steps = 0;
  while (text.length >= threshold && text.length > digits && steps < units.length) {
    text = text.slice(0, -digits);
    steps++;
  }
  if (steps === 0) return [text, 0, null];
  const word = units[steps - 1]!;
  const unit = typeof word === 'number' ? textOf(word) : word;
  return isSplit ? [text, steps * digits, unit] : [text + unit];
}
