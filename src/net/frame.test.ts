/*
 * Checks the frame format from both ends: the header bytes and signature of requests, the
 * derivation of the next key, and the splitting of a byte stream into frames. The reader tests
 * share one stream of three replies, 29, 34 and 329 bytes long, and feed it to fresh readers in
 * different pieces. The last tests send damaged lengths and pseudo-random bytes.
 */
import { describe, expect, it } from 'vitest';
import {
  LONGEST_REPLY,
  LONGEST_REQUEST,
  nextSendKey,
  type Reply,
  replyReader,
  requestReader,
  SAME_KEY,
  signatureOf,
  writeReply,
  writeRequest,
} from './frame.ts';

const NOTHING = new Uint8Array(0);

/**
 * Body bytes count up from `id` and wrap at 256, so a body cut at the wrong place doesn't compare
 * equal.
 */
function reply(id: number, length: number): Reply {
  const body = Uint8Array.from({ length }, (_, i) => id + i);
  return { id, sid: 7, time: 1712345678, ret: 1, sign: SAME_KEY, body };
}

function join(...parts: Uint8Array[]): Uint8Array {
  return Uint8Array.from(parts.flatMap((part) => [...part]));
}

describe('a request', () => {
  it('has the header that the game server expects', () => {
    const frame = writeRequest(10003, 258, Uint8Array.of(9, 8), 'key');
    const view = new DataView(frame.buffer);
    // 62 is the header of 60 bytes plus 2 of body. The zeros at 8 and 12 are the two halves of the
    // uid, which `writeRequest` leaves unset.
    expect([0, 4, 8, 12, 16, 20, 24].map((at) => view.getInt32(at))).toEqual([62, 10003, 0, 0, 258, 0, 0]);
    expect([...frame.subarray(60)]).toEqual([9, 8]);
    expect(new TextDecoder().decode(frame.subarray(28, 60))).toBe(signatureOf(Uint8Array.of(9, 8), 'key'));
  });

  it('without a body is signed with the key alone', () => {
    const [request] = requestReader().read(writeRequest(10000, 1, NOTHING, 'a'.repeat(32)));
    expect(request).toMatchObject({ id: 10000, serverId: 1, signature: '5eca9bd3eb07c006cd43ae48dfde7fd3' });
    expect(request!.body).toHaveLength(0);
  });
});

// Sign 13 means position 3 in 1712345678, the digit 2: the time halved is 856172839, and the
// mirrored position 6 adds the digit 5. Position 10, from sign 20, lies past the last digit.
it.each([
  [13, 'abcdefghijkl8561728395'],
  [3, 'abcdefghijkl8561728395'],
  [0, 'abcdefghijkl17123456788'],
  [-1, null],
  [20, null],
])('sign %i gives the key %s', (sign, key) => {
  expect(nextSendKey('abcdefghijkl', 1712345678, sign)).toBe(key);
});

it('treats a digit 0 in the time as divisor 1', () => {
  expect(nextSendKey('k', 1700000000, 2)).toBe('k17000000000');
});

describe('the reader', () => {
  const replies = [reply(1, 0), reply(2, 5), reply(3, 300)];
  const stream = join(...replies.map(writeReply));

  it('finds the same frames wherever the stream is split', () => {
    for (let cut = 0; cut <= stream.length; cut++) {
      const reader = replyReader();
      // Spreading drains the first read before the second one starts; the reader keeps the
      // unfinished rest in between.
      const found = [...reader.read(stream.slice(0, cut)), ...reader.read(stream.slice(cut))];
      expect(found, `cut at ${cut}`).toEqual(replies);
    }
  });

  it('yields each frame with its last byte', () => {
    const reader = replyReader();
    const ends: number[] = [];
    const found: Reply[] = [];
    stream.forEach((byte, i) => {
      // `read` is a generator: without this loop, not even the byte would be stored.
      for (const frame of reader.read(Uint8Array.of(byte))) {
        found.push(frame);
        ends.push(i + 1);
      }
    });
    expect(found).toEqual(replies);
    expect(ends).toEqual([29, 63, 392]);
  });

  it('does not change the bodies of earlier frames while more bytes arrive', () => {
    const reader = replyReader();
    const found: Reply[] = [];
    const long = join(...Array<Uint8Array>(50).fill(stream));
    // 41 shares no factor with the stream's 392 bytes, so the cuts move through the frames. Bodies
    // are compared only after the last piece, when any overwriting would show.
    for (let start = 0; start < long.length; start += 41) {
      found.push(...reader.read(long.slice(start, start + 41)));
    }
    expect(found).toHaveLength(150);
    found.forEach((frame, i) => expect(frame).toEqual(replies[i % 3]));
  });

  it.each([0, 28, -5, LONGEST_REPLY + 1, 0x7fffffff])('throws at a length of %i', (length) => {
    const rubbish = new Uint8Array(40);
    new DataView(rubbish.buffer).setInt32(0, length);
    const found: Reply[] = [];
    const read = () => {
      // Frames are collected one by one because a spread would lose those yielded before the
      // throw.
      for (const frame of replyReader().read(join(stream, rubbish))) found.push(frame);
    };
    expect(read).toThrow();
    expect(found).toEqual(replies);
  });

  it('a request that arrives in pieces has the same limit as a whole one', () => {
    // Only the length and four more bytes arrive: a permitted length waits for the rest, one byte
    // more throws at once.
    const read = (length: number) => {
      const start = new Uint8Array(8);
      new DataView(start.buffer).setInt32(0, length);
      return [...requestReader().read(start)];
    };
    expect(read(LONGEST_REQUEST)).toEqual([]);
    expect(() => read(LONGEST_REQUEST + 1)).toThrow();
  });

  it('ends on any bytes', () => {
    // A fixed seed repeats the same bytes in each run. The products stay below 2^53, so they are
    // exact.
    let seed = 1;
    const random = () => {
      seed = (seed * 48271) % 2147483647;
      return seed;
    };
    for (let round = 0; round < 2000; round++) {
      // Two zero bytes at the start make some lengths small enough to be accepted.
      const bytes = Uint8Array.from({ length: random() % 200 }, (_, i) => (i < 2 ? 0 : random() % 256));
      const parts = [stream.slice(0, random() % stream.length), bytes, stream];
      const reader = replyReader();
      try {
        for (const part of parts)
          for (const frame of reader.read(part)) expect(frame.id).toBeTypeOf('number');
      } catch (error) {
        // Only the reader's own length error is accepted; a failed assertion above lacks this word
        // and still fails the test.
        expect(String(error)).toContain('bytes');
      }
    }
  });
});
