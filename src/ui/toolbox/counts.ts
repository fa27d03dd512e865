import { MoneyConfig } from '../../core/config.ts';
import { textOf } from './texts.ts';

/** 万 and 亿. */
const CHINESE = { digits: 4, units: [10692, 10693] };
const ENGLISH = { digits: 3, units: ['K', 'M', 'B'] };

/**
 * A large count with a unit in place of its last digits: `GetFormatCountStr(1234567)[0]` is "123万". With `isSplit`
 * the digits, how many were cut off, and the unit.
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

/** Rich text: what the player has, coloured by whether it is enough, and what is needed. */
export function GetRequireItemEnoughString(
  have: number,
  need: number,
  needFirst = false,
  baseColor = '#c5c2d3',
  lackColor = '#da4e38',
  enoughColor = '#78BB76',
): string {
  const owned = `<color=${have >= need ? enoughColor : lackColor}>${have}</color>`;
  return needFirst
    ? `<color=${baseColor}>${need}/</color>${owned}`
    : `${owned}<color=${baseColor}>/${need}</color>`;
}
