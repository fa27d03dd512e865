import { confirm } from '../../../net/feedback.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { word } from '../../ground/words.ts';
import { Board, type RewardBoard } from '../../tables/enums/events.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { EventBoards } from './event-boards.ts';

type Done = () => void;

/** `APP.DATA.Lottery`: the lottery machine. Its screen uses `EventBoards`, which this calls. */
export class LotteryMachine {
  /** The server sends the machine's state by itself, so it is there already. */
  SetDataReal(done: (box: ReturnType<EventBoards['box']>) => void): void {
    done(APP.DATA.EventBoards.box(Board.Lottery));
  }

  /** Offers a new box once all great prizes are drawn. */
  ResetAwardPool(done?: Done): void {
    const { EventBoards } = APP.DATA;
    if (EventBoards.box(Board.Lottery).prizes) return;
    confirm(word('sure_reset_pool'), () => EventBoards.Renew(Board.Lottery, () => done?.()));
  }

  FinishLoginTask(task: number, done?: Done): void {
    take(Board.LotteryTasks, task, done);
  }

  /** Takes the reward for `count` draws. */
  FinishCntTask(count: number, done?: Done): void {
    take(Board.LotteryTimes, count, done);
  }

  BuyGift(id: number, done?: Done): void {
    take(Board.LotteryGifts, id, done);
  }
}

function take(board: RewardBoard, step: number, done?: Done): void {
  APP.DATA.EventBoards.Take(board, step, 1, (award) => {
    showAwards(award);
    done?.();
  });
}

registerRecord('Lottery', LotteryMachine);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Lottery: LotteryMachine;
  }
}
