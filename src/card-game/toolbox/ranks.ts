import { confirm } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { toast } from '../ground/toast.ts';
import { word } from '../ground/words.ts';
import { nextRank } from '../rules/ranks.ts';
import { GetMilitaryNameWithColor } from './names.ts';
import { GoToRecharge } from './navigation.ts';

interface RankOffer {
  /** Text of the toast if no higher rank offers more. */
  none: string;
  /** Text key of the question, which is given the rank's name and the additional count. */
  asks?: string;
  go?(): void;
}

/**
 * When a daily limit is used up, offers the next VIP rank with a higher one.
 *
 * `offerRank(resetsAt, { none: word('reset_time_over') })`
 */
export function offerRank(
  countAt: (vip: number) => number,
  { none, asks = 'vip_level_up_tip', go = GoToRecharge }: RankOffer,
): void {
  const next = nextRank(APP.DATA.Role.vip, countAt);
  if (!next) toast(none, 1);
  else confirm(word(asks, GetMilitaryNameWithColor(next.level + 1), next.more), go);
}
