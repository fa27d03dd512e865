import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import type { Reward } from './show-ui-rewards.ts';

/** Lists of rewards, shown one after the other. */
const waiting: (readonly Reward[])[] = [];
/** Delay in seconds, so that all lists of one purchase are added before the first one shows. */
const SOON = 0.1;
let timer = 0;

export function AddRechargeReward(rewards: readonly Reward[]): void {
  waiting.push(rewards);
}

export function TryShowRechargeReward(): void {
  const open = APP.BIZ.GetBranch('BIZGetItemNew');
  if (open) {
    open.onConfirm = TryShowRechargeReward;
    return;
  }
  TimeUtil.cancelTimeout(timer);
  timer = TimeUtil.setTimeout(SOON, () => {
    const rewards = waiting.shift();
    if (rewards) APP.BIZ.Additive('BIZGetItemNew', rewards, TryShowRechargeReward);
  });
}
