// Accounts, and their players on each server. A login doesn't expire with time. The login server checks it
// (`actions.ts`), the game server accepts it (`server/game/sign-in.ts`). There are no passwords: an account is its
// name, which channels sign.

import { signing } from '../../src/core/settings.ts';
import { part } from '../world/part.ts';
import type { World } from '../world/world.ts';

/** An account has a player on each server where it has signed in. */
export interface Account {
  name: string;
  /** The channel's signature for the account; empty for accounts that sign in by typing a name. */
  sign: string;
  /** The key that the client was last told to sign with. It keeps the key when it reconnects or changes servers. */
  sendKey: string;
  /** The sign from which `sendKey` was made. */
  keySign: number;
  /** The latest one is last. */
  roles: { server: number; player: number }[];
}

const accounts = part<Account[], World>('accounts', () => []);
/** Id of the latest player. Players see it, so it has six digits from the start. */
const lastRole = part<{ id: number }, World>('lastRole', () => ({ id: 100_000 }));

/** Finds an account without storing a new one. Unknown names get a blank record. */
export function lookUpAccount(world: World, name: string): Account {
  const found = accounts.of(world).find((other) => other.name === name);
  return found ?? { name, sign: '', sendKey: signing.initialSendKey, keySign: 0, roles: [] };
}

/** Finds an account for a sign-in, and stores it if it is new. */
export function findOrCreateAccount(world: World, name: string): Account {
  const account = lookUpAccount(world, name);
  const all = accounts.of(world);
  if (!all.includes(account)) all.push(account);
  return account;
}

export function isRole(world: World, player: number, server: number): boolean {
  return accounts
    .of(world)
    .some(({ roles }) => roles.some((role) => role.player === player && role.server === server));
}

/** The account's player on a server, created if there is none. It becomes the latest one. */
export function takeRole(world: World, account: Account, server: number): { player: number; isNew: boolean } {
  const at = account.roles.findIndex((role) => role.server === server);
  const [role] = at < 0 ? [{ server, player: ++lastRole.of(world).id }] : account.roles.splice(at, 1);
  account.roles.push(role!);
  return { player: role!.player, isNew: at < 0 };
}
