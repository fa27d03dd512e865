/*
 * Checks when shooters fire, where their bullets start and point, and what an attack or an ended
 * bullet sets off. A test opens a match with its own skill rows, places enemies, runs single
 * frames and then reads the bullets, the random draws or the messages sent. The tests share
 * `match`, which each of them opens anew and `afterEach` closes. Most expectations are
 * frame-exact, so the number of frames run before a check matters.
 */
import { afterEach, expect, test } from 'vitest';
import { FlightType, SkillType } from '../../config/kinds.ts';
import { BattleType } from '../../core/enums/game.ts';
import type { Bullet } from '../bullets/bullet.ts';
import type { tabelOf } from '../bullets/testing.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { importantStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import { type Match, openMatch } from './testing.ts';

type Skill = Parameters<typeof tabelOf>[0];

const USUAL_SHOT = 10010;

/** An area that lasts longer than any test. */
const lasting = {
  collisionType: FlightType.ground,
  collision: 9,
  damageFrames: 9999,
  damageFrequency: 9999,
} as const;

let match: Match;

afterEach(() => match.close());

/** Opens a match in which the robot, in the middle, has this main skill; `others` are skills that it releases. */
async function open(skill: Skill, ...others: Skill[]): Promise<void> {
  // `skill` is spread last, so a test can override any default, even `id` and `isActive`. With
  // 9999 frames between attacks, a test sees one attack unless it sets its own frequency.
  const main = {
    id: 10110,
    type: SkillType.main,
    isActive: 1,
    attackFrequency: 9999,
    ...lasting,
    ...skill,
  } as const;
  // With a range of 0, `isReady` asks for no target, so these skills fire on an empty field too.
  const released = {
    type: SkillType.released,
    isActive: 1,
    attackRange: 0,
    bulletPosition: 4,
    ...lasting,
  } as const;
  const skills = [main, ...others.map((other) => ({ ...released, ...other }))];
  // The enemy stands still and has blood for many hits, so angles and places stay predictable.
  match = await openMatch({ kinds: [{ blood: 1e6, speedY: 0 }], skills });
}

/** The number of bullets fired in each of the next frames. */
function shots(frames: number): number[] {
  // Counts by the growth of the list, which is right only while no bullet ends. The long
  // `damageFrames` of `lasting` sees to that.
  return Array.from({ length: frames }, () => {
    const before = match.bullets.length;
    match.run();
    return match.bullets.length - before;
  });
}

const places = (bullets: Bullet[]) =>
  bullets.map(({ startPosX, startPosY, bulletAngle }) => [startPosX, startPosY, bulletAngle].map(Math.round));

// The burst leaves no pause: its shots fall in frames 0, 2 and 4, and the next attack begins in
// frame 6. Without `extraAttackFrequecy` the three shots share one frame.
test.each<[string, Skill, number[]]>([
  ['one shot at a time', { attackFrequency: 4 }, [1, 0, 0, 0, 1, 0, 0, 0, 1]],
  [
    'a burst',
    { attackFrequency: 6, totalAttackCounts: 3, extraAttackFrequecy: 2 },
    [1, 0, 1, 0, 1, 0, 1, 0, 1],
  ],
  ['all at once', { attackFrequency: 6, totalAttackCounts: 3 }, [3, 0, 0, 0, 0, 0, 3, 0, 0]],
])('%s, from the first frame on', async (_, skill, counts) => {
  await open(skill);
  match.enemy(200, 300);
  expect(shots(9)).toEqual(counts);
});

test('without a target an attack does not begin, and further shots of one are lost', async () => {
  await open({ attackFrequency: 9, totalAttackCounts: 3, extraAttackFrequecy: 2, triggerRange: 500 });
  expect(shots(3)).toEqual([0, 0, 0]);
  const enemy = match.enemy(0, 400);
  expect(shots(2)).toEqual([0, 0]);
  // Call the next frame 0. Shots are due in frames 0, 2 and 4, and the last finds no enemy and is
  // dropped, not postponed. The next attack still begins in frame 9, with its second shot in frame
  // 11.
  enemy.setPosition(0, 0);
  // An attack that has begun aims at any enemy on the field.
  expect(shots(1)).toEqual([1]);
  enemy.setPosition(0, 400);
  expect(shots(2)).toEqual([0, 1]);
  enemy.killAnimal();
  expect(shots(3)).toEqual([0, 0, 0]);
  match.enemy();
  expect(shots(6)).toEqual([0, 0, 0, 1, 0, 1]);
});

