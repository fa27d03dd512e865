import type { IncomingHttpHeaders } from 'node:http';

const OWN_HOSTS = ['localhost', '127.0.0.1'];
/** Values of `Sec-Fetch-Site` for requests by pages of other addresses. */
const FOREIGN = ['cross-site', 'same-site'];

/**
 * Whether a request comes from one of our web pages, or from a client that isn't a web page. Any page that a player
 * opens could otherwise play as him. Browsers send no origin for pictures and links, but say whose page has them.
 */
export function isAllowedPage({ origin, 'sec-fetch-site': site }: IncomingHttpHeaders): boolean {
  if (origin === undefined) return !FOREIGN.includes(String(site));
  return URL.canParse(origin) && OWN_HOSTS.includes(new URL(origin).hostname);
}
