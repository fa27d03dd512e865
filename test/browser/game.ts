import type { Page } from 'playwright-core';
import type { Servers } from '../../server/index.ts';
import { settings } from '../../src/core/settings.ts';

/** The whole game in a page, with these servers, in the hands of somebody who reads and taps. */
export class Game {
  static async open(page: Page, address: string, servers: Servers): Promise<Game> {
    const { origin } = new URL(servers.loginApi);
    await page.route(`${settings.webService}/**`, (route) => {
      const { pathname, search } = new URL(route.request().url());
      return route.continue({ url: origin + pathname + search });
    });
    await page.goto(address);
    await page.evaluate("import('/test/browser/inside.ts')");
    return new Game(page);
  }

  private constructor(readonly page: Page) {}

  /** Once an open view's node shows: its middle in the window. */
  async find(view: string, path: string): Promise<{ x: number; y: number }> {
    const place = await this.page.waitForFunction(([v, p]) => window.inside.middle(v, p), [
      view,
      path,
    ] as const);
    return (await place.jsonValue())!;
  }

  async tap(view: string, path: string): Promise<void> {
    const { x, y } = await this.find(view, path);
    await this.page.mouse.click(x, y);
  }

  read(view: string, path: string): Promise<string | null> {
    return this.page.evaluate(([v, p]) => window.inside.textOf(v, p), [view, path] as const);
  }
}
