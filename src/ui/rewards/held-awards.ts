import { toast } from '../../net/feedback.ts';
import { shared } from '../toolbox/shared.ts';
import { type Award, showAwards } from './show-ui-rewards.ts';

const PAID_LATER = '上一场战斗的奖励已送达';

let held: readonly Award[] = [];

/** Stores the rewards of a battle that the server has only sent at the next login. The home screen shows them. */
export function holdAwards(awards: readonly Award[]): void {
  held = awards;
}

/** Shows rewards that waited for the end of a battle, unless there are none. */
export function tryShowHeldAwards(): boolean {
  const late = shared.lateRewards.map(({ id, num }) => ({ value: id, size: num }));
  if (held.length + late.length === 0) return false;
  if (held.length > 0) toast(PAID_LATER, 3);
  showAwards([...held, ...late]);
  held = [];
  shared.lateRewards = [];
  return true;
}
