/*
 * Looks up a text by key and fills its placeholders with amounts computed from seconds. Callers
 * supply durations, not points in time.
 */
import { APP } from '../app.ts';
import { StringUtils } from '../text/string-utils.ts';
import { S2DH_O } from './durations.ts';

// Durations in words of the card game.

export function word(key: string, ...values: unknown[]): string {
  return StringUtils.format(APP.I18nManager.GetUIWord(key), ...values);
}

/** Rounds down to minutes, hours or days. */
export function inLargestUnit(seconds: number): [amount: number, unit: 'minutes' | 'hours' | 'days'] {
  // Each step rounds down the result of the last: 90000 seconds are 1500 minutes, then 25 hours,
  // then [1, 'days'].
  const minutes = Math.floor(seconds / 60);
  if (minutes < 60) return [minutes, 'minutes'];
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? [hours, 'hours'] : [Math.floor(hours / 24), 'days'];
}

export function approximateDuration(seconds: number, side: 'before' | 'after'): string {
  const [amount, unit] = inLargestUnit(seconds);
  // The key combines unit and side, as in "hours_before".
  return word(`${unit}_${side}`, amount);
}

export function S2DH(seconds: number): string {
  return word('law_time', ...S2DH_O(seconds));
}
