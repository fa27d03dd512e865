import type { OpMonthCard, Plain, S2C_GetMonthCardInfo } from '../../codec/index.ts';

export class Operation {
  OnWeekMonth(_: Plain<S2C_GetMonthCardInfo>): void {}
  OpWeekMonth(_: Plain<OpMonthCard>): void {}
  CheckPrivilege(_kind: number): boolean {
    return false;
  }
  GetSkinRecommendInfo(_skinId: number): { isBuy: boolean } | null {
    return null;
  }
  Clear(): void {}
}
