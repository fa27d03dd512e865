/*
 * Runs bullets of the various collision types frame by frame and checks their path, the frames in
 * which they do damage, and their end. A bullet that needs another target or place sends the
 * PetLockTarget event, which lock answers at once from `next`, noting the mode in `asked`. Tests
 * therefore set `next` before the frame in which the bullet will ask. Both variables are cleared
 * before each test, and the random numbers start from a fixed seed, so that the paths can be
 * repeated.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { FlightType } from '../../../config/kinds.ts';
import { EventString, GameEvent } from '../../core/game-event.ts';
import { fightRandom } from '../../core/local-random.ts';
import { MyTS } from '../../core/my-ts.ts';
import type { Animal } from '../../enemies/animal.ts';
import { type Bullet, BulletMark } from '../bullet.ts';
import { fireBullet, hasEnded, openField, RAY, tabelOf, targetAt } from '../testing.ts';

/** Edges of the field: 720 by 1334, with the wall at -392. */
const SIDE = 360;
const TOP = 667;

/** The answer to a bullet that requests another target (mode 2) or another place (mode 3). */
let next: Animal | null;
/**
 * Modes of the requests so far, in order. It shows how often a bullet has asked as well as what
 * for.
 */
let asked: number[];

function lock(_trigger: number, _range: number, _type: number, mode: number, asker?: Bullet): void {
  const bullet = asker!;
  asked.push(mode);
  // With nobody left, the target is cleared in mode 3 too, which is how a bullet learns that it
  // has to end.
  if (mode === 2 || !next) bullet.targetAnimal = next;
  if (mode === 3 && next) {
    Object.assign(bullet, { endPosX: next.getCollisionPosX(), endPosY: next.getCollisionPosY() });
    // A new end point doesn't change speedX and speedY by itself, so the tornado has to be sent on
    // its way again.
    if (bullet.bulletTabel.collisionType === FlightType.tornado) bullet.setType18MoveAttribute();
  }
}

beforeEach(async () => {
  await openField();
  fightRandom.seed(3);
  next = null;
  asked = [];
  GameEvent.addEventListener(EventString.PetLockTarget, lock);
});

// The listener must be the same function that was added, and it goes after each test so that
// requests aren't noted by leftovers.
afterEach(() => GameEvent.removeEventListener(EventString.PetLockTarget, lock));

function run(bullet: Bullet, frames: number): void {
  for (let i = 0; i < frames; i++) bullet.run();
}

/** Frames until the bullet ends, and the frames in which it does damage, counted from 1. */
function life(bullet: Bullet): { frames: number; hurt: number[] } {
  const hurt: number[] = [];
  let frames = 0;
  // The end is checked before each run, so a bullet that has already run is counted only for its
  // remaining frames.
  while (!hasEnded(bullet)) {
    // Turns a bullet that never ends into a failed test instead of an endless loop.
    if (++frames > 5000) throw new Error('it never ends');
    bullet.run();
    if (bullet.isActivation) hurt.push(frames);
  }
  return { frames, hurt };
}

const place = (bullet: Bullet) => [bullet.getCollisionPosX(), bullet.getCollisionPosY()].map(Math.round);

test('a new bullet has no place and hits nothing before its next frame', () => {
  const bullet = fireBullet(tabelOf({ collisionType: FlightType.blast, collision: 9 }), 30, 40);
  expect([bullet.isLoadOver, bullet.active]).toEqual([false, false]);
  bullet.run();
  // A blast does everything in one frame: this single run starts it, shows it, makes it do damage
  // and brings it to its end.
  expect([bullet.isLoadOver, bullet.active, bullet.isActivation, hasEnded(bullet)]).toEqual(
    Array(4).fill(true),
  );
  expect(place(bullet)).toEqual([30, 40]);
});

