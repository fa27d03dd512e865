/*
 * Checks how random numbers of the server are requested, stored and used up, what replaces them
 * when they run out, and what is reported back. `beginBattle` gives the list of sent messages,
 * each of which a test answers with `reply` or `fail`, so the tests decide when a batch arrives.
 * The main stream (`tp` 1) and the smaller one (`tp` 2) are requested together, so `sent[0]` and
 * `sent[1]` are their first requests and later ones start at `sent[2]`.
 */
import { expect, test } from 'vitest';
import { pass } from '../../engine/testing.ts';
import { DataHandle } from './data-handle.ts';
import { effectRandom, fightRandom } from './local-random.ts';
import { MyTS } from './my-ts.ts';
import { RandomStru } from './random-stru.ts';
import { beginBattle } from './testing.ts';

/** The server's reply with `count` random numbers for one stream, whose ids count up from `first`. */
function batch(tp: number, first: number, count: number) {
  // Ids arrive as 64-bit integers in two halves, but `RandomStru` holds them as plain numbers.
  const numberAt = (_: unknown, i: number) => ({
    id: { low: first + i, high: 0, unsigned: false },
    randomValue: 1 + i,
  });
  return { tp, randomStruArr: Array.from({ length: count }, numberAt) };
}

/**
 * Uses up `count` numbers of the main stream. An id of 0 marks a local number.
 */
const ids = (count: number) => Array.from({ length: count }, () => DataHandle.getImportantRandomStru().id);

test('random numbers are used in order, and the next batch is requested at half of the last', async () => {
  const sent = beginBattle();
  let isReady = false;
  DataHandle.intRandomValue().then(() => (isReady = true));
  expect(sent.map(({ body }) => body)).toEqual([
    { counts: 2000, tp: 1 },
    { counts: 200, tp: 2 },
  ]);
  sent[0]!.reply(batch(1, 1, 1001));
  await pass(0);
  // One stream isn't enough: the promise resolves only when both have arrived.
  expect(isReady).toBe(false);
  sent[1]!.reply(batch(2, 5001, 1));
  await pass(0);
  expect(isReady).toBe(true);

  expect(ids(1)).toEqual([1]);
  // 1000 of the 1001 numbers are left, exactly half of the 2000 requested, which is still enough.
  // The next draw leaves 999 and sends the request.
  expect(sent).toHaveLength(2);
  expect(ids(1)).toEqual([2]);
  expect(sent[2]!.body).toEqual({ counts: 2000, tp: 1 });
  sent[2]!.reply(batch(1, 3001, 2));
  // The 999 old numbers, up to id 1001, are used before the two new ones, which were added behind
  // them.
  expect(ids(1001).slice(-3)).toEqual([1001, 3001, 3002]);

  // The draws above may have sent another request, so only the change from here on counts.
  const before = sent.length;
  expect(DataHandle.getVIPRandomStru().id).toBe(5001);
  // The second stream is empty now, yet using its last number requests no more.
  expect(sent).toHaveLength(before);
});

test('lost random numbers are requested again, and local ones are used meanwhile', async () => {
  const sent = beginBattle();
  DataHandle.intRandomValue();
  sent[0]!.reply(batch(1, 1, 1000));
  // Leaves 999 numbers, which sends the request that fails next.
  ids(1);
  sent[2]!.fail();
  ids(999);
  const own = DataHandle.getImportantRandomStru();
  expect([own.id, own.getValue() >= 0, own.getValue() < 1]).toEqual([0, true, true]);
  // The request is repeated after a delay, not at once in the failure.
  await pass(0.1);
  expect(sent[3]!.body).toEqual({ counts: 2000, tp: 1 });
  sent[3]!.reply(batch(1, 3001, 2));
  // New numbers of the server take over from the local ones, and after the two of them a local one
  // follows again.
  expect(ids(3)).toEqual([3001, 3002, 0]);
});

