/*
 * Checks abyss rules by their effect on an enemy's blood, dodge, armour and walking. `meet` opens
 * a battle of type 2 with the given rules and adds one enemy, `hit` takes blood from it, and
 * `ways` turns its speed into distances. That enemy has 100 blood and walks 1 per frame unless a
 * rule changes it, so shares read as blood and frames as distance. The last test lets a wave bring
 * the enemy instead, to follow its replacements to the end of the battle.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { importantStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import type { Animal } from './animal.ts';
import { type Field, openField } from './testing.ts';

/**
 * Each `meet` replaces it, so `ways` and `field.run` act on the enemy met last.
 */
let field: Field;

afterEach(() => field.close());

async function meet(rules: number[], dealt: number[] = []): Promise<Animal> {
  field = await openField({ battleType: 2, kinds: [{ blood: 100, dodge: 100, armor: 10 }] });
  // Must be set before `field.add`: an enemy's blood, blocked hits and first run are fixed at its
  // birth.
  MyTS.type2ModeIdArr = rules;
  // Ids count from 1, so a test can tell which number was used. Once the queue is empty, draws
  // fall back to local numbers.
  importantStream.queue = dealt.map((value, i) => new RandomStru(i + 1, value));
  const animal = field.add();
  // Far above the line at which it stops.
  animal.setPosition(0, 1000);
  return animal;
}

const hit = (animal: Animal, ...damage: number[]) => {
  for (const each of damage) animal.attacked(1, -each, 1, false, false, 1, 10110, '', 10110);
};

/** The distance that the enemy walks in each stretch of frames. */
const ways = (animal: Animal, ...stretches: number[]) =>
  stretches.map((frames) => {
    // Walking lowers `y`. The distance is rounded to a tenth to absorb floating-point errors from
    // factors such as 1.8.
    const { y } = animal;
    field.run(frames);
    return Math.round((y - animal.y) * 10) / 10;
  });

test.each([
  ['nothing', [], 100, 100, 10],
  ['blood', [301], 150, 100, 10],
  ['dodge', [302], 100, 108, 12],
  ['speed', [303], 100, 100, 22],
  ['blood and speed', [305], 200, 100, 17],
])('the rule for more %s', async (_, rules, blood, dodge, way) => {
  const animal = await meet(rules);
  expect([animal.totalBlood, animal.getDodge()]).toEqual([blood, dodge]);
  if (rules[0] !== 302) expect(ways(animal, 10)).toEqual([way]);
});

// A rush lasts 160 frames, so 159 frames are fast and the next 10 normal. Rule 501 needs less than
// 25 blood: 50 and 26 leave 24, while 74 leaves 26. For rule 505, 70 damage holds two full parts
// of 30, which gives 320 frames at triple speed: 319 * 3 = 957.
test.each<[string, number, number[], number[], number[]]>([
  ['starts running', 304, [], [159, 10], [318, 10]],
  ['hurries with each hit, up to half as much again', 403, [1, 1, 1, 1, 1, 1, 1], [10, 200], [15, 300]],
  ['flees once it is weak', 501, [50, 26, 10], [159, 10], [286.2, 10]],
  ['does not flee before', 501, [74], [10], [10]],
  ['runs from pain, longer from more', 505, [70], [319, 10], [957, 10]],
])('it %s', async (_, rule, hits, stretches, expected) => {
  const animal = await meet([rule]);
  hit(animal, ...hits);
  expect(ways(animal, ...stretches)).toEqual(expected);
});

// Hardening by 2 % doesn't show in such small hits: 9.8 and 9.6 still cost 10 blood each.
test.each<[string, number, number[], number[]]>([
  ['hardens with each hit', 401, [10, 10, 10], [90, 80, 70]],
  ['blocks two hits', 402, [10, 10, 10], [100, 100, 90]],
])('it %s', async (_, rule, hits, left) => {
  const animal = await meet([rule]);
  expect(
    hits.map((damage) => {
      hit(animal, damage);
      return animal.leftBlood;
    }),
  ).toEqual(left);
});

test('a heal uses up no shield', async () => {
  const animal = await meet([402]);
  animal.attacked(3, 5, 1, false, false, 1, 1, '', 0);
  hit(animal, 10, 10);
  expect(animal.leftBlood).toBe(105);
});

// The dead enemy's object is used again, so `born` must clear what it had gained. Two hits give 1
// - 2 * 0.02 = 0.96, armour 10 * 1.4 = 14 and, below 30 blood, dodge 100 + 500.
test('a new enemy has none of the traits that the last one gained', async () => {
  const rules = [401, 504, 603];
  const animal = await meet(rules);
  hit(animal, 40, 40);
  expect([animal.getDamageCoefficient(), animal.getDodge(), animal.getArmor()]).toEqual([0.96, 600, 14]);
  animal.killAnimal();
  field.run(30);
  expect(field.add()).toBe(animal);
  expect([animal.getDamageCoefficient(), animal.getDodge(), animal.getArmor()]).toEqual([1, 100, 10]);
});

