import { confirm, toast } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { nextRank, privilegeOf } from '../rules/ranks.ts';
import type { VipPrivilege } from '../tables/enums/shops.ts';
import { GetMilitaryName } from './names.ts';

/** What the player's rank has of it. */
export const getCurTeQuanByType = (type: VipPrivilege): number => privilegeOf(APP.DATA.Role.vip, type);

/** There is no more of something: a higher rank has, and the way to it is short. */
export function showGoToCZWnd(type: VipPrivilege, text: string): void {
  const next = nextRank(APP.DATA.Role.vip, (vip) => privilegeOf(vip, type));
  if (!next) toast(text);
  else
    confirm(`${text}\n${word('rank_has_more', GetMilitaryName(next.level + 1), next.more)}`, () =>
      APP.BIZ.Active('BIZRanks'),
    );
}
