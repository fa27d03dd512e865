import type { Point } from '../../engine/node/matrix.ts';
import { Bullet, BulletMark } from '../bullets/bullet.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import type { Shot } from './shot.ts';

/** Start point of a bullet, from the column `bulletPosition`. */
const Start = { character: 1, shooter: 2, target: 3, given: 4, middle: 5, itself: 6 } as const;

/** The motion of a bullet that doesn't aim at a target. */
export interface Motion {
  /** Units per frame. */
  speedX: number;
  speedY: number;
  /** Direction of the picture. */
  radian: number;
  angle: number;
}

/** One flash of the lightning chain. It starts at an enemy, or at the shooter if `from` is null. */
interface Link {
  from: Animal | null;
  to: Animal;
}

/** Creates one bullet. Without `motion` it aims at the shooters' target. */
export function addBullet(
  manager: PetBulletManager,
  pet: Pet2,
  shot: Shot,
  motion?: Motion,
  link?: Link,
): Bullet {
  const { petBulletData } = manager;
  const { bulletTabel, lifeType } = pet;
  const { triggerType, triggerValue, triggerContent, isFirst, isSilent } = shot;
  if (pet === petBulletData.role) petBulletData.role.releaseBullet();
  const bullet = new Bullet(bulletTabel);
  bullet.init(pet.petAttriStru, pet.petReleaseBulletPosition);
  bullet.giveUploadServerData(triggerType, triggerValue, triggerContent, lifeType, isFirst, !isSilent);
  bullet.setBulletView();
  manager.layers.add(bullet);
  bullet.reset();
  bullet.isPlayAudio();
  spare(bullet, shot.hitAnimal);

  const start = link ? startOfLink(pet, link.from) : startOf(manager, pet, shot);
  if (start) bullet.giveStartPosition(start.x, start.y);
  if (link) {
    bullet.startAnimal = link.from;
    bullet.targetAnimal = link.to;
  } else if (motion) {
    bullet.giveBulletMark(BulletMark.given);
    bullet.giveMoveAttri(motion.speedX, motion.speedY, motion.radian, motion.angle);
  } else {
    bullet.giveBulletMark(BulletMark.target);
    bullet.targetAnimal = manager.targetAnimal;
  }
  petBulletData.getBulletArrByCollisionType(bulletTabel.collisionType)?.push(bullet);
  return bullet;
}

/** Splinters don't hit the enemy that they come from. */
function spare(bullet: Bullet, hitAnimal: Animal | null): void {
  const { id, otherSetting } = bullet.bulletTabel;
  if (!otherSetting.doNotHitAnimal) return;
  if (hitAnimal) bullet.collisionAnimal(true, hitAnimal);
  else MyTS.error('hitAnimal为null，', id);
}

function startOf(manager: PetBulletManager, pet: Pet2, { x, y }: Shot): Point | null {
  const { petBulletData, targetAnimal } = manager;
  const { id, bulletPosition } = pet.bulletTabel;
  switch (bulletPosition) {
    case Start.character:
      return {
        x: petBulletData.role.getAimiPosX(),
        y: pet.petReleaseBulletPosition.y + MyTS.roleBulletInitPosY,
      };
    case Start.shooter:
      return pet.petReleaseBulletPosition;
    case Start.target:
      return targetAnimal && middleOf(targetAnimal);
    case Start.given:
      return { x, y };
    case Start.middle:
      return { x: 0, y: 0 };
    case Start.itself:
      return null;
    default:
      MyTS.error('未知的bulletPosition：', id);
      return null;
  }
}

function startOfLink(pet: Pet2, from: Animal | null): Point {
  return from ? middleOf(from) : pet.petReleaseBulletPosition;
}

export function middleOf(animal: Animal): Point {
  return { x: animal.getCollisionPosX(), y: animal.getCollisionPosY() };
}
