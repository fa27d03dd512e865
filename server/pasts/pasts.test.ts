/*
 * Plays two whole pasts through the server's handlers and checks the state in which they leave an
 * account. Each account has its own world in memory, built once and shared by the tests. The
 * expected numbers follow from the entries in `pasts`, so a change there can require one here.
 */
import { beforeAll, expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { checkOpen } from '../features/functions.ts';
import { count } from '../features/goods.ts';
import { guildOf } from '../features/guild/guilds.ts';
import { privilege } from '../features/month-cards.ts';
import { character, lineUp } from '../features/pets.ts';
import { stagesPassed } from '../features/stages.ts';
import { users } from '../features/user.ts';
import { walls } from '../features/wall.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';
import { pastOf } from './pasts.ts';
import { playPast } from './play-past.ts';

const clients: Record<string, TestPlayer> = {};

beforeAll(() => {
  for (const account of ['week', 'grown2']) {
    const world = new World(memoryStorage(), 1, true);
    // The past is played before the client connects, so its sign-in sees the finished account.
    // Both use player 1. The digit in "grown2" is ignored when the past is chosen.
    playPast(world.player(1), pastOf(account)!);
    clients[account] = new TestPlayer(world);
  }
});

/** Functions that the player has unlocked. */
const open = ({ player }: TestPlayer) =>
  Object.values(tables.TableFunOpen).filter(({ id }) => {
    // `checkOpen` reports a locked function by throwing, so anything it throws counts as locked.
    try {
      checkOpen(player, id);
      return true;
    } catch {
      return false;
    }
  }).length;

test('an account in its first week has locked functions left', () => {
  const { player } = clients.week!;
  // Six days played with four stages each: 6 × 4 = 24.
  expect(stagesPassed(player)).toBe(24);
  // Partners were unlocked recently.
  expect(users.of(player).level).toBeGreaterThanOrEqual(28);
  expect(users.of(player).level).toBeLessThan(35);
  // One piece for each of the six parts.
  expect(character(player).equips).toHaveLength(6);
  expect(open(clients.week!)).toBeLessThan(open(clients.grown2!));
});

test('a grown account has unlocked everything, and owns something of each kind', () => {
  const { player } = clients.grown2!;
  const hero = character(player);
  expect(open(clients.grown2!)).toBe(Object.keys(tables.TableFunOpen).length);
  expect(lineUp.of(player)).toHaveLength(4);
  // The skins saved for the end arrive after the last upgrades, so they are not the ones worn.
  expect([hero.skinId, hero.wpSkinId, walls.of(player).skinId]).toEqual([905030, 4000002, 1901001]);
  expect(guildOf(player)!.members.length).toBeGreaterThan(1);
  expect(privilege(player, PrivilegeSubType.NoAd)).not.toBeNull();
  // The 50,000 saved diamonds are given after all spending.
  expect(count(player, item.diamonds)).toBeGreaterThan(10_000);
});

// The last day played was yesterday, and nothing has been claimed since. These requests change the
// shared accounts.
test.each(['week', 'grown2'])('%s finds what came since yesterday', (account) => {
  const client = clients[account]!;
  expect(client.ask('C2S_GetOfflineAward', {}).awards).not.toEqual([]);
  expect(client.ask('C2S_AwardEnergyCollect', { tp: 1 }).awards).not.toEqual([]);
});

test('accounts with other names start with nothing', () => {
  // "constructor" shows that only own keys of `pasts` count, not inherited ones. "老王" and "1"
  // don't begin with a lower-case Latin letter.
  expect(['anna', '老王', 'constructor', '1'].map(pastOf)).toEqual([null, null, null, null]);
});
