/*
 * Prepares the content, starts one browser and opens the page of `card-picks.ts` once for each
 * size. `shoot` has that page show some cards and takes a picture when they are ready; `sheet`
 * lays such pictures out in a blank page and saves it as one file. Each size gets a sheet of the
 * first three and four matching cards, and the short one goes on through all of them.
 */
import { mkdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { PageBrowser, type PageSize } from '../page-browser.ts';
import { prepare } from '../prepare.ts';

/**
 * Saves pictures of all skill cards in `build/cards`: three and four at once, on a short phone, a tall phone and a
 * tablet. A number limits them to the cards whose ids contain it:
 *
 *     npx tsx tools/screens/cards.ts 10230
 *     npx tsx tools/screens/cards.ts 0001
 */
const [part = ''] = process.argv.slice(2);
const SIZES: Record<string, PageSize> = {
  short: { width: 750, height: 1334 },
  tall: { width: 750, height: 1624 },
  tablet: { width: 1024, height: 1366 },
};
const FOLDER = 'build/cards';
const ROWS_PER_SHEET = 6;

/**
 * These exist in the browser's page, where Playwright runs the callbacks. Variables of this script
 * don't exist there, so `ids` is passed as an argument.
 */
declare const cardIds: readonly number[];
declare const areCardsReady: () => boolean;
declare const showCards: (ids: readonly number[]) => void;

async function shoot(page: Page, ids: readonly number[], clip?: { y: number; height: number }) {
  await page.evaluate((ids) => showCards(ids), ids);
  await page.waitForFunction(() => areCardsReady());
  return page.screenshot(clip && { clip: { x: 0, width: 750, ...clip } });
}

async function sheet(name: string, pictures: Buffer[], columns: number): Promise<void> {
  const page = await browser.blank();
  const images = pictures.map((picture) => `<img src="data:image/png;base64,${picture.toString('base64')}">`);
  await page.setContent(
    `<body style="margin: 0; display: inline-grid; gap: 6px; grid-template-columns: repeat(${columns}, auto)">${images.join('')}</body>`,
  );
  const path = `${FOLDER}/${name}.png`;
  await page.locator('body').screenshot({ path });
  await page.close();
  console.log(path);
}

await prepare();
mkdirSync(FOLDER, { recursive: true });
const browser = await PageBrowser.start();
try {
  for (const [name, size] of Object.entries(SIZES)) {
    const page = await browser.open('tools/screens/card-picks.ts', size);
    // The page sets its globals in one step, so `cardIds` is there too.
    await page.waitForFunction(() => 'showCards' in window);
    const ids = (await page.evaluate(() => cardIds)).filter((id) => String(id).includes(part));
    const first = [3, 4].map((count) => ids.slice(0, count));
    const whole = [];
    // One after the other, since the page shows a single row at a time.
    for (const few of first) whole.push(await shoot(page, few));
    await sheet(name, whole, 2);
    if (name !== 'short') continue;
    for (const count of [3, 4]) {
      const height = count === 3 ? 570 : 480;
      const pictures = [];
      for (let i = 0; i < ids.length; i += count) {
        // Cuts a band from the middle of the screen: for three cards, y is (1334 - 570) / 2 = 382.
        // The last group may be smaller.
        pictures.push(await shoot(page, ids.slice(i, i + count), { y: (size.height - height) / 2, height }));
      }
      for (let i = 0; i < pictures.length; i += ROWS_PER_SHEET) {
        // 14 pictures of three cards give `3-1` and `3-2` with six each and `3-3` with two.
        await sheet(`${count}-${i / ROWS_PER_SHEET + 1}`, pictures.slice(i, i + ROWS_PER_SHEET), 2);
      }
    }
  }
} finally {
  // Also printed when a step above has thrown.
  for (const problem of browser.problems) console.error(problem);
  await browser.stop();
}
