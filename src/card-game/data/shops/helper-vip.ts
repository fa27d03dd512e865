import { APP } from '../../ground/app.ts';
import { registerHelper } from '../../ground/records.ts';
import { VIPConfig } from '../../tables/shops.ts';

/**
 * Privileges of the player's VIP level. What raises it: `src/card-game/rules/ranks.ts`; the privileges: `VIPConfig` in
 * `content/card-game/tables/shops.ts`.
 */
export class Helper_Vip {
  GetCfg(): InstanceType<typeof VIPConfig> {
    return VIPConfig.Get(APP.Helper.OperationHelper.GetVipLevel()) ?? new VIPConfig();
  }

  CanSkipOneRound(): boolean {
    return this.GetCfg().OneRoundCombat !== 0;
  }

  // Not called in this client

  CanSkipNormalLevel = (): boolean => this.GetCfg().SkipLevel === 1;
  GetVipSpeedUp = (): number => this.GetCfg().Speedup;
  CanDailyTrainingSweep = (): boolean => this.GetCfg().DailyTrainingSweeps === 1;
  CanDailyTrainingOneKeySweep = (): boolean => this.GetCfg().OneKeySweeps === 1;
}

registerHelper('VIPHelper', Helper_Vip);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    VIPHelper: Helper_Vip;
  }
}
