/*
 * Checks how the battle picks targets, heals enemies and orders their drawing. The tests open a
 * match, place enemies at chosen spots, then send an event or run frames. The event handlers
 * return nothing, so results are read from the shooters' manager, the referee or the bullet.
 * Random choices are measured as shares of many tries.
 */
import { afterEach, expect, test } from 'vitest';
import { FlightType } from '../../config/kinds.ts';
import { TargetRequest } from '../bullets/flights/motion.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import { type Match, openMatch } from './testing.ts';

const BOTTLE = 50;
const FLYER = 2;
const BOSS = 3;
const BIG_BOSS = 5;

const FIELD = 880;

let match: Match;

// Closes what `open` has assigned, so each test must call `open` first.
afterEach(() => match.close());

async function open(battleType = 1): Promise<void> {
  match = await openMatch({
    battleType,
    kinds: [
      { id: 1, positionType: 2 },
      { id: FLYER, positionType: 3 },
      { id: BOSS, animalType: BIG_BOSS },
      { id: BOTTLE, blood: 10 },
    ],
  });
}

/** An enemy this far above the wall, as a share of the field. */
function stand(share: number, kind = 1): Animal {
  const animal = match.enemy(0, 0, kind);
  animal.setPosition(0, MyTS.minPosY + FIELD * share);
  return animal;
}

/** The target that a shooter with these ranges gets. */
function ask(triggerRange: number, attackRange: number, attackType = 1): Animal | null {
  // The handler writes its answer, null included, into the shooters' manager before the dispatch
  // returns.
  GameEvent.dispathEvent(
    EventString.PetLockTarget,
    triggerRange,
    attackRange,
    attackType,
    TargetRequest.shot,
  );
  return match.shooting.targetAnimal;
}

/** How often each enemy is chosen, as a share of all tries. */
function shares(animals: Animal[], choose: () => Animal | null): number[] {
  const counts = new Map<Animal | null, number>();
  for (let i = 0; i < 4000; i++) {
    const chosen = choose();
    counts.set(chosen, (counts.get(chosen) ?? 0) + 1);
  }
  return animals.map((animal) => (counts.get(animal) ?? 0) / 4000);
}

/**
 * Turns weights into expected shares, each within 0.05: 3, 2, 1 and 10 add up to 16, so the first
 * should get about 0.19 and the last 0.63.
 */
const near = (weights: number[]) => {
  const sum = weights.reduce((total, weight) => total + weight);
  return weights.map((weight) => expect.closeTo(weight / sum, 1));
};

test('shooters wait for an enemy in their trigger range, and aim at any in their attack range', async () => {
  await open();
  expect(ask(1, 1)).toBe(null);
  const animal = stand(0.5);
  // The enemy stands at exactly 0.5. A trigger range must exceed that, while an attack range may
  // equal it.
  expect([ask(0.5, 1), ask(0.51, 0.49), ask(0.51, 0.5), ask(1, 1)]).toEqual([null, null, animal, animal]);
  animal.killAnimal();
  expect(ask(1, 1)).toBe(null);
});

test('skills aim only at enemies that they can hit, and never at bottles', async () => {
  await open();
  stand(0.1, BOTTLE);
  expect(ask(1, 1)).toBe(null);
  const [walker, flyer] = [stand(0.2), stand(0.2, FLYER)];
  // Attack types 2 and 3 reach only the kinds with the same `positionType`.
  expect([ask(0.5, 1, 2), ask(0.5, 1, 3)]).toEqual([walker, flyer]);
  match.run();
  expect([walker, flyer]).toContain(match.referee.targetAnimal);
});

test('bosses and enemies near the wall are the most likely targets', async () => {
  await open();
  const enemies = [stand(0.05), stand(0.25), stand(0.9), stand(0.9, BOSS)];
  expect(shares(enemies, () => ask(1, 1))).toEqual(near([3, 2, 1, 10]));
});

