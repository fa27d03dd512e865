import type { TestProject } from 'vitest/node';
import { servePages } from '../../tools/page-browser.ts';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where all files of a run find the game's page. */
    pages: string;
  }
}

/** One server reads the game's code for all browsers. */
export async function setup({ provide }: TestProject): Promise<() => Promise<void>> {
  const server = await servePages();
  provide('pages', server.resolvedUrls!.local[0]!);
  return () => server.close();
}
