import { toast } from '../../net/feedback.ts';
import { type Award, showAwards } from './show-ui-rewards.ts';

const PAID_LATER = '上一场战斗的奖励已送达';

let held: readonly Award[] = [];

/** Stores the rewards of a battle that the server has only sent at the next login. The home screen shows them. */
export function holdAwards(awards: readonly Award[]): void {
  held = awards;
}

export function tryShowHeldAwards(): boolean {
  if (held.length === 0) return false;
  toast(PAID_LATER, 3);
  showAwards(held);
  held = [];
  return true;
}
