import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { Board } from '../../tables/enums/events.ts';
import type { Gained } from '../../wire/records.ts';

/** State of a day's reward, as `SevenLoginContent` returns it. */
const STATES = { far: 0, open: 0, over: 1, ready: 2 } as const;

/** `APP.DATA.SevenLoginContent`: rewards for the first seven days. Their page uses `EventBoards`. */
export class SevenLoginContent {
  /** For each day: 0 not reached, 1 taken, 2 ready. */
  GetSevenLoginStates(): number[] {
    return APP.DATA.EventBoards.steps(Board.SevenLogin).map(({ state }) => STATES[state]);
  }

  /** The states are always up to date. */
  SetData(): void {}
  readonly RefreshRewardStates = this.GetSevenLoginStates;

  /** 0 for a day without a reward. */
  RefreshRewardStateByDay(day: number): number {
    const step = APP.DATA.EventBoards.steps(Board.SevenLogin).find(({ id }) => id === day);
    return step ? STATES[step.state] : 0;
  }

  IsHaveAwardCanGet(): boolean {
    return APP.DATA.EventBoards.hasNews(Board.SevenLogin);
  }

  GetReward(day: number, done: (award: Gained[]) => void): void {
    APP.DATA.EventBoards.Take(Board.SevenLogin, day, 1, done);
  }

  BitPow(bit: number): number {
    return 1 << bit;
  }
}

registerRecord('SevenLoginContent', SevenLoginContent);

declare module '../../ground/app.ts' {
  interface CardRecords {
    SevenLoginContent: SevenLoginContent;
  }
}
