import { registerController } from '../../../ui/index.ts';
import { BattleResult } from '../../panels/battle-result.ts';

/** A boss isn't beaten in one fight: what counts is the damage, with which this is opened. */
class BIZBattleResult_CampsiteBoss extends BattleResult {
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
