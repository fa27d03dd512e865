import { type Browser, chromium, type Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { findBrowser } from './system.ts';

/** Milliseconds after which a page counts as broken, even on a busy machine. */
const PATIENCE = 120_000;

export interface PageSize {
  width: number;
  height: number;
  /** Device pixels per CSS pixel. */
  density?: number;
  isTouch?: boolean;
}

export async function servePages(): Promise<ViteDevServer> {
  const server = await createServer({
    logLevel: 'error',
    // Its own cache, so that it doesn't disturb a running `npm start`.
    cacheDir: 'build/vite-pages',
    server: { host: '127.0.0.1', port: 0, hmr: false },
  });
  return server.listen();
}

/** A headless browser with our pages, for tests and benchmarks. */
export class PageBrowser {
  /** Errors that pages have thrown or logged. */
  readonly problems: string[] = [];

  static async start(args: string[] = []): Promise<PageBrowser> {
    const server = await servePages();
    return PageBrowser.at(server.resolvedUrls!.local[0]!, args, server);
  }

  /** For a page server that already runs. */
  static async at(pages: string, args: string[] = [], server?: ViteDevServer): Promise<PageBrowser> {
    const executablePath = findBrowser();
    if (!executablePath) throw new Error('no Chromium on PATH; the setting CHROMIUM may name one');
    return new PageBrowser(pages, await chromium.launch({ executablePath, args }), server);
  }

  private constructor(
    private readonly pages: string,
    private readonly browser: Browser,
    /** The page server, if this browser has started it. */
    private readonly server?: ViteDevServer,
  ) {}

  /**
   * Opens a page that runs a script, and waits until the script sets the page's title to "ready". Parameters follow
   * the script's path: "test/browser/looks.ts&renderer=canvas".
   */
  async open(script: string, size?: PageSize): Promise<Page> {
    const page = await this.blank(size);
    await page.goto(this.address(`tools/page.html?${script}`));
    await page.waitForFunction(() => document.title === 'ready');
    return page;
  }

  address(path: string): string {
    return new URL(path, this.pages).href;
  }

  async blank(size: PageSize = { width: 750, height: 1334 }): Promise<Page> {
    const context = await this.browser.newContext({
      viewport: { width: size.width, height: size.height },
      deviceScaleFactor: size.density ?? 1,
      hasTouch: size.isTouch ?? false,
    });
    context.setDefaultTimeout(PATIENCE);
    const page = await context.newPage();
    page.on('pageerror', (error) => this.problems.push(error.stack ?? error.message));
    page.on('console', (message) => {
      // Chromium logs every refused request. The game reports the important ones itself.
      const isRefusal = message.text().startsWith('Failed to load resource');
      if (message.type() === 'error' && !isRefusal) this.problems.push(message.text());
    });
    return page;
  }

  async closePages(): Promise<void> {
    for (const context of this.browser.contexts()) await context.close();
  }

  async stop(): Promise<void> {
    await this.browser.close();
    await this.server?.close();
  }
}
