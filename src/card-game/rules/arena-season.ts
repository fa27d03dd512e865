import { settingOf } from '../../config/legacy/system-config.ts';

// Seasons of the team arena: `TeamSeason…` in `content/card-game/tables/social.ts`. The score starts again with each
// season. All functions take the start of the current day; all times are seconds since 1970. Opponents, scores and
// rewards: `server/card-game/refuge/team-arena.ts`.

/** Free fights a day. Unused ones are lost at midnight. The price of further ones: `teamFightPrice` in `ranks.ts`. */
export const FREE_FIGHTS = 5;
/** The hour at which a season begins and ends. The fights of a day start again at midnight. */
export const DAY_START_HOUR = 4;

const HOUR = 3600;
const DAY = 24 * HOUR;
const days = (): number => settingOf('TeamSeasonContinuedTime');

/** When a season begins, in local time like the days. */
function startOf(season: number): number {
  // The setting is the time on a clock anywhere, as if its zone were UTC
  const first = new Date(1000 * settingOf('TeamSeasonStartTime'));
  const date = first.getUTCDate() + days() * season;
  return new Date(first.getUTCFullYear(), first.getUTCMonth(), date, first.getUTCHours()).getTime() / 1000;
}

/** The season's number. Scores start again from the beginning in each season. */
export const seasonOf = (today: number): number =>
  // Days with a clock change are longer or shorter
  Math.floor(Math.round((today - startOf(0)) / DAY) / days());

/** When fights end on the season's last day. The arena stays closed from then until the next season. */
export const lastFightTime = (today: number): number =>
  nextSeason(today) -
  DAY +
  HOUR * (settingOf('TeamArenaClosingWeelTime') - settingOf('TeamArenaOpeningWeekTime'));

/** The start of the next season. */
export const nextSeason = (today: number): number => startOf(seasonOf(today) + 1);
