import { fileUrl } from './file-url.ts';

/** Loads are handed on in the order asked for: one that never ended would hold back all behind it. */
const LONGEST_FETCH = 60_000;

export async function fetchFile(address: string): Promise<Response> {
  const reply = await fetch(fileUrl(address), { signal: AbortSignal.timeout(LONGEST_FETCH) });
  if (!reply.ok) throw new Error(`"${address}": ${reply.status} ${reply.statusText}`);
  return reply;
}
