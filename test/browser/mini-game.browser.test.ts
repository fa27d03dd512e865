/*
 * Builds the mini-game and starts it in a blank page, with `mini-page.ts` in the platform's place.
 * `connect` answers or redirects the page's requests and records the paths of files and publisher
 * calls. The test taps its way to the home screen, then compares the downloads and the recorded
 * platform calls with what is expected.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Servers, startServers } from '../../server/index.ts';
import { miniGameSettings, settings } from '../../src/core/settings.ts';
import { channelSign } from '../../src/net/shell/channel-sign.ts';
import { pageBrowser } from './page.ts';

const ACCOUNT = 'grown';
/** Time limit for a busy machine. */
const SOON = { timeout: 60_000 };
const SIZE = { width: 375, height: 667 };

let servers: Servers;

beforeAll(() => {
  // A failed build throws here, so no test runs on its result.
  execFileSync(process.execPath, ['tools/run.mjs', 'build', '--target', 'minigame'], { stdio: 'pipe' });
});
beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

/**
 * Serves the mini-game's package and zips, and forwards requests to a fake publisher and the local login server.
 * Returns the list of requested paths, which grows.
 */
async function connect(page: Page): Promise<string[]> {
  const fetched: string[] = [];
  const serve = (address: string, folder: string) =>
    page.route(`**${address.replace(/^http:/, '')}/**`, (route) => {
      // For "/mini-package", a request for ".../mini-package/game.js?v=1" becomes "/game.js", read
      // from "build/minigame/package/game.js".
      const path = decodeURI(route.request().url().split('?')[0]!.split(address)[1]!);
      fetched.push(path);
      const file = `${folder}${path}`;
      return existsSync(file) ? route.fulfill({ body: readFileSync(file) }) : route.fulfill({ status: 404 });
    });
  // The login server has a different port in each test, so only the origin is replaced; path and
  // query stay.
  const { origin } = new URL(servers.loginApi);
  await page.route(`${settings.webService}/**`, (route) => {
    const { pathname, search } = new URL(route.request().url());
    return route.continue({ url: origin + pathname + search });
  });
  await serve('/mini-package', 'build/minigame/package');
  await serve(miniGameSettings.downloads, 'build/minigame');
  // `openid` and `sign` must come from the same account.
  const userentity = { openid: ACCOUNT, sign: channelSign(ACCOUNT), timestamp: 1, accesstoken: 'token' };
  await page.route(`${miniGameSettings.publisher.api}**`, (route) => {
    // Publisher calls land in the same list as files, which is why the test filters by ".zip".
    fetched.push(new URL(route.request().url()).pathname);
    return route.fulfill({ json: { errcode: 0, data: { userentity } } });
  });
  return fetched;
}

async function tap(page: Page, name: string): Promise<void> {
  const place = () => page.evaluate(`placeOf('${name}')`) as Promise<{ x: number; y: number } | null>;
  await expect.poll(place, SOON).not.toBeNull();
  // The node may still be moving when it first appears, so its place is read again after a pause.
  await setTimeout(700);
  const { x, y } = (await place())!;
  await page.mouse.click(x, y);
}

test("the mini-game reaches the home screen with its platform's calls alone", async () => {
  const browser = await pageBrowser();
  const page = await browser.blank(SIZE);
  const fetched = await connect(page);
  await page.goto(browser.address('/tools/page.html?test/browser/mini-page.ts'));
  for (const button of ['btnClose', 'chBtn', 'startGame']) await tap(page, button);
  await expect.poll(() => page.evaluate("placeOf('btn_battle')"), SOON).not.toBeNull();

  const zips = fetched.filter((path) => path.endsWith('.zip')).map((path) => path.split('/').at(-1));
  // Sorted, because the order of downloads doesn't matter; a zip fetched twice would still fail.
  expect(zips.sort()).toEqual(['common.zip', 'config.zip', 'login.zip', 'resources.zip', 'ui.zip']);
  const calls = (await page.evaluate('fake.calls.map(([name, first]) => [name, first])')) as [
    string,
    unknown,
  ][];
  const packages = calls.filter(([name]) => name === 'loadSubPackage').map(([, first]) => first);
  // Here the order counts, and no further package may be loaded.
  expect(packages).toEqual(['subpackages/Script', 'subpackages/music']);
  expect(calls.map(([name]) => name)).toEqual(expect.arrayContaining(['login', 'request', 'innerAudio']));
});
