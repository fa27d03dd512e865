/*
 * Plays the game in a browser against local servers that stop, restart or fail at chosen steps,
 * and checks that the player can go on. Before each test, fresh servers start with storage in
 * memory and one beginner. `options` outlives a server: it holds the storage and the ports, so
 * that a second start continues the same world at the same address.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { type Servers, startServers } from '../../server/index.ts';
import type { Player } from '../../server/world/player.ts';
import { memoryStorage } from '../../server/world/storage.ts';
import { createBeginner, enterBattle, makeInvincible, openGame, pickAutomatically } from './beginner.ts';
import { pageBrowser } from './page.ts';

/** Time limit for a busy machine. */
const SOON = { timeout: 120_000 };
const ALWAYS = Number.POSITIVE_INFINITY;

let options: Parameters<typeof startServers>[0];
let servers: Servers;
let player: Player;

beforeEach(async () => {
  options = { loginPort: 0, gamePort: 0, storage: memoryStorage() };
  servers = await startServers(options);
  // Port 0 lets the system choose a free port. The chosen ones are kept, because the open page
  // reconnects to them after the restart.
  options = { ...options, loginPort: Number(new URL(servers.loginApi).port), gamePort: servers.gamePort };
  player = createBeginner(servers);
});

afterEach(async () => {
  vi.restoreAllMocks();
  await servers.close();
});

test('a battle continues after half a minute without a server, and is rewarded though replies are lost', async () => {
  makeInvincible(player);
  // Goes through `servers` at each call, since the restart replaces that variable.
  const coins = () => count(servers.world.player(player.id), item.coins);
  const game = await enterBattle(servers);
  await pickAutomatically(game);
  const before = coins();

  await servers.close();
  await game.see('正在重连');
  await game.pass(30);
  servers = await startServers(options);
  // The rest of the battle runs fast, and the server checks how long it has lasted.
  servers.clock.skip(300);
  // Planned only now, because `faults` belongs to the servers that have just been started.
  servers.faults.plan('C2S_StageFinished', 'cut after');
  servers.faults.plan('C2S_StageDoubleReward', 'cut after');

  await game.waitFor('完美通关');
  await expect.poll(coins, SOON).toBeGreaterThan(before);
  // With 100 coins before and 150 after, `won` is 50: the screen must show 50, then 100, and the
  // balance must end at exactly 200. A bonus granted twice would break the last check.
  const won = coins() - before;
  await expect.poll(() => game.read('rewards'), SOON).toContain(`${won}`);
  await game.tap('双倍奖励');
  await expect.poll(() => game.read('rewards'), SOON).toContain(`${2 * won}`);
  expect(coins()).toBe(before + 2 * won);

  // Errors that the game logs while the login server is unavailable
  const { problems } = await pageBrowser();
  // `splice` empties the list, which is checked again after the test.
  expect(problems.splice(0).filter((text) => !text.includes('[getServerList]'))).toEqual([]);
});

test('after any failed step of a sign-in, the player sees the reason and can try again', async () => {
  const { faults } = servers;
  const presses = () => faults.uses.filter((name) => name === 'chooseServer').length;
  const game = await openGame(servers);
  const pressInVain = async () => {
    const before = presses();
    await game.tap('startGame');
    await game.waitFor('无法连接');
    // Shows that this press reached the server.
    expect(presses()).toBeGreaterThan(before);
    await game.tap('确定');
  };
  faults.plan('link', 'cut', ALWAYS);
  await pressInVain();
  await pressInVain();
  faults.clear();
  faults.plan('C2S_Flush', 1020, ALWAYS);
  await pressInVain();
  faults.clear();
  await game.tap('startGame');
  await game.tap('btnStart');
  await game.see('skillSelect1', true);

  // The player is already signed in, so this fault matters only when the cut link forces a new
  // sign-in.
  faults.plan('C2S_Login', 1020, ALWAYS);
  faults.cutNextFrame = true;
  await game.waitFor('正在重连');
  await game.waitFor('无法连接');
  await game.tap('确定');
  await game.see('startGame', true);
});
