import type { EnergyCollect, Plain, S2C_GetEnergy, S2C_UpdateEnergyCollect } from '../../codec/index.ts';
import { parameter } from '../../config/parameter.ts';
import { Parameter } from '../../config/parameter-ids.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/** Storage keys of each player: the time of the last recovery, and of the last one for an advertisement. */
const RECOVERED = 'StaminaTimer';
const AD_RECOVERED = 'AdStaminaTimer';

/**
 * The recovery of energy, and the free meals of the canteen. The amount of energy is an item in `ItemBag`. Times are
 * in seconds. How much recovers, and the cap, are decided in `server/features/energy.ts`.
 */
export class Energy {
  /** The amount when the account was last loaded. */
  Num = 0;
  CollectEnergy: Required<Plain<EnergyCollect>>[] = [];
  LastCollectTime = 0;
  LastRecoverTime = 0;
  /** Whether meals are waiting that the player hasn't seen yet; null before the first load. */
  ShowRed: boolean | null = null;

  get RecoverTime(): number {
    return parameter(Parameter.EnergyRecoverySeconds);
  }

  get AdRecoverTime(): number {
    return parameter(Parameter.AdEnergySeconds);
  }

  /** 0 if there was none. */
  get LastAdRecoverTime(): number {
    return APP.PlayerPrefsManager.GetInt(AD_RECOVERED, 0, true);
  }

  SetData({ info }: Plain<S2C_GetEnergy>): void {
    this.CollectEnergy = [];
    if (!info) return;
    this.Num = info.num ?? 0;
    this.append(info.collect);
    if (info.collect) this.ShowRed ??= true;
    else if (APP.DATA.isReloading) this.ShowRed = null;
    const { PlayerPrefsManager, TIME } = APP;
    if (info.rst) PlayerPrefsManager.SetInt(RECOVERED, info.rst, true);
    this.LastRecoverTime = PlayerPrefsManager.GetInt(RECOVERED, TIME.Now(), true);
  }

  InsertCollectData({ collect, lastCollectTm = 0 }: Plain<S2C_UpdateEnergyCollect>): void {
    this.LastCollectTime = lastCollectTm;
    this.append(collect);
    if (collect) EventManager.TriggerListener(EventType.OnEnergyCollect);
  }

  /** Removes claimed meals: all with `tp` 1, otherwise the one with this id. */
  RemoveCollectData({ tp, id }: { tp?: number; id?: string }): void {
    this.CollectEnergy = tp === 1 ? [] : this.CollectEnergy.filter((meal) => meal.id !== id);
  }

  /** Uses the recovery for an advertisement, if it is available. */
  TryAdRecovery(): boolean {
    if (this.GetAdRecoveryTimer() > 0) return false;
    APP.PlayerPrefsManager.SetInt(AD_RECOVERED, APP.TIME.Now(), true);
    return true;
  }

  /** Seconds until the next recovery for an advertisement. */
  GetAdRecoveryTimer(): number {
    const passed = APP.TIME.Now() - this.LastAdRecoverTime;
    // If the device's clock was set back, the recovery is available at once.
    return passed < 0 ? 0 : Math.max(0, this.AdRecoverTime - passed);
  }

  Clear(): void {
    Object.assign(this, new Energy());
  }

  private append(meals: Plain<EnergyCollect>[] = []): void {
    for (const { id = '', num = 0 } of meals) this.CollectEnergy.push({ id, num });
  }
}
