/*
 * Plays the home screen with the account `week`, which has already progressed, and checks each
 * reward in the server's stock. Every amount is read just before the tap that should raise it, and
 * compared once the reward's pop-up is gone.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { findOrCreateAccount } from '../../server/login/accounts.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

test('a day at home: the idle reward, a chest, and a battle that is given up', async () => {
  const game = await Game.open(await pageBrowser(), servers, '/?account=week');
  await game.tap('btnClose');
  await game.tap('chBtn');
  await game.tap('startGame');
  // After a night, the idle reward opens by itself.
  await game.see('挂机奖励');
  const [role] = findOrCreateAccount(servers.world, 'week').roles;
  // Looks the player up at every call, so that it gives the current amount.
  const has = (id: number) => count(servers.world.player(role!.player), id);
  const coins = has(item.coins);
  await game.tap('btnGet');
  await game.tapUntilGone('点击继续');
  await game.tap('btnClose');
  expect(has(item.coins)).toBeGreaterThan(coins);

  await game.tap('build');
  await game.tap('第23关');
  await game.see('第23关');
  const diamonds = has(item.diamonds);
  await game.tap('box_2');
  await game.tapUntilGone('点击继续');
  // No polling is needed: the pop-up that was just tapped away shows that the answer has arrived.
  expect(has(item.diamonds)).toBeGreaterThan(diamonds);

  await game.tap('btnStart');
  await game.tap('skillSelect1');
  await game.tap('pauseBtn');
  await game.tap('quick');
  await game.tap('confirm');
  // This button belongs to the home screen, so the battle has really been left.
  await game.see('btn_battle');
});
