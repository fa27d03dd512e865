/** Files of the bundles lie beside the page; a full URL stays as it is. */
export function fileUrl(address: string): string {
  return new URL(address, new URL('bundles/', document.baseURI)).href;
}
