import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';
import { build, type PreviewServer, preview } from 'vite';
import { startServers } from '../../server/index.ts';
import { settings } from '../../src/core/settings.ts';
import { Game } from '../../test/browser/game.ts';
import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

const SIZE = { width: 375, height: 667 };
/** Most bytes until the sign-in, until the first battle opens, and with what loads while it runs. */
const WANTED = { signIn: 495_000, battle: 1_400_000, all: 2_100_000 };
/** Milliseconds without a new request after which loading counts as finished. */
const QUIET = 5000;
/** File with the code of all screens behind the sign-in. Files requested before it are needed for the sign-in. */
const BEHIND = /features-/;
/** The battle's music, requested when the battle opens. */
const FIGHT = /bgm_fight/;

/** Measures the compressed size of all files that the built page loads for a new player. */
export default async function bench(): Promise<BenchRow[]> {
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const browser = await PageBrowser.start();
  let built: PreviewServer | null = null;
  try {
    // The built page has no `window.inside` to find buttons. The development page has them at the same places.
    const guide = await Game.open(browser, servers, '/?account=anna', SIZE);
    const places: { x: number; y: number }[] = [];
    for (const button of ['btnClose', 'chBtn', 'startGame']) {
      places.push(await guide.see(button, true));
      await guide.tap(button);
    }
    await guide.see('pauseBtn');
    await browser.closePages();

    // The page server has set it to "development", which `build` would keep.
    process.env.NODE_ENV = 'production';
    await build({ logLevel: 'error' });
    built = await preview({ preview: { port: 0, host: '127.0.0.1' }, logLevel: 'error' });
    const address = built.resolvedUrls!.local[0]!;
    const page = await browser.blank(SIZE);
    const { origin } = new URL(servers.loginApi);
    await page.route(`${settings.webService}/**`, (route) => {
      const { pathname, search } = new URL(route.request().url());
      return route.continue({ url: origin + pathname + search });
    });
    const fetched = watch(page, address);
    // Without the phone app, players type a name, and the server list loads only after the first tap on the start
    // button.
    await page.addInitScript({ content: `localStorage.setItem('userName', '{"key":"bert"}')` });
    await page.goto(address);
    const { before: signIn } = await fetched(BEHIND);
    const [close, agree, start] = places;
    for (const { x, y } of [agree!, start!, close!, start!]) {
      await page.mouse.click(x, y);
      await setTimeout(1000);
    }
    const { before: battle, all } = await fetched(FIGHT);
    return [
      row('up to the sign-in', signIn, WANTED.signIn),
      row('up to the first battle', battle, WANTED.battle),
      row('with what loads during it', all, WANTED.all),
    ];
  } finally {
    await browser.stop();
    await built?.close();
    await servers.close();
  }
}

/**
 * Records all files that the page loads. The returned function waits for a file and the end of loading, and returns
 * the bytes requested before that file, and of all files.
 */
function watch(page: Page, address: string): (awaited: RegExp) => Promise<{ before: number; all: number }> {
  const files = new Map<string, number>();
  let last = Date.now();
  page.on('request', (request) => {
    if (!request.url().startsWith(address)) return;
    last = Date.now();
    const file = decodeURIComponent(new URL(request.url()).pathname);
    files.set(file, sizeOf(join('dist', file === '/' ? 'index.html' : file)));
  });
  return async (awaited) => {
    const isThere = () => [...files.keys()].some((file) => awaited.test(file));
    while (!isThere() || Date.now() - last < QUIET) await setTimeout(100);
    const sizes = [...files.values()];
    const behind = [...files.keys()].findIndex((file) => awaited.test(file));
    return { before: sum(sizes.slice(0, behind)), all: sum(sizes) };
  };
}

const sum = (sizes: readonly number[]): number => sizes.reduce((total, size) => total + size, 0);

/** Text files count compressed, as web servers send them. */
function sizeOf(file: string): number {
  const data = readFileSync(file);
  return /\.(html|js|json)$/.test(file) ? gzipSync(data).length : data.length;
}

const row = (name: string, bytes: number, wanted: number): BenchRow => ({
  name: `fetched ${name}`,
  value: `${(bytes / 1000).toFixed(0)} kB (under ${wanted / 1000})`,
  pass: bytes < wanted,
});
