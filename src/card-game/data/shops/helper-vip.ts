import { APP } from '../../ground/app.ts';
import { lend } from '../../ground/slots.ts';
import { VIPConfig } from '../../tables/shops.ts';

/** What a privileged guest may do. */
export class Helper_Vip {
  GetCfg(): InstanceType<typeof VIPConfig> {
    return VIPConfig.Get(APP.Helper.OperationHelper.GetVipLevel()) ?? new VIPConfig();
  }

  CanSkipOneRound(): boolean {
    return this.GetCfg().OneRoundCombat !== 0;
  }

  CanSkipNormalLevel(): boolean {
    return this.GetCfg().SkipLevel === 1;
  }

  GetVipSpeedUp(): number {
    return this.GetCfg().Speedup;
  }

  CanDailyTrainingSweep(): boolean {
    return this.GetCfg().DailyTrainingSweeps === 1;
  }

  CanDailyTrainingOneKeySweep(): boolean {
    return this.GetCfg().OneKeySweeps === 1;
  }
}

lend('VIPHelper', Helper_Vip);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    VIPHelper: Helper_Vip;
  }
}
