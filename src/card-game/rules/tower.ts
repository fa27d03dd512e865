import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { TowerRaceConfig, TowerStageConfig } from '../tables/modes.ts';

// The towers. Only victories count for the daily limit; a defeat costs nothing. All daily limits start again at
// midnight, and what is left is lost. Number of floors, enemies, rewards, and the levels that open the towers:
// `content/card-game/tables/modes/tower.ts`.

/** The tower that is open to all races. */
export const FIRST_TOWER = 1;

/** Prices in diamonds. */
export const TOWER_PRICES = { sweep: 20, moreTimes: 50, pass: 300 };
/** Highest number of purchases in a day. */
export const TOWER_LIMITS = { sweep: 2, moreTimes: 3 };
/** Number of stages that a sweep repeats: the last ones that were won. */
export const SWEPT_STAGES = 3;

/**
 * Number of victories that a day allows in all towers together: `TowerRaceFightTimes`, and on some weekdays
 * `TowerRaceFightTimes2` more (`content/card-game/tables/modes/tower.ts`). `weekday` is 1 for Monday to 7.
 */
export function victoryLimit(weekday: number): number {
  const isLong = SystemConfig.Get('TowerRaceFightTimesExtraWeek')?.includes(weekday);
  return settingOf('TowerRaceFightTimes') + (isLong ? settingOf('TowerRaceFightTimes2') : 0);
}

/** The tower's stages, from the lowest up. */
export const towerStages = (tower: number): TowerStageConfig[] =>
  TowerStageConfig.rows()
    .filter(({ RaceID }) => RaceID === tower)
    .sort((a, b) => a.ID - b.ID);

/** Whether an open tower has a stage left that the player hasn't won. Only then can he use more victories. */
export const canClimbOn = (
  isOpen: (tower: InstanceType<typeof TowerRaceConfig>) => boolean,
  lastWon: (tower: number) => number,
): boolean =>
  TowerRaceConfig.rows().some(
    (row) => isOpen(row) && towerStages(row.ID).some(({ ID }) => ID > lastWon(row.ID)),
  );

/** The stages that a sweep repeats. */
export const sweptStages = (tower: number, lastsid: number): TowerStageConfig[] =>
  towerStages(tower)
    .filter(({ ID }) => ID <= lastsid)
    .slice(-SWEPT_STAGES);

/** The floor on which a stage lies. */
export const floorOf = (stage: number): number => TowerStageConfig.Get(stage)?.StageID ?? 0;
