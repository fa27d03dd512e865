import { APP } from '../app.ts';
import { StringUtils } from '../text/string-utils.ts';
import { DAY } from './calendar.ts';
import { S2DH_O, S2DHM, S2HMS_O } from './durations.ts';

/** Durations in words of the card game. */

function word(key: string, ...values: unknown[]): string {
  return StringUtils.format(APP.I18nManager.GetUIWord(key), ...values);
}

/** Rounds down to minutes, hours or days. */
export function roughly(seconds: number): [amount: number, unit: 'minutes' | 'hours' | 'days'] {
  const minutes = Math.floor(seconds / 60);
  if (minutes < 60) return [minutes, 'minutes'];
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? [hours, 'hours'] : [Math.floor(hours / 24), 'days'];
}

export function roughWords(seconds: number, side: 'before' | 'after'): string {
  const [amount, unit] = roughly(seconds);
  return word(`${unit}_${side}`, amount);
}

export function S2DH(seconds: number): string {
  return word('law_time', ...S2DH_O(seconds));
}

export function S2HMSORDHM(seconds: number): string {
  return seconds > DAY ? word('remain_days', S2DHM(seconds).join(',')) : StringUtils.getLeftTimeLab(seconds);
}

export function GetActivityRemainingTime(
  seconds: number,
  days = 'act_over_time_1',
  hours = 'act_over_time_2',
): string | null {
  if (seconds > DAY) return word(days, ...S2DH_O(seconds));
  if (seconds > 60) return word(hours, ...S2HMS_O(seconds).slice(0, 2));
  if (seconds > 0) return word('act_over_time_3', seconds);
  return seconds < 0 ? word('activity_is_over') : null;
}

export function GetActivityRemainingTimeWithoutSign(seconds: number): string | null {
  return GetActivityRemainingTime(seconds, 'day_hour', 'hour_min');
}

export function GetActivityRemainingTimeWithoutSign2(seconds: number): string | null {
  const isShort = seconds > 0 && seconds <= 60;
  return isShort ? seconds + word('s') : GetActivityRemainingTimeWithoutSign(seconds);
}

export function GetActivityRemainingTimeWithoutSignTeamArean(seconds: number): string {
  if (seconds > DAY) return word('day_hour', ...S2DH_O(seconds));
  if (seconds < 0) return word('activity_is_over');
  return S2HMS_O(seconds)
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}
