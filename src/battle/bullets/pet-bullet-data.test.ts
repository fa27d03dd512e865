/*
 * Runs `PetBulletData` against the game's own tables and built bundles, from reading the skills to
 * firing their bullets. Before each test the engine and battle are reset and a scene with named
 * nodes is built, because setting up the shooters needs a view. The tests then fill the shared
 * `MyTS` with pets and skill changes, which has to happen before the skills are read, and open the
 * battle. Afterwards `classOver` empties the shooters again.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { loadTables } from '../../../tools/content/tables.ts';
import { FlightType } from '../../config/kinds.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { folderFiles } from '../../engine/platform/node-files.ts';
import { pass, resetEngine, until } from '../../engine/testing.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import { beginBattle } from '../core/testing.ts';
import { ToSkillStru } from '../core/to-skill-stru.ts';
import { PetBulletData } from './pet-bullet-data.ts';
import type { Pet2 } from './pet2.ts';
import { fireBullet, hasEnded, targetAt } from './testing.ts';

const PLACES = ['mouseTouchScene', 'role', 'robot', 'pet1', 'pet2', 'pet20', 'aimLine'];

/** Every bullet of the game ends within this many frames. */
const LONGEST = 1000;

let data: PetBulletData;
let scene: Node;

beforeEach(async () => {
  await loadTables();
  resetEngine(folderFiles('build/bundles'));
  beginBattle();
  // The field's top edge is thus at 667 and its lower edge at -392, so the nodes at -400 stand
  // just below it.
  Object.assign(MyTS, { rootWidth: 720, rootHeight: 1334, minPosY: -392, maxPosY: 488 });
  scene = new Node('scene');
  PLACES.forEach((name, i) => {
    const node = new Node(name);
    node.setPosition(10 * i, -400);
    scene.addChild(node);
  });
  stage.addChild(scene);
  data = new PetBulletData();
});

afterEach(() => data.classOver());

/**
 * Returns the promise without waiting, so that a test can act while the battle is still loading.
 */
const open = () => data.initBullet(scene);

function pet(petId: number, pos: number): PetAttriStru {
  return Object.assign(new PetAttriStru(), { petId, pos, attack: 100 });
}

/**
 * `resetSkillTabel` doesn't read `handle`: it passes a 4 of its own to `upBulletTabel`.
 */
function change(skillUpMark: number, skillTableAttri: string, value: number): ToSkillStru {
  return Object.assign(new ToSkillStru(), { skillUpMark, skillTableAttri, value, handle: 4 });
}

const skills = (pets: readonly Pet2[]) => pets.map(({ bulletTabel }) => bulletTabel.id);

test('all shooters of the player are placed, with their skills in order', async () => {
  const repairs: Pet2[] = [];
  const repair = (healer: Pet2) => repairs.push(healer);
  // The listener has to be there before the battle opens, since the event comes during the
  // opening.
  GameEvent.addEventListener(EventString.TriggerWallBloodReturn, repair);
  MyTS.petAttriStruArr = [pet(101010, 1), pet(101050, 2), pet(401020, 1), pet(7, 1)];
  MyTS.toSkillStruArr = [
    change(10180, 'isActive', 1),
    change(10110, 'damageUp', 1250),
    change(20140, 'damage', 1),
  ];
  await until(open());
  // Removed before the first expectation, so that a failing one doesn't leave the listener behind
  // for later tests.
  GameEvent.removeEventListener(EventString.TriggerWallBloodReturn, repair);

  expect(skills(data.petArr)).toEqual([10010, 10180, 10500, 10501, 10530, 30230]);
  expect(skills(data.handPetArr)).toEqual([20140]);
  expect(skills(repairs)).toEqual([10531]);
  expect(MyTS.isPetBulletDataLoadOver).toBe(true);
  // The character takes index 0 of `petArr`, so the first main skill is at index 1, while
  // `getMainBulletPetByOrder` counts from 1.
  expect([MyTS.activeMainSkillCounts, data.getMainBulletPetByOrder(1)]).toEqual([1, data.petArr[1]]);
  // A change also reaches a row that no shooter uses yet: 10110 is not active here.
  expect(data.getBulletTabelById(10110, 3)!.getShowDamage(100)).toBe(125);
  // Arcane skills are not among the levelled types, so the change of `damage` to 1 is not applied
  // and the row keeps its 30,000.
  expect(data.getBulletTabelById(20140, 20)!.damage).toBe(30_000);

  const [, robot, ninja] = data.petArr;
  expect([robot!.petNode, robot!.petNode!.parent]).toEqual([data.robotNode, scene]);
  expect(ninja!.petReleaseBulletPosition.y).toBeGreaterThan(-400 + 50);
  expect(data.handPetArr[0]!.petActive).toBe(false);
  await pass(0);
  expect(scene.getChild('pet1')).toBe(null);
  expect(scene.getChild('role')).toBe(data.role.petNode);
});

