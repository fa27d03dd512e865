import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FileSource } from './platform.ts';

/**
 * Reads built bundles from a folder, for headless runs in Node. Files are read synchronously, so that a load takes
 * the same number of frames in every run. Text files are cached, because tests start many games with the same ones.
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
      const size = sizeOfWebp(read(address));
      if (!size) throw new Error(`"${address}" is no WebP file`);
      return size;
    },
    async sound(address) {
      read(address);
      return 0;
    },
  };
}

/** Reads the size from the first chunk of a WebP file, which has one of three formats. */
function sizeOfWebp(file: Buffer): { width: number; height: number } | null {
  const text = (from: number) => file.toString('latin1', from, from + 4);
  if (text(8) !== 'WEBP') return null;
  if (text(12) === 'VP8X') return { width: file.readUIntLE(24, 3) + 1, height: file.readUIntLE(27, 3) + 1 };
  if (text(12) === 'VP8 ') return { width: file.readUInt16LE(26), height: file.readUInt16LE(28) };
  const bits = file.readUInt32LE(21);
  return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 };
}
