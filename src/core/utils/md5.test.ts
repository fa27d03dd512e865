/*
 * Compares `md5` with fixed digests of short texts and with the results of Node's own
 * implementation for generated bytes and non-ASCII text.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { md5 } from './md5.ts';

test.each([
  ['', 'd41d8cd98f00b204e9800998ecf8427e'],
  ['a', '0cc175b9c0f1b6a831c399e269772661'],
  ['abc', '900150983cd24fb0d6963f7d28e17f72'],
  ['message digest', 'f96b697d7cb7938d525a2f31aaf161d0'],
  ['abcdefghijklmnopqrstuvwxyz', 'c3fcd3d76192e4007dfb496cca67e13b'],
  [
    '12345678901234567890123456789012345678901234567890123456789012345678901234567890',
    '57edf4a22be3c955ac49da2e2107b67a',
  ],
])('digests %j', (text, digest) => {
  expect(md5(text)).toBe(digest);
});

test("digests inputs of all lengths around a block's end, at any offset in their buffer", () => {
  const bytes = Uint8Array.from({ length: 200 }, (_, i) => i * 7);
  for (let length = 0; length < 190; length++) {
    // The part begins 3 bytes into its buffer, so ignoring the view's offset would change the
    // digest. The lengths pass 55 and 56, where the padding starts to need a second block.
    const part = bytes.subarray(3, 3 + length);
    expect(md5(part)).toBe(createHash('md5').update(part).digest('hex'));
  }
});

test('digests a text as UTF-8', () => {
  expect(md5('守城 🏰')).toBe(createHash('md5').update('守城 🏰').digest('hex'));
});
