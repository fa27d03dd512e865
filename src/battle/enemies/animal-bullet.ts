import { Node } from '../../engine/node/node.ts';
import { ObjectPond } from '../core/object-pond.ts';
import type { Animal } from './animal.ts';

/** Units a frame. */
const SPEED = 3;

/** What an enemy throws at the wall. It hits whatever becomes of the enemy. */
export class AnimalBullet extends Node {
  serverId = 0;
  animalDamage = 0;
  private prefab = '';
  private figure: Node | null = null;

  /** Starts where that enemy shoots. */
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
    // Another kind may have thrown it meanwhile.
    if (!figure || this.prefab !== prefab) return;
    this.figure = figure;
    this.addChild(figure);
  }

  run(): void {
    this.y -= SPEED;
  }
}
