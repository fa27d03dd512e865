import { fileUrl } from './file-url.ts';

/**
 * Milliseconds. Loads resolve in the order in which they were requested, so one that never ends would block all later
 * ones.
 */
const FETCH_TIMEOUT = 60_000;

/** Replies to `fetchAhead` that nobody has taken yet, by URL. */
const ahead = new Map<string, Promise<Response>>();

const request = (url: string) => fetch(url, { signal: AbortSignal.timeout(FETCH_TIMEOUT) });

/**
 * Requests a file before the game asks for it. Preload links can't do this: if the game asks while such a file still
 * arrives, Chromium sometimes aborts it, or never finishes it.
 */
export function fetchAhead(url: string): void {
  const reply = request(url);
  ahead.set(url, reply);
  const forget = () => ahead.delete(url);
  // The game's own request then tries again.
  reply.catch(forget);
  // The timeout also ends a reply that waits to be read, as when the player stays on the start page.
  setTimeout(forget, FETCH_TIMEOUT / 2);
}

export async function fetchFile(address: string): Promise<Response> {
  const url = fileUrl(address);
  const coming = ahead.get(url) ?? request(url);
  ahead.delete(url);
  const reply = await coming;
  if (!reply.ok) throw new Error(`"${address}": ${reply.status} ${reply.statusText}`);
  return reply;
}
