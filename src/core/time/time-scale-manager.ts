import { SystemConfig } from '../../config/legacy/system-config.ts';
import { clock } from '../../engine/clock/clock.ts';
import { APP } from '../app.ts';
import { TimeUtil } from './time-util.ts';

/** Speed of the whole game. Speed and pause of a battle are decided in `src/battle/hud/battle-controls.ts`. */
export class TimeScaleManager {
  timeScale = 1;
  private usualSpeeds = 0;

  SetTimeScale(scale: number): void {
    this.timeScale = scale;
    this.apply();
  }

  /** Runs the game at its usual speed, whatever is set meanwhile, until the returned function is called. */
  KeepUsualSpeed(): () => void {
    let isOver = false;
    this.usualSpeeds++;
    this.apply();
    return () => {
      if (isOver) return;
      isOver = true;
      this.usualSpeeds--;
      this.apply();
    };
  }

  private apply(): void {
    const scale = this.usualSpeeds ? 1 : this.timeScale;
    clock.pace = (seconds) => seconds * scale;
  }

  // Not called in this client

  canSet = true;

  SetBattleTimeScale(scale: number): boolean {
    return this.storeScale('BattleTimeScale', scale);
  }

  SetHardBattleTimeScale(scale: number): boolean {
    return this.storeScale('HardBattleTimeScale', scale);
  }

  ApplyBattleTimeScale(): number {
    return this.storedScale('BattleTimeScale');
  }

  ApplyBattleTimeScaleHard(): number {
    return this.storedScale('HardBattleTimeScale');
  }

  BattleTimeScale(): void {
    this.SetTimeScale(1);
  }

  /** Slow motion for `scale * duration` real seconds. */
  SlowMotion(scale: number, duration: number): void {
    this.canSet = false;
    this.SetTimeScale(scale);
    // The timer runs on the slowed clock, so its delay is scaled, too.
    TimeUtil.setTimeout(scale * duration * scale, () => {
      this.SetTimeScale(1);
      this.canSet = true;
    });
  }

  private storeScale(key: string, scale: number): boolean {
    if (!this.canSet) return false;
    APP.PlayerPrefsManager.SetFloat(key, scale);
    this.SetTimeScale(scale);
    return true;
  }

  private storedScale(key: string): number {
    const scale = APP.PlayerPrefsManager.GetFloat(key, 1);
    if (scale !== 0 && APP.DATA.Role.level > 2) return scale;
    const byDefault = SystemConfig.Get('BattleSpeedTrue')?.[0] ?? 1;
    APP.PlayerPrefsManager.SetFloat(key, byDefault);
    return byDefault;
  }
}
