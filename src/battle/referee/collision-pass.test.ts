/*
 * Stages small scenes and compares the damage that the hit check does to the enemies in them,
 * listed in the order in which they were added. A test calls `open`, adds enemies and bullets, and
 * then calls `match.checkHits`, whose arguments supply the random numbers. Bullets and enemies
 * stay in the match between checks, so a second check shows what the first left behind: used hits,
 * remembered enemies or a switched-off bullet. The tests share `match`, so a test must open its
 * own before it adds anything.
 */
import { afterEach, expect, test } from 'vitest';
import { FlightType } from '../../config/kinds.ts';
import { RAY } from '../bullets/testing.ts';
import { type Match, openMatch } from './testing.ts';

const BOTTLE = 50;
const WALKER = 1;
const FLYER = 2;

let match: Match;

/** Strong enemies: one kind walks, the other flies. */
async function open(columns = {}): Promise<void> {
  // `columns` comes last, so a test can replace this blood. With 10,000, an enemy outlives several
  // hits of 100, and a later 0 can't mean that it was already dead.
  const strong = { blood: 10_000, ...columns };
  match = await openMatch({
    kinds: [
      { ...strong, id: WALKER, positionType: 2 },
      { ...strong, id: FLYER, positionType: 3 },
      { id: BOTTLE, blood: 10 },
    ],
  });
}

afterEach(() => match.close());

test('a piercing bullet hits the newest enemies first, up to its number of hits, and none twice', async () => {
  await open();
  for (const x of [0, 5, 10, 15]) match.enemy(x);
  const short = match.bullet({ collisionType: FlightType.boxShot, hitCounts: 3 });
  expect(match.checkHits()).toEqual([0, 100, 100, 100]);
  expect(short.leftHitCounts).toBe(0);
  const long = match.bullet({ collisionType: FlightType.boxShot, hitCounts: 5 });
  expect(match.checkHits()).toEqual([100, 100, 100, 100]);
  expect(match.checkHits()).toEqual([0, 0, 0, 0]);
  // Four of five hits are used, so the zeros above come from the bullet's memory of these enemies,
  // not from a lack of hits.
  expect(long.leftHitCounts).toBe(1);
});

test.each([
  ['the number is its chance', 2001, 0, 0.2, 0],
  ['the number is above its chance', 2002, 0, 0.2, 100],
  ['the shooter aims well', 1002, 500, 0.1, 100],
])('an enemy that dodges one bullet in five, when %s', async (_, number, hitProbability, chance, damage) => {
  await open({ dodge: 200 });
  match.enemy();
  // With a single hit, the bullet would be used up after hitting, and the last check would give 0
  // for that reason alone.
  const bullet = match.bullet({ collisionType: FlightType.boxShot, hitCounts: 2 });
  bullet.petAttriStru.hitProbability = hitProbability;
  expect(match.checkHits(number)).toEqual([damage]);
  expect(match.uses[0]).toEqual(['is dodge', chance]);
  // A bullet never hits an enemy that has dodged it.
  expect(match.checkHits(10_000)).toEqual([0]);
});

test.each([
  ['everybody', { attackType: 1 }, [100, 100, 0]],
  ['whoever walks', { attackType: 2 }, [100, 0, 0]],
  ['whoever flies', { attackType: 3 }, [0, 100, 0]],
  ['also bottles, when it is the usual shot', { id: 10010 }, [100, 100, 1]],
])('a bullet hits %s', async (_, columns, damage) => {
  await open();
  for (const kind of [WALKER, FLYER, BOTTLE]) match.enemy(0, 0, kind);
  match.bullet({ collisionType: FlightType.blast, ...columns });
  expect(match.checkHits()).toEqual(damage);
  // A hit on a bottle always costs 1, without a random number.
  const hits = damage.filter((each) => each === 100);
  expect(match.uses.filter(([useTo]) => useTo === 'crit')).toHaveLength(hits.length);
});

