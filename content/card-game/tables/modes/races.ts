import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';

/** Hours and minutes of each day. */
const RUNS = [7, 10, 13, 16, 19, 22].flatMap((hour) => [hour, 0]);

export const raceRows: CardRows = {
  // Who runs in the morning: hours and minutes in pairs
  GhostRunConfig: range(7).map((ID) => ({ ID, StartTime: RUNS })),
  GhostRunOpenConfig: range(7).map((ID) => ({ ID, StartTime: RUNS })),
  parameters: {
    GhostRunOpen: [1],
    GhostRunFirstDayStartTime: [1, 12, 30],
    GhostRunShowTime: [180],
    RaceSportsOpenDay: [1],
    RaceSportsOpenLevel: [2],
    RaceSportsOpenWeekDay: [1, 2, 3, 4, 5, 6, 7],
    // Sign-up, first fights, eight, four, two, champion
    RaceSportsOpenTime: [4, 12, 18, 19, 20, 21],
    RaceSportsChampion: [1],
  },
};
