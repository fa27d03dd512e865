import type { RowOf } from '../../config/tables/index.ts';
import { rowOf } from '../../config/testing.ts';
import type { NodeData } from '../../engine/assets/node-data.ts';
import { resetEngine, until } from '../../engine/testing.ts';
import { MyTS } from '../core/my-ts.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import { beginBattle } from '../core/testing.ts';
import type { Animal } from '../enemies/animal.ts';
import { collisionTypes } from '../referee/collision-types.ts';
import { Bullet, BulletMark } from './bullet.ts';
import { BulletTabel } from './bullet-tabel.ts';
import { BulletViews } from './bullet-views.ts';

/** A skill with these columns. All others have their default values. */
export function tabelOf(columns: Partial<RowOf<'skillTable'>>): BulletTabel {
  const row = rowOf('skillTable', { id: 1, bulletName: 'test', prefabName: BOX, ...columns });
  const bulletTabel = new BulletTabel();
  bulletTabel.init(row.id, row);
  return bulletTabel;
}

/** Views with a hit box of 40 by 20: around the bullet's position, or to the right of it. */
export const BOX = 'Bullet/box';
export const RAY = 'Bullet/ray';

const view = (x: number): NodeData => ({
  name: 'view',
  children: [
    { name: 'effect', children: [{ name: 'collision', x, width: 40, height: 20 }] },
    { name: 'bomb' },
  ],
});

/** Opens a field of 720 by 1334 for bullets. Returns the messages that are sent to the server. */
export async function openField(battleType = 1): Promise<ReturnType<typeof beginBattle>> {
  resetEngine({ resources: { [BOX]: ['prefab', view(0)], [RAY]: ['prefab', view(20)] } });
  const sent = beginBattle(battleType);
  Object.assign(MyTS, { rootWidth: 720, rootHeight: 1334, minPosY: -392, maxPosY: 488 });
  await until(BulletViews.load([BOX, RAY]));
  return sent;
}

/** A fake enemy to aim at. Its position may be changed. */
export function targetAt(x: number, y: number): Animal & { x: number; y: number } {
  const target = { x, y, isLive: true, isDieComplete: false };
  const place = { getCollisionPosX: () => target.x, getCollisionPosY: () => target.y };
  return Object.assign(target, place) as unknown as Animal;
}

/** Fires a bullet from this point at the target. It starts with its first `run`. */
export function fireBullet(bulletTabel: BulletTabel, x = 0, y = 0, target: Animal | null = null): Bullet {
  const bullet = new Bullet(bulletTabel);
  bullet.init(new PetAttriStru(), { x, y });
  bullet.setBulletView();
  bullet.reset();
  bullet.giveStartPosition(x, y);
  bullet.giveBulletMark(BulletMark.target);
  bullet.targetAnimal = target;
  return bullet;
}

export function hasEnded(bullet: Bullet): boolean {
  return collisionTypes[bullet.bulletTabel.collisionType]!.isOver(bullet);
}
