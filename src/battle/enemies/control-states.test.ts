/*
 * Puts states, slows, changes of blood, pushes and pulls on an enemy and checks their effect after
 * an exact number of frames. Each test opens a fresh field, and the kinds' values are chosen so
 * that the expected numbers can be worked out by hand.
 */
import { afterEach, expect, test } from 'vitest';
import { type Field, openField } from './testing.ts';

let field: Field;

afterEach(() => field.close());

test.each([
  ['a burn', 1, -3, 120, 20, 6, 1000 - 18],
  ['a bleeding by share', 2, -0.01, 60, 20, 3, 1000 - 30],
  ['one that is too short', 1, -3, 0.9, 20, 0, 1000],
])('%s changes the blood at its interval', async (_, mode, value, frames, interval, times, left) => {
  field = await openField({ kinds: [{ blood: 1000 }] });
  const animal = field.add();
  const hits = field.collect('UpdateSelfBulletTabelBattleInfoStru');
  animal.changeBlood(1, mode, value, frames, interval, 200005, 10110, 'fire', 10110);
  // The count falls before it is tested, so 120 frames at interval 20 hurt at 100, 80, 60, 40, 20
  // and 0 left: 6 times. 0.9 frames round down to 0 and are ignored.
  field.run(300);
  expect([hits.length, animal.leftBlood]).toEqual([times, left]);
});

test('after a heal, other changes of blood wait for a frame', async () => {
  field = await openField({ kinds: [{ blood: 1000 }] });
  const animal = field.add();
  animal.changeBlood(1, 1, -5, 1, 1, 1, 1, '', 1);
  // Changes run from the newest to the oldest, so this heal comes first and ends the frame's
  // round. The damage keeps its one frame and takes 5 in the next.
  animal.changeBlood(3, 1, 2, 1, 1, 1, 1, '', 0);
  field.run();
  expect(animal.leftBlood).toBe(1002);
  field.run();
  expect(animal.leftBlood).toBe(997);
});

test('states and slows end, and are counted for their skills', async () => {
  field = await openField();
  const animal = field.add();
  const counted = field.collect('AddControlState');
  const isFrosted = () => animal.figure.node.parent!.getChild('frost')!.active;
  animal.addState(1, 0.5, 10210);
  animal.addState(1, 3, 10210);
  animal.addSpeedScale(0, 3, 10210);
  animal.addSpeedScale(0.5, 5.9, 10220);
  field.run(3);
  // The state was removed in the third frame, but the flag and the effect were set before that, so
  // they last one frame longer.
  expect([animal.y, animal.isHasBadState, animal.isHasStateType(1), isFrosted()]).toEqual([
    0,
    true,
    false,
    true,
  ]);
  expect(counted.filter(([skill, state]) => skill === 10210 && state === 1)).toHaveLength(3);
  expect(counted.filter(([skill, state]) => skill === 10220 && state === 6)).toHaveLength(3);
  field.run(3);
  // The slow of 5.9 frames lasts 5: two more frames at 0.5 and one at full speed make 2.
  expect([animal.y, animal.isHasBadState, isFrosted()]).toEqual([-2, false, false]);
});

test('a stopped enemy does not attack, and its wait for the next attack stands still', async () => {
  field = await openField({ kinds: [{ attackRange: 500 }] });
  const shots = field.collect('AddAnimalBullet');
  const animal = field.add();
  animal.setPosition(0, 0);
  animal.addSpeedScale(0, 1000, 1);
  field.run(200);
  expect(shots).toHaveLength(0);
});

test('pushes and pulls move an enemy', async () => {
  field = await openField({ kinds: [{ speedY: 0 }] });
  const animal = field.add();
  animal.addRepel(6);
  // This is ignored: the first push isn't over.
  animal.addRepel(50);
  field.run(5);
  expect(animal.y).toBe(12);
  animal.addTraction(animal.getCollisionPosX() + 30, animal.getCollisionPosY(), 2, 4);
  animal.addTraction(animal.getCollisionPosX() + 30, animal.getCollisionPosY(), 1, 4);
  field.run(10);
  // Pulls add up and end by their frames, not at the point: 4 × 2 + 4 × 1 = 12 of the 30 units.
  expect([animal.x, animal.y]).toEqual([12, 12]);
});