test('random numbers of an earlier battle are ignored, and not requested again', async () => {
  const sent = beginBattle();
  DataHandle.intRandomValue();
  DataHandle.reset();
  sent[0]!.reply(batch(1, 1, 1000));
  sent[1]!.fail();
  await pass(0.1);
  // The late batch was dropped, so the draw gives a local number. Neither the failure nor this
  // draw from an empty stream sends a request.
  expect([ids(1), sent.length]).toEqual([[0], 2]);
});

test('equal numbers of the server seed equal local numbers', async () => {
  const draw = async () => {
    const sent = beginBattle();
    DataHandle.intRandomValue();
    sent[0]!.reply(batch(1, 1, 1000));
    sent[1]!.reply(batch(2, 5001, 1));
    // Lets the handlers of both replies finish before the local generators are used.
    await pass(0);
    return [fightRandom, effectRandom].map((random) => Array.from({ length: 5 }, () => random.index(100)));
  };
  const first = await draw();
  // Moves one generator on, so the second run can only match if the new battle seeds it again.
  fightRandom.next();
  expect(await draw()).toEqual(first);
  // The two generators give different sequences, although the same batch seeds both.
  expect(first[0]).not.toEqual(first[1]);
});

// 3335 is just past a third of 10000 and gives the second index; 10000 must still give the last
// one, not 3. The values 0 and 20000 lie outside the range and fall back to index 0.
test.each([
  [0, 0],
  [1, 0],
  [3335, 1],
  [10_000, 2],
  [20_000, 0],
])('the random value %i gives index %i of three', (value, place) => {
  beginBattle();
  expect(new RandomStru(1, value).index(3)).toBe(place);
});

test('reports hold the event, its frame and its units', () => {
  const sent = beginBattle();
  // Moves the battle to frame 1, which the reports below carry.
  MyTS.run();
  const enemy = DataHandle.serverId('animal');
  const bullet = DataHandle.serverId('bullet');
  // The kind sets the leading digit, while one counter runs through both kinds: 2, then 3.
  expect([enemy, bullet]).toEqual([300002, 200003]);
  DataHandle.addAnimal(enemy, 101001, 31, -20.5, 667);
  DataHandle.useRandom(1, 'crit', bullet, 10010, 7, 350, 0.05);
  const hit = { type: 1, totalCollisionCount: 1, unitId: enemy, animalPosX: 1, animalPosY: 2 };
  DataHandle.animalBloodChange({ ...hit, damage: 0 });
  // Has no counterpart in the expected list: a loss of half a point isn't reported, though a
  // change of 0 is.
  DataHandle.animalBloodChange({ ...hit, damage: -0.5 });
  DataHandle.animalBloodChange({ ...hit, damage: -12, bulletId: bullet, bulletPosX: 3, bulletPosY: 4 });
  DataHandle.animalDie(enemy);
  // The wall's report takes `leftBlood` from here, so it must be set before the call.
  MyTS.leftBlood = 90;
  DataHandle.wallBloodChange(enemy, 1, -10);
  // Also fixes the order, with one message for each event. The chance 0.05 arrives as 0 in
  // `compareValue1`, which carries whole numbers.
  expect(sent.map(({ name, body }) => [name, body])).toEqual([
    [
      'C2S_AddAnimal',
      { data: [{ unitId: enemy, stageAniamlId: 101001, animalId: 31, posX: -20.5, posY: 667 }] },
    ],
    [
      'C2S_UseRandom',
      {
        data: [
          {
            frame: 1,
            tp: 1,
            useTo: 'crit',
            id1: bullet,
            id2: 10010,
            randomStruId: 7,
            randomStruValue: 350,
            compareValue1: 0,
          },
        ],
      },
    ],
    ['C2S_AttackAnimal', { animalDamageStruArr: [{ ...hit, frame: 1, damage: 0 }] }],
    [
      'C2S_AttackAnimal',
      {
        animalDamageStruArr: [
          { ...hit, frame: 1, damage: -12, bulletId: bullet, bulletPosX: 3, bulletPosY: 4 },
        ],
      },
    ],
    ['C2S_AnimalDie', { data: [{ bframe: 0, dframe: 1, unitId: enemy }] }],
    ['C2S_WallBloodChange', { frame: 1, unitId: enemy, type: 1, damage: -10, leftBlood: 90 }],
  ]);
});
