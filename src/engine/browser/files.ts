/*
 * Connects the engine's file access to the browser: JSON, bytes and sounds come through
 * `fetchFile`, which throws on an error status, while pictures are left to the texture pages.
 */
import type { FileSource } from '../platform/platform.ts';
import { fetchFile } from './fetch-file.ts';
import { pages } from './pages.ts';
import { sounds } from './sounds.ts';

export const browserFiles: FileSource = {
  json: async (address) => (await fetchFile(address)).json(),
  bytes: async (address) => (await fetchFile(address)).arrayBuffer(),
  picture: (address) => pages.load(address),
  pages: () => pages.held(),
  async sound(address) {
    return sounds.load(address, await (await fetchFile(address)).arrayBuffer());
  },
};
