import { registerController } from '../../../ui/index.ts';
import { BattleResult } from '../../panels/battle-result.ts';

/**
 * The result of a fight against the camp's boss. It is opened with the damage dealt, as a single fight never defeats
 * the boss.
 */
class BIZBattleResult_CampsiteBoss extends BattleResult {
  protected override readonly coveredFor = 2;

  override OnRefresh(damage = 0): void {
    super.OnRefresh(0, damage);
  }
}

registerController('BIZBattleResult_CampsiteBoss', BIZBattleResult_CampsiteBoss);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBattleResult_CampsiteBoss: BIZBattleResult_CampsiteBoss;
  }
}
