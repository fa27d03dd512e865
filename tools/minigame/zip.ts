/*
 * Builds a zip archive in memory: a header and a body for each file, then the central directory,
 * then the end record. Both headers of a file share 26 bytes of fields, which are therefore filled
 * only once. Sizes and offsets have 32 bits and the number of files 16, and Buffer throws on
 * larger values.
 */
import { deflateRawSync } from 'node:zlib';

/**
 * Precomputes the eight bit steps for each byte value, so that `crc32` needs one lookup per byte.
 */
const CRC = Uint32Array.from({ length: 256 }, (_, byte) => {
  let rest = byte;
  for (let i = 0; i < 8; i++) rest = rest & 1 ? (rest >>> 1) ^ 0xedb88320 : rest >>> 1;
  return rest;
});

function crc32(data: Uint8Array): number {
  let sum = -1;
  for (const byte of data) sum = CRC[(sum ^ byte) & 0xff]! ^ (sum >>> 8);
  // Bit operations give signed numbers, but `writeUInt32LE` refuses negative ones, hence `>>> 0`.
  // Empty data gives 0.
  return ~sum >>> 0;
}

/** A fixed date, so that the same files always give the same bytes. */
const FIRST_DAY = 0x21;

/** Creates a zip file. Files that compression wouldn't shrink are stored as they are. */
export function zip(files: ReadonlyMap<string, Uint8Array>): Buffer {
  const bodies: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [path, data] of files) {
    const name = Buffer.from(path);
    const packed = deflateRawSync(data);
    // An empty file is stored, because deflating it would give 2 bytes.
    const isPacked = packed.length < data.length;
    const body = isPacked ? packed : Buffer.from(data);
    // Version 2.0, names in UTF-8.
    const common = Buffer.alloc(26);
    common.writeUInt16LE(20, 0);
    common.writeUInt16LE(0x800, 2);
    common.writeUInt16LE(isPacked ? 8 : 0, 4);
    common.writeUInt16LE(FIRST_DAY, 8);
    common.writeUInt32LE(crc32(data), 10);
    common.writeUInt32LE(body.length, 14);
    common.writeUInt32LE(data.length, 18);
    common.writeUInt16LE(name.length, 22);
    const place = Buffer.alloc(14);
    // Position of this file's own header, so `offset` may grow only afterwards. The first file has
    // 0.
    place.writeUInt32LE(offset, 10);
    directory.push(Buffer.from('PK\x01\x02\x14\0', 'latin1'), common, place, name);
    const head = Buffer.concat([Buffer.from('PK\x03\x04', 'latin1'), common, name]);
    bodies.push(head, body);
    offset += head.length + body.length;
  }
  const list = Buffer.concat(directory);
  const end = Buffer.alloc(22);
  end.write('PK\x05\x06', 'latin1');
  end.writeUInt16LE(files.size, 8);
  end.writeUInt16LE(files.size, 10);
  end.writeUInt32LE(list.length, 12);
  end.writeUInt32LE(offset, 16);
  return Buffer.concat([...bodies, list, end]);
}