test('an area does damage repeatedly, but applies effects of the first touch once', async () => {
  await open();
  const slow = { speedScale: 500, speedSFrames: 40, speedSProbability: 1000, speedSHitType: 3 };
  match.enemy();
  const area = match.bullet({
    collisionType: FlightType.ground,
    damageFrames: 99,
    damageFrequency: 2,
    ...slow,
  });
  // Frame 0 is checked before the first `run`, as the area starts active. With a `damageFrequency`
  // of 2, it is active again after two runs.
  const damage = [0, 1, 2].map((frame) => {
    if (frame) area.run();
    return match.checkHits()[0];
  });
  expect(damage).toEqual([100, 0, 100]);
  expect(match.uses.filter(([useTo]) => useTo === 'speed scale')).toEqual([['speed scale', 1]]);
});

test.each([
  ['ends with its last hit', 2, 0],
  ['rolls on when it meets more enemies at once than it has hits left', 3, 1],
])('a chariot %s', async (_, enemies, left) => {
  await open();
  for (let i = 0; i < enemies; i++) match.enemy();
  match.bullet({ collisionType: FlightType.chariot, hitCounts: 2, damageFrequency: 9 }).setBulletPosion(0, 0);
  match.checkHits();
  // The hit check only counts hits down; this call removes the bullet. Two enemies take
  // `leftHitCounts` from 2 to 0, but three take it to -1, and `hasNoHitsLeft` asks for exactly 0.
  match.shooting.bulletDelletCheck();
  expect(match.bullets).toHaveLength(left);
});

test('a bullet with damageOnce does damage in one hit check only', async () => {
  await open();
  match.bullet(
    { collisionType: FlightType.burst, damageFrames: 9, otherSetting: 'damageOnce:1' },
    0,
    0,
    match.enemy(),
  );
  expect([match.checkHits(), match.checkHits()]).toEqual([[100], [0]]);
});

test('a strike hits only its target, at any distance', async () => {
  await open();
  match.enemy();
  const strike = { collisionType: FlightType.strike, attackType: 3, otherSetting: 'lockType:1' };
  // `hitTarget` doesn't ask `isConitnue`, so the walker is hit despite the `attackType` for
  // fliers, and the bottle although this isn't the usual shot.
  for (const kind of [WALKER, BOTTLE]) match.bullet(strike, 0, 0, match.enemy(200, 200, kind));
  expect(match.checkHits()).toEqual([0, 100, 1]);
});

test.each([
  ['only its target', 0, 0],
  ['after a card also whom it crosses', 1, 100],
])('a flash of the lightning chain hits %s', async (_, specialSkill, damage) => {
  await open();
  match.enemy(100);
  const link = {
    collisionType: FlightType.chainLink,
    collision: 1,
    damageFrames: 9,
    damageFrequency: 1,
    specialSkill,
  };
  match.bullet({ ...link, prefabName: RAY, otherSetting: 'lockType:1' }, 0, 0, match.enemy(300));
  const [crossed, target] = match.checkHits();
  // The target may take more than 100: with the card, both the area and `hitTarget` can hit it in
  // one check.
  expect([crossed, target! >= 100]).toEqual([damage, true]);
});

test('a bullet may hit the new enemy that reuses the object of one it has killed', async () => {
  await open({ blood: 100 });
  const bullet = match.bullet({ collisionType: FlightType.boxShot, hitCounts: 9 });
  const first = match.enemy();
  expect(match.checkHits()).toEqual([100]);
  match.field.run(100);
  expect(match.field.animals).toEqual([]);
  expect(match.enemy()).toBe(first);
  // `remember` skips an enemy that died from the hit. Otherwise `isCollisionAnimal` would
  // recognise the reused object and the new enemy would get 0.
  expect(match.checkHits()).toEqual([100]);
  expect(bullet.leftHitCounts).toBe(7);
});
