import type { TestProject } from 'vitest/node';
import { servePages } from '../../tools/page-browser.ts';

declare module 'vitest' {
  interface ProvidedContext {
    /** Address of the page server that all test files share. */
    pages: string;
  }
}

/** Starts one page server for all tests, so that the code is compiled only once. */
export async function setup({ provide }: TestProject): Promise<() => Promise<void>> {
  const server = await servePages();
  provide('pages', server.resolvedUrls!.local[0]!);
  return () => server.close();
}
