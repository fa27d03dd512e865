/** Milliseconds. */
const TIMEOUT = 10_000;

/**
 * Whether the server has this page. Requests it past the browser's cache, which then contains the newest release's page
 * for the reload.
 */
export async function canReload(): Promise<boolean> {
  try {
    return (await fetch(location.href, { cache: 'reload', signal: AbortSignal.timeout(TIMEOUT) })).ok;
  } catch {
    return false;
  }
}
