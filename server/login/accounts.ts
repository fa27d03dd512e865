import { signing } from '../../src/core/settings.ts';
import { part } from '../world/part.ts';
import type { World } from '../world/world.ts';

/** Who signs in. An account has a role on each server that it has played on. */
export interface Account {
  name: string;
  /** What the channel has vouched for it with; empty for accounts that are only typed in. */
  sign: string;
  /** What the client was last told to sign its requests with: it keeps the key over links and servers. */
  sendKey: string;
  /** The sign that made it. */
  keySign: number;
  /** Latest last. */
  roles: { server: number; player: number }[];
}

const accounts = part<Account[], World>('accounts', () => []);
/** The latest role's number. Players see it: it has six digits from the start. */
const lastRole = part<{ id: number }, World>('lastRole', () => ({ id: 100_000 }));

/** Of somebody who has never signed in it is a blank one: whoever asks leaves no trace. */
export function lookUpAccount(world: World, name: string): Account {
  const found = accounts.of(world).find((other) => other.name === name);
  return found ?? { name, sign: '', sendKey: signing.initialSendKey, keySign: 0, roles: [] };
}

/** For whoever signs in: a new one is kept. */
export function findAccount(world: World, name: string): Account {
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

/** The account's role on a server, new where it has none; it becomes the latest. */
export function takeRole(world: World, account: Account, server: number): { player: number; isNew: boolean } {
  const at = account.roles.findIndex((role) => role.server === server);
  const [role] = at < 0 ? [{ server, player: ++lastRole.of(world).id }] : account.roles.splice(at, 1);
  account.roles.push(role!);
  return { player: role!.player, isNew: at < 0 };
}
