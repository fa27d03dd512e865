/*
 * Checks the timing of shooters and the movement, rapid fire, bullet change and attack animation
 * of the character, by driving frames by hand and reading public state. Tests of the bare shooter
 * build a `Pet2` directly. The others build a whole `Role2` on a small scene through `character`
 * and then call `run` once per frame. The character listens to global game events, so each of
 * those tests ends with `classOver`, or its role would still answer events sent by a later test.
 */
import { expect, test } from 'vitest';
import type { Figure } from '../../engine/assets/asset.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass } from '../../engine/testing.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import { Pet2 } from './pet2.ts';
import { Role2 } from './role2.ts';
import { openField, tabelOf, targetAt } from './testing.ts';

/**
 * Set anew by each call of `character`, so that a test can send touches and read the aim line of
 * its own role.
 */
let finger: Node;
let aimLine: Node;

/**
 * Sets the role up in the order that its methods need: the bullets and the node come first,
 * because `initRoleSke` and `initAttackData` read them. Battle type 5 is free mode, where the role
 * is active from the start; otherwise it stands still until it gets a target.
 */
async function character(
  battleType = 1,
  columns: Parameters<typeof tabelOf>[0] = {},
  weapon: Node | null = null,
): Promise<Role2> {
  await openField(battleType);
  const scene = new Node('scene');
  const node = new Node('role');
  // The scale is set before `initAttackData`, which keeps it as the size to restore, with a sign,
  // when the role turns.
  node.setScale(0.32);
  [finger, aimLine] = [new Node('touch'), new Node('aimLine')];
  for (const child of [finger, aimLine, node]) scene.addChild(child);
  stage.addChild(scene);
  const role = new Role2();
  role.bulletTabelArr = [tabelOf({ id: 10010, ...columns }), tabelOf({ id: 10020, attackFrequency: 24 })];
  role.initRoleData(finger, aimLine);
  role.initPet(node);
  role.initPetPosition(node, 1);
  role.initRoleSke(weapon);
  role.initAttackData();
  return role;
}

/** The character's x, and where it faces: 1 is left. */
const stand = (role: Role2) => [Number(role.petNode!.x.toFixed(2)), Math.sign(role.petNode!.scaleX)];

test('a skill waits between attacks, and a sustained attack delays that wait', () => {
  const pet = new Pet2();
  pet.bulletTabel = tabelOf({ attackFrequency: 10, totalAttackCounts: 2, otherSetting: 'isSustain:1' });
  pet.initAttackData();
  expect([pet.totalFrames, pet.leftAttackCounts]).toEqual([10, 2]);
  pet.attackSuccess(true);
  // While a sustained attack lasts, `run` counts only `sutianFrames`, so `totalFrames` stays at 0
  // however long it takes.
  for (let i = 0; i < 30; i++) pet.run();
  expect([pet.totalFrames, pet.sutianFrames, pet.getTriggerRange()]).toEqual([0, 30, 1]);

  pet.reduceSutitanPone = 90;
  // The smallest limit wins: 50 frames are asked for and 30 have passed, but only 10 are left up
  // to the maximum, as 90 are used already. So 10 are given and 30 - 10 = 20 remain.
  expect([pet.reduceSutitanFrames(50), pet.sutianFrames]).toEqual([10, 20]);
  pet.attackIng = false;
  pet.run();
  // One frame has passed, and 500 thousandths of a wait of 10 add 5, which makes 6. The runs after
  // it stop at 10, the full wait.
  pet.reduceFrequency(500);
  expect(pet.totalFrames).toBe(6);
  for (let i = 0; i < 30; i++) pet.run();
  expect(pet.totalFrames).toBe(10);
});

test('an arcane skill becomes inactive when all its bullets have ended', () => {
  const pet = new Pet2();
  pet.bulletTabel = tabelOf({ totalAttackCounts: 2 });
  pet.setPetAttriStru(Object.assign(new PetAttriStru(), { petType: 4 }));
  pet.initPet(new Node());
  const shown = [1, 2, 1, 2].map((shot) => {
    if (shot === 1) {
      pet.setPetActive(true);
      // Sets the count of ended bullets back to 0. Without it the second round would count 3 and
      // 4, never equal 2, and leave the skill active.
      pet.readyAttack();
    }
    pet.addDeleteAttackCounts();
    return [pet.petActive, pet.petNode!.active];
  });
  expect(shown).toEqual([
    [true, true],
    [false, false],
    [true, true],
    [false, false],
  ]);
});

