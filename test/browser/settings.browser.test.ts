/*
 * Plays the game in a browser page against servers that start anew for each test, and checks that
 * a switch between two game servers leaves no numbers of the other role on the screen. The
 * expected texts are read from the servers' own state at the moment of the check, so no amounts
 * are written down here. Rewards and a redeemed code are collected between the checks.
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

/** Texts on the home screen and in the settings that identify an account. */
function traits(server: number): string[] {
  const role = findOrCreateAccount(servers.world, 'week').roles.find((each) => each.server === server)!;
  const player = servers.world.player(role.player);
  const goods = [item.coins, item.diamonds].map((id) => String(count(player, id)));
  return [`守卫${role.player}`, `编号:  ${role.player}`, ...goods];
}

async function takeRewards(game: Game): Promise<void> {
  await game.see('挂机奖励');
  await game.tap('btnGet');
  await game.tapUntilGone('点击继续');
  await game.tap('btnClose');
}

async function redeem(code: string, game: Game): Promise<void> {
  await game.tap('cdkInput');
  await game.page.keyboard.type(code);
  await game.tap('兑换');
  await game.tapUntilGone('点击继续');
}

async function switchTo(server: string, game: Game): Promise<void> {
  await game.tap('btnSwitchServer');
  await game.tap(server);
}

test('switching servers shows only the data of the current account', async () => {
  const [HOME, OTHER] = [5002, 5001];
  // A small page is drawn faster.
  const game = await Game.open(await pageBrowser(), servers, '/?account=week', { width: 375, height: 667 });
  // Gives one list for each server, in the order HOME, OTHER, with those traits of its role that
  // the screen shows. A full list beside an empty one is the wanted result.
  const shown = async () => {
    await game.tap('IconHead');
    await game.see('个人信息');
    const texts = await game.read('GUIContainer');
    // Texts are compared whole, so 60 isn't found in 600. Equal amounts in both roles would still
    // count as a trace of the other one.
    return [HOME, OTHER].map((server) => traits(server).filter((each) => texts.includes(each)));
  };
  await game.tap('btnClose');
  await game.tap('chBtn');
  await game.tap('startGame');
  await takeRewards(game);
  await game.tap('IconHead');
  await redeem('SHOUCHENG666', game);
  await switchTo('晨曦要塞', game);
  await takeRewards(game);
  expect(await shown()).toEqual([[], traits(OTHER)]);
  await switchTo('铁壁长城', game);
  await game.tap('startGame');
  await game.see('btn_battle');
  expect(await shown()).toEqual([traits(HOME), []]);
});
