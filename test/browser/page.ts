import type { Page } from 'playwright-core';
import { afterAll, afterEach, expect, inject } from 'vitest';
import { PageBrowser, type PageSize } from '../../tools/page-browser.ts';

let browser: Promise<PageBrowser> | null = null;

/** An error in any of its pages fails the test. */
export function pageBrowser(): Promise<PageBrowser> {
  browser ??= PageBrowser.at(inject('pages'));
  return browser;
}

/** Runs a script in a page. */
export async function open(script: string, size?: PageSize): Promise<Page> {
  return (await pageBrowser()).open(script, size);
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
