import type { FileSource } from '../platform/platform.ts';
import { fileUrl } from './file-url.ts';
import { images } from './images.ts';
import { sounds } from './sounds.ts';

/** Loads are handed on in the order asked for: one that never ended would hold back all behind it. */
const LONGEST_FETCH = 60_000;

async function fetchFile(address: string): Promise<Response> {
  const reply = await fetch(fileUrl(address), { signal: AbortSignal.timeout(LONGEST_FETCH) });
  if (!reply.ok) throw new Error(`"${address}": ${reply.status} ${reply.statusText}`);
  return reply;
}

export const browserFiles: FileSource = {
  json: async (address) => (await fetchFile(address)).json(),
  bytes: async (address) => (await fetchFile(address)).arrayBuffer(),
  async picture(address) {
    const { naturalWidth, naturalHeight } = await images.load(address);
    return { width: naturalWidth, height: naturalHeight };
  },
  async sound(address) {
    return sounds.load(address, await (await fetchFile(address)).arrayBuffer());
  },
};
