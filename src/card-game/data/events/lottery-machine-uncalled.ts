import { confirm } from '../../../net/feedback.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { word } from '../../ground/words.ts';
import type { Amount } from '../../rules/goods.ts';
import { Board, type RewardBoard } from '../../tables/enums/events.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { Gained } from '../../wire/records.ts';
import type { EventBoards } from './event-boards.ts';

type Done = () => void;

/** `APP.DATA.Lottery`: the lottery machine. Its screen uses `EventBoards`, which this calls. */
export class LotteryMachine {
  /** The server sends the machine's state by itself, so it is there already. */
  SetDataReal(done: (box: ReturnType<EventBoards['box']>) => void): void {
    done(APP.DATA.EventBoards.box(Board.Lottery));
  }

  Lottery(count: number, done?: Done): void {
    APP.DATA.EventBoards.Draw(Board.Lottery, count, (award) => {
      showAwards(award);
      done?.();
    });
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

  // --- The box. Its great prizes come last

  private get box(): ReturnType<EventBoards['box']> {
    return APP.DATA.EventBoards.box(Board.Lottery);
  }

  GetCurPoolId = (): number => this.box.id;
  /** Number of all draws. */
  GetLotteryCnt = (): number => this.box.draws;
  AllAwardCount = (): number => this.box.capsules.length;
  GetAwardCount = (): number => this.box.drawn.length;
  LeftAwardCount = (): number => this.box.left;
  GettenAward = (): Amount[] => this.box.drawn;

  GetItemByIndex(place: number): { id: number; num: number } | undefined {
    const capsule = this.box.capsules[place];
    return capsule && { id: capsule[0], num: capsule[1] };
  }

  /** The places of great prizes, from 1. */
  BigAwardIndex(): number[] {
    const { capsules, ordinary } = this.box;
    return capsules.slice(ordinary).map((_, i) => ordinary + i + 1);
  }

  IsBigAward(item: number): boolean {
    const { capsules, ordinary } = this.box;
    return capsules.slice(ordinary).some(([id]) => id === item);
  }

  /** The first great prize among awards. */
  IsBigAwardByAward = (awards: readonly Gained[]): Gained | false =>
    awards.find(({ value }) => this.IsBigAward(value)) ?? false;

  /** Whether any great prize is drawn, or all of them. */
  IsGetBigAward = (): boolean => this.box.prizes < this.BigAwardIndex().length;
  IsGetAllAward = (): boolean => this.box.prizes === 0;

  // --- Gifts, tasks and rewards for a number of draws

  GetGiftBuyCnt = (gift: number): number => stepOf(Board.LotteryGifts, gift)?.taken ?? 0;
  GetCntAward = (count: number): boolean => stepOf(Board.LotteryTimes, count)?.state === 'over';

  RedPointLoginAward = (): boolean => APP.DATA.EventBoards.hasNews(Board.LotteryTasks);
  RedPointResetBigAward = (): boolean => this.IsGetAllAward() && this.box.left > 0;
}

const stepOf = (board: RewardBoard, step: number) =>
  APP.DATA.EventBoards.steps(board).find(({ id }) => id === step);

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
