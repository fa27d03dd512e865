import { settingOf } from '../../config/legacy/SystemConfig.ts';

// Seasons of the team arena. All functions take the start of the current day; all times are seconds since 1970.

/** The hour at which a day, and with it a season, begins. */
export const RESET = 4;

const HOUR = 3600;
const DAY = 24 * HOUR;
const lengthOf = (): number => DAY * settingOf('TeamSeasonContinuedTime');

/** The season's number. Scores start again from the beginning in each season. */
export const seasonOf = (today: number): number =>
  Math.floor((today - settingOf('TeamSeasonStartTime')) / lengthOf());

const endOf = (today: number): number =>
  settingOf('TeamSeasonStartTime') + lengthOf() * (seasonOf(today) + 1);

/** When fights end on the season's last day. The arena stays closed from then until the next season. */
export const seasonClose = (today: number): number =>
  endOf(today) - DAY + HOUR * (settingOf('TeamArenaClosingWeelTime') - settingOf('TeamArenaOpeningWeekTime'));

/** The start of the next season's first day. */
export const nextSeason = (today: number): number => today + DAY * Math.ceil((endOf(today) - today) / DAY);
