// Rebate for payments during the test phase: once for each account, by mail. Rewards for other payments:
// `content/tables/activity/recharges.ts`.

import { diamonds } from '../../content/tables/ids.ts';
import { sendMail } from '../features/mail.ts';
import { part } from '../world/part.ts';
import type { World } from '../world/world.ts';
import { lookUpAccount } from './accounts.ts';
import type { Ask, Ticket } from './actions.ts';
import { unseal } from './seal.ts';

/** The rebate service's reply: 0 is success. */
export interface RebateAnswer {
  code: number;
  msg: string;
  data?: unknown;
}

/** Yuan that each account paid during the test phase. They are returned tenfold, in diamonds. */
const PAID = 6;
const PLAIN_MAIL = 1;

/** Accounts that have claimed their rebate. */
const claimed = part<string[], World>('rebates', () => []);

export const failure = (msg: string): RebateAnswer => ({ code: 1, msg });

const actions: Record<string, (world: World, ask: Ask, account: string) => RebateAnswer> = {
  'get-rebate': (world, _, account) => {
    const isTaken = claimed.of(world).includes(account);
    const data = { is_get: Number(isTaken), can_get: 1, get_msg: { money: PAID } };
    return { code: 0, msg: '', data };
  },

  'do-rebate'(world, ask, account) {
    const role = lookUpAccount(world, account).roles.find(({ player }) => player === Number(ask('userid')));
    if (!role) return failure('找不到这个角色');
    if (claimed.of(world).includes(account)) return failure('已经领过了');
    claimed.of(world).push(account);
    const words = { name: '守城司令部', title: '测试返还', content: `试玩时付的${PAID}元，十倍还你。` };
    sendMail(world.player(role.player), PLAIN_MAIL, words, [diamonds(10 * PAID)]);
    return { code: 0, msg: '' };
  },
};

export const isRebate = (path: string): boolean => path in byPath;
const byPath = Object.fromEntries(
  Object.entries(actions).map(([name, answer]) => [`/rebate/${name}`, answer]),
);

/** Handles a request of the rebate page. The account is proven by its sign-in token. */
export function rebate(world: World, path: string, ask: Ask): RebateAnswer {
  const ticket = unseal<Ticket>(world, 'ticket', ask('openid'));
  return ticket ? world.act(() => byPath[path]!(world, ask, ticket.account)) : failure('请重新登录');
}
