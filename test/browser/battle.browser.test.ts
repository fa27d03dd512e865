import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Servers, startServers } from '../../server/index.ts';
import { Random } from '../../server/world/random.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import type { MessageName } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { battleMessagesOf, firstDifference } from '../game/battle-messages.ts';
import { HomeGame } from '../game/home-game.ts';
import { enterBattle } from '../game/in-battle.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

const STAGE = 1010;
/** Frames to compare: enough to pick some cards. */
const FRAMES = 1500;

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

/** Resets the server's random numbers, so that both battles get the same ones. */
const repeatChance = () => Object.assign(servers.world, { random: new Random(7) });

test('a battle is exactly the same in the browser and in Node', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // An experienced account, because the tutorial would stop the battle. The screen is small, so that it is drawn
  // fast.
  const game = await Game.open(await pageBrowser(), servers, '/?account=week', { width: 375, height: 667 });
  for (const button of ['btnClose', 'chBtn', '开始游戏']) await game.tap(button);
  await game.page.evaluate("import('/test/browser/battle.ts')");
  await game.page.waitForFunction(() => window.battle.player());
  const player = servers.world.player(await game.page.evaluate(() => window.battle.player()));
  repeatChance();
  const told = await game.page.evaluate(([stage, frames]) => window.battle.fight(stage, frames), [
    STAGE,
    FRAMES,
  ] as const);
  const seen = told.map(([name, body]) => ({ name: name as MessageName, body: Uint8Array.from(body) }));

  const home = await HomeGame.start();
  await home.signIn(player);
  repeatChance();
  APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
  enterBattle(STAGE);
  // The client sends the events of a frame in the next one.
  await home.until(() => MyTS.frame > FRAMES);
  const story = battleMessagesOf(seen);
  expect(story.length).toBeGreaterThan(200);
  expect(firstDifference(story, battleMessagesOf(home.sent).slice(0, story.length))).toBe('');
}, 180_000);
