/*
 * Checks how a skill row behaves in a battle: raises by cards, refused changes, hit counts, random
 * damage, parsed settings and sound variants. Each test builds its rows with `tabelOf`, after
 * `beginBattle` has run and put its list of messages into `sent`. `MyTS`, `importantStream` and
 * `effectRandom` are shared by the whole battle code, so a test sets the values it depends on
 * before it reads the row.
 */
import { beforeEach, expect, test } from 'vitest';
import { effectRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { importantStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import { beginBattle } from '../core/testing.ts';
import type { BulletTabel } from './bullet-tabel.ts';
import { tabelOf } from './testing.ts';

let sent: ReturnType<typeof beginBattle>;

beforeEach(() => {
  sent = beginBattle();
});

// A case holds the columns, the card changes, the value to read and the expected result. Raises
// start at 1000: damage 800 at attack 100 gives 80, and a raise of 600 makes it 80 × 1.6 = 128.
// Speed adds its raise to 1, so 15 becomes 15 × (1 + 1.5) = 37.5. A frequency raise of -1200
// leaves -200, and the negative result is held at 1 frame.
test.each<
  [string, Parameters<typeof tabelOf>[0], [string, number, number][], (row: BulletTabel) => number, number]
>([
  ['damage', { damage: 800 }, [['damage', 600, 2]], (row) => row.getShowDamage(100), 128],
  [
    'damage by two cards and a nature',
    { damage: 1000 },
    [
      ['damage', 500, 2],
      ['damage', 500, 2],
      ['nature', 250, 2],
    ],
    (row) => row.getShowDamage(100),
    250,
  ],
  ['an unchanged speed', { moveSpeed: 15 }, [], (row) => row.getMoveSpeed(), 30],
  ['speed', { moveSpeed: 15 }, [['moveSpeed', 500, 2]], (row) => row.getMoveSpeed(), 37.5],
  ['push', { hitRepel: 10 }, [['hitRepel', 5, 3]], (row) => row.getHitRepel(), 30],
  ['size', { bulletScale: 1500 }, [['bulletScale', 400, 2]], (row) => row.getBulletScale(), 2.1],
  [
    'frequency',
    { attackFrequency: 100 },
    [['attackFrequency', -430, 2]],
    (row) => row.getAttackFrequency(),
    57,
  ],
  [
    'a frequency beyond all',
    { attackFrequency: 30 },
    [['attackFrequency', -1200, 2]],
    (row) => row.getAttackFrequency(),
    1,
  ],
  ['a slow', { speedScale: 1000 }, [['speedScale', -400, 3]], (row) => row.getSpeedScale(), 0.6],
  [
    'a state',
    { stateProbability: 0 },
    [['stateProbability', 300, 4]],
    (row) => row.getStateProbability(),
    0.3,
  ],
])('cards raise %s', (_, columns, changes, value, expected) => {
  const row = tabelOf(columns);
  for (const change of changes) row.upBulletTabel(...change);
  expect(value(row)).toBeCloseTo(expected, 9);
  // Refused changes are logged, not thrown, so an empty log shows that every change was accepted.
  expect(MyTS.traceLog).toBe('');
});

test('a card with an unknown column or handle changes nothing', () => {
  const row = tabelOf({ damageFrames: 40, overTriggerArr: [7] });
  // A deep copy, so that a change inside an array such as `overTriggerArr` would show up as well.
  const before = structuredClone({ ...row });
  // Five refusals for different reasons: no raise field for this column, an array instead of a
  // number, a value that isn't finite, an unknown handle, and a numeric field that isn't a column.
  row.upBulletTabel('damageFrames', 10, 2);
  row.upBulletTabel('overTriggerArr', 10, 4);
  row.upBulletTabel('damage', Number.NaN, 4);
  row.upBulletTabel('damage', 100, 1);
  row.upBulletTabel('belongBulletId', 10010, 4);
  expect({ ...row }).toEqual(before);
  expect(MyTS.traceLog.match(/Error:/g)).toHaveLength(5);
});

test('only piercing bullets get the additional hits of the character', () => {
  // A count of 1 stays 1, while 3 becomes 3 + 2 = 5.
  MyTS.hitCountsAdd = 2;
  expect([1, 3].map((hitCounts) => tabelOf({ hitCounts }).getHitCounts())).toEqual([1, 5]);
});

test('the damage of a hit uses two random numbers of the server, and reports both', () => {
  Object.assign(MyTS, { damageMin: 0.95, damageMax: 1.05, damageExtraMin: 100, damageExtraMax: 300 });
  // The queue's order matters, as the usual factor is drawn before the extra one. The first draw
  // gives the lower bound 0.95, the second the middle of 0.1 to 0.3.
  importantStream.queue = [new RandomStru(5, 1), new RandomStru(6, 5001)];
  const row = tabelOf({ id: 10110 });
  row.upBulletTabel('damage', 500, 2);
  row.upBulletTabel('finalDamage', 1000, 2);
  // The raises give 1.5 and 2, the draws add up to 1.15, so the factor is 3.45.
  expect(row.damageCoefficient(200009)).toBeCloseTo(1.5 * 2 * (0.95 + 0.2), 9);
  expect(sent.map(({ body }) => body)).toMatchObject([
    {
      data: [{ useTo: 'damage coefficient', id1: 200009, id2: 10110, randomStruId: 5 }],
    },
    {
      data: [{ useTo: 'damage extra coefficient', randomStruId: 6 }],
    },
  ]);
});

test('settings are parsed into numbers and flags', () => {
  const row = tabelOf({ otherSetting: 'moveType:3_isRotation:1_isSustain:0_lossSpeed:1500' });
  expect(row.otherSetting).toEqual({ moveType: 3, isRotation: true, isSustain: false, lossSpeed: 1500 });
  // A missing setting reads as null, unlike one set to 0, which is parsed to false.
  expect(tabelOf({}).getValue('isRotation')).toBe(null);
});

test('a bullet plays one variant of its sound, with or without a head', () => {
  // The fixed seed makes the 20 draws below repeatable; otherwise they could, rarely, all pick the
  // same variant.
  effectRandom.seed(1);
  const { bulletSound, bulletSound_Hit } = tabelOf({ sound: 'start_loop', soundHit: 'one|two' });
  expect(bulletSound.getSoundStru()).toEqual({ headSound: 'start', sound: 'loop' });
  const heard = new Set(Array.from({ length: 20 }, () => bulletSound_Hit.getSoundStru()!.sound));
  expect([...heard].sort()).toEqual(['one', 'two']);
  expect(tabelOf({}).bulletSound.getSoundStru()).toBe(null);
});
