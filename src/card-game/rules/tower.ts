import { SystemConfig, settingOf } from '../../config/legacy/SystemConfig.ts';
import { TowerStageConfig } from '../tables/modes.ts';

/** Of the tower that is open to all. */
export const FIRST_TOWER = 1;

/** In diamonds. */
export const TOWER_PRICES = { sweep: 20, moreTimes: 50, pass: 300 };
/** As often a day. */
export const TOWER_TIMES = { sweep: 2, moreTimes: 3 };
/** A sweep takes the last floors that were won. */
export const SWEPT = 3;

/** Victories of a day in all towers together; `weekday` from 1, Monday, to 7. */
export function towerTimes(weekday: number): number {
  const isLong = SystemConfig.Get('TowerRaceFightTimesExtraWeek')?.includes(weekday);
  return settingOf('TowerRaceFightTimes') + (isLong ? settingOf('TowerRaceFightTimes2') : 0);
}

/** From the ground up. */
export const towerStages = (tower: number): TowerStageConfig[] =>
  TowerStageConfig.rows()
    .filter(({ RaceID }) => RaceID === tower)
    .sort((a, b) => a.ID - b.ID);

/** What a sweep goes through once more. */
export const sweptStages = (tower: number, lastsid: number): TowerStageConfig[] =>
  towerStages(tower)
    .filter(({ ID }) => ID <= lastsid)
    .slice(-SWEPT);

/** How high a stage lies. */
export const floorsOf = (stage: number): number => TowerStageConfig.Get(stage)?.StageID ?? 0;
