import { settingOf } from '../../config/legacy/SystemConfig.ts';

// Seasons of the team arena. All functions take the start of the current day; all times are seconds since 1970.
// The numbers are in `content/card-game/tables/social.ts`.

/** Free fights a day. */
export const FREE_FIGHTS = 5;
/** The hour at which a day, and with it a season, begins. */
export const DAY_START_HOUR = 4;

const HOUR = 3600;
const DAY = 24 * HOUR;
const seasonLength = (): number => DAY * settingOf('TeamSeasonContinuedTime');

/** The season's number. Scores start again from the beginning in each season. */
export const seasonOf = (today: number): number =>
  Math.floor((today - settingOf('TeamSeasonStartTime')) / seasonLength());

const seasonEnd = (today: number): number =>
  settingOf('TeamSeasonStartTime') + seasonLength() * (seasonOf(today) + 1);

/** When fights end on the season's last day. The arena stays closed from then until the next season. */
export const lastFightTime = (today: number): number =>
  seasonEnd(today) -
  DAY +
  HOUR * (settingOf('TeamArenaClosingWeelTime') - settingOf('TeamArenaOpeningWeekTime'));

/** The start of the next season's first day. */
export const nextSeason = (today: number): number =>
  today + DAY * Math.ceil((seasonEnd(today) - today) / DAY);
