import { registerController } from '../../ui/index.ts';
import { BattleResult } from './battle-result.ts';

/** Modes whose result screens have a name of their own. All of them look the same. */
const MODES = [
  ...['Arena', 'CampsiteBoss2', 'CampsiteGrab', 'DailyCopy', 'Dungeon_Elite', 'Invade', 'LimitCopy'],
  ...['Member', 'Memory', 'PK', 'Relic', 'ResWar', 'TigerStorm', 'TimeTop', 'Tower'],
] as const;

for (const name of ['BIZBattleResult', ...MODES.map((mode) => `BIZBattleResult_${mode}`)])
  registerController(name, class extends BattleResult {});

type Names = 'BIZBattleResult' | `BIZBattleResult_${(typeof MODES)[number]}`;
type Results = { [Name in Names]: BattleResult };

declare module '../../core/screens.ts' {
  interface Screens extends Results {}
}
