import { APP } from '../ground/app.ts';
import { privilegeOf } from '../rules/ranks.ts';
import type { VipPrivilege } from '../tables/enums/shops.ts';
import { offerRank } from './ranks.ts';

/** How much of a privilege the player's VIP rank grants. */
export const getCurTeQuanByType = (type: VipPrivilege): number => privilegeOf(APP.DATA.Role.vip, type);

/** Offers the next VIP rank that has more of a privilege; `text` shows when none has. */
export const showGoToCZWnd = (type: VipPrivilege, text: string): void =>
  offerRank((vip) => privilegeOf(vip, type), { none: text });
