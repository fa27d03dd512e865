import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';

// Hours of the morning run and of the tournaments. Cheers and rewards of the run: `src/card-game/rules/morning-run.ts`;
// rewards of the tournaments: `server/card-game/modes/race-battle.ts`.

/** Hours at which the morning run starts. */
export const RUN_HOURS = [7, 10, 13, 16, 19, 22];
/** The same as pairs of hour and minute. */
const RUN_TIMES = RUN_HOURS.flatMap((hour) => [hour, 0]);

export const raceRows: CardRows = {
  GhostRunConfig: range(7).map((ID) => ({ ID, StartTime: RUN_TIMES })),
  GhostRunOpenConfig: range(7).map((ID) => ({ ID, StartTime: RUN_TIMES })),
  parameters: {
    GhostRunOpen: [1],
    GhostRunFirstDayStartTime: [1, 12, 30],
    GhostRunShowTime: [180],
    RaceSportsOpenDay: [1],
    RaceSportsOpenLevel: [2],
    RaceSportsOpenWeekDay: [1, 2, 3, 4, 5, 6, 7],
    // Hours at which the tournament's steps start: sign-up, first fights, last eight, last four, final, champion
    RaceSportsOpenTime: [4, 12, 18, 19, 20, 21],
    RaceSportsChampion: [1],
  },
};
