/*
 * Follows a new account through the tutorial's texts into its first battle. The expected lines
 * come from the same table that the server uses, so the test checks their order on the screen and
 * needs no copy of them. Each line must show before the tap that leads to the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Servers, startServers } from '../../server/index.ts';
import { tables } from '../../server/tables.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

/** Texts of the tutorial before the first battle. */
const words = Object.values(tables.TableGuide)
  .filter(({ entry }) => entry === 2001)
  .map(({ operation }) => operation.split(',')[1]!);

test("a new player reads the tutorial's texts, and can then play the battle", async () => {
  const game = await Game.open(await pageBrowser(), servers, '/?account=anna');
  await game.tap('btnClose');
  await game.tap('chBtn');
  await game.tap('开始游戏');
  // Without this check, a filter that matches nothing would skip the loop and let the test pass.
  expect(words.length).toBe(6);
  for (const line of words) {
    await game.see(line);
    await game.tap('btn');
  }
  // Hurried taps through the texts pick no card.
  await game.pass(1);
  await game.tap('skillSelect1');
  await game.tap('pauseBtn');
  await game.see('quick');
});
