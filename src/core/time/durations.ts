/*
 * Converts seconds to countdown texts or to tuples of numbers, mostly after rounding to whole
 * seconds and raising negative values to 0.
 */
import { StringUtils } from '../text/string-utils.ts';

// Durations as countdowns and numbers.

function whole(seconds: number): number {
  return Math.max(0, Math.round(seconds));
}

export function S2HMS(seconds: number): string {
  return StringUtils.getLeftTimeLab(whole(seconds));
}

/** Minutes and seconds, without the hours. */
export function S2MS(seconds: number): string {
  return StringUtils.getLeftTimeLabMaxHour(whole(seconds))!;
}

export function S2HMS_O(seconds: number): [hours: number, minutes: number, seconds: number] {
  const time = whole(seconds);
  // Hours don't wrap into days: 90000 seconds give [25, 0, 0].
  return [Math.floor(time / 3600), Math.floor(time / 60) % 60, time % 60];
}

/** Rounds hours up. */
export function S2DH_O(seconds: number): [days: number, hours: number] {
  // 3601 seconds are just over an hour, which gives [0, 2].
  const hours = seconds / 3600;
  return [Math.floor(hours / 24), Math.ceil(hours % 24)];
}