test('hardening ends after five seconds without a hit', async () => {
  const animal = await meet([401]);
  // Twenty hits reach the limit of 40 %. Five seconds are 200 frames, so the effect still holds at
  // frame 199.
  hit(animal, ...Array(20).fill(1));
  expect(animal.getDamageCoefficient()).toBeCloseTo(0.6);
  field.run(199);
  expect(animal.getDamageCoefficient()).toBeCloseTo(0.6);
  field.run();
  expect(animal.getDamageCoefficient()).toBe(1);
});

test('an instant kill ignores hardening, but a shield blocks it', async () => {
  const hard = await meet([401]);
  hit(hard, 10);
  // Reduced by 2 %, a hit of 90 would leave some blood, so the kill shows that hardening was
  // skipped.
  hard.attacked(1, -hard.leftBlood, 1, true, false, 1, 10110, '', 10110);
  expect(hard.isLive).toBe(false);
  const shielded = await meet([402]);
  shielded.attacked(1, -100, 1, true, false, 1, 10110, '', 10110);
  expect([shielded.leftBlood, field.flown]).toEqual([100, ['无伤']]);
});

test('an enemy that gets weak recovers, freezes itself or dodges', async () => {
  const recovers = await meet([502]);
  hit(recovers, 80);
  field.run(200);
  // Five heals of 50 each, which may exceed the full blood of 100.
  expect(recovers.leftBlood).toBe(20 + 5 * 50);

  const freezes = await meet([503]);
  // The first hit leaves 20 and starts the ice, so the second takes nothing. The enemy still
  // stands in frame 120, hence 9 steps in the next 10 frames.
  hit(freezes, 80, 10);
  expect([freezes.leftBlood, freezes.isInvincible()]).toEqual([20, true]);
  expect(ways(freezes, 119, 10)).toEqual([0, 9]);
  hit(freezes, 10);
  expect(freezes.leftBlood).toBe(10);

  const dodges = await meet([504]);
  hit(dodges, 80);
  expect(dodges.getDodge()).toBe(600);
});

test('effects of a hit use random numbers of the server, and report them', async () => {
  // A value of 2001 counts as 0.2, which just meets the chance of 0.2; 2002 just misses it.
  const drinks = await meet([601], [2001, 2002]);
  hit(drinks, 20, 20);
  // It heals half of the damage that it does itself, which is 10.
  expect(drinks.leftBlood).toBe(100 - 20 + 5 - 20);
  const use = { tp: 5, useTo: 'is damage restore blood', id1: drinks.serverId, id2: 1 };
  expect(field.sentMessages('C2S_UseRandom').map(({ data }) => (data as object[])[0])).toMatchObject([
    { ...use, randomStruId: 1 },
    { ...use, randomStruId: 2 },
  ]);

  // The shield rises after the hit that draws it: the first hit costs all 10, the second 80 % of
  // 10.
  const shields = await meet([602], [1001, 10000]);
  hit(shields, 10, 10);
  expect(shields.leftBlood).toBe(100 - 10 - 8);
});

test('hits add armour, and may make the enemy run', async () => {
  const armed = await meet([603]);
  hit(armed, ...Array(9).fill(1));
  expect(armed.getArmor()).toBe(20);
  const startled = await meet([604]);
  // This rule draws from the local generator, not the server's queue; 0.05 is below its chance of
  // 0.1.
  vi.spyOn(fightRandom, 'next').mockReturnValue(0.05);
  hit(startled, 1);
  expect(ways(startled, 159, 10)).toEqual([477, 10]);
});

test.each([
  [701, 1, 35],
  [702, 5, 35],
])('rule %i: a dead enemy is replaced by %i, which are not replaced again', async (rule, count, blood) => {
  field = await openField({ battleType: 2, waves: [{ animals: '1:1', startFrame: 0, endFrame: 0 }] });
  MyTS.type2ModeIdArr = [rule];
  // Collected from the start, so that a victory declared between the first death and the births
  // would show up, too.
  const won = field.collect('GameOver');
  field.run(50);
  // Copies the place before the kill, as the enemy's object may be reused for a replacement.
  const [{ x, y }] = field.animals as [Animal];
  field.manager.killCurBattleLevAnimal();
  field.run(25);
  const born = field.animals;
  expect(born.map(({ totalBlood }) => totalBlood)).toEqual(Array(count).fill(blood));
  for (const animal of born) expect(Math.hypot(animal.x - x, animal.y - y)).toBeLessThanOrEqual(100);
  field.manager.killCurBattleLevAnimal();
  expect(won).toEqual([]);
  field.run(30);
  expect([field.animals, won[0]]).toEqual([[], [1]]);
});
