import { build, preview } from 'vite';
import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

const WANTED = 800;
const ROUNDS = 5;

declare global {
  interface Window {
    /** Milliseconds from the page request to the first picture. */
    firstPicture?: number;
  }
}

/** Measures how long a player with an empty cache sees no picture. */
export default async function bench(): Promise<BenchRow[]> {
  await build({ logLevel: 'error' });
  const built = await preview({ preview: { port: 0, host: '127.0.0.1' }, logLevel: 'error' });
  const browser = await PageBrowser.at(built.resolvedUrls!.local[0]!);
  try {
    const times: number[] = [];
    let bundles: string[] = [];
    for (let i = 0; i < ROUNDS; i++) {
      const page = await browser.blank({ width: 390, height: 844 });
      await page.addInitScript(noteFirstPicture);
      await page.goto(browser.address('index.html'));
      const time = await page.waitForFunction(() => window.firstPicture);
      times.push((await time.jsonValue())!);
      bundles = await page.evaluate(() =>
        performance
          .getEntriesByType('resource')
          .filter((entry) => entry.startTime < window.firstPicture!)
          .flatMap((entry) => /\/bundles\/(\w+)\/index\.json/.exec(entry.name)?.[1] ?? []),
      );
      await browser.closePages();
    }
    // Leaves out the first round, in which the browser itself starts.
    const time = times.slice(1).sort((a, b) => a - b)[ROUNDS >> 1]!;
    return [
      {
        name: 'the first picture of the page',
        value: `after ${time.toFixed(0)} ms, of the bundles ${bundles.join(', ')}`,
        pass: time < WANTED,
      },
    ];
  } finally {
    await browser.stop();
    await built.close();
  }
}

/**
 * Runs in the page before any other code. The first picture is visible with the first draw call after an image
 * upload.
 */
function noteFirstPicture(): void {
  const gl = WebGL2RenderingContext.prototype;
  const { drawElements } = gl;
  let hasPicture = false;
  for (const name of ['texImage2D', 'texSubImage2D'] as const) {
    const upload = gl[name] as (...args: unknown[]) => void;
    gl[name] = function (this: unknown, ...args: unknown[]) {
      hasPicture ||= args.at(-1) instanceof ImageBitmap;
      upload.apply(this, args);
    };
  }
  gl.drawElements = function (...args) {
    if (hasPicture) window.firstPicture ??= performance.now();
    drawElements.apply(this, args);
  };
}
