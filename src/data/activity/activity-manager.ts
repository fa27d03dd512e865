import type { ActInfos, ChargeReward, Plain, S2C_GetActInfo, S2C_LotteryGetInfo } from '../../codec/index.ts';

export class ActivityManager {
  static rankWinActIsOpen = false;
  static rankFailActIsOpen = false;
  private static instance: ActivityManager | undefined;

  static getInstance(): ActivityManager {
    ActivityManager.instance ??= new ActivityManager();
    return ActivityManager.instance;
  }

  setActInfoData(_: Plain<S2C_GetActInfo>): void {}
  setActivityInfo(_bigType: number, _infos: Plain<ActInfos> | undefined): void {}
  setFirstPayData(_: Plain<ChargeReward>[] | undefined): void {}
  setFanpaiData(_: Plain<S2C_LotteryGetInfo>): void {}
  clear(): void {}
}
