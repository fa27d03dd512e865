import { SystemConfig } from '../../config/legacy/system-config.ts';
import { EnemyConfig } from '../tables/stages.ts';
import type { Gained } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

// The magic cube: prices of helpers. How long a cube stays and what opens its levels is decided in
// `server/card-game/modes/magic-cube.ts`; fights have no price and no limit.

export interface CubeLevel {
  levelid: number;
  /** 0: not won; 1: the reward can be claimed; 2: claimed. */
  status: number;
  /** Number of times that its helpers were exchanged. */
  help_cnt: number;
  /** When they were exchanged last. */
  last_time: number;
  cur_help_npc: number[];
}

export interface CubeBox {
  boxid: number;
  isget: boolean;
  /** The item that the player has chosen from the box: -1 for none yet, 0 for a box without a choice. */
  option_item: number;
}

/**
 * The price of exchanging a level's helper after `changes` exchanges on this level, on all days of the cube:
 * `MagicCubeSupportPrice` in `content/card-game/tables/modes/walks.ts`. From the last step on it stays the same. The
 * first exchange of each day is free, but doesn't lower the price of the next.
 */
export function helperPrice(changes: number): [item: number, price: number] {
  const [item, price] = ['MagicCubeSupportCost', 'MagicCubeSupportPrice'].map((key) => {
    const steps = SystemConfig.Get(key) ?? [];
    return steps[changes] ?? steps.at(-1) ?? 0;
  });
  return [item!, price!];
}

/** The ids of helpers are 10 x (this number + their pool) + 0 to 9. */
const HELPERS = 9800;
/** The enemies that can help on a level. */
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
