import { settings } from '../../src/core/settings.ts';
import { channelSign } from '../../src/net/shell/channel-sign.ts';
import { users } from '../features/user.ts';
import { Code, refuse } from '../game/refusal.ts';
import { pastOf } from '../pasts/pasts.ts';
import type { World } from '../world/world.ts';
import { type Account, findOrCreateAccount, lookUpAccount } from './accounts.ts';
import { type Area, areas, openedAt } from './areas.ts';
import { notices } from './notices.ts';
import { newOrder, payOrder } from './orders.ts';
import { seal, unseal } from './seal.ts';

export interface Login {
  world: World;
  /** The game server's port. */
  gamePort: number;
}

/** App ids of the phone app and of the mini-game. */
const APP_IDS = [settings.nativeAppId, settings.miniGameAppId];

/** Returns a parameter of the request; '' if it is missing. */
export type Ask = (key: string) => string;

/** Content of a sealed token, which allows signing in on one server. */
export interface Ticket {
  account: string;
  server: number;
}

/** The login server's actions. A result becomes the reply's `data`. */
export const actions: Record<string, (login: Login, ask: Ask) => unknown> = {
  /** The channel's shell reports a player who has signed in there. */
  checkUser({ world }, ask) {
    const name = ask('open_id');
    const sign = ask('token');
    if (!name || sign !== channelSign(name) || !APP_IDS.includes(ask('app_id'))) {
      refuse(Code.LOGIN_EXPIRED);
    }
    findOrCreateAccount(world, name).sign = sign;
    return { Openid: name, ChannelId: Number(ask('channelId')), Regtype: 0, Session_key: '' };
  },

  svrlist(login, ask) {
    const name = ask('uuId');
    if (!name) refuse(Code.NOT_FOUND);
    const account = lookUpAccount(login.world, name);
    if (account.sign && account.sign !== ask('token')) refuse(Code.LOGIN_EXPIRED);
    const own = account.roles.map((role) => areas.find((area) => area.ServerId === role.server)!);
    return {
      userKey: seal(login.world, 'user', name),
      platId: 1,
      msgs: notices,
      lastest_svr: listed(login, own.at(-1) ?? newestFor(name), account),
      svrlist: areas.map((area) => listed(login, area, account)),
      user_svrs: own.map((area) => listed(login, area, account)),
    };
  },

  getServerList: (login, ask) => ({ rec: list(login, ask, () => true) }),

  getUserServerList: (login, ask) => ({ list: list(login, ask, (_, { Roles }) => Roles.length > 0) }),

  /** The servers of a zone. Zone 0 stands for those where the account has a player. */
  getSegServerList: (login, ask) => ({
    list: list(login, ask, ({ ServerSeg }, { Roles }) => {
      const segment = Number(ask('segment'));
      return segment ? ServerSeg === segment : Roles.length > 0;
    }),
  }),

  chooseServer({ world }, ask) {
    const account = unseal<string>(world, 'user', ask('userKey'));
    if (account === null) refuse(Code.LOGIN_EXPIRED);
    const area = areas.find(({ Id }) => Id === Number(ask('serverId')));
    if (!area) refuse(Code.NOT_FOUND);
    const ticket: Ticket = { account, server: area.ServerId };
    return { token: seal(world, 'ticket', ticket) };
  },

  newOrder,
  payOrder,
};

/** The server proposed to a new account. Accounts with a past need one that is old enough. */
function newestFor(account: string): Area {
  const days = pastOf(account)?.played[0] ?? 0;
  return areas.findLast(({ age }) => age >= days)!;
}

function list(
  login: Login,
  ask: Ask,
  isWanted: (area: Area, entry: ReturnType<typeof listed>) => boolean,
): ReturnType<typeof listed>[] {
  const account = lookUpAccount(login.world, ask('uuId'));
  return areas
    .map((area) => ({ area, entry: listed(login, area, account) }))
    .filter(({ area, entry }) => isWanted(area, entry))
    .map(({ entry }) => entry);
}

function listed({ world, gamePort }: Login, area: Area, account: Account) {
  const roles = account.roles.filter(({ server }) => server === area.ServerId);
  const { age, ...shown } = area;
  return {
    ...shown,
    GwIp: '127.0.0.1',
    GwPort: gamePort,
    StatusCode: 1,
    AddLabel: age === 0 ? 1 : 0,
    Sssl: 0,
    StartDate: openedAt(world, area),
    Roles: world.readable(roles.map(({ player }) => player)).map((player) => {
      const { name, level } = users.of(player);
      return { NickName: name, UserLevel: level };
    }),
  };
}
