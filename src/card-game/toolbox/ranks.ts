import { confirm, toast } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { nextRank } from '../rules/ranks.ts';
import { GetMilitaryNameWithColor } from './names.ts';
import { GoToRecharge } from './ways.ts';

interface RankOffer {
  /** Shown when no rank has more. */
  none: string;
  /** The question's key. It gets the rank's name and how much more there is. */
  asks?: string;
  go?(): void;
}

/**
 * Something has run out: offers the next rank that has more of it.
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
