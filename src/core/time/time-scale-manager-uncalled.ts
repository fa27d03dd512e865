/*
 * Adds methods to `TimeScaleManager` by copying them onto its prototype when this module is
 * imported, and merges their types into the class for the type checker. The battle scales live in
 * the player's preferences: the setters store a scale and apply it, while the getters only return
 * the stored one. Slow motion blocks the setters through `canSet` until its timer ends.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { APP } from '../app.ts';
import { TimeScaleManager } from './time-scale-manager.ts';
import { TimeUtil } from './time-util.ts';

function storeScale(manager: TimeScaleManager, key: string, scale: number): boolean {
  // Undefined until the first slow motion, which counts as allowed, so only an explicit false
  // refuses.
  if (manager.canSet === false) return false;
  APP.PlayerPrefsManager.SetFloat(key, scale);
  manager.SetTimeScale(scale);
  return true;
}

function storedScale(key: string): number {
  const scale = APP.PlayerPrefsManager.GetFloat(key, 1);
  // A stored 0, or a role level up to 2, leads to the configured default, which also overwrites
  // the stored scale.
  if (scale !== 0 && APP.DATA.Role.level > 2) return scale;
  const byDefault = SystemConfig.Get('BattleSpeedTrue')?.[0] ?? 1;
  APP.PlayerPrefsManager.SetFloat(key, byDefault);
  return byDefault;
}

const methods = {
  SetBattleTimeScale(this: TimeScaleManager, scale: number): boolean {
    return storeScale(this, 'BattleTimeScale', scale);
  },

  SetHardBattleTimeScale(this: TimeScaleManager, scale: number): boolean {
    return storeScale(this, 'HardBattleTimeScale', scale);
  },

  ApplyBattleTimeScale(): number {
    return storedScale('BattleTimeScale');
  },

  ApplyBattleTimeScaleHard(): number {
    return storedScale('HardBattleTimeScale');
  },

  BattleTimeScale(this: TimeScaleManager): void {
    this.SetTimeScale(1);
  },

  /** Slow motion for `scale * duration` real seconds. */
  SlowMotion(this: TimeScaleManager, scale: number, duration: number): void {
    this.canSet = false;
    this.SetTimeScale(scale);
    // The timer runs on the slowed clock, so its delay is scaled, too.
    TimeUtil.setTimeout(scale * duration * scale, () => {
      // Returns to 1, not to the scale in force before the slow motion.
      this.SetTimeScale(1);
      this.canSet = true;
    });
  },
};

Object.assign(TimeScaleManager.prototype, methods);

type Methods = typeof methods;

declare module './time-scale-manager.ts' {
  interface TimeScaleManager extends Methods {
    /** False during slow motion. */
    canSet?: boolean;
  }
}