// All fly 10 per frame. To the right, the front of the hit rectangle is at 300 + 50 + 20 = 370
// after 5 frames, past the side at 360. The hit box needs 9, until its rear is past: 300 + 90 - 20
// = 370. Upwards, 7 frames bring the centre to 670, past the top at 667.
test.each([
  // The hit rectangle is 40 long and 20 thick, so it touches an edge early
  ['up', FlightType.shot, [0, 600], [0, 650], 7],
  ['to the right', FlightType.shot, [300, 0], [350, 0], 5],
  ['down', FlightType.shot, [0, -600], [0, -700], 7],
  // The hit box may leave the field as a whole
  ['to the right', FlightType.boxShot, [300, 0], [350, 0], 9],
  ['down', FlightType.boxShot, [0, -600], [0, -700], 7],
])('a shot that flies %s (type %i) ends at the edge', (_, collisionType, from, to, frames) => {
  const row = tabelOf({
    collisionType,
    collision: collisionType === FlightType.shot ? 1 : 9,
    moveSpeed: 5,
    otherSetting: 'moveType:1',
  });
  const bullet = fireBullet(row, from[0], from[1], targetAt(to[0]!, to[1]!));
  expect(life(bullet).frames).toBe(frames);
});

test('a shot ends after its last hit, and the piercing super bullet shrinks with each', () => {
  const bullet = fireBullet(
    tabelOf({
      id: 10040,
      collisionType: FlightType.boxShot,
      collision: 9,
      hitCounts: 3,
      otherSetting: 'moveType:3',
    }),
  );
  // The bullet has to start first, since its size is undefined before that.
  bullet.run();
  const widths = [1, 2, 3].map(() => {
    bullet.hitAnimal();
    return bullet.getBulletWidth();
  });
  // The scale is (hits left + 3) / 6 for a bullet with 3 hits, so it is still half its size when
  // the last hit ends it.
  expect(widths.map((width) => width / 40)).toEqual([5 / 6, 4 / 6, 3 / 6]);
  expect(hasEnded(bullet)).toBe(true);
});

test('a bouncing shot returns from the sides, and its picture turns', () => {
  const row = tabelOf({
    collisionType: FlightType.boxShot,
    collision: 9,
    moveSpeed: 5,
    otherSetting: 'collisionWall:1_isRotation:1',
  });
  const bullet = fireBullet(row, 330, 0);
  // With this mark the bullet keeps the direction given below instead of aiming at a target. The
  // angle has to match the radian within 0.1 degrees, or giveMoveAttri logs an error.
  bullet.giveBulletMark(BulletMark.given);
  bullet.giveMoveAttri(6, 8, Math.atan2(8, 6), 53.13);
  // The box is 40 wide, so its centre may go no further than 340. It moves from 330 to 336, and
  // the next step to 342 is cut back to 340 and reverses the direction. The third frame then leads
  // to 334.
  run(bullet, 2);
  expect(bullet.x).toBe(SIDE - 20);
  expect(bullet.bulletNode.angle).toBeCloseTo(180 - 53.13, 1);
  run(bullet, 1);
  expect(bullet.x).toBe(SIDE - 26);
});

// Damage begins in frame 1 and returns after damageFrequency frames: with 10 in a life of 25, that
// is 1, 11 and 21. The burst has no frequency in its row and does damage in each of its frames.
test.each([
  [FlightType.beam, { damageFrames: 25, damageFrequency: 10 }, 25, [1, 11, 21]],
  [FlightType.ground, { damageFrames: 25, damageFrequency: 10 }, 25, [1, 11, 21]],
  [FlightType.burst, { damageFrames: 3 }, 3, [1, 2, 3]],
  [FlightType.strike, {}, 1, [1]],
  [FlightType.wheel, { damageFrames: 20, damageFrequency: 15, moveSpeed: 4 }, 20, [1, 16]],
])(
  'bullets of type %i do damage in the right frames, and end in time',
  (collisionType, columns, frames, hurt) => {
    const bullet = fireBullet(tabelOf({ collisionType, ...columns }), 0, 0, targetAt(0, 300));
    expect(life(bullet)).toEqual({ frames, hurt });
  },
);

