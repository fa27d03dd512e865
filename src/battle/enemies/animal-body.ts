import type { Prefab } from '../../engine/assets/asset.ts';
import { Node } from '../../engine/node/node.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { AnimalFigure } from './animal-figure.ts';
import type { AnimalTabel } from './animal-tabel.ts';

/** Styles of the numbers and words that fly off an enemy, as in `HitDamage`. */
export const FloatingStyle = { damage: 1, heal: 2, word: 6 } as const;

/** An enemy's position, hit box and figure. */
export class AnimalBody extends Node {
  readonly figure: AnimalFigure;

  /** `templates`: the nodes of state effects, which are cloned for this enemy. */
  constructor(
    readonly animalTabel: AnimalTabel,
    prefab: Prefab | null,
    templates: Node,
  ) {
    super(animalTabel.animalName);
    this.figure = new AnimalFigure(this, prefab, animalTabel, templates);
  }

  getCollisionPosX(): number {
    return this.x + this.figure.box.x * this.scaleX;
  }
  getCollisionPosY(): number {
    return this.y + this.figure.box.y * this.scaleX;
  }
  getCollisionHarfWidth(): number {
    return (this.figure.box.width * this.scaleX) / 2;
  }
  getCollisionHarfHeight(): number {
    return (this.figure.box.height * this.scaleX) / 2;
  }

  /** Distance to the line at which the enemy stops. */
  getAttackDistance(): number {
    return this.y - this.animalTabel.attackRangePosY;
  }

  dodgeBullet(): void {
    this.say('闪避');
  }

  say(word: string, isCritical = false): void {
    this.showFloating(word, FloatingStyle.word, isCritical);
  }

  protected showFloating(text: string | number, style: number, isCritical = false): void {
    const [x, y] = [this.getCollisionPosX(), this.getCollisionPosY()];
    const number = style === FloatingStyle.damage ? ObjectPond.getDamageNumber() : ObjectPond.getHitDamage();
    number?.setAttri(x, y, text, style, isCritical);
  }

  // Not called in this client
  getAnimalScale(): number {
    return this.scaleX;
  }
}
