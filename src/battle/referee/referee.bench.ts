/*
 * Measures how long the collision pass takes with a full field of bullets and enemies. The same
 * crowd is measured twice, first with bullets that only hit flying enemies and then with bullets
 * that hit all. The difference, divided by the hits, is the price of one hit. Moving and replacing
 * bullets happens between the timed stretches.
 */
import type { BenchRow } from '../../../tools/bench/row.ts';
import { FlightType } from '../../config/kinds.ts';
import { rowOf } from '../../config/testing.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { Node } from '../../engine/node/node.ts';
import { type PlainBundle, resetEngine, until } from '../../engine/testing.ts';
import { Bullet, BulletMark } from '../bullets/bullet.ts';
import { BulletTabel } from '../bullets/bullet-tabel.ts';
import { BulletViews } from '../bullets/bullet-views.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';
import { AnimalHandle } from '../enemies/animal-handle.ts';
import type { AnimalManager } from '../enemies/animal-manager.ts';
import { AnimalTabel } from '../enemies/animal-tabel.ts';
import { CollisionPass } from './collision-pass.ts';
import { collisionTypes } from './collision-types.ts';
import { PetBulletManager } from './pet-bullet-manager.ts';

const ENEMIES = 300;
const BULLETS = 600;
/**
 * Must be even: `measure` takes the median at index `FRAMES / 2`, and a fraction would find
 * nothing.
 */
const FRAMES = 600;
/** Milliseconds per frame. */
const LIMIT = 1.5;
/** Fewest hits per frame that count as a battle. */
const HITS = 50;

const BULLET = 'Bullet/box';
const ENEMY = 'Animal/box';
const prefabs = {
  [BULLET]: [
    'prefab',
    {
      name: 'view',
      children: [{ name: 'effect', children: [{ name: 'collision', width: 40, height: 20 }] }],
    },
  ],
  [ENEMY]: ['prefab', { name: 'view', children: [{ name: 'box', y: 25, width: 40, height: 50 }] }],
} satisfies PlainBundle;

/** Most bullets have a turned hit rectangle. Some have a box, and some are areas that hit twice a second. */
const COLLISION_TYPES = [
  ...Array<FlightType>(6).fill(FlightType.shot),
  FlightType.boxShot,
  FlightType.ground,
];

/** `attackType` of bullets that hit all enemies, and of those that only hit flying ones. */
const ALL = 1;
const FLYING = 3;

export default async function bench(): Promise<BenchRow[]> {
  resetEngine({ resources: prefabs });
  await until(BulletViews.load([BULLET]));
  const enemy = await until(ObjectPond.readyLoad(ENEMY));
  // Floating numbers aren't measured here.
  ObjectPond.getHitDamage = () => null;
  const bounds = { rootWidth: 720, rootHeight: 1334, minPosY: -392, maxPosY: 488 };
  const roleAttriStru = Object.assign(new PetAttriStru(), { attack: 1 });
  // Has to be set before the first `measure`, because `fly` hands `roleAttriStru` to each new
  // bullet.
  Object.assign(MyTS, {
    ...bounds,
    animalSceneGround: new Node(),
    roleAttriStru,
    damageMin: 1,
    damageMax: 1,
  });

  const handle = crowd(enemy);
  const touching = measure(handle, FLYING);
  const hitting = measure(handle, ALL);
  // Milliseconds to microseconds: 2 ms against 1.2 ms with 100 hits a frame gives 0.8 / 100 * 1000
  // = 8 µs.
  const each = ((hitting.milliseconds - touching.milliseconds) / hitting.hits) * 1000;
  // Only the first row has a time limit. The second passes on its number of hits, since a price
  // drawn from a few hits would say little.
  return [
    {
      name: `${BULLETS} bullets held against ${ENEMIES} enemies`,
      value: `${touching.milliseconds.toFixed(3)} ms a frame (under ${LIMIT})`,
      pass: touching.milliseconds < LIMIT,
    },
    {
      name: `a hit, with what the server is told of it: ${hitting.hits.toFixed(0)} in a frame`,
      value: `${each.toFixed(1)} µs`,
      pass: hitting.hits > HITS,
    },
  ];
}

