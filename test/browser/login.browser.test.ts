/*
 * Covers the ways into the game: inside a phone app with a choice of server, in a bare page that
 * asks for an account, and with a script that fails to load. The first two tests end in the first
 * battle, and then ask the server's world which server the new role belongs to.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Servers, startServers } from '../../server/index.ts';
import { findOrCreateAccount } from '../../server/login/accounts.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

/**
 * Gives the server of every role, so comparing it with a list of one also proves that no second
 * role was made elsewhere.
 */
const serversOf = (account: string) =>
  findOrCreateAccount(servers.world, account).roles.map(({ server }) => server);

test('a player of the phone app reads the notices, turns the phone and enters another server', async () => {
  const game = await Game.open(await pageBrowser(), servers, '/?account=anna');
  await game.see('城墙已经修好');
  await game.tap('btnClose');
  // The phone is turned after the first picture has loaded.
  await game.page.setViewportSize({ width: 900, height: 700 });
  await game.tap('星火前哨');
  await game.tap('幻兽一区');
  await game.tap('铁壁长城');
  // New players start in the first battle.
  await game.see('pauseBtn');
  expect(serversOf('anna')).toEqual([5002]);
});

test('without an app around it, the page asks for an account', async () => {
  const game = await Game.open(await pageBrowser(), servers, '/?target=0', {
    width: 360,
    height: 640,
    density: 2,
    isTouch: true,
  });
  await game.tap('切换账号');
  await game.tap('inputUsername');
  await game.page.keyboard.type('bob');
  await game.tap('登陆');
  await game.see('bob');
  await game.tap('开始游戏');
  // Starting without the tick in `chBtn` must be refused with this message. The same button works
  // after the tick.
  await game.see('请阅读并同意');
  await game.tap('chBtn');
  await game.tap('开始游戏');
  await game.tap('btnClose');
  await game.tap('开始游戏');
  await game.see('pauseBtn');
  expect(serversOf('bob')).toEqual([5003]);
});

test('a page whose first script is missing offers to load it again', async () => {
  const browser = await pageBrowser();
  const page = await browser.blank();
  const script = '**/src/main.ts';
  // `times: 1` blocks the first request alone, so the second attempt can succeed. The route must
  // be in place before the page opens.
  await page.route(script, (route) => route.abort(), { times: 1 });
  await page.goto(browser.address('/'));
  // Starts listening before the click and is awaited after it. Otherwise, the request could pass
  // unnoticed in between.
  const again = page.waitForRequest(script);
  await page.getByText('重试').click();
  await again;
});
