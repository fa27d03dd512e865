import type { Bullet } from '../bullets/bullet.ts';
import type { Animal } from '../enemies/animal.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';

interface Release {
  /** For the server; without a content, this one with the skill's id. */
  triggerType: string;
  triggerContent?: string;
  /** Where it starts; the middle of the bullet, if nothing else is said. */
  x?: number;
  y?: number;
  hitAnimal?: Animal;
}

/** A bullet lets off other skills, with the figures of its own shooter. */
export function release(
  manager: PetBulletManager,
  bullet: Bullet,
  ids: readonly number[],
  { triggerType, triggerContent, x, y, hitAnimal }: Release,
): void {
  const { bulletTabel, petAttriStru, petReleaseBulletPosition } = bullet;
  for (const id of ids) {
    manager.addPet({
      id,
      triggerType,
      triggerValue: bulletTabel.id,
      triggerContent: triggerContent ?? `${bulletTabel.id}:${triggerType}`,
      petAttriStru,
      position: petReleaseBulletPosition,
      x: x ?? bullet.getCollisionPosX(),
      y: y ?? bullet.getCollisionPosY(),
      hitAnimal,
    });
  }
}
