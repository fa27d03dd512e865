// Signing in to a game server. A second device signs the first one out.

import { signing } from '../../src/core/settings.ts';
import { users } from '../features/user.ts';
import { findOrCreateAccount, takeRole } from '../login/accounts.ts';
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
  /**
   * Keys that the client may sign with: its last one, which it keeps over reconnections, or the initial one after the
   * page was reloaded.
   */
  keys: string[];
  /** Sent to the client instead of a success, although it is signed in. */
  code?: Code;
}

/** Requests that sign a player in. A link accepts only these before it has a player. */
export const signInRequests = new Map<string, (world: World, body: Uint8Array) => SignedIn | null>([
  [
    'C2S_Login',
    (world, body) => {
      const { token, sid } = decodeRequest('C2S_Login', body);
      return signInWithToken(world, token, sid);
    },
  ],
]);

/**
 * Signs in the account that the token belongs to. Its first login on a server creates the player. If he is signed in on
 * another device, that one is signed out (`Player.connect`).
 */
export function signInWithToken(world: World, token: string, sid: number): SignedIn {
  const ticket = unseal<Ticket>(world, 'ticket', token);
  if (!ticket || ticket.server !== sid) refuse(Code.LOGIN_EXPIRED);
  const account = findOrCreateAccount(world, ticket.account);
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
    keys: [account.sendKey, signing.initialSendKey],
  };
}
