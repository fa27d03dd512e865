import { settingOf } from '../../config/legacy/SystemConfig.ts';

// Seasons of the team arena: `TeamSeason…` in `content/card-game/tables/social.ts`. The score starts again with each
// season. All functions take the start of the current day; all times are seconds since 1970. Opponents, scores and
// rewards: `server/card-game/refuge/team-arena.ts`.

/** Free fights a day. Unused ones are lost at midnight. The price of further ones: `teamFightPrice` in `ranks.ts`. */
export const FREE_FIGHTS = 5;
/** The hour at which a season begins and ends. The fights of a day start again at midnight. */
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
