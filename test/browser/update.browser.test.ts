/*
 * Runs the phone app in a browser page on top of a fake shell with its own disk, while a local
 * file server offers game versions. One app goes through three starts: with an update that fails
 * to load, with the same update repaired, and with newer files installed over the old ones. Each
 * version differs in one text of the start page, which tells which files are running.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Servers, startServers } from '../../server/index.ts';
import { bytes, FakeShell, FileServer } from '../../src/core/platform/app/testing.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';
import { restartApp, runInPhoneApp } from './phone.ts';

const INDEX = 'bundles/login/index.json';
/** A text on the start page. */
const FIRST_TEXT = '适度游戏益脑';
const APP_PAGE = '/tools/page.html?src/start/app/main.ts';

let servers: Servers;
let files: FileServer;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
  files = await FileServer.start();
});
// Closed in the reverse order of the start.
afterEach(async () => {
  await files.close();
  await servers.close();
});

/** The files of a game version whose start page shows another text. */
function versionWith(text: string, name: string): Record<string, string> {
  // Needs a finished build in the `build` folder, whose index and pack serve as the model.
  const index = readFileSync(`build/${INDEX}`, 'utf8');
  // The pack's name changes with the version, so the index must change with it: it is the index
  // that leads to the pack.
  const [pack] = index.match(/packs\/top\.\w+\.json/)!;
  const views = readFileSync(`build/bundles/login/${pack}`, 'utf8');
  return {
    [INDEX]: index.replace(pack, `packs/top.${name}.json`),
    [`bundles/login/packs/top.${name}.json`]: views.replaceAll(FIRST_TEXT, text),
  };
}

/** Installs an app as the store does: replaces all its files, but keeps what the game has stored. */
function install(shell: FakeShell, version: string, files: Record<string, string>, manifest: object): void {
  for (const path of shell.disk.keys()) if (path.startsWith('/app/')) shell.disk.delete(path);
  for (const [path, text] of Object.entries(files)) shell.disk.set(`/app/${path}`, bytes(text));
  shell.disk.set('/app/project.manifest', bytes(JSON.stringify(manifest)));
  shell.files.appVersion = version;
}

test('the phone app recovers from a broken update, runs the next version, and then a newer app from the store', async () => {
  const shell = new FakeShell();
  const old = versionWith(FIRST_TEXT, 'old');
  install(shell, '1.0.9', old, files.publish('1.0.9', old));
  // As text, 1.0.10 sorts before 1.0.9, but as a version it comes after it.
  files.publish('1.0.10', versionWith('第二版已经到了', 'next'));
  files.replaced.set(INDEX, null).set('bundles/login/packs/top.next.json', bytes('[]'));
  const browser = await pageBrowser();
  const game = await Game.open(browser, servers, APP_PAGE, undefined, (page) =>
    runInPhoneApp(page, shell, 'anna'),
  );
  await game.see('下载失败');
  await game.see(FIRST_TEXT);
  // `splice` also empties the list, so this expected problem isn't left among the later ones.
  expect(browser.problems.splice(0).join()).toContain('Failed to fetch');

  files.replaced.clear();
  await restartBy(game, () => game.tap('重试'));
  await game.see('第二版已经到了');
  await game.see('版本号:V1.0.10');
  for (const button of ['btnClose', 'chBtn', 'startGame']) await game.tap(button);
  await game.see('pauseBtn');

  const newest = versionWith('商店里的新版本', 'store');
  install(shell, '1.0.11', newest, files.publish('1.0.11', newest));
  // Forgets the requests of the earlier starts. Otherwise the last check would find the index that
  // the old app asked for.
  files.requested.length = 0;
  await restartBy(game, () => restartApp(game.page, shell));
  await game.see('商店里的新版本');
  // The app runs its installed files. It doesn't load an update for the previous app.
  expect(files.requested).not.toContain(INDEX);
});

/**
 * The wait for `load` starts before the action, since a quick restart could fire the event too
 * early to be seen. A new document has lost everything that was loaded into the old one, so
 * inside.ts is imported again. The import is passed as a string, which the page itself evaluates.
 */
async function restartBy(game: Game, act: () => Promise<unknown>): Promise<void> {
  const anew = game.page.waitForEvent('load');
  await act();
  await anew;
  await game.page.evaluate("import('/test/browser/inside.ts')");
}