test('a beam points from its start to its target, and may turn', () => {
  const row = tabelOf({
    collisionType: FlightType.beam,
    collision: 1,
    prefabName: RAY,
    damageFrames: 9,
    moveSpeed: 45,
  });
  const bullet = fireBullet(row, 10, 10, targetAt(100, 10));
  // It turns by 90 degrees in its first frame and points up
  bullet.run();
  // Corners 1 and 3 lie opposite each other. Pointing up from 10, 10, the ray is 20 thick, from x
  // 0 to 20, and 40 long, from y 10 to 50, which puts its centre at 10, 30.
  const corners = [bullet.line1PosX, bullet.line1PosY, bullet.line3PosX, bullet.line3PosY];
  expect(corners.map(Math.round)).toEqual([20, 10, 0, 50]);
  expect(place(bullet)).toEqual([10, 30]);
});

test('a focus beam moves to its next target and does damage only when it is there', () => {
  const columns = {
    collisionType: FlightType.focusBeam,
    collision: 0,
    prefabName: RAY,
    damageFrames: 100,
    damageFrequency: 1,
    moveSpeed: 5,
  };
  const target = targetAt(0, 100);
  const bullet = fireBullet(tabelOf(columns), 0, 0, target);
  bullet.run();
  expect([bullet.isActivation, bullet.otherEffect!.active, bullet.otherEffect!.y]).toEqual([true, true, 100]);

  target.isDieComplete = true;
  // The new target is 25 away and the beam's end moves 10 per frame, so it arrives in the third
  // frame and does damage only then. It asks once, because a living target isn't replaced.
  next = targetAt(25, 100);
  const hurts = [1, 2, 3].map(() => {
    bullet.run();
    return bullet.isActivation;
  });
  expect(hurts).toEqual([false, false, true]);
  expect(asked).toEqual([2]);

  (next as { isDieComplete: boolean }).isDieComplete = true;
  // The request now yields null, and the bullet ends in that same frame without doing damage.
  next = null;
  bullet.run();
  expect([bullet.isActivation, hasEnded(bullet)]).toEqual([false, true]);
});

test('a flash of the lightning chain connects two enemies, and keeps the last place of a dead one', () => {
  const row = tabelOf({
    collisionType: FlightType.chainLink,
    collision: 1,
    prefabName: RAY,
    damageFrames: 9,
    damageFrequency: 4,
  });
  const [from, to] = [targetAt(0, 0), targetAt(200, 0)];
  const bullet = fireBullet(row, 0, 0, to);
  bullet.giveBulletMark(BulletMark.none);
  bullet.startAnimal = from;
  bullet.run();
  expect([bullet.irregularRectLeftX, bullet.irregularRectRightX]).toEqual([0, 200]);
  // The dead enemy is moved as well, to show that its new place is ignored: the left end stays at
  // 0, while the right end follows the living one to 100.
  from.isDieComplete = true;
  Object.assign(from, { x: 500 });
  Object.assign(to, { x: 100 });
  bullet.run();
  expect([bullet.irregularRectLeftX, bullet.irregularRectRightX]).toEqual([0, 100]);
  // The offset of its centre is scaled twice.
  expect(place(bullet)).toEqual([125, 0]);
});

test('a tornado flies from enemy to enemy until none is left', () => {
  const columns = {
    collisionType: FlightType.tornado,
    collision: 9,
    damageFrames: 900,
    damageFrequency: 20,
    moveSpeed: 5,
  };
  const bullet = fireBullet(tabelOf(columns), 0, 0, targetAt(0, 50));
  // Is handed over only when the tornado reaches its first target, 50 away, in frame 5. The way of
  // 30 to the next place then takes 3 frames.
  next = targetAt(-30, 50);
  run(bullet, 5);
  expect([place(bullet), asked]).toEqual([[0, 50], [3]]);
  run(bullet, 3);
  expect(place(bullet)).toEqual([-30, 50]);
  // On its next request the tornado finds nobody, so one more frame ends it.
  next = null;
  run(bullet, 1);
  expect(hasEnded(bullet)).toBe(true);
});