// Rings and curtains go without a target only if `bulletCounts` is above 0; otherwise `isAimed`
// treats them like a single bullet.
test.each([
  ['one that is aimed waits for a target', {}, 0],
  ['a ring does not', { moreCountsType: 3, bulletCounts: 5 }, 5],
  ['a curtain does not', { moreCountsType: 4, bulletCounts: 9 }, 9],
])('on an empty field, %s', async (_, skill, bullets) => {
  await open(skill);
  expect(shots(1)).toEqual([bullets]);
});

test('the wait for the next attack begins when the bullet of a sustained attack has ended', async () => {
  await open({ attackFrequency: 5, damageFrames: 7, otherSetting: 'isSustain:1' });
  match.enemy(200, 300);
  const frames: number[] = [];
  // Bullets end during this test, so new ones are told by identity and not by the length of the
  // list.
  const known = new Set<Bullet>();
  for (let frame = 0; frame < 30; frame++) {
    match.run();
    for (const bullet of match.bullets) if (!known.has(bullet)) frames.push(frame);
    for (const bullet of match.bullets) known.add(bullet);
  }
  // 12 is the 7 frames of the bullet plus the 5 of the wait. Until `bulletOver` clears
  // `attackIng`, no new attack can begin.
  expect(frames).toEqual([0, 12, 24]);
});

// The enemy stands at 45 degrees. The fan's first bullet gets no motion from `fireFan`; the others
// turn from 45 by +10, -10 and +20. Seven ring bullets are 51 degrees apart, as 360 / 7 is rounded
// down, which leaves 54 for the last gap. The curtain's gap is 720 / 4 = 180, counted from the
// left edge at -360.
test.each<[string, Skill, number[][]]>([
  [
    'a fan',
    { moreCountsType: 1, moreCountsValue: 10, bulletCounts: 4 },
    [
      [0, 0, 0],
      [0, 0, 55],
      [0, 0, 35],
      [0, 0, 65],
    ],
  ],
  [
    'a ring',
    { moreCountsType: 3, bulletCounts: 4 },
    [
      [0, 0, 0],
      [0, 0, 90],
      [0, 0, 180],
      [0, 0, 270],
    ],
  ],
  [
    'a ring that does not close',
    { moreCountsType: 3, bulletCounts: 7 },
    [0, 51, 102, 153, 204, 255, 306].map((angle) => [0, 0, angle]),
  ],
  [
    'a curtain',
    { moreCountsType: 4, bulletCounts: 3, bulletPosition: 4 },
    [
      [-180, -392, 90],
      [0, -392, 90],
      [180, -392, 90],
    ],
  ],
  ['one on its target', { bulletPosition: 3 }, [[300, 300, 0]]],
])('%s', async (_, skill, bullets) => {
  await open(skill);
  match.enemy(300, 300);
  match.run();
  expect(places(match.bullets)).toEqual(bullets);
});

// For two bullets side by side the middle moves by half the distance, from 0 to 5. The first
// starts there and the second 10 to the left, at -5.
test.each<[string, Skill, number[][]]>([
  ['straight up', {}, [[0, 100, 90]]],
  [
    'in a fan',
    { bulletCounts: 3 },
    [
      [0, 100, 90],
      [0, 100, 100],
      [0, 100, 80],
    ],
  ],
  [
    'side by side',
    { moreCountsType: 2, bulletCounts: 2, bulletPosition: 4 },
    [
      [5, 100, 0],
      [-5, 100, 0],
    ],
  ],
])('the character shoots %s', async (_, skill, bullets) => {
  const shot = { moreCountsType: 1, moreCountsValue: 10, bulletCounts: 1, bulletPosition: 1 } as const;
  const row = {
    id: USUAL_SHOT,
    type: 1,
    isActive: 1,
    attackFrequency: 9,
    ...lasting,
    ...shot,
    ...skill,
  } as const;
  match = await openMatch({ battleType: BattleType.FreeMode, skills: [row] });
  const { role } = match.data;
  // The expected places stay around 0, so moving this node must not move the bullets.
  role.petNode!.x = 40;
  match.run();
  expect(places(match.bullets)).toEqual(bullets);
});

const ids = () => match.bullets.map(({ bulletTabel }) => bulletTabel.id);

// The two numbers lie on either side of the limit: for a chance of 0.3, 3001 still succeeds and
// 3002 fails.
test.each([
  [300, 3001, [10110, 10110]],
  [300, 3002, [10110]],
])(
  'with a chance of %i thousandths and the number %i a skill attacks again a second later',
  async (chance, number, skills) => {
    await open({});
    MyTS.extraAttackWhenAttack = chance;
    match.enemy(300, 300);
    importantStream.queue = [new RandomStru(1, number)];
    match.run(1);
    expect(match.uses).toEqual([['extra attack', 0.3]]);
    const before = match.bullets.length;
    // The additional attack comes exactly 39 frames after the first, so nothing may appear in the
    // 38 before.
    match.run(38);
    expect(match.bullets).toHaveLength(before);
    match.run(1);
    expect(ids().slice(before - 1)).toEqual(skills);
  },
);

