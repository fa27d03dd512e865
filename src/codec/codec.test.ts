/*
 * Tests the codec through its public index: fixed byte sequences in both directions, unusual and
 * malformed input, round trips of long messages, and the conversion of longs. `encode` and
 * `decode` find the function by the message's name, so a table row needs only that name, a record
 * and hex text. Records are compared with `toStrictEqual`, so a field set to undefined differs
 * from an absent one, and a long must also match in its `unsigned` flag.
 */
import { describe, expect, test } from 'vitest';
import * as codec from './index.ts';

/**
 * The return type `never` is assignable to both `Uint8Array` and `object`, so the two helpers
 * below need no further casts.
 */
const functions = codec as unknown as Record<string, (value: unknown) => never>;
const encode = (name: string, record: object): Uint8Array => functions[`encode${name}`]!(record);
const decode = (name: string, bytes: Uint8Array): object => functions[`decode${name}`]!(bytes);

/**
 * Splitting an empty text gives one empty string; the filter drops it, so that '' stands for zero
 * bytes.
 */
const bytesOf = (hex: string) =>
  Uint8Array.from(hex.split(' ').filter(Boolean), (byte) => parseInt(byte, 16));
const hexOf = (bytes: Uint8Array) => [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join(' ');

/**
 * The halves are written as the reader returns them, as signed 32-bit numbers: 2^64 - 1 is
 * `uint64(-1, -1)`, and 2^32 + 5 is `uint64(5, 1)`.
 */
const uint64 = (low: number, high = 0) => ({ low, high, unsigned: true });
const int64 = (low: number, high = 0) => ({ low, high, unsigned: false });

describe('messages as the server writes them', () => {
  test.each<[string, object, string]>([
    ['S2C_Flush', {}, ''],
    ['S2C_Flush', { ret: 0 }, '08 00'],
    ['UintMap', { k: 3, v: 0 }, '08 03 10 00'],
    ['UintMap', { k: 2 ** 32 - 1 }, '08 ff ff ff ff 0f'],
    ['IntMap', { k: -1 }, '08 ff ff ff ff ff ff ff ff ff 01'],
    ['Item', { id: uint64(5, 1) }, '08 85 80 80 80 10'],
    ['Item', { id: uint64(-1, -1) }, '08 ff ff ff ff ff ff ff ff ff 01'],
    ['AnimalDamageStru', { damage: int64(-120, -1) }, '18 88 ff ff ff ff ff ff ff ff 01'],
    ['AnimalDamageStru', { damage: int64(35) }, '18 23'],
    ['S2C_UpdateUserPower', { power: uint64(0) }, '28 00'],
    ['ChatServer', { content: 'a守🏰', to_pop: false }, '0a 08 61 e5 ae 88 f0 9f 8f b0 10 00'],
    ['C2S_AwardEnergyCollect', { tp: 1, id: '' }, '08 01 12 00'],
    ['MonthCard', { cur_cumulative: 1.5 }, '35 00 00 c0 3f'],
    ['IntFloatMap', { v: 1.5 }, '11 00 00 00 00 00 00 f8 3f'],
    ['EleRank', { coreSkinId: uint64(1) }, 'f8 05 01'],
    ['S2C_GetUser', { user: {} }, '0a 00'],
    ['S2C_ArenaBuyNum', { arena: { rankId: 3 } }, '12 02 60 03'],
    ['ActInfos', { acts: [{ actId: 1 }] }, '72 02 08 01'],
    ['ChatUsers', { contents: ['a', ''] }, '12 01 61 12 00'],
    ['S2C_SendGuideInfo', { guideIds: [] }, '0a 00'],
    ['S2C_SendGuideInfo', { guideIds: [1, 300] }, '0a 03 01 ac 02'],
    ['C2S_AddFriend', { uids: [uint64(5)], tp: 1 }, '0a 01 05 10 01'],
    ['S2C_UpdateGuideId', { tp: 1, guide_id: 2, sign_id: 3 }, '08 01 18 03 10 02'],
    ['S2C_CoreSkinStarUp', { skinId: uint64(5), star: 2 }, '10 05 08 02'],
    ['Guild', { auto_check_app: 1, donation_score: 2 }, '98 02 02 90 02 01'],
  ])('%s %j', (name, record, hex) => {
    // Both directions are checked. A field that is present is written even if it is 0, false or
    // empty, while an absent one leaves no bytes. The fields of a message don't always come in the
    // order of their numbers: `S2C_UpdateGuideId` has field 3 before field 2.
    expect(hexOf(encode(name, record))).toBe(hex);
    expect(decode(name, bytesOf(hex))).toStrictEqual(record);
  });
});

test('fractions are truncated, and empty lists of records are omitted', () => {
  // 750.9 becomes 750, which is 5 × 128 + 110 and thus `ee 05`; -0.5 becomes 0.
  expect(hexOf(codec.encodeC2S_ClientSize({ width: 750.9, height: -0.5 }))).toBe('08 ee 05 10 00');
  // An empty list of numbers differs: it leaves its tag and a length of 0, as `S2C_SendGuideInfo`
  // shows above.
  expect(hexOf(codec.encodeC2S_UseRandom({ data: [] }))).toBe('');
});

// These inputs are valid for the reader but differ from what the writer would produce, so they are
// tested in one direction only.
describe('reading', () => {
  test.each<[string, string, string, object]>([
    [
      'a list that comes one number at a time',
      'S2C_SendGuideInfo',
      '08 01 0a 01 05 08 ac 02',
      { guideIds: [1, 5, 300] },
    ],
    [
      'a repeated record: the later one counts alone',
      'S2C_GetUser',
      '0a 02 18 07 0a 02 20 09',
      { user: { exp: 9 } },
    ],
    ['any byte but 0 as true', 'ChatServer', '10 02', { to_pop: true }],
    [
      'past unknown fields',
      'UintMap',
      '08 01 78 ff 01 79 1 2 3 4 5 6 7 8 7a 01 09 7d 1 2 3 4 10 02',
      { k: 1, v: 2 },
    ],
    ['up to a zero where a field is due', 'UintMap', '08 01 00 10 02', { k: 1 }],
    ['nothing where a message has no fields', 'S2C_KeepAlive', '08 01', {}],
  ])('%s', (_, name, hex, record) => {
    expect(decode(name, bytesOf(hex))).toStrictEqual(record);
  });

  // The text longer than its record has enough bytes in the body; only the limit of the enclosing
  // record refuses it. The list's length is 2^32 - 1, which would pass as -1 if it were compared
  // as a signed number.
  test.each<[string, string, string]>([
    ['a number that is cut off', 'UintMap', '08 80'],
    ['a number of eleven bytes', 'Item', '08 ff ff ff ff ff ff ff ff ff ff 01'],
    ['a text that is cut off', 'ChatServer', '0a 05 61 62'],
    ['a text longer than its record', 'S2C_GetUser', '0a 03 12 05 61 62 63 64 65 66'],
    ['a list longer than the body', 'S2C_SendGuideInfo', '0a ff ff ff ff 0f 01'],
    ['a decimal that is cut off', 'IntFloatMap', '11 00 00'],
    ['an unknown field of an unknown form', 'UintMap', '7b 01'],
  ])('refuses %s', (_, name, hex) => {
    expect(() => decode(name, bytesOf(hex))).toThrow(/^Malformed message/);
  });
});

/**
 * The thirty `equips` make the pet longer than 127 bytes, so its length needs a second byte and
 * the writer has to move the content.
 */
const goods: codec.S2C_OpObject = {
  item: {
    insert: [{ id: uint64(3000000), num: uint64(7, 3), state: 0 }],
    delete: [uint64(1), uint64(2 ** 31 - 1)],
  },
  pet: {
    update: [
      {
        id: uint64(1),
        level: 30,
        attrs: [{ k: 'critDamage', v: int64(-5, -1) }],
        equips: Array.from({ length: 30 }, (_, i) => ({ id: uint64(i), attrkey: [{ k: i, v: i * 1000 }] })),
      },
    ],
  },
};

test('long records, texts and lists survive a round trip, and earlier results stay unchanged', () => {
  const first = codec.encodeS2C_OpObject(goods);
  // The list takes over 30000 bytes and the first text 54000, both more than the writer's initial
  // 16384, so the buffer has to grow in the middle of a record.
  const long = {
    item: { delete: Array.from({ length: 9000 }, (_, i) => uint64(i, i % 3)) },
    pet: { insert: [{ attrs: [{ k: '城墙'.repeat(9000) }, { k: 'x'.repeat(200) }] }] },
  };
  expect(codec.decodeS2C_OpObject(codec.encodeS2C_OpObject(long))).toStrictEqual(long);
  // `first` was encoded before the longer message. It would be damaged by now if it shared memory
  // with the writer's buffer.
  expect(codec.decodeS2C_OpObject(first)).toStrictEqual(goods);
});

test('damaged bytes are decoded to some record or throw the codec’s own error', () => {
  const whole = codec.encodeS2C_OpObject(goods);
  // The fixed seed gives the same damage in each run, so a failure can be repeated.
  let seed = 7;
  const random = (below: number) => {
    seed = (Math.imul(seed, 1103515245) + 12345) >>> 0;
    // The lowest bits of such a generator repeat after a few steps, so they are dropped.
    return (seed >>> 8) % below;
  };
  let refused = 0;
  for (let round = 0; round < 5000; round++) {
    const bytes = whole.slice(0, random(whole.length + 1));
    // Overwrites up to three bytes. If the slice is empty, `random(0)` is NaN, and a typed array
    // ignores a write to that index.
    for (let i = random(4); i > 0; i--) bytes[random(bytes.length)] = random(256);
    try {
      codec.decodeS2C_OpObject(bytes);
    } catch (error) {
      expect((error as Error).message).toMatch(/^Malformed message/);
      refused++;
    }
  }
  // Without this minimum, the test would also pass if the damage never had an effect.
  expect(refused).toBeGreaterThan(1000);
});

test.each([0, 5, 2 ** 32, 2 ** 53 - 1, -1, -(2 ** 32), -(2 ** 53) + 1])(
  '%d fits into a long value',
  (number) => {
    // For -1, `low` is 4294967295 and `high` is -1, and -1 × 2^32 + 4294967295 is -1 again.
    expect(codec.longToNumber(codec.numberToLong(number))).toBe(number);
  },
);

test('longToNumber respects the sign flag', () => {
  expect(codec.longToNumber(int64(-1, -1))).toBe(-1);
  // The result is far above 2^53 but still exact, because it is a multiple of 2^32.
  expect(codec.longToNumber(uint64(0, -1))).toBe(2 ** 64 - 2 ** 32);
});