test('a shell grows in the first half of its flight, and ends where its target was', () => {
  const target = targetAt(0, 400);
  const bullet = fireBullet(
    tabelOf({ collisionType: FlightType.shell, collision: 0, moveSpeed: 5 }),
    0,
    0,
    target,
  );
  run(bullet, 20);
  // The end point is fixed when the shell starts, so moving the target halfway has no effect. The
  // 400 units take 40 frames at 10 each, with the largest scale of 1.8 in the middle and 1 again
  // on landing.
  Object.assign(target, { y: 100 });
  expect(bullet.scaleX).toBeCloseTo(1.8);
  run(bullet, 19);
  expect(hasEnded(bullet)).toBe(false);
  run(bullet, 1);
  expect([bullet.scaleX, ...place(bullet), hasEnded(bullet)]).toEqual([1, 0, 400, true]);

  const falling = fireBullet(
    tabelOf({ collisionType: FlightType.shell, collision: 0, moveSpeed: 5, otherSetting: 'fixPosition:1' }),
    7,
    9,
  );
  // With fixPosition the shell needs no target: it drops 150 straight down from its start, from 9
  // to -141, in 15 frames.
  expect(life(falling).frames).toBe(15);
  expect(place(falling)).toEqual([7, -141]);
});

test('a wheel stays on the field and slows down over enemies', () => {
  const columns = {
    collisionType: FlightType.wheel,
    collision: 9,
    damageFrames: 2000,
    damageFrequency: 20,
    moveSpeed: 10,
  };
  const bullet = fireBullet(tabelOf(columns), 0, 0);
  bullet.run();
  const [x, y] = [bullet.x, bullet.y];
  // Set by hand here, as no hit check runs in this test. The wheel reads it in its next frame and
  // then moves only 8.
  bullet.setIsContainCollision(true);
  bullet.run();
  expect(Math.hypot(bullet.x - x, bullet.y - y)).toBeCloseTo(8);
  bullet.setIsContainCollision(false);
  let [left, right, low, high] = [0, 0, 0, 0];
  // Long enough for the wheel to reach all four limits, yet short of its 2000 frames of life. The
  // limits are for its centre, so they lie half the box inside the field: 20 at the sides, 10 at
  // the top and the wall.
  for (let i = 0; i < 1900; i++) {
    bullet.run();
    [left, right] = [Math.min(left, bullet.x), Math.max(right, bullet.x)];
    [low, high] = [Math.min(low, bullet.y), Math.max(high, bullet.y)];
  }
  expect([left, right, low, high]).toEqual([20 - SIDE, SIDE - 20, 10 - 392, TOP - 10]);
});

test('a chariot drives from the wall to the top in its target column, within the field', () => {
  const columns = {
    collisionType: FlightType.chariot,
    collision: 9,
    damageFrequency: 20,
    hitCounts: 9,
    moveSpeed: 5,
    bulletPosition: 6,
  };
  const bullet = fireBullet(tabelOf(columns), 0, 0, targetAt(400, 0));
  bullet.run();
  // The chariot ignores the start point that it was given. Its target at x 400 is outside the
  // field, so its column is moved in to 340, where the whole box fits. The first frame only places
  // it on the wall.
  expect(place(bullet)).toEqual([SIDE - 20, -392]);
  const { frames } = life(bullet);
  // Counts the frames after that first one. The box must leave the top completely, so it drives
  // 1059 plus half its height of 20: 1069 at 10 per frame, which makes 107.
  expect(frames).toBe(Math.ceil((TOP + 392 + 10) / 10));
});

