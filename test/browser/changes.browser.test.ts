/*
 * Checks the engine's display in a real browser. Each test opens the page of `changes.ts` and
 * calls the functions that this script has put on `window`; the declarations below only give them
 * types. The callbacks of `page.evaluate` run inside the page.
 */
import { expect, test } from 'vitest';
import { open } from './page.ts';
import { colorsAt } from './pixels.ts';

declare const names: string[];
declare const held: () => { textures: number; pages: number; texts: number };
declare const openAndClose: (times: number) => Promise<void>;
declare const comeBack: () => Promise<[atOnce: number, pages: number]>;
declare const comeBackBroken: () => Promise<boolean>;
declare const countDraws: () => Promise<[idle: number, changed: number]>;
declare const motions: () => Promise<Record<string, [between: number, after: number]>>;

test('the display follows all changes to nodes', async () => {
  const page = await open('test/browser/changes.ts');
  const changes = await page.evaluate(() => names);
  // The horizontal positions repeat those in `changes.ts`: 40, 106, 172 and so on, one for each
  // change.
  const colors = await colorsAt(
    page,
    changes.map((_, i) => [40 + i * 66, 34] as const),
  );
  // Comparing names instead of colors makes a failure list the changes that the display missed.
  expect(changes.filter((_, i) => colors[i] !== '00ff00')).toEqual([]);
});

test('closed views leave no texture, page or text behind', async () => {
  const page = await open('test/browser/changes.ts');
  // The first views create textures that stay, such as that of the digits.
  await page.evaluate(() => openAndClose(3));
  const before = await page.evaluate(() => held());
  await page.evaluate(() => openAndClose(100));
  expect(await page.evaluate(() => held())).toEqual(before);
  expect(before.pages).toBe(0);
});

test('an unloaded texture page is decoded in the background, and the previous frame stays until then', async () => {
  const page = await open('test/browser/changes.ts');
  // Nothing is drawn in the step that opens the view, and at the first drawing one page is loaded.
  expect(await page.evaluate(() => comeBack())).toEqual([0, 1]);
});

test("a texture page that can't be decoded delays the display only for a moment", async () => {
  const page = await open('test/browser/changes.ts');
  expect(await page.evaluate(() => comeBackBroken())).toBe(true);
});

test('nothing is drawn while nothing changes', async () => {
  const page = await open('test/browser/changes.ts');
  // An idle second causes no drawing, and a single change causes exactly one.
  expect(await page.evaluate(() => countDraws())).toEqual([0, 1]);
});

test("between two frames, movements are interpolated and jumps aren't", async () => {
  const page = await open('test/browser/changes.ts');
  // Each pair holds the position halfway between two frames and the one after another frame. A
  // walk from 0 to 20 passes 10; a jump is at its end at once.
  expect(await page.evaluate(() => motions())).toEqual({
    walked: [10, 20],
    leapt: [200, 200],
    'come back': [20, 20],
    turned: [20, 20],
  });
});
