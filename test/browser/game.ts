import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import type { Servers } from '../../server/index.ts';
import { settings } from '../../src/core/settings.ts';
import type { PageBrowser, PageSize } from '../../tools/page-browser.ts';
import type { Place } from './inside.ts';

/** Number of attempts to find a node, ten per second: a busy machine takes long to show it. */
const PATIENCE = 1200;
/** Seconds of the game's time after which a node that still moves counts as always moving. */
const ALWAYS_MOVES = 3;

/**
 * The whole game in a page, played by taps on what the screen shows:
 *
 *     const game = await Game.open(browser, servers, '/?account=week');
 *     await game.signIn();
 *     await game.tap('角色');
 */
export class Game {
  static async open(
    browser: PageBrowser,
    servers: Servers,
    address = '/',
    size?: PageSize,
    prepare?: (page: Page) => Promise<void>,
  ): Promise<Game> {
    const page = await browser.blank(size);
    await prepare?.(page);
    await page.addInitScript({ content: skipDrawing });
    const { origin } = new URL(servers.loginApi);
    await page.route(`${settings.webService}/**`, (route) => {
      const { pathname, search } = new URL(route.request().url());
      return route.continue({ url: origin + pathname + search });
    });
    await page.goto(browser.address(address));
    await page.evaluate("import('/test/browser/inside.ts')");
    return new Game(page);
  }

  private constructor(readonly page: Page) {}

  /**
   * Waits until a node shows and stands still, and returns its position. The node is found by its name or by a text in
   * it. One that moves all the time is returned where it is after `ALWAYS_MOVES` seconds.
   */
  async see(what: string, isForTap = false, row = ''): Promise<Place> {
    let first: Place | null = null;
    let last: Place | null = null;
    for (let i = 0; i < PATIENCE; i++) {
      const place = await this.page.evaluate((args) => window.inside.find(...args), [
        what,
        isForTap,
        row,
      ] as const);
      first = place && (first ?? place);
      if (place && first && place.time - first.time > ALWAYS_MOVES) return place;
      if (place && place.x === last?.x && place.y === last.y) return place;
      last = place;
      await setTimeout(100);
    }
    throw new Error(`"${what}" doesn't show`);
  }

  /** Taps a node when it stands still. `row`: a text beside it, if a list contains several such nodes. */
  async tap(what: string, row = ''): Promise<void> {
    const { x, y } = await this.see(what, true, row);
    await this.page.mouse.click(x, y);
    await this.rest();
  }

  /** Taps a node until it is gone, for pop-ups that close slowly or follow each other. */
  async tapUntilGone(what: string): Promise<void> {
    await this.see(what);
    for (;;) {
      const place = await this.page.evaluate((what) => window.inside.find(what), what);
      if (!place) return this.rest();
      await this.page.mouse.click(place.x, place.y);
      await setTimeout(200);
    }
  }

  /** Waits in game time, which a busy machine slows down. Otherwise, the next tap could count as a double tap. */
  private rest(): Promise<void> {
    return this.pass(0.3);
  }

  /** Signs in from the start page, and closes all pop-ups on the home screen. `home`: a node on that screen. */
  async signIn(home = 'btn_battle'): Promise<void> {
    for (const button of ['btnClose', 'chBtn', 'startGame']) await this.tap(button);
    await this.see(home);
    for (let quiet = 0; quiet < 2; ) {
      await setTimeout(700);
      quiet = (await this.page.evaluate(() => window.inside.closePopUps())) ? 0 : quiet + 1;
    }
  }

  /** Runs JavaScript in the page, with `APP`. Returns the result unless it is an object. */
  run(script: string): Promise<unknown> {
    return this.page.evaluate(`import('/src/core/app.ts').then(({ APP }) => { return (${script}) })
      .then((answer) => (typeof answer === 'object' ? undefined : answer))`);
  }

  /** A screenshot of the current frame. */
  async screenshot(): Promise<Buffer> {
    await this.page.evaluate(() => {
      window.inside.repaint();
      return window.draw(true);
    });
    const picture = await this.page.screenshot();
    await this.page.evaluate(() => window.draw(false));
    return picture;
  }

  /** Runs the game fast until a node shows, for things that take minutes. */
  async waitFor(what: string, isForTap = false): Promise<void> {
    await this.page.evaluate(([text, tap]) => window.inside.hurry(text, tap), [what, isForTap] as const);
  }

  /** Runs the game fast for a number of seconds. */
  async pass(seconds: number): Promise<void> {
    await this.page.evaluate((seconds) => window.inside.pass(seconds), seconds);
  }

  /** All visible texts in nodes of this name. */
  read(name: string): Promise<string[]> {
    return this.page.evaluate((name) => window.inside.read(name), name);
  }
}

declare global {
  interface Window {
    /** Switches drawing on or off, and waits until the next frame has followed. */
    draw(isSeen: boolean): Promise<void>;
  }
}

/**
 * Switches off drawing, which takes most of a page's time without a graphics card, until a screenshot is taken. A
 * string, because the compiled form of a function would call helpers that the page doesn't have.
 */
const skipDrawing = `
  const context = WebGL2RenderingContext.prototype;
  const { drawElements, clear } = context;
  const nothing = () => {};
  window.draw = async (isSeen) => {
    Object.assign(context, isSeen ? { drawElements, clear } : { drawElements: nothing, clear: nothing });
    for (let i = 0; i < 2; i++) await new Promise(requestAnimationFrame);
  };
  window.draw(false);
`;
