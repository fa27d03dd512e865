import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import type { Servers } from '../../server/index.ts';
import { settings } from '../../src/core/settings.ts';
import type { PageBrowser, PageSize } from '../../tools/page-browser.ts';
import type { Place } from './inside.ts';

/** Looks for something, ten in a second: a busy machine takes long to show it. */
const PATIENCE = 1200;
/** Seconds of the game's time after which a node that still moves counts as always moving. */
const ALWAYS_MOVES = 3;

/** The whole game in a page, with these servers, in the hands of somebody who reads and taps. */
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
    await page.addInitScript({ content: drawNothing });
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

  /** `row`: what stands beside it, where a list has several. */
  async tap(what: string, row = ''): Promise<void> {
    const { x, y } = await this.see(what, true, row);
    await this.page.mouse.click(x, y);
    await this.rest();
  }

  /** What goes only after a moment, or is followed by another of its kind. */
  async tapAway(what: string): Promise<void> {
    await this.see(what);
    for (;;) {
      const place = await this.page.evaluate((what) => window.inside.find(what), what);
      if (!place) return this.rest();
      await this.page.mouse.click(place.x, place.y);
      await setTimeout(200);
    }
  }

  /** In the game's time, which a busy machine slows: a faster tap at the same place is half a double tap. */
  private rest(): Promise<void> {
    return this.pass(0.3);
  }

  /** From the start page to the home screen, known by something on it; what shows there by itself is put away. */
  async signIn(home = 'btn_battle'): Promise<void> {
    for (const button of ['btnClose', 'chBtn', 'startGame']) await this.tap(button);
    await this.see(home);
    for (let quiet = 0; quiet < 2; ) {
      await setTimeout(700);
      quiet = (await this.page.evaluate(() => window.inside.closePopUps())) ? 0 : quiet + 1;
    }
  }

  /** JavaScript in the page, with `APP`. Objects don't come back. */
  run(script: string): Promise<unknown> {
    return this.page.evaluate(`import('/src/core/app.ts').then(({ APP }) => { return (${script}) })
      .then((answer) => (typeof answer === 'object' ? undefined : answer))`);
  }

  /** What the player sees now. */
  async picture(): Promise<Buffer> {
    await this.page.evaluate(() => {
      window.inside.repaint();
      return window.draw(true);
    });
    const picture = await this.page.screenshot();
    await this.page.evaluate(() => window.draw(false));
    return picture;
  }

  /** What takes minutes: the game's time flies until it shows. */
  async waitFor(what: string, isForTap = false): Promise<void> {
    await this.page.evaluate(([text, tap]) => window.inside.hurry(text, tap), [what, isForTap] as const);
  }

  /** Lets so many seconds of the game fly. */
  async pass(seconds: number): Promise<void> {
    await this.page.evaluate((seconds) => window.inside.pass(seconds), seconds);
  }

  /** The texts of what has that name. */
  read(name: string): Promise<string[]> {
    return this.page.evaluate((name) => window.inside.read(name), name);
  }
}

declare global {
  interface Window {
    /** Done when a frame has been drawn, or when none will be any more. */
    draw(isSeen: boolean): Promise<void>;
  }
}

/**
 * Without a graphics card drawing takes most of a page's time: it waits until somebody looks. As a text, since a
 * compiled function would call helpers that the page doesn't have.
 */
const drawNothing = `
  const context = WebGL2RenderingContext.prototype;
  const { drawElements, clear } = context;
  const nothing = () => {};
  window.draw = async (isSeen) => {
    Object.assign(context, isSeen ? { drawElements, clear } : { drawElements: nothing, clear: nothing });
    for (let i = 0; i < 2; i++) await new Promise(requestAnimationFrame);
  };
  window.draw(false);
`;
