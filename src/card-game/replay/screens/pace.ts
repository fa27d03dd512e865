import { schedule, unschedule } from '../../../engine/clock/scheduler.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';

const KEPT = 'ReplaySpeed';
const SPEEDS = [1, 2, 3];

/** Average seconds of an attack at normal speed. */
const ATTACK = 0.76;
/** Seconds that a replay should last at most. Longer ones run faster, up to `FASTEST` times. */
const LONGEST = 38;
const FASTEST = 2;

/** Slow motion after a hard hit: the speed, and its duration in real seconds. */
export interface Blow {
  pace: number;
  seconds: number;
}

/** The speed of a replay: the player's choice (x1, x2 or x3), times a factor that shortens long fights. */
export class Pace {
  private readonly tempo: number;

  constructor({ rounds }: BattleReport) {
    const seconds = ATTACK * rounds.reduce((sum, { attacks }) => sum + attacks.length, 0);
    this.tempo = Math.min(FASTEST, Math.max(1, seconds / LONGEST));
  }

  get speed(): number {
    return APP.PlayerPrefsManager.GetInt(KEPT, SPEEDS[0]!);
  }

  next(): void {
    APP.PlayerPrefsManager.SetInt(KEPT, SPEEDS[(SPEEDS.indexOf(this.speed) + 1) % SPEEDS.length]!);
  }

  readonly begin = (): void => {
    APP.TimeScaleManager.SetTimeScale(this.speed * this.tempo);
  };

  hold({ pace, seconds }: Blow): void {
    APP.TimeScaleManager.SetTimeScale(pace * this.speed);
    // The timer runs in slow motion as well
    schedule(this.begin, null, { delay: pace * seconds, repeat: 0 });
  }

  end(): void {
    unschedule(this.begin, null);
    APP.TimeScaleManager.SetTimeScale(1);
  }
}