test('an additional attack may follow the last shot only, even a lost one', async () => {
  await open({ totalAttackCounts: 3, extraAttackFrequecy: 2 });
  const enemy = match.enemy(300, 300);
  // Shots are due in frames 0, 2 and 4. These three frames hold two of them, and neither draws for
  // an additional attack. The third finds no enemy but still draws.
  match.run(3);
  expect(match.uses).toEqual([]);
  enemy.killAnimal();
  match.run(2);
  expect(match.uses).toEqual([['extra attack', 0]]);
});

test('a skill releases another one with every second attack', async () => {
  await open({ attackFrequency: 3, attackTriggerCounts: 2, attackTriggerArr: [11000] }, { id: 11000 });
  match.enemy(300, 300);
  // Ten frames hold attacks in frames 0, 3, 6 and 9, and every second one releases.
  match.run(10);
  expect(ids().filter((id) => id === 11000)).toHaveLength(2);
});

test('a bullet that ends is reported and releases skills at its place, but not at the end of the battle', async () => {
  const skill = { damageFrames: 3, bulletPosition: 3, overTriggerArr: [11000, 11001], attackFrequency: 5 };
  await open(skill, { id: 11000 }, { id: 11001, isActive: 0 });
  match.enemy(300, 200);
  match.run(4);
  // 11001 is missing because `addPet` ignores a skill that isn't active.
  expect(ids()).toEqual([11000]);
  expect(places(match.bullets)).toEqual([[300, 200, 0]]);
  const sent = () => match.field.sentMessages('C2S_BulletOver').length;
  expect(sent()).toBe(1);
  match.run(3);
  match.shooting.clasOver();
  // By now a second main bullet is out beside the released one. `clasOver` ends both directly,
  // without `bulletOver`, so two more messages are sent but nothing is released.
  expect([match.bullets, sent()]).toEqual([[], 3]);
});

test('the lightning chain connects enemies and releases an explosion at each', async () => {
  const chain = {
    collisionType: FlightType.chainLink,
    bulletCounts: 3,
    bulletPosition: 6,
    changeTargetRange: 100_000,
  } as const;
  await open({ id: 10170, ...chain, specialSkillArr: [12170] }, { id: 12170 });
  MyTS.lightningChainMinRange = 0.5;
  const enemies = [0, 90, 180, 270].map((x) => match.enemy(x, 200));
  match.shooting.targetAnimal = null;
  match.run();
  const links = match.bullets.filter(({ bulletTabel }) => bulletTabel.id === 10170);
  const places = links.map(({ startAnimal, targetAnimal }) =>
    [startAnimal, targetAnimal].map((each) => enemies.indexOf(each!)),
  );
  expect(places).toHaveLength(3);
  expect(places[0]![0]).toBe(-1);
  // `i` counts from 0 in the shortened list, so `places[i]` is the link before: each link starts
  // where that one ended and leads to a neighbour.
  for (const [i, [from, to]] of places.slice(1).entries()) {
    expect([from, Math.abs(from! - to!)]).toEqual([places[i]![1], 1]);
  }
  expect(ids().filter((id) => id === 12170)).toHaveLength(3);
});

test('a temporary shooter is removed after its last shot, and the next shooter waits for a frame', async () => {
  const burst = { totalAttackCounts: 2, extraAttackFrequecy: 1 };
  await open({ isActive: 0 }, { id: 11000, ...burst }, { id: 11001, ...burst });
  const why = { triggerType: '', triggerValue: 0, triggerContent: '', petAttriStru: MyTS.roleAttriStru };
  // `addPet` fires the first shot of each at once, before `shots` begins to count. Of the second
  // shots, the one of 11001 comes a frame late, because it moves to the index of the removed
  // shooter while the loop goes on.
  for (const id of [11000, 11001]) match.shooting.addPet({ id, ...why });
  expect(shots(3)).toEqual([1, 1, 0]);
});

test('a bullet can be requested by an event', async () => {
  await open({ isActive: 0 }, { id: 30230, type: 10 });
  const why = { triggerType: 'wall', triggerValue: 4, triggerContent: 'wall:4' };
  // `petType` must match the `type` of the row, since `addPet` looks the row up by both type and
  // id.
  GameEvent.dispathEvent(EventString.AddPetBullet, {
    id: 30230,
    ...why,
    petAttriStru: MyTS.roleAttriStru,
    petType: 10,
  });
  match.run(2);
  const [message] = match.field.sentMessages('C2S_AddBullet');
  expect(message!.data).toEqual([
    expect.objectContaining({ bulletId: 30230, triggerType: 'wall', triggerConent: 'wall:4' }),
  ]);
});
