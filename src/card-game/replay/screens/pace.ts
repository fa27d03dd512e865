import { schedule, unschedule } from '../../../engine/clock/scheduler.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';

const KEPT = 'ReplaySpeed';
const SPEEDS = [1, 2, 3];

/** Seconds that an attack takes, on the whole. */
const ATTACK = 0.76;
/** A fight should last no longer; what is longer is shown faster, up to a point. */
const LONGEST = 38;
const FASTEST = 2;

/** A blow that is felt: how slowly time goes, and for how many seconds of the player's. */
export interface Blow {
  pace: number;
  seconds: number;
}

/** How fast a fight is shown: as the player likes it, and so that he still watches its end. */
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
    // The timer runs on the slowed clock, too
    schedule(this.begin, null, { delay: pace * seconds, repeat: 0 });
  }

  end(): void {
    unschedule(this.begin, null);
    APP.TimeScaleManager.SetTimeScale(1);
  }
}
