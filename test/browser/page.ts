import type { Page } from 'playwright-core';
import { afterAll, afterEach, expect } from 'vitest';
import { PageBrowser, type PageSize } from '../../tools/page-browser.ts';

let browser: Promise<PageBrowser> | null = null;

/** Opens one of our pages. An error in it fails the test. */
export async function open(path: string, size?: PageSize): Promise<Page> {
  browser ??= PageBrowser.start();
  return (await browser).open(path, size);
}

afterEach(async () => {
  // Pages that go on moving would slow down those of later tests.
  await (await browser)?.closePages();
  const problems = (await browser)?.problems.splice(0) ?? [];
  expect(problems).toEqual([]);
});

afterAll(async () => {
  await (await browser)?.stop();
  browser = null;
});