test('the character waits for a target and walks under it, without turning for one just behind', async () => {
  const role = await character();
  role.run();
  expect([role.isReleaseBullet, ...stand(role)]).toEqual([false, 0, 1]);

  // It faces left, and its shots start 40 to the left of its position
  const target = targetAt(-43, 0);
  GameEvent.dispathEvent(EventString.RoleLockTarget, target);
  const walk = (x: number, frames: number) => {
    Object.assign(target, { x });
    for (let i = 0; i < frames; i++) role.run();
    return stand(role);
  };
  // The shots start at -40, so the target is 3 ahead: one full step of 2, then a last one of just
  // 1.
  expect(walk(-43, 1)).toEqual([-2, 1]);
  expect(walk(-43, 1)).toEqual([-3, 1]);
  expect(role.getAimiPosX()).toBe(-43);
  // The target is 20 behind the shots but still not behind the body by more than 40, so the role
  // steps back 0.8 without turning.
  expect(walk(-23, 1)).toEqual([-2.2, 1]);
  // Now the target is 62.2 to the right of the body, beyond 40, so the role turns and walks
  // forward by 2.
  expect(walk(60, 1)).toEqual([-0.2, -1]);
  expect(role.petReleaseBulletPosition.x).toBe(role.petNode!.x);
  role.classOver();
});

test('in free mode the character follows the finger and stays on the field', async () => {
  const role = await character(5);
  const touch = (event: string, x: number) => finger.emit(event, { x, y: 0 });
  expect([role.isReleaseBullet, aimLine.active]).toEqual([true, true]);
  touch('touch-start', 100);
  touch('touch-move', 103);
  role.run();
  // The finger is 3 to the right, within one backward step of 8, so the role backs up by exactly 3
  // and keeps facing left.
  expect(stand(role)).toEqual([3, 1]);
  touch('touch-move', 123);
  role.run();
  // The finger has moved 23 and the role 3, which leaves 20. That is more than 8, so it turns and
  // goes forward by 4.
  expect(stand(role)).toEqual([7, -1]);
  expect(aimLine.x).toBe(47);
  touch('touch-move', 2000);
  for (let i = 0; i < 200; i++) role.run();
  // The role stops at half the field's width, though the finger is much farther away.
  expect(stand(role)).toEqual([360, -1]);
  touch('touch-end', 2000);
  touch('touch-start', 50);
  role.run();
  // A new touch measures from where the role and finger are now, so putting the finger down
  // elsewhere doesn't move the role.
  expect(stand(role)).toEqual([360, -1]);
  role.classOver();
});

test('rapid fire follows after a number of shots, which a card may lower', async () => {
  const columns = { attackFrequency: 30, attackTriggerCounts: 99_999, attackTriggerData: '3_0.35' };
  const role = await character(1, columns);
  const shots = (count: number) => {
    for (let i = 0; i < count; i++) role.releaseBullet();
    return role.bulletTabel.getAttackFrequency();
  };
  expect(shots(10)).toBe(30);
  role.bulletTabel.upBulletTabel('attackTriggerCounts', 5, 4);
  // The lowered number 5 caps the large count still running. The fifth shot starts three fast
  // ones, with a wait of 10 (30 × 0.35 = 10.5), and after the third the wait is 30 again.
  expect([shots(4), shots(1), shots(2), shots(1)]).toEqual([30, 10, 10, 30]);
  expect([shots(4), shots(1)]).toEqual([30, 10]);
  role.classOver();
});

test('a super bullet replaces the usual shot at once, or after a full wait', async () => {
  const role = await character(5);
  role.releaseRoleBulletById(10020, true);
  role.run();
  // An immediate change starts the count at -1 and `run` raises it to 0; a change with a wait
  // starts at 0 and gives 1.
  expect([role.bulletTabel.id, role.totalFrames]).toEqual([10020, 0]);
  role.releaseRoleBulletById(10010, false);
  role.run();
  expect([role.bulletTabel.id, role.totalFrames]).toEqual([10010, 1]);
  role.releaseRoleBulletById(7, false);
  // An unknown id is reported and the current bullet stays.
  expect(role.bulletTabel.id).toBe(10010);
  role.classOver();
});

test('the weapon plays an attack for each shot, as fast as it can', async () => {
  const weapon = new Node('weapon');
  const skeleton = weapon.addComponent(Skeleton);
  const lengths = { idle: 1, walk: 1, atk: 0.7, show: 2 };
  const animations = Object.fromEntries(
    Object.entries(lengths).map(([name, length]) => [name, { length, tracks: [] }]),
  );
  // The role's node has no body or hand here, so the weapon is the only part that plays.
  skeleton.figure = { animations, parts: [], skins: {} } as unknown as Figure;
  const role = await character(5, {}, weapon);
  const after = async (frames: number) => {
    for (let i = 0; i < frames; i++) {
      role.run();
      await pass(1 / 60);
    }
    return skeleton.current()!.name;
  };
  // The attack animation ends after 14 frames
  role.palyAttackAction();
  expect(await after(8)).toBe('atk');
  // This attack comes too early and is only remembered. It starts when the first animation ends,
  // which is why the current animation differs from `first` afterwards.
  role.palyAttackAction();
  const first = skeleton.current();
  expect(await after(8)).toBe('atk');
  expect(skeleton.current()).not.toBe(first);
  expect(await after(14)).toBe('idle');
  role.battleOver('lose');
  expect(skeleton.current()!.name).toBe('show');
  role.classOver();
});
