import { settings } from '../../src/core/settings.ts';
import { users } from '../features/user.ts';
import { findAccount, takeRole } from '../login/accounts.ts';
import type { Ticket } from '../login/actions.ts';
import { areas } from '../login/areas.ts';
import { unseal } from '../login/seal.ts';
import { decodeRequest } from '../wire/bodies.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { Code, refuse } from './refusal.ts';

export interface SignedIn {
  account: string;
  player: Player;
  isNew: boolean;
  /** What the client may sign with. It keeps its last key over links; a page that was loaded anew has the first. */
  keys: string[];
}

/** Who holds the token of a login request. The first login on a server makes the role. */
export function signIn(world: World, body: Uint8Array): SignedIn {
  const { token, sid } = decodeRequest('C2S_Login', body);
  const ticket = unseal<Ticket>(world, 'ticket', token);
  if (!ticket || ticket.server !== sid) refuse(Code.LOGIN_EXPIRED);
  const account = findAccount(world, ticket.account);
  const role = takeRole(world, account, ticket.server);
  const player = world.player(role.player);
  if (role.isNew) {
    const area = areas.find(({ ServerId }) => ServerId === ticket.server)!;
    Object.assign(users.of(player), { sid: area.ServerId, server_name: area.ServerName });
  }
  return {
    account: account.name,
    player,
    isNew: role.isNew,
    keys: [account.sendKey, settings.initialSendKey],
  };
}
