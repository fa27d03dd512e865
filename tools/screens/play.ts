import { mkdirSync, writeFileSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { setTimeout } from 'node:timers/promises';
import { PageBrowser, type PageSize } from '../page-browser.ts';
import { prepare } from '../prepare.ts';

/**
 * Plays the game in a browser by commands, with its own servers, and saves screenshots in `build/play/`:
 *
 *     npx tsx tools/screens/play.ts week home "tap 角色" shoot "tap btnForge" shoot
 *     npx tsx tools/screens/play.ts grown tall home "give 3012012 50" "open BIZWall" shoot "text content"
 *     npx tsx tools/screens/play.ts grown cards < commands.txt
 *
 * The first word is the account; "cards" behind it opens the card game, and `SIZES` lists the screen sizes. Without
 * commands, it reads them from standard input, one per line.
 */
await prepare();
// These import generated files, which a new clone doesn't have before `prepare`.
const { gain: gainCards } = await import('../../server/card-game/goods.ts');
const { gain } = await import('../../server/features/goods.ts');
const { startServers } = await import('../../server/index.ts');
const { findOrCreateAccount } = await import('../../server/login/accounts.ts');
const { Game } = await import('../../test/browser/game.ts');

const SIZES: Record<string, PageSize> = {
  short: { width: 750, height: 1334 },
  tall: { width: 750, height: 1624 },
  tablet: { width: 1024, height: 1366 },
};
const FOLDER = 'build/play';
const FILES = '**/bundles/**';

const commands: Record<string, (rest: string) => Promise<unknown>> = {
  /** Signs in, and closes all pop-ups on the home screen. */
  home: () => game.signIn(isCards ? 'btnLeave' : undefined),
  /** Taps a node, found by its name or by a text in it. */
  tap: (what) => game.tap(what),
  see: (what) => game.see(what),
  away: (what) => game.tapUntilGone(what),
  /**
   * Runs the game fast until such a node shows. After a lost link, the server refuses victories that come too soon: set
   * its clock some minutes on before.
   */
  hurry: (what) => game.waitFor(what),
  wait: (seconds) => page.waitForTimeout(Number(seconds) * 1000),
  /** Clicks at a position in the page. */
  async click(place) {
    const [x = 0, y = 0] = place.split(/[ ,]+/).map(Number);
    await page.mouse.click(x, y);
  },
  async drag(way) {
    const [x = 0, y = 0, toX = 0, toY = 0] = way.split(/[ ,]+/).map(Number);
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(toX, toY, { steps: 8 });
    await page.mouse.up();
  },
  /** Changes the page's size, as when a phone is turned. */
  async resize(size) {
    const [width = 750, height = 1334] = size.split(/[ x]+/).map(Number);
    await page.setViewportSize({ width, height });
    await page.waitForTimeout(500);
  },
  /**
   * Pictures and views that load badly: "files off" refuses them, "files slow" delays each by a second, "files" ends
   * both.
   */
  async files(state) {
    await page.unroute(FILES);
    if (state === 'off') await page.route(FILES, (route) => route.abort());
    if (state === 'slow')
      await page.route(FILES, async (route) => {
        await setTimeout(1000);
        await route.continue();
      });
  },
  /** A slow network: the game server's messages arrive that many seconds late. */
  async late(seconds) {
    servers.faults.delay = Number(seconds);
  },
  /**
   * Breaks the link before the next reply to a request, such as cultivate.C2S_DrawCard. The server has carried it out.
   */
  async lose(request) {
    servers.faults.plan(request, 'cut after');
  },
  /** Types into the selected text field. */
  type: (text) => page.keyboard.insertText(text),
  /** Opens a screen by its name, with a JSON list of arguments. */
  async open(rest) {
    const [, name, args] = rest.match(/^(\S+)\s*(.*)$/)!;
    await game.run(`APP.BIZ.Additive('${name}', ...${args || '[]'})`);
    await page.waitForTimeout(700);
  },
  /** Runs JavaScript in the page, with `APP`, and prints the result. */
  async run(script) {
    console.log(await game.run(script));
  },
  text: async (name) => console.log((await game.read(name)).join(' | ')),
  async give(rest) {
    const [id = 0, amount = 1] = rest.split(' ').map(Number);
    const role = findOrCreateAccount(servers.world, account).roles.at(-1)!;
    const player = servers.world.player(role.player);
    servers.world.act(() => (isCards ? gainCards(player, [[id, amount]]) : gain(player, [[0, id, amount]])));
    await page.waitForTimeout(200);
  },
  /** Sets the server's time, such as 2027-01-02T23:59. */
  clock: async (time) => servers.clock.set(time),
  async shoot(name) {
    const path = `${FOLDER}/${name || ++pictures}.png`;
    writeFileSync(path, await game.screenshot());
    console.log(path);
  },
};

const [account = 'anna', ...given] = process.argv.slice(2);
const isCards = given[0] === 'cards';
if (isCards) given.shift();
const size = given[0] && SIZES[given[0]];
if (size) given.shift();

mkdirSync(FOLDER, { recursive: true });
// Without it, Vite ends this process at the end of standard input, while commands still run.
process.env.CI = 'true';
const servers = await startServers({ loginPort: 0, gamePort: 0, debug: true });
const browser = await PageBrowser.start();
const game = await Game.open(
  browser,
  servers,
  `/?account=${account}${isCards ? '&game=cards' : ''}`,
  size || undefined,
);
const { page } = game;
let pictures = 0;

for await (const line of given.length ? given : createInterface({ input: process.stdin })) {
  const [, name = '', rest = ''] = line.trim().match(/^(\S+)\s*(.*)$/) ?? [];
  let isLost = false;
  try {
    if (!commands[name]) throw new Error(`no such command; there are ${Object.keys(commands).join(', ')}`);
    await commands[name](rest);
  } catch (error) {
    console.log(`${line}: ${(error as Error).message}`);
    isLost = given.length > 0;
  }
  for (const problem of browser.problems.splice(0)) console.log('the page says:', problem);
  if (isLost) break;
}
await browser.stop();
await servers.close();
process.exit();
