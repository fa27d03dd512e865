/**
 * Resolves an address relative to the `bundles/` folder beside the page. Full URLs are kept. The index files are the
 * only ones without a hash in their names, so they get the built page's: browsers would otherwise reuse those of an
 * older release without asking the server.
 */
export function fileUrl(address: string): string {
  const url = new URL(address, new URL('bundles/', document.baseURI));
  if (address.endsWith('/index.json')) url.search = releaseOfPage();
  return url.href;
}

/** Written into the page by `tools/page-links.ts`; empty in development and in apps. */
const releaseOfPage = (): string =>
  document.querySelector<HTMLMetaElement>('meta[name="release"]')?.content ?? '';
