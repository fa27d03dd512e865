import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FileSource } from './platform.ts';

/**
 * The built bundles of a folder, for headless runs in Node. Files are read at once, so that a load takes the
 * same number of frames in every run. Texts are kept: tests start many games with the same ones.
 */
export function folderFiles(folder: string): FileSource {
  const read = (address: string) => readFileSync(join(folder, address));
  const texts = new Map<string, string>();
  const text = (address: string) => {
    if (!texts.has(address)) texts.set(address, read(address).toString());
    return texts.get(address)!;
  };
  return {
    json: async (address) => JSON.parse(text(address)),
    bytes: async (address) => new Uint8Array(read(address)).buffer,
    async picture(address) {
      const file = read(address);
      if (file.toString('latin1', 1, 4) !== 'PNG') throw new Error(`"${address}" is no PNG file`);
      return { width: file.readUInt32BE(16), height: file.readUInt32BE(20) };
    },
    async sound(address) {
      const file = read(address);
      if (file.toString('latin1', 8, 12) !== 'WAVE') throw new Error(`"${address}" is no WAVE file`);
      const bytesPerSecond = file.readUInt32LE(28);
      return (file.length - 44) / bytesPerSecond;
    },
  };
}
