import type { Bullet } from '../bullets/bullet.ts';
import type { Animal } from '../enemies/animal.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';

interface Release {
  /** The reason, for the server. `triggerContent` is by default the skill's id and this type. */
  triggerType: string;
  triggerContent?: string;
  /** Start point; by default the centre of the bullet's hit area. */
  x?: number;
  y?: number;
  hitAnimal?: Animal;
}

/** Fires the skills that a bullet releases. They use the combat values of the bullet's shooter. */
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
