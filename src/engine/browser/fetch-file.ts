import { fileUrl } from './file-url.ts';

/**
 * Milliseconds. Loads resolve in the order in which they were requested, so one that never ends would block all later
 * ones.
 */
const LONGEST_FETCH = 60_000;

export async function fetchFile(address: string): Promise<Response> {
  const reply = await fetch(fileUrl(address), { signal: AbortSignal.timeout(LONGEST_FETCH) });
  if (!reply.ok) throw new Error(`"${address}": ${reply.status} ${reply.statusText}`);
  return reply;
}
