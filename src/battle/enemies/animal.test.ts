/*
 * Plays enemies on a simulated field frame by frame and checks their position, blood, events and
 * messages to the server. Each test opens its own field first, then steps time with `run`. The
 * arrays from `collect` keep filling as events come, so they are requested before the events they
 * should hold. Some tests kill an enemy and get the same object back for a new one, since delayed
 * work must not touch its next user.
 */
import { afterEach, expect, test } from 'vitest';
import { WHITE } from '../../engine/look/color.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { BattleStatistics } from '../core/battle-statistics.ts';
import { GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import { AnimalBulletManager } from './animal-bullet-manager.ts';
import { BOTTLE } from './animal-tabel.ts';
import { type Field, openField } from './testing.ts';

let field: Field;

afterEach(() => field.close());

const wound = (animal: Animal, blood: number, isSeckill = false) =>
  animal.attacked(1, -blood, 2, isSeckill, false, 200005, 10110, 'ice', 10110, 3, 4);

test('an enemy attacks the wall at its interval, even if it dies meanwhile, and is struck back', async () => {
  field = await openField();
  const strikes = field.collect('AnimalAttackWall');
  MyTS.roleAttriStru!.attack = 100;
  MyTS.damageWhenAnimalAttack = 50;
  const animal = field.add();
  animal.setPosition(0, MyTS.minPosY + 10);
  // It walks for 10 frames, waits for 50, and does its damage 20 frames into the attack.
  field.run(10 + 49 + 19);
  expect([animal.y, strikes, animal.leftBlood]).toEqual([MyTS.minPosY, [], 100]);
  field.run();
  // The strike carries the enemy's damage of 10, and the wall returns 50 thousandths of the attack
  // of 100, so 100 blood becomes 95.
  expect([strikes, animal.leftBlood]).toEqual([[[animal.serverId, 10]], 95]);
  field.run(49);
  // The second strike is already scheduled, with the id and damage copied when the arm was lifted,
  // so a death one frame before it doesn't cancel it.
  animal.killAnimal();
  field.run();
  expect(strikes).toHaveLength(2);
});

test('the wall does not strike back at a new enemy that reuses the object of the attacker', async () => {
  field = await openField({ kinds: [{ damageFrame: 40 }] });
  MyTS.roleAttriStru!.attack = 100;
  MyTS.damageWhenAnimalAttack = 50;
  const animal = field.add();
  animal.setPosition(0, MyTS.minPosY);
  field.run(50);
  animal.killAnimal();
  field.run(30);
  // The delayed strike still holds this object. When it falls due, `born` has given the object a
  // new `serverId`, so `strike` finds that the ids differ and leaves the new enemy's blood alone.
  expect(field.add()).toBe(animal);
  field.run(20);
  expect(animal.leftBlood).toBe(100);
});

test('a shooting enemy stops at its line, and its projectile hits the wall even if the enemy dies', async () => {
  field = await openField({ kinds: [{ attackRange: 500, attackPrefab: 'sheep', animalScale: 500 }] });
  const bullets = new AnimalBulletManager();
  bullets.init(MyTS.uperNode);
  const strikes = field.collect('AnimalAttackWall');
  const shots = field.collect('AddAnimalBullet');
  const line = MyTS.minPosY + 440;
  const animal = field.add();
  animal.setPosition(5, line);
  const frames = (count: number) => {
    for (let i = 0; i < count; i++) {
      field.run();
      bullets.run();
    }
  };
  frames(50);
  expect([animal.y, shots]).toEqual([line, []]);
  frames(24);
  expect(shots).toEqual([[animal]]);
  // A shooter that dies doesn't finish its shot.
  frames(40);
  animal.killAnimal();
  // The projectile starts 40 above the shooter's position and falls by 3 per frame, this one included.
  frames(160 - 42);
  // The way down is 440 + 40 = 480, or 160 frames at 3 per frame; the strike comes one frame after
  // this check.
  expect(strikes).toEqual([]);
  frames(1);
  expect([shots.length, strikes]).toEqual([1, [[animal.serverId, 10]]]);
  bullets.classOver();
});

test.each([
  ['from edge to edge', '10000_2_9999', [320, 330, 330, 320], 32],
  ['to both sides of where it came', '10000_3_4', [-40, -30, -20, -10, 0, 10, 20, 30, 40, 30], 4],
])('an enemy swings %s', async (_, speedX, places, from) => {
  field = await openField({ kinds: [{ speedX }] });
  const animal = field.add();
  // Both rows move 10 per frame: frame 32 is at 320, frame 4 at -40. At the edge the enemy stays
  // at 330 for one frame as it turns.
  field.run(from - 1);
  const met = places.map(() => {
    field.run();
    return animal.x;
  });
  expect(met).toEqual(places);
});

test('a kill is reported once, and the object is reused for a new enemy', async () => {
  field = await openField({ kinds: [{ animalType: 3 }] });
  const kills = field.collect('KillAnimal');
  const counted = field.collect('UpdateSelfBulletTabelBattleInfoStru');
  const targets = field.collect('SetRoleTarget');
  const statistics = new BattleStatistics();
  const animal = field.add();
  const { serverId } = animal;
  animal.setTarget();
  animal.addState(1, 500, 10110);
  animal.addSpeedScale(0, 500, 10110);
  animal.resetLight();
  wound(animal, 60);
  wound(animal, 60);
  // 100 blood became 40, then -20, which killed; this third hit meets a dead enemy and returns at
  // once. Damage counts in full, hence 120 against 100 blood.
  wound(animal, 60);
  expect(kills).toEqual([[serverId, 10110, 12, true, false]]);
  expect(counted).toEqual([
    [10110, 2, 60],
    [10110, 2, 60],
    [10110, 1, 1],
  ]);
  expect(statistics.skills.get(10110)).toEqual({ id: 10110, killCounts: 1, totalDamage: 120 });
  statistics.classOver();
  expect(targets).toHaveLength(1);
  expect(field.sentMessages('C2S_AnimalDie')).toEqual([
    { data: [{ bframe: 0, dframe: 0, unitId: serverId }] },
  ]);
  const hit = {
    type: 1,
    damage: -60,
    totalCollisionCount: 2,
    unitId: serverId,
    bulletId: 200005,
    bulletPosX: 3,
  };
  expect(field.sentMessages('C2S_AttackAnimal')).toMatchObject([
    { animalDamageStruArr: [hit] },
    { animalDamageStruArr: [hit] },
  ]);

  field.run(30);
  expect(field.animals).toEqual([]);
  const next = field.add();
  expect(next).toBe(animal);
  expect([next.serverId > serverId, next.leftBlood, next.isLive]).toEqual([true, 100, true]);
  field.run(10);
  expect([next.y, next.isHasBadState]).toEqual([-10, false]);
  // `born` zeroes the light countdown without setting the colour, and `run` restores white only
  // when that countdown ends, so the red must be cleared separately for the new enemy.
  expect(next.figure.node.getComponent(Skeleton)!.color).toBe(WHITE);
});

test('a broken bottle gives its card, and one that reaches the wall is lost', async () => {
  field = await openField({ battleType: 5, kinds: [{ id: BOTTLE, blood: 2 }] });
  const gone = field.collect('DestroyBottle');
  const kills = field.collect('KillAnimal');
  const [broken, lost] = [field.add(BOTTLE), field.add(BOTTLE)];
  wound(broken, 1);
  wound(broken, 1);
  lost.setPosition(0, MyTS.minPosY);
  // Both death animations end in this time, and `DestroyBottle` is sent then, with true for the
  // broken bottle. `KillAnimal` comes from `die`, which an escaping bottle doesn't pass through.
  field.run(30);
  expect(gone).toEqual([
    [true, null],
    [false, null],
  ]);
  expect(kills).toEqual([[broken.serverId, 10110, 12, false, true]]);
});

test('the character changes its target when it has aimed at a world boss for a while', async () => {
  field = await openField({ kinds: [{ animalType: 13 }, { id: 2 }] });
  const targets = field.collect('SetRoleTarget');
  for (const kind of [1, 2]) field.add(kind).setTarget();
  field.run(599);
  expect(targets).toHaveLength(0);
  // The boss reaches 600 in the first of these frames, asks for a new target and stops counting.
  // The ordinary enemy gets to 999 without asking.
  field.run(400);
  expect(targets).toHaveLength(1);
});

test('an enemy is held before it is teleported, and stays if it dies meanwhile', async () => {
  field = await openField();
  const [alive, dead] = [field.add(), field.add()];
  for (const animal of [alive, dead]) GameEvent.dispathEvent('TransAnimal', animal, 7, 300, 10110);
  dead.killAnimal();
  field.run(90);
  // The object is used for a new enemy.
  expect(field.add()).toBe(dead);
  field.run(9);
  expect([alive.x, alive.y]).toEqual([0, 0]);
  field.run();
  expect([alive.x, alive.y]).toEqual([7, 300]);
  // The object now belongs to a new enemy, which the teleport requested for its predecessor must
  // not move.
  expect(dead.x).toBe(0);
  expect(MyTS.uperNode.children.filter(({ isValid }) => isValid)).toEqual([]);
});
