import { settingOf } from '../../config/legacy/SystemConfig.ts';

// A season of the team arena begins with a day, and a day at RESET. All functions take the start of the current day, and
// all times are in seconds since 1970.

/** The hour at which a day begins. */
export const RESET = 4;

const HOUR = 3600;
const DAY = 24 * HOUR;
const lengthOf = (): number => DAY * settingOf('TeamSeasonContinuedTime');

/** Scores begin anew with each number. */
export const seasonOf = (today: number): number =>
  Math.floor((today - settingOf('TeamSeasonStartTime')) / lengthOf());

const endOf = (today: number): number =>
  settingOf('TeamSeasonStartTime') + lengthOf() * (seasonOf(today) + 1);

/** On the season's last day, so many hours after its start: no fights from then on until the next season. */
export const seasonClose = (today: number): number =>
  endOf(today) - DAY + HOUR * (settingOf('TeamArenaClosingWeelTime') - settingOf('TeamArenaOpeningWeekTime'));

/** The start of the next season's first day. */
export const nextSeason = (today: number): number => today + DAY * Math.ceil((endOf(today) - today) / DAY);
