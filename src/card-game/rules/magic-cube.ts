import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { EnemyConfig } from '../tables/stages.ts';
import type { Gained } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

export interface CubeLevel {
  levelid: number;
  /** 0 not won, 1 its reward waits, 2 taken. */
  status: number;
  /** How often its helpers were changed. */
  help_cnt: number;
  /** When they last were. */
  last_time: number;
  cur_help_npc: number[];
}

export interface CubeBox {
  boxid: number;
  isget: boolean;
  /** What the player has chosen of it: -1 nothing yet, 0 there is no choice. */
  option_item: number;
}

/** Of another change of helpers on the same day, after so many. The last price stays. */
export function helperPrice(changes: number): [item: number, price: number] {
  const [item, price] = ['MagicCubeSupportCost', 'MagicCubeSupportPrice'].map((key) => {
    const steps = SystemConfig.Get(key) ?? [];
    return steps[changes] ?? steps.at(-1) ?? 0;
  });
  return [item!, price!];
}

/** The numbers of all that help in the cube begin with it and their pool. */
const HELPERS = 9800;
/** Enemies who would help on a level. */
export const helpersOf = (pool: number): number[] =>
  EnemyConfig.rows()
    .map(({ ID }) => ID)
    .filter((id) => Math.floor(id / 10) === HELPERS + pool);

declare module '../wire/messages.ts' {
  interface Bodies {
    'magic_cube.S2C_MagicCubeInfo': { level_info: CubeLevel[]; magic_boxs: CubeBox[] };
    'magic_cube.S2C_ChallengeMagicLevel': {
      is_win: boolean;
      report?: BattleReport;
      cur_level_info: CubeLevel;
    };
    'magic_cube.S2C_GetMagicLevelAward': { awards: Gained[] };
    'magic_cube.S2C_GetMagicBoxAward': { awards: Gained[] };
  }
}
