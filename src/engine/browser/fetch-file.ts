import { fileUrl } from './file-url.ts';

/**
 * Milliseconds. Loads resolve in the order in which they were requested, so one that never ends would block all later
 * ones.
 */
const FETCH_TIMEOUT = 60_000;

export async function fetchFile(address: string): Promise<Response> {
  const reply = await fetch(fileUrl(address), { signal: AbortSignal.timeout(FETCH_TIMEOUT) });
  if (!reply.ok) throw new Error(`"${address}": ${reply.status} ${reply.statusText}`);
  return reply;
}
