/** Resolves an address relative to the `bundles/` folder beside the page. Full URLs are kept. */
export function fileUrl(address: string): string {
  return new URL(address, new URL('bundles/', document.baseURI)).href;
}