/** The median time of a frame, and the hits per frame. */
function measure(handle: AnimalHandle, attackType: number): { milliseconds: number; hits: number } {
  // A new manager for each run, so that no bullets of the run before are left. Its `init` isn't
  // called, so it has no layers and listens to no events.
  const manager = new PetBulletManager();
  const animalManager = { animalHandleArr: [handle] } as unknown as AnimalManager;
  const pass = new CollisionPass(manager, animalManager, new PlaySoundManager());
  const tabels = COLLISION_TYPES.map((type) => tabelOf(type, attackType));
  let hits = 0;
  // Kept in a constant because the same function must be given again to remove the listener. Left
  // in place, it would add its own cost to the next run.
  const count = () => hits++;
  GameEvent.addEventListener(EventString.UpdateSelfBulletTabelBattleInfoStru, count);
  const times = Array.from({ length: FRAMES }, () => {
    // Outside the timed stretch, so that creating bullets doesn't count.
    fly(manager, tabels);
    const begun = performance.now();
    pass.collisionCheck();
    return performance.now() - begun;
  });
  GameEvent.removeEventListener(EventString.UpdateSelfBulletTabelBattleInfoStru, count);
  // The median keeps single slow frames, such as those at the start, from distorting the time. The
  // hits are an average over all frames.
  return { milliseconds: times.sort((a, b) => a - b)[FRAMES / 2]!, hits: hits / FRAMES };
}

/** Enemies that are too strong to die. */
function crowd(enemy: Prefab | null): AnimalHandle {
  // Without speed the crowd keeps its places, so both runs meet the same field.
  const row = rowOf('animalTable', { id: 1, blood: 1e9, speedY: 0, speedX: '0', animalScale: 1000 });
  const handle = new AnimalHandle(new AnimalTabel(row), enemy, new Node());
  const ups = { bloodUp: 1, damageUp: 1, armorUp: 1, reduceDamageUp: 1, dodgeUp: 1 };
  const spawn = { id: 1, levAnimalId: 1, ups, skillSelectTabel: null };
  for (let i = 0; i < ENEMIES; i++) {
    // Sines scatter the enemies without a random source, so each run of the benchmark gets the
    // same places. The height runs from 48 - 440 = -392 to 48 + 440 = 488, which are `minPosY` and
    // `maxPosY`.
    handle.addAnimal(spawn, 340 * Math.sin(i * 1.7), 48 + 440 * Math.sin(i * 2.3), false);
  }
  return handle;
}

function tabelOf(collisionType: FlightType, attackType: number): BulletTabel {
  const tabel = new BulletTabel();
  const collision = collisionType === FlightType.shot ? 1 : 9;
  const row = rowOf('skillTable', {
    id: 1,
    bulletName: 'shot',
    prefabName: BULLET,
    collisionType,
    collision,
    attackType,
    moveSpeed: 6,
    otherSetting: 'moveType:2',
    damageFrames: 100,
    damageFrequency: 20,
  });
  tabel.init(1, row);
  return tabel;
}

/** Runs one frame of all bullets, and replaces those that have ended. */
function fly({ petBulletData }: PetBulletManager, tabels: BulletTabel[]): void {
  let count = 0;
  for (const [type, bullets] of petBulletData.bulletArrs) {
    for (const bullet of bullets) bullet.run();
    const flying = bullets.filter((bullet) => !collisionTypes[type]!.isOver(bullet));
    // Changes the list in place, because `bulletArrs` holds this very array. Ended bullets are
    // just dropped, without `bulletOver`, so they release nothing.
    bullets.splice(0, bullets.length, ...flying);
    count += flying.length;
  }
  // Fills up from the survivors to `BULLETS`. In the first frame all 600 are new, which makes 75
  // rounds of the eight types: 450 shots, 75 boxes and 75 areas.
  for (; count < BULLETS; count++) {
    const bullet = new Bullet(tabels[count % tabels.length]!);
    bullet.init(MyTS.roleAttriStru!);
    bullet.setBulletView();
    bullet.reset();
    bullet.giveStartPosition(300 * Math.sin(count * 1.3), 300 * Math.sin(count * 0.7));
    bullet.giveBulletMark(BulletMark.target);
    petBulletData.getBulletArrByCollisionType(bullet.bulletTabel.collisionType)!.push(bullet);
    // A new bullet also runs once before the check, as the survivors have done above.
    bullet.run();
  }
}
