/*
 * Times this codec against a general reference library on two sets of sample messages and returns
 * one row for encoding and one for decoding each set. The sample builders yield pairs of a message
 * name and a record, and the name selects both the `encode…` and `decode…` functions here and the
 * type in the reference. The bytes are compared before the timing, because speed counts only if
 * both codecs do the same work. A row passes if the bytes agree and this codec is no slower.
 */
import type { BenchRow } from '../../tools/bench/row.ts';
import { referenceCodec } from '../../tools/codec/reference.ts';
import * as codec from './index.ts';
import { numberToLong } from './index.ts';

type Sample = [name: string, record: object];

function times<T>(count: number, make: (index: number) => T): T[] {
  return Array.from({ length: count }, (_, index) => make(index));
}

/** The bag of an experienced player, as received at sign-in. */
function signInBurst(): Sample[] {
  // The ids take four bytes as varints, and the numbers, from 0 to 18463, take one to three, so
  // that several lengths occur.
  const items = times(500, (i) => ({ id: numberToLong(3000000 + i), num: numberToLong(i * 37), state: 0 }));
  // Ids from 2^40 on need both halves of a long: 2^40 + 3 has `low` 3 and `high` 256.
  const gems = times(40, (i) => ({ id: numberToLong(2 ** 40 + i), num: numberToLong(1), state: i % 2 }));
  const equips = times(60, (i) => ({
    id: numberToLong(2 ** 41 + i),
    base_id: numberToLong(1100000 + i),
    flag: 0,
    num: numberToLong(1),
    faction: 0,
    quality: i % 6,
    lv: i,
    attrkey: times(4, (k) => ({ k, v: i * 100 })),
  }));
  return [
    ['S2C_GetItem', { ret: 1, items }],
    ['S2C_GetPetEquip', { equips }],
    ['S2C_GetJewell', { ret: 1, items: gems }],
  ];
}

/** What a battle reports between a shot and the enemy's death, one message per event. */
function battleEvents(): Sample[] {
  const bullet = numberToLong(200017);
  const enemy = numberToLong(300009);
  const random = (useTo: string, id: number) => ({
    data: [
      {
        frame: 1234,
        useTo,
        id1: 200017,
        randomStruId: numberToLong(id),
        randomStruValue: 4711,
        compareValue1: 0.25,
        tp: 1,
        id2: 10110,
      },
    ],
  });
  const shot = {
    frame: 1200,
    unitId: bullet,
    bulletId: 10110,
    skillName: '穿甲弹',
    triggerType: 'cd',
    triggerValue: 10110,
    triggerConent: '10110:cd',
    lifeType: 1,
    isFirstAttack: true,
    startPosX: 12.5,
    startPosY: -410.25,
    radian: 1.57,
    speedx: 0.1,
    speedy: 14.2,
    belongBulletId: 10110,
  };
  // The negative damage is the costly case: its upper half is -1, so the varint takes ten bytes.
  const hit = {
    type: 1,
    totalCollisionCount: 1,
    damage: numberToLong(-1520),
    unitId: enemy,
    animalPosX: 120,
    animalPosY: -33,
    bulletId: bullet,
    bulletPosX: 118,
    bulletPosY: -31,
    frame: 1234,
  };
  return [
    ['C2S_AddBullet', { data: [shot] }],
    ['C2S_UseRandom', random('is dodge', 5001)],
    ['C2S_UseRandom', random('crit', 5002)],
    ['C2S_UseRandom', random('damage coefficient', 5003)],
    ['C2S_AttackAnimal', { animalDamageStruArr: [hit] }],
    ['C2S_BulletOver', { data: [{ frame: 1234, unitId: bullet, bulletId: 10110, skillName: '穿甲弹' }] }],
    ['C2S_AnimalDie', { data: [{ unitId: enemy, bframe: 0, dframe: 1234 }] }],
    ['C2S_WallBloodChange', { type: 2, damage: 12.5, leftBlood: 990.5, unitId: enemy, frame: 1234 }],
  ];
}

/** Microseconds per run, the best of many short rounds. The two codecs take turns, so that noise affects both. */
function race(ours: () => void, reference: () => void): [number, number] {
  const best: [number, number] = [Infinity, Infinity];
  const racers = [ours, reference] as const;
  // A race lasts about 600 ms, whatever the size of the samples, so the four races together take
  // about 2.4 seconds.
  const end = performance.now() + 600;
  while (performance.now() < end) {
    for (const i of [0, 1] as const) {
      const start = performance.now();
      for (let run = 0; run < 20; run++) racers[i]();
      // Milliseconds for 20 runs become microseconds for one: a round of 0.5 ms counts as 25 µs.
      best[i] = Math.min(best[i], ((performance.now() - start) * 1000) / 20);
    }
  }
  return best;
}

export default async function bench(): Promise<BenchRow[]> {
  // The cast allows lookup by a composed name, which the compiler can't check. A misspelt message
  // name fails only when the function is called.
  const functions = codec as unknown as Record<string, (value: unknown) => Uint8Array>;
  const reference = referenceCodec();
  const rows: BenchRow[] = [];
  const row = (name: string, isSame: boolean, [ours, theirs]: [number, number]) =>
    rows.push({
      name,
      value: isSame ? `${ours.toFixed(1)} µs, general library ${theirs.toFixed(1)} µs` : 'wrong bytes',
      pass: isSame && ours <= theirs,
    });

  for (const [title, samples] of [
    ['sign-in burst', signInBurst()],
    ['8 battle events', battleEvents()],
  ] as const) {
    const cases = samples.map(([name, record]) => {
      const type = reference.lookupType(name);
      const encode = functions[`encode${name}`]!;
      // The samples are encoded once here, and both decoders later read these same bytes.
      return { type, record, encode, decode: functions[`decode${name}`]!, bytes: encode(record) };
    });
    // A codec that leaves fields out is fast.
    const isSame = cases.every(({ type, record, encode, decode, bytes }) =>
      [bytes, encode(decode(bytes))].every((own) => Buffer.from(own).equals(type.encode(record).finish())),
    );
    // The reference's `encode` returns a writer, so its `finish()` is part of the timed work.
    row(
      `encode ${title}`,
      isSame,
      race(
        () => cases.forEach((c) => void c.encode(c.record)),
        () => cases.forEach((c) => void c.type.encode(c.record).finish()),
      ),
    );
    row(
      `decode ${title}`,
      isSame,
      race(
        () => cases.forEach((c) => void c.decode(c.bytes)),
        () => cases.forEach((c) => void c.type.decode(c.bytes)),
      ),
    );
  }
  return rows;
}
