import { APP } from '../../core/app.ts';
import { toast } from '../../net/feedback.ts';
import { shared } from '../toolbox/shared.ts';
import { type Award, showAwards } from './show-ui-rewards.ts';

const PAID_LATER = '上一场战斗的奖励已送达';

let held: readonly Award[] = [];

/** Stores the rewards of a battle that the server has only sent at the next login. The home screen shows them. */
export function holdAwards(awards: readonly Award[]): void {
  held = awards;
}

/** Shows rewards that waited for the end of a battle, unless there are none or the next battle has begun. */
export function tryShowHeldAwards(): boolean {
  const late = shared.lateRewards.map(({ id, num }) => ({ value: id, size: num }));
  const awards = [...held, ...late];
  if (awards.length === 0 || APP.BIZ.Focus?.Name === 'BIZBattle') return false;
  if (held.length > 0) toast(PAID_LATER, 3);
  held = [];
  shared.lateRewards = [];
  showAwards(awards);
  return true;
}
