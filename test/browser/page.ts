import type { Page } from 'playwright-core';
import { afterAll, afterEach, expect, inject } from 'vitest';
import { PageBrowser, type PageSize } from '../../tools/page-browser.ts';

let browser: Promise<PageBrowser> | null = null;

/** The browser of a test file. Errors in any of its pages fail the current test. */
export function pageBrowser(): Promise<PageBrowser> {
  browser ??= PageBrowser.at(inject('pages'));
  return browser;
}

/** Opens a page that runs a script. */
export async function open(script: string, size?: PageSize): Promise<Page> {
  return (await pageBrowser()).open(script, size);
}

afterEach(async () => {
  // Open pages would continue to run and slow down later tests.
  await (await browser)?.closePages();
  const problems = (await browser)?.problems.splice(0) ?? [];
  expect(problems).toEqual([]);
});

afterAll(async () => {
  await (await browser)?.stop();
  browser = null;
});
