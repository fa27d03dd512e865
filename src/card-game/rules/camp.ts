import { AttibuteName } from '../../core/enums/game.ts';
import { CampsiteLevelConfig, CampsiteThronesConfig, type CampsiteWantedConfig } from '../tables/camp.ts';
import { CampsitePostion as Position, CampsiteThrones as Right } from '../tables/enums/modes.ts';
import { BattleConfig } from '../tables/stages.ts';
import type { Award } from '../wire/camp.ts';
import { finalValue } from './attributes.ts';
import { enemyAttributes } from './enemy.ts';
import type { BattleReport } from './report.ts';

/** How strong the camp's boss has become by a day of the server, from 0. */
export const strengthOf = ({ runningDay }: CampsiteWantedConfig, day: number): number =>
  Math.max(
    0,
    runningDay.findIndex((last) => day <= last),
  );

/** All the life that a battle's enemies have together. */
export function battleLife(battle: number): number {
  const { Wave1 = [], Wave1Level = [] } = BattleConfig.Get(battle) ?? {};
  return Wave1.map((id, i) => enemyAttributes(id, Wave1Level[i] || 1)).reduce(
    (sum, attributes) => sum + Math.round(finalValue(AttibuteName.HP, attributes)),
    0,
  );
}

/** The highest of the positions that somebody holds, as bits; none without any. */
export function highestPosition(positions = 0): number | undefined {
  return [4, 3, 2, 1, 0].find((position) => positions & (1 << position));
}

export const hasRight = (position: number | undefined, right: Right): boolean =>
  CampsiteThronesConfig.Get(position ?? -1)?.ThronesNums.includes(right) ?? false;

/** What it takes to make somebody this, and to take it from him. */
const APPOINTING: Readonly<Record<number, Right>> = {
  [Position.V_captain]: Right.Operating_V_captain_Any,
  [Position.Captain]: Right.Operating_captain_Any,
  [Position.Command]: Right.Operating_Command,
  [Position.Leader]: Right.Operating_Leader,
};
const DISMISSING: Readonly<Record<number, Right>> = {
  [Position.V_captain]: Right.Operating_V_captain_Out,
  [Position.Captain]: Right.Operating_captain_Out,
  [Position.Command]: Right.Operating_Command_Out,
};

/** Whether somebody in a position may give another one to a member. Only a leader makes somebody his like: in his place. */
export function mayAppoint(own: number, from: number, to: number): boolean {
  const needed = [DISMISSING[from], APPOINTING[to]].filter((right) => right !== undefined);
  return from !== to && from < own && needed.every((right) => hasRight(own, right));
}

/** How many there may be in a camp. */
export function placesFor(level: number, position: number): number {
  const { CaptainNum = 0, SecondCaptain = 0 } = CampsiteLevelConfig.Get(level) ?? {};
  const few: Readonly<Record<number, number>> = {
    [Position.V_captain]: SecondCaptain,
    [Position.Captain]: CaptainNum,
  };
  return few[position] ?? Number.POSITIVE_INFINITY;
}

/** Seconds: after leaving a camp nobody is let in elsewhere at once. */
export const MOVING = 300;

/** Letters in the name of a camp, so that it fits over a tent's door, and of its rows. */
export const LONGEST_NAME = 6;

/** Seconds: a leader who sleeps longer may be replaced by whoever is awake. */
export const LONGEST_SLEEP = 7 * 86_400;

const BOX_SHARES = [0.4, 0.3, 0.3];

/** How far a bar reaches that has a box at each of three amounts of damage. */
export function damageProgress(damage: number, thresholds: readonly number[]): number {
  const shares = thresholds.map((end, i) => {
    const begin = thresholds[i - 1] ?? 0;
    return BOX_SHARES[i]! * Math.min(1, Math.max(0, (damage - begin) / (end - begin)));
  });
  return Math.min(
    1,
    shares.reduce((sum, share) => sum + share, 0),
  );
}

/** Those that tell of a fight; what else camps say stands in `wire/camp.ts`. */
declare module '../wire/messages.ts' {
  interface Bodies {
    'campboss.S2C_CampBossChallenge': { report: BattleReport; hurt: number; awards: Award[] };
    'abysm.S2C_AbysmChanllengeData': { report: BattleReport; awards: Award[]; firstAwards: Award[] };
    'abysm.S2C_AbysmTestChanllenge': { report: BattleReport };
  }
}