test('the character aims only at the lowest of the ordinary enemies', async () => {
  await open();
  const choose = () => {
    // Cleared so that the result can only come from this event.
    match.referee.targetAnimal = null;
    GameEvent.dispathEvent(EventString.SetRoleTarget);
    return match.referee.targetAnimal;
  };
  const four = [0.35, 0.05, 0.5, 0.6].map((share) => stand(share));
  // Among four ordinary enemies the lowest gets every try; among seven, the two lowest share them
  // 12 to 8. The boss competes regardless of that limit.
  expect(shares(four, choose)).toEqual([0, 1, 0, 0]);
  const seven = [...four, stand(0.7), stand(0.8), stand(0.15), stand(0.15, BOSS)];
  expect(shares(seven, choose)).toEqual(near([0, 12, 0, 0, 0, 0, 8, 50]));
});

test('the character keeps its target until it dies, then gets another, but none after the battle', async () => {
  await open();
  const first = stand(0.5);
  match.run();
  expect(match.referee.targetAnimal).toBe(first);
  // Lower than the first, yet ignored: a run looks for a target only when there is none.
  const second = stand(0.1);
  match.run();
  expect(match.referee.targetAnimal).toBe(first);
  first.killAnimal();
  expect([match.referee.targetAnimal, match.data.role.targetAnimal]).toEqual([second, second]);
  // Must be set before the next run, which would otherwise find the target missing and choose the
  // second enemy again.
  MyTS.isBattleOver = true;
  match.referee.battleOver();
  match.run();
  expect(match.referee.targetAnimal).toBe(null);
});

test.each([
  ['a tornado goes to somebody else', 10180, TargetRequest.place, true],
  ['a typhoon too', 10260, TargetRequest.place, true],
  ['others stay where they have gone', 11901, TargetRequest.place, false],
  ['a beam only turns to another target', 10160, TargetRequest.target, false],
])('%s', async (_, id, mode, goes) => {
  await open();
  const bullet = match.bullet({ id, collisionType: FlightType.blast, moveSpeed: 5 });
  const target = match.enemy(30, 40);
  // Set beforehand because a request for a place changes only the end position, never the target.
  bullet.targetAnimal = target;
  const look = () => GameEvent.dispathEvent(EventString.PetLockTarget, 1, 1, 1, mode, bullet);
  look();
  expect([bullet.endPosX, bullet.endPosY, bullet.targetAnimal]).toEqual(
    goes ? [30, 40, target] : [0, 0, target],
  );
  // With nobody left to aim at, the bullet loses its target in both modes.
  target.killAnimal();
  look();
  expect(bullet.targetAnimal).toBe(null);
});

test('the lightning chain jumps to an enemy that is neither too near nor too far', async () => {
  await open();
  MyTS.lightningChainMinRange = 0.5;
  const jump = (attackType: number) => {
    // A failed jump leaves the old target in place, so a stale one would look like a hit.
    match.shooting.targetAnimal = null;
    GameEvent.dispathEvent(EventString.GetLightningChainEndPos, 100, attackType, 0, 0);
    return match.shooting.targetAnimal;
  };
  // With range 100 and share 0.5, jumps reach from 50 to 100, both included: 49 and 101 fail, the
  // bottle at 50 and the flyer at 100 succeed.
  match.enemy(49);
  match.enemy(0, 101);
  expect(jump(1)).toBe(null);
  const bottle = match.enemy(-50, 0, BOTTLE);
  expect(jump(1)).toBe(bottle);
  const flyer = match.enemy(60, 80, FLYER);
  expect(jump(3)).toBe(flyer);
});

test('a dying enemy heals those around it over time', async () => {
  await open();
  const [near, far] = [match.enemy(49), match.enemy(50)];
  near.leftBlood = far.leftBlood = 10;
  GameEvent.dispathEvent(EventString.AnimalRangeRestoreBlood, 60, 0, near.y);
  // Long enough for the whole heal: six parts of 10, one every 20 frames. A distance of exactly 50
  // is already outside.
  match.field.run(120);
  expect([near.leftBlood, far.leftBlood]).toEqual([70, 10]);
});

test('enemies lower on the field are drawn in front', async () => {
  await open();
  const [low, high, middle] = [0.2, 0.8, 0.5].map((share) => stand(share));
  // Sorting happens only on one frame in 30, which these runs must include.
  match.run(2);
  expect(MyTS.animalSceneGround.children).toEqual([high, middle, low]);
});
