/*
 * Plays whole battles through the page against real servers in the same process, and compares what
 * the screen shows with what the server has booked. The tests change the player's state directly
 * before they enter a battle, then act by taps alone, apart from the lost connections that they
 * cause at the server. Each test gets its own servers and its own beginner, so coins and losses
 * start afresh.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { resultOf } from '../../server/features/battle/results.ts';
import { count } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { type Servers, startServers } from '../../server/index.ts';
import type { Player } from '../../server/world/player.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { createBeginner, enterBattle, makeInvincible, pickAutomatically } from './beginner.ts';
import './page.ts';

/** A stage that a beginner loses. */
const HARD_STAGE = 1300;
/** Time limit for a busy machine. */
const SOON = { timeout: 120_000 };

let servers: Servers;
let player: Player;

beforeEach(async () => {
  // Port 0 lets the system choose free ports, so several test files can run side by side.
  servers = await startServers({ loginPort: 0, gamePort: 0 });
  player = createBeginner(servers);
});

afterEach(async () => {
  vi.restoreAllMocks();
  await servers.close();
});

test('a stage is won with all buttons of a battle, for a double reward; a sign-in elsewhere ends the next battle', async () => {
  makeInvincible(player);
  const game = await enterBattle(servers);
  // Reads the server's stock, not the number on the screen.
  const coins = () => count(player, item.coins);
  const before = coins();
  await game.see('skillSelect2', true);
  // The card's title has to be read before the tap that picks the card. It is compared with the
  // tip of the chosen skill further down.
  const [title] = await game.read('skillSelect2');
  await game.tap('skillSelect2');
  // The next cards would cover the other buttons.
  await pickAutomatically(game);
  const { x, y } = await game.see('skillTimer1', true);
  await game.page.mouse.move(x, y);
  // The button stays pressed while the tip is read. `tap` would let go at once.
  await game.page.mouse.down();
  await game.see('施放频率：');
  expect((await game.read('skillTips'))[0]).toBe(title);
  await game.page.mouse.up();

  // Only stages that were won before can run faster.
  await game.tap('accelerateBtn');
  expect(await game.read('accelerateValue')).toEqual(['1']);

  await game.waitFor('btn3Effect', true);
  await game.tap('plusBtn3');
  await game.see('releasePowerLabel');

  await game.waitFor('完美通关');
  await expect.poll(coins, SOON).toBeGreaterThan(before);
  // If 100 coins become 130, `won` is 30. The doubled reward then shows 60, and the stock ends at
  // 160: doubling adds the same 30 once more.
  const won = coins() - before;
  await expect.poll(() => game.read('rewards'), SOON).toContain(`${won}`);
  await game.tap('双倍奖励');
  await expect.poll(() => game.read('rewards'), SOON).toContain(`${2 * won}`);
  expect(coins()).toBe(before + 2 * won);
  // The button appears when the result has been counted up.
  await game.tapUntilGone('确定');
  await game.see('等级提升');
  await game.tapUntilGone('点击继续');

  await game.tap('btnStart');
  // The second battle must be running before the sign-in elsewhere, or its end would prove nothing
  // about battles.
  await game.see('skillSelect1', true);
  // A connection that ignores everything takes over the player, which leaves the page with the one
  // that was replaced.
  player.connect({ send() {}, kickOut() {} });
  await game.see('账号已在其他设备登录');
  await game.tap('确定');
  await game.see('startGame', true);
});

test('a stage is lost after a pause and a broken connection', async () => {
  const way = progressOf(player, BattleType.Main)!;
  // Both fields must be set before the battle is entered, because the player is sent to a stage on
  // entering.
  way.stage_id = way.lst_stage = HARD_STAGE;
  const game = await enterBattle(servers);
  await game.tap('skillSelect1');
  await pickAutomatically(game);
  await game.tap('pauseBtn');
  await game.tap('继续');
  servers.faults.cutNextFrame = true;
  await game.waitFor('连接已断开');
  await game.waitFor('战斗失败');
  // Expects exactly one loss: the result must reach the server despite the cut, and must not be
  // counted twice.
  await expect.poll(() => resultOf(player, HARD_STAGE).losses, SOON).toBe(1);
});
