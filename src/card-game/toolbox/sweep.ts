import { confirm } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { askWithRetry, C2S } from '../ground/requests.ts';
import { toast } from '../ground/toast.ts';
import { word } from '../ground/words.ts';
import { ALL_STARS } from '../rules/report.ts';
import { resetPrice } from '../rules/stage-prices.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import type { StageConfig } from '../tables/stages.ts';
import { FastGet } from './navigation.ts';
import { offerRank } from './ranks.ts';

export enum Sweep {
  Ready = 1,
  /**
   * All attempts of today are used; they can be reset for a price (`MainChapterResetCostNum` in
   * `content/card-game/tables/parameters.ts`).
   */
  NeedsReset,
  /** The player lacks the items that an attempt costs. */
  LacksCost,
  NeedsStars,
}

/** The player's progress in a stage. */
export interface StageProgress {
  /** Attempts left today. */
  cnt: number;
  star: number;
  /** Resets of today. */
  reset_cnt: number;
}

type Stage = InstanceType<typeof StageConfig>;

/** The sweep button of a stage: its text, its state, and how many attempts it uses. */
export function GetPVESweepInfo(
  { CostType, CostCnt }: Stage,
  progress?: StageProgress,
): { text: string; state: Sweep; times: number } {
  if (!progress || progress.star < ALL_STARS)
    return { text: word('three_star_can_sweep'), state: Sweep.NeedsStars, times: 0 };
  if (progress.cnt <= 0) return { text: word('reset'), state: Sweep.NeedsReset, times: 0 };
  const affordable = CostCnt ? Math.floor(APP.DATA.ItemBag.GetCount(CostType) / CostCnt) : progress.cnt;
  const times = Math.min(progress.cnt, affordable);
  return times > 0
    ? { text: word('sweep', times), state: Sweep.Ready, times }
    : { text: word('sweep', progress.cnt), state: Sweep.LacksCost, times: progress.cnt };
}

/** Handles a tap on the sweep button. `sweep` sends the request for a number of attempts. */
export function OnClickSweepPVE(
  state: Sweep,
  stage: Stage,
  {
    progress,
    times = 1,
    sweep,
    done,
  }: {
    progress?: StageProgress;
    times?: number;
    sweep?(times: number): void;
    done?(): void;
  },
): void {
  if (state === Sweep.Ready) {
    if (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.StageSweep)) sweep?.(times);
  } else if (state === Sweep.NeedsReset) offerReset(stage, progress?.reset_cnt ?? 0, done);
  else if (state === Sweep.LacksCost) FastGet(stage.CostType, done);
  else toast(word('three_star_can_sweep'), 1);
}

function resetsAt(vip: number): number {
  const { OperationHelper } = APP.Helper;
  return OperationHelper.GetCurVIPPrivilegeTimes(vip, OperationHelper.VIPPrivilegeType.MainChapter) ?? 0;
}

function offerReset({ ID, Difficulty }: Stage, used: number, done?: () => void): void {
  const left = resetsAt(APP.DATA.Role.vip) - used;
  if (left <= 0) {
    offerRank(resetsAt, { none: word('reset_time_over') });
    return;
  }
  const [money, price] = resetPrice(used);
  confirm(`${word('tips_reset_pve', price)}\n${word('leave_times_reset_pve', left)}`, () => {
    if (APP.DATA.ItemBag.GetCount(money) < price) FastGet(money);
    else askWithRetry(C2S('mainchapter.ResetStageCnt'), { type: Difficulty, sid: ID }, done);
  });
}
