import { confirm, toast } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { nextRank, privilegeOf } from '../rules/ranks.ts';
import type { VipPrivilege } from '../tables/enums/shops.ts';
import { GetMilitaryNameWithColor } from './names.ts';
import { GoToRecharge } from './ways.ts';

/** How much of a privilege the player's rank has. */
export const getCurTeQuanByType = (type: VipPrivilege): number => privilegeOf(APP.DATA.Role.vip, type);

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

export const showGoToCZWnd = (type: VipPrivilege, text: string): void =>
  offerRank((vip) => privilegeOf(vip, type), { none: text });
