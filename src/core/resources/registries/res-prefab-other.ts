/*
 * Holds a single loader, which stores its view as `UIEnergyQuickBuy`.
 */
import { ResLoadBase } from '../res-load-base.ts';

export class ResPrefabOther extends ResLoadBase {
  readonly loadUIEnergyQuickBuy = this.one('other/UIEnergyQuickBuy');
}
