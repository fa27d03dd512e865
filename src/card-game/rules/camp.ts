import { AttibuteName } from '../../core/enums/game.ts';
import { BattleConfig } from '../tables/stages.ts';
import type { Award } from '../wire/camp.ts';
import { finalValue } from './attributes.ts';
import { enemyAttributes } from './enemy.ts';
import type { BattleReport } from './report.ts';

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
