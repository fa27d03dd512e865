/*
 * Operates the demo page with real mouse, wheel and keyboard input, and compares what the page
 * then reports. The declared functions exist only inside the page, so they're called within
 * `page.evaluate`. Each action first asks the page for the middle of a node, because positions
 * depend on the size of the window.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { open } from './page.ts';

const DEMO = 'test/browser/demo.ts';

declare const middle: (name: string) => { x: number; y: number };
declare const textOf: (name: string) => string;
declare const pageShown: () => number;
declare const offsetOf: (name: string) => { x: number; y: number };

/**
 * The name is passed as an argument, because the callback runs in the page and can't see variables
 * of the test.
 */
const place = (page: Page, name: string) => page.evaluate((name) => middle(name), name);

async function click(page: Page, name: string): Promise<void> {
  const { x, y } = await place(page, name);
  await page.mouse.click(x, y);
}

/** Drags slowly, and waits until scrolling has ended. */
async function drag(page: Page, name: string, dx: number, dy: number): Promise<void> {
  const { x, y } = await place(page, name);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Several steps produce a series of move events, as a finger would, instead of one leap.
  await page.mouse.move(x + dx, y + dy, { steps: 5 });
  await page.mouse.up();
  let last = '';
  await expect
    .poll(
      async () => {
        const now = JSON.stringify(await offsets(page));
        // The first reading never equals the empty `last`, so at least two equal readings in a row
        // are needed before scrolling counts as ended.
        const isStill = now === last;
        last = now;
        return isStill;
      },
      { interval: 100, timeout: 60_000 },
    )
    .toBe(true);
}

const offsets = (page: Page) =>
  page.evaluate(() => ['mails', 'outer', 'inner'].map((name) => offsetOf(name)));

test.each([
  ['a small phone', { width: 360, height: 640, density: 2, isTouch: true }],
  ['a tall phone', { width: 390, height: 844 }],
  ['a wide window', { width: 1600, height: 900 }],
])('buttons react where they are drawn: %s', async (_, size) => {
  const page = await open(DEMO, size);
  await click(page, 'btnClick');
  await click(page, 'btnGrey');
  await click(page, 'btnClick');
  // Only the two clicks on `btnClick` count; the one on `btnGrey` between them must not.
  expect(await page.evaluate(() => textOf('clicks'))).toBe('2');
});

test("the view adapts to the window's size", async () => {
  const page = await open(DEMO, { width: 360, height: 640 });
  await page.setViewportSize({ width: 1200, height: 700 });
  await page.waitForTimeout(200);
  // 600 is half of the new width, so the node is centered again.
  expect(await place(page, 'top')).toMatchObject({ x: 600 });
  await click(page, 'btnClick');
  expect(await page.evaluate(() => textOf('clicks'))).toBe('1');
});

test('Chinese can be typed with an input method', async () => {
  const page = await open(DEMO);
  await click(page, 'name');
  const input = page.locator('input');
  // A DevTools session can send the unfinished text of an input method, which is needed here.
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
  // The field takes eight characters. Letters of an unfinished input don't count.
  await compose('shouchengzhe');
  // The 12 unfinished letters stay in the field although they exceed its limit, but the label
  // doesn't receive them yet.
  expect([await input.inputValue(), await page.evaluate(() => textOf('name'))]).toEqual(['shouchengzhe', '']);
  await keyboard.send('Input.insertText', { text: '守城' });
  expect(await page.evaluate(() => textOf('name'))).toBe('守城');
  await keyboard.send('Input.insertText', { text: '一二三四五六七八' });
  // Two characters are there already, so only six of the eight new ones fit.
  expect(await input.inputValue()).toBe('守城一二三四五六');
  await click(page, 'btnClick');
  // The click elsewhere ends the input: the field is removed, and the label keeps the text.
  expect([await input.count(), await page.evaluate(() => textOf('name'))]).toEqual([0, '守城一二三四五六']);
});

test("lists and pages scroll, and nested scroll views react by the finger's direction", async () => {
  const page = await open(DEMO);
  await drag(page, 'mails', 0, -150);
  await drag(page, 'inner', -100, 0);
  const [mails, outer, inner] = await offsets(page);
  expect(mails!.y).toBeGreaterThan(100);
  expect(inner!.x).toBeGreaterThan(60);
  // A sideways drag on the inner view must leave the outer one alone. The upright drag that
  // follows, from the same place, must do the opposite.
  expect(outer!.y).toBe(0);
  await drag(page, 'inner', 0, -60);
  const [, moved, kept] = await offsets(page);
  expect(moved!.y).toBeGreaterThan(30);
  expect(kept!.x).toBe(inner!.x);
  await drag(page, 'pages', -120, 0);
  expect(await page.evaluate(() => pageShown())).toBe(1);
});

test('the mouse wheel scrolls what is under the pointer, which is a hand over buttons', async () => {
  const page = await open(DEMO);
  const turn = async (name: string, dx: number, dy: number) => {
    const { x, y } = await place(page, name);
    // The wheel acts where the pointer is, so the pointer moves there first.
    await page.mouse.move(x, y);
    await page.mouse.wheel(dx, dy);
  };
  await turn('mails', 0, 120);
  await expect.poll(async () => (await offsets(page))[0]!.y).toBeCloseTo(120, 0);
  await turn('mails', 0, -50);
  // The wheel's distances add up: 120 down and 50 back leave 70.
  await expect.poll(async () => (await offsets(page))[0]!.y).toBeCloseTo(70, 0);
  await turn('inner', 40, 0);
  await expect.poll(async () => (await offsets(page))[2]!.x).toBeCloseTo(40, 0);
  // The pages are dragged sideways, but an upright turn of the wheel must change them as well.
  await turn('pages', 0, 100);
  await expect.poll(() => page.evaluate(() => pageShown())).toBe(1);

  const cursor = () => page.evaluate(() => document.querySelector('canvas')!.style.cursor);
  const { x, y } = await place(page, 'btnClick');
  await page.mouse.move(x, y);
  expect(await cursor()).toBe('pointer');
  // This corner has no button, so the cursor must return to the default.
  await page.mouse.move(1, 1);
  expect(await cursor()).toBe('');
});
