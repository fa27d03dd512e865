import { Node } from '../../engine/node/node.ts';
import { ObjectPond } from '../core/object-pond.ts';
import type { Animal } from './animal.ts';

/** Units per frame. */
const SPEED = 3;

/**
 * A projectile that an enemy fires at the wall. It does its damage even if the enemy has died meanwhile. The enemy
 * fires again and again, until it dies (`wall-attack.ts`).
 */
export class AnimalBullet extends Node {
  serverId = 0;
  animalDamage = 0;
  private prefab = '';
  private figure: Node | null = null;

  /** Starts at this enemy's muzzle. */
  setAttri({ animalTabel, animalDamage, figure, serverId, x, y }: Animal): void {
    this.serverId = serverId;
    this.animalDamage = animalDamage;
    this.setPosition(x + figure.attackPosition.x, y + figure.attackPosition.y);
    this.setScale(animalTabel.animalScale);
    if (animalTabel.attackPrefab !== this.prefab) this.show(animalTabel.attackPrefab);
  }

  private async show(prefab: string): Promise<void> {
    this.prefab = prefab;
    this.figure?.destroy();
    this.figure = null;
    const figure = await ObjectPond.getSpine(prefab);
    // The projectile may belong to another kind of enemy by now.
    if (!figure || this.prefab !== prefab) return;
    this.figure = figure;
    this.addChild(figure);
  }

  run(): void {
    this.y -= SPEED;
  }
}