test('a card adds a main skill only once', async () => {
  await until(open());
  const before = data.petArr.length;
  // The row isn't active yet, so this call must add nothing.
  data.addMainBulletById(10110);
  expect(data.petArr).toHaveLength(before);
  const row = data.getBulletTabelById(10110, 3)!;
  row.upBulletTabel('isActive', 1, 4);
  data.addMainBulletById(10110);
  data.addMainBulletById(10110);
  expect(data.petArr).toHaveLength(before + 1);
  // `addMainBulletById` leaves the level to the card, so it still reads -1.
  // `addMainBulletByBulletTabel` would have raised it.
  expect([MyTS.activeMainSkillCounts, row.skillUpCounts]).toEqual([1, -1]);
  expect(data.getPetById(10110)).toBe(data.petArr.at(-1));
  // The id of a shot skill leads to the character, even if its current row is another one.
  expect(data.getPetById(10040)).toBe(data.role);
});

test.each<[string, number, PetAttriStru[], ToSkillStru[], string[]]>([
  ['a new player', 1, [], [], []],
  ['a player who can pick the skill as a card', 25, [], [], ['Bullet/lightning']],
  ['a skill that is active from the start', 1, [], [change(10170, 'isActive', 1)], ['Bullet/lightning']],
  ['a partner', 1, [pet(101050, 1)], [], ['Bullet/poison']],
])('loads only bullets that may be fired, with what they release: %s', (_, level, pets, changes, more) => {
  MyTS.myLev = level;
  MyTS.petAttriStruArr = pets;
  MyTS.toSkillStruArr = changes;
  // These are the first two steps of `initBullet`, without the shooters. The rows must exist
  // before changes can be applied to them.
  data.initBulletTabel();
  data.resetSkillTabel();
  const rare = ['Bullet/lightning', 'Bullet/dart', 'Bullet/poison'];
  // The exact comparison also fails if a rare view is listed that this player can't need.
  expect(data.prefabNames.filter((name) => rare.includes(name))).toEqual(more);
  expect(data.prefabNames).toEqual(
    expect.arrayContaining(['Bullet/roleBullet', 'Bullet/fireball', 'Bullet/fireBlast']),
  );
});

test('a battle that the player leaves while it loads adds no shooters', async () => {
  const opening = open();
  // `initBullet` has already read the skills by now and is waiting for the shooters, so the battle
  // ends in the middle of loading.
  data.classOver();
  await until(opening);
  expect([MyTS.isPetBulletDataLoadOver, data.petArr.length]).toEqual([false, 0]);
});

test('every bullet of the game belongs to a skill and ends', async () => {
  await until(open());
  // `findBelongBulletId` reports a released row without an owner as an error, and the log must
  // show none.
  expect(MyTS.traceLog).toBe('');
  const lists = [data.roleBulletTableArr, data.mainBulletTabelArr, data.petBulletTabelArr];
  const rows = [
    ...lists,
    data.wallBulletTabelArr,
    data.handBulletTabelArr,
    data.triggerBulletTabelArr,
  ].flat();
  const flying = rows.filter(({ collisionType }) => Object.values(FlightType).includes(collisionType));
  // Guards against a filter that lets hardly anything through, with which the check below would
  // pass without testing much.
  expect(flying.length).toBeGreaterThan(50);
  const target = targetAt(100, 300);
  const endless = flying.filter((row) => {
    const bullet = fireBullet(row, 0, -380, target);
    // Stops at the bullet's end or after `LONGEST` frames, so an endless bullet fails the test
    // instead of hanging it.
    for (let frame = 0; frame < LONGEST && !hasEnded(bullet); frame++) bullet.run();
    return !hasEnded(bullet);
  });
  // Comparing ids makes a failure name the skills whose bullets don't end.
  expect(endless.map(({ id }) => id)).toEqual([]);
});
