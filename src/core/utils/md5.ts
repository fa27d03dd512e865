/** Rotation of each step in bits: four per round, used in turn. */
const TURNS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];

/**
 * One constant for each of the 64 steps. Values from 2 ** 31 on wrap to negative numbers with the
 * same bits.
 */
const SINES = Int32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));

const HEX = Array.from({ length: 256 }, (_, byte) => byte.toString(16).padStart(2, '0'));

const utf8 = new TextEncoder();
/**
 * Shared by all calls. `md5` sets it anew and runs synchronously, so two digests can't mix.
 */
const state = new Int32Array(4);

// Holds the last bytes with their padding, in one or two blocks.
const tail = new Uint8Array(128);
const tailView = new DataView(tail.buffer);

/**
 * Mixes the 64 bytes at `offset` into `state`, in four rounds of 16 steps. Each round reads every
 * word of the block once, in its own order.
 */
function addBlock(view: DataView, offset: number): void {
  let a = state[0]!;
  let b = state[1]!;
  let c = state[2]!;
  let d = state[3]!;
  for (let i = 0; i < 64; i++) {
    let mixed: number;
    let word = i;
    if (i < 16) {
      mixed = (b & c) | (~b & d);
    } else if (i < 32) {
      mixed = (d & b) | (~d & c);
      word = (5 * i + 1) & 15;
    } else if (i < 48) {
      mixed = b ^ c ^ d;
      word = (3 * i + 5) & 15;
    } else {
      mixed = c ^ (b | ~d);
      word = (7 * i) & 15;
    }
    const sum = (a + mixed + SINES[i]! + view.getInt32(offset + 4 * word, true)) | 0;
    // Step 17 is in round 1 at position 1, which selects entry 5, a turn of 9 bits.
    const turn = TURNS[((i >> 4) << 2) | (i & 3)]!;
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0;
  }
  state[0]! += a;
  state[1]! += b;
  state[2]! += c;
  state[3]! += d;
}

/** The MD5 digest of bytes, or of a text in UTF-8, as 32 lower-case hexadecimal digits. */
export function md5(input: string | Uint8Array): string {
  const bytes = typeof input === 'string' ? utf8.encode(input) : input;
  const { length } = bytes;
  const view = new DataView(bytes.buffer, bytes.byteOffset, length);
  const whole = length - (length % 64);

  state.set([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  for (let offset = 0; offset < whole; offset += 64) addBlock(view, offset);

  const rest = length - whole;
  // The padding takes at least 9 bytes: 0x80 and the 8-byte length. A rest of 55 still fits into
  // one block, 56 needs two.
  const end = rest < 56 ? 64 : 128;
  tail.fill(0);
  tail.set(bytes.subarray(whole));
  tail[rest] = 0x80;
  // The length in bits is a 64-bit little-endian number: the shift keeps its low 32 bits, and the
  // division below gives the high ones.
  tailView.setUint32(end - 8, length << 3, true);
  tailView.setUint32(end - 4, length / 2 ** 29, true);
  for (let offset = 0; offset < end; offset += 64) addBlock(tailView, offset);

  let digits = '';
  for (const word of state) {
    // Lowest byte first, as MD5 orders its output.
    digits += HEX[word & 0xff]! + HEX[(word >>> 8) & 0xff] + HEX[(word >>> 16) & 0xff] + HEX[word >>> 24];
  }
  return digits;
}
