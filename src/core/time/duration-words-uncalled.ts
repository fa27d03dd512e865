/*
 * Turns remaining seconds into texts, choosing the word and the units by how much time is left.
 * The numbers come from `durations.ts` and the wording from `word`, while plain countdowns go
 * through `StringUtils`.
 */
import { StringUtils } from '../text/string-utils.ts';
import { DAY } from './calendar.ts';
import { word } from './duration-words.ts';
import { S2DH_O, S2HMS_O } from './durations.ts';

/** Minutes and seconds with words for the units. */
export function S2HMS_Sign(seconds: number): string {
  return StringUtils.getLeftTimeLab(Math.max(0, Math.round(seconds)) % 3600, 1);
}

/**
 * 90060 seconds are 25 full hours and a minute, which gives [1, 2, 1].
 */
export function S2DHM(seconds: number): [days: number, begunDays: number, minutes: number] {
  const hours = Math.floor(seconds / 3600);
  return [Math.floor(hours / 24), Math.ceil(hours / 24), Math.floor((seconds % 3600) / 60)];
}

export function S2HMSORDHM(seconds: number): string {
  return seconds > DAY ? word('remain_days', S2DHM(seconds).join(',')) : StringUtils.getLeftTimeLab(seconds);
}

export function GetActivityRemainingTime(
  seconds: number,
  days = 'act_over_time_1',
  hours = 'act_over_time_2',
): string | null {
  // Exactly one day isn't more than `DAY`, so it falls to the next case and is given as 24 hours
  // and 0 minutes. Zero matches no case and returns null, whereas negative time gives the text for
  // a finished activity.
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