test('a flamethrower follows its target, and after a while turns to another one', () => {
  const columns = {
    collisionType: FlightType.flamethrower,
    collision: 1,
    prefabName: RAY,
    damageFrames: 900,
    damageFrequency: 10,
    moveSpeed: 15,
  };
  const target = targetAt(100, 0);
  const bullet = fireBullet(tabelOf(columns), 0, 0, target);
  Object.assign(target, { x: 100, y: 100 });
  run(bullet, MyTS.changeTargeLeftFrames);
  // The countdown has just reached 0, but the request comes only in the following frame. Until
  // then the flame stays on its moved target.
  expect([Math.round(bullet.bulletAngle), asked]).toEqual([45, []]);
  next = targetAt(-100, 100);
  // Turns by 30 degrees per frame from 45 to 135 and then holds. There is still just one request,
  // although the countdown was below 0 during the turn.
  const angles = [1, 2, 3, 4].map(() => {
    bullet.run();
    return Math.round(bullet.bulletAngle);
  });
  expect([angles, asked]).toEqual([[75, 105, 135, 135], [2]]);
});

test('a fire dragon releases a big fire at its target and small ones on its way, then leaves the field', () => {
  const columns = {
    collisionType: FlightType.fireDragon,
    collision: 9,
    bulletCounts: 9,
    moveSpeed: 2,
    bulletPosition: 6,
  };
  const bullet = fireBullet(tabelOf(columns), 0, 0, targetAt(50, 100));
  const [big, small]: number[][] = [[], []];
  while (!bullet.isArrive) {
    bullet.run();
    if (bullet.isActivation) big!.push(bullet.getCollisionPosY());
    if (bullet.subsidiaryBulletActive) small!.push(bullet.getCollisionPosY());
    // Takes the small fire, so that the same one isn't counted again in the next frame.
    bullet.subsidiaryBulletActive = false;
  }
  expect(big).toHaveLength(1);
  // The dragon flies 4 per frame, so it can miss an exact height by almost that much.
  expect(Math.abs(big![0]! - 100)).toBeLessThan(4);
  expect(small).toHaveLength(9);
  // Nine fires at equal distances, the first at the wall's height of -392 and the last near 507.
  small!.forEach((y, i) => expect(Math.abs(y - (-392 + 112.375 * i))).toBeLessThan(4));
  expect(bullet.x).toBe(50);
  // The dragon ends only when it is a whole field height above the top.
  expect(bullet.y).toBeGreaterThan(TOP + 1334);
});

test('a typhoon moves to the height of its targets and stays on the field', () => {
  const columns = {
    collisionType: FlightType.typhoon,
    collision: 9,
    damageFrames: 900,
    damageFrequency: 20,
    moveSpeed: 5,
    bulletPosition: 6,
  };
  const bullet = fireBullet(tabelOf(columns), 0, 0, targetAt(200, 0));
  next = targetAt(200, 25);
  // The first frame finds the typhoon at its target's height and asks for a new place. The other
  // three cover the 25 units in steps of 10, 10 and 5. Only the height changes, and x stays at 0.
  run(bullet, 4);
  expect([place(bullet), asked]).toEqual([[0, 25], [3]]);
  next = targetAt(200, 900);
  // One frame is spent on the request, so only the second moves, from 25 to 35.
  run(bullet, 2);
  expect(place(bullet)).toEqual([0, 35]);
  // The target at 900 is above the field, so the typhoon stops at 657, where its upper edge
  // touches the top.
  run(bullet, 100);
  expect(place(bullet)).toEqual([0, TOP - 10]);
  next = null;
  run(bullet, 2);
  expect(hasEnded(bullet)).toBe(true);
});

test('a wall laser crosses the field once', () => {
  const bullet = fireBullet(
    tabelOf({
      collisionType: FlightType.wallLaser,
      collision: 9,
      damageFrequency: 50,
      moveSpeed: 5,
      bulletPosition: 6,
    }),
  );
  const { frames, hurt } = life(bullet);
  // With a frequency of 50 the fourth damage would fall in frame 151, but the laser has left the
  // field by then.
  expect([frames, hurt]).toEqual([108, [1, 51, 101]]);
});
