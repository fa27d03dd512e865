import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Servers, startServers } from '../../server/index.ts';
import { bytes, FakeShell, FileServer } from '../../src/core/platform/app/testing.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';
import { inPhone } from './phone.ts';

const INDEX = 'bundles/login/index.json';
const APP_PAGE = '/tools/page.html?src/start/app/main.ts';

let servers: Servers;
let files: FileServer;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
  files = await FileServer.start();
});
afterEach(async () => {
  await files.close();
  await servers.close();
});

/** The sign-in's texts as they are, and as the next version has them. */
function versions(): [old: Record<string, string>, next: Record<string, string>] {
  const index = readFileSync(`build/${INDEX}`, 'utf8');
  const [pack] = index.match(/packs\/top\.\w+\.json/)!;
  const views = readFileSync(`build/bundles/login/${pack}`, 'utf8');
  const next = {
    [INDEX]: index.replace(pack, 'packs/top.next.json'),
    'bundles/login/packs/top.next.json': views.replaceAll('适度游戏益脑', '第二版已经到了'),
  };
  return [{ [INDEX]: index }, next];
}

test('a phone gets the next version though the first try breaks off and brings a wrong file, and plays it', async () => {
  const [old, next] = versions();
  const shell = new FakeShell();
  shell.disk.set('/app/project.manifest', bytes(JSON.stringify(files.publish('1.0.9', old))));
  files.publish('1.0.10', next);
  files.spoilt.set(INDEX, null).set('bundles/login/packs/top.next.json', bytes('[]'));
  const browser = await pageBrowser();
  const game = await Game.open(browser, servers, APP_PAGE, undefined, (page) => inPhone(page, shell, 'anna'));
  await game.see('下载失败');
  await game.see('适度游戏益脑');
  expect(browser.problems.splice(0).join()).toContain('Failed to fetch');

  files.spoilt.clear();
  const anew = game.page.waitForEvent('load');
  await game.tap('重试');
  await anew;
  await game.page.evaluate("import('/test/browser/inside.ts')");
  await game.see('第二版已经到了');
  await game.see('版本号:V1.0.10');
  for (const button of ['btnClose', 'chBtn', 'startGame']) await game.tap(button);
  await game.see('pauseBtn');
});
