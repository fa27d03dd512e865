import { clock } from '../../engine/clock/clock.ts';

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
}
