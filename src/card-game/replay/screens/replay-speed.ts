import { schedule, unschedule } from '../../../engine/clock/scheduler.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';

const STORAGE_KEY = 'ReplaySpeed';

/** Speeds that the player can choose. */
const SPEEDS = [1, 2, 3];

/** A replay that would take longer than this, in seconds, runs faster: up to `MOST_SPEED_UP` times. */
const LONGEST_REPLAY = 38;
const MOST_SPEED_UP = 2;
const SECONDS_PER_ATTACK = 0.76;

/** Slow motion after a hard hit. */
export interface SlowMotion {
  speed: number;
  /** Duration in real seconds. */
  seconds: number;
}

/**
 * How fast a replay runs: the speed that the player has chosen, times `speedUp` for a long fight. All players can
 * choose each speed, from the first fight on. When a fight can be skipped: `biz-replay.ts`.
 */
export class ReplaySpeed {
  private readonly speedUp: number;

  constructor({ rounds }: BattleReport) {
    const seconds = SECONDS_PER_ATTACK * rounds.reduce((sum, { attacks }) => sum + attacks.length, 0);
    this.speedUp = Math.min(MOST_SPEED_UP, Math.max(1, seconds / LONGEST_REPLAY));
  }

  get chosen(): number {
    return APP.PlayerPrefsManager.GetInt(STORAGE_KEY, SPEEDS[0]!);
  }

  chooseNext(): void {
    APP.PlayerPrefsManager.SetInt(STORAGE_KEY, SPEEDS[(SPEEDS.indexOf(this.chosen) + 1) % SPEEDS.length]!);
  }

  readonly apply = (): void => {
    APP.TimeScaleManager.SetTimeScale(this.chosen * this.speedUp);
  };

  slowDown({ speed, seconds }: SlowMotion): void {
    APP.TimeScaleManager.SetTimeScale(speed * this.chosen);
    // The timer runs in slow motion as well
    schedule(this.apply, null, { delay: speed * seconds, repeat: 0 });
  }

  reset(): void {
    unschedule(this.apply, null);
    APP.TimeScaleManager.SetTimeScale(1);
  }
}
