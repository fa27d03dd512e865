/*
 * Serves two releases of the built game from one web server and checks what a browser with old
 * cached files loads. `release` selects the folder that is served, and `missing` collects the
 * paths answered with 404. The second release is a copy of the first with one renamed pack, so the
 * old pack name no longer works there. Another test covers a start without scripts or network.
 */
import { once } from 'node:events';
import { cpSync, existsSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname } from 'node:path';
import { build } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { settings } from '../../src/core/settings.ts';
import { pageBrowser } from './page.ts';

const FOLDER = 'build/releases';
const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' };

let server: Server;
let release = 'first';
let missing: string[] = [];

beforeAll(async () => {
  rmSync(FOLDER, { recursive: true, force: true });
  await build({ logLevel: 'error' });
  for (const name of ['first', 'second']) cpSync('dist', `${FOLDER}/${name}`, { recursive: true });
  changeTexts(`${FOLDER}/second`);
  // Like a common web server: without `Cache-Control`, browsers reuse a file for a tenth of its age.
  server = createServer((request, response) => {
    const { pathname } = new URL(request.url!, 'http://server');
    // While `release` is "first", "/" leads to "build/releases/first/index.html".
    const file = `${FOLDER}/${release}${pathname.replace(/\/$/, '/index.html')}`;
    if (!existsSync(file)) {
      missing.push(pathname);
      response.writeHead(404).end();
      return;
    }
    response.setHeader('Content-Type', TYPES[extname(file)] ?? 'application/octet-stream');
    // 1e9 milliseconds are over eleven days, and a tenth of that is more than a day, so the
    // browser may reuse cached index files during the whole test.
    response.setHeader('Last-Modified', new Date(Date.now() - 1e9).toUTCString());
    response.end(readFileSync(file));
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');
});

afterAll(() => {
  // Connections that the browser keeps open would delay the closing.
  server.closeAllConnections();
  server.close();
  rmSync(FOLDER, { recursive: true });
});

/** Turns the copy of a release into the next one, which has other texts on its start page. */
function changeTexts(folder: string): void {
  const bundle = `${folder}/bundles/login`;
  const index = readFileSync(`${bundle}/index.json`, 'utf8');
  const [pack] = index.match(/packs\/top\.\w+\.json/)!;
  renameSync(`${bundle}/${pack}`, `${bundle}/packs/top.next.json`);
  // The index must name the renamed pack: "packs/top.a1b2.json" becomes "packs/top.next.json" on
  // disk, here and in the page.
  writeFileSync(`${bundle}/index.json`, index.replace(pack, 'packs/top.next.json'));
  const page = readFileSync(`${folder}/index.html`, 'utf8');
  const [, mark = ''] = page.match(/name="release" content="(\w+)"/) ?? [];
  writeFileSync(`${folder}/index.html`, page.replaceAll(mark, 'next').replace(pack, 'packs/top.next.json'));
}

test('a player who returns after a release gets its files, although his browser still has the old index files', async () => {
  const page = await (await pageBrowser()).blank();
  // The web service has another origin, so the page can read the reply only with this header.
  const headers = { 'Access-Control-Allow-Origin': '*' };
  await page.route(`${settings.webService}/**`, (route) => route.fulfill({ headers, json: { ret: 1 } }));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const texts = () => page.waitForResponse(/login\/packs\/top/);
  // Waiting starts together with the navigation, or a quick response could be missed.
  const [first] = await Promise.all([texts(), page.goto(address)]);
  expect(first.url()).not.toContain('next');
  // The first release has to be loaded completely, so that its index files are cached before the
  // switch.
  await page.waitForLoadState('networkidle');

  release = 'second';
  missing = [];
  const [second] = await Promise.all([texts(), page.reload()]);
  expect([second.url(), second.status()]).toEqual([expect.stringContaining('top.next.json'), 200]);
  await page.waitForLoadState('networkidle');
  // A request for a file by its old name would be listed here.
  expect(missing).toEqual([]);
});

test("a page whose script couldn't be fetched stays until the server can be reached again", async () => {
  const page = await (await pageBrowser()).blank();
  const opening = page.locator('#opening');
  await page.route('**/*.js', (route) => route.abort());
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
  await opening.getByText('加载失败').waitFor();
  await page.context().setOffline(true);
  await opening.click();
  // A plain reload while offline would have replaced the page, and this text with it, by the
  // browser's error page.
  await opening.getByText('加载失败').waitFor();
  await page.context().setOffline(false);
  await page.unroute('**/*.js');
  // A response for a script proves that the tap started loading again.
  await Promise.all([page.waitForResponse(/\.js$/), opening.click()]);
});
