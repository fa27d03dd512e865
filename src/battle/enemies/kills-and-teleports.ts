/*
 * Shows a short flash where an enemy is killed at once, and moves enemies to another place after a
 * hold. Both begin with a game event, which clones a template into the upper layer and puts an
 * entry with a frame counter in a list. `run` counts these entries down once per call, removes the
 * nodes and, for a teleport, sets the enemy's new position.
 */
import { clone } from '../../engine/assets/instantiate.ts';
import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';

/** Frames that the flash of an instant kill is shown. */
const FLASH = 18;
/** Frames that an enemy is held before it is teleported. */
const HOLD = 100;

const TEMPLATES = { seckill: Node, transHold: Node };

interface TransAnimalStru {
  leftFrame: number;
  readonly animal: Animal;
  readonly endPosX: number;
  readonly endPosY: number;
  readonly transHold: Node;
}

/**
 * Flashes of instant kills, and teleports of enemies. Their chances are decided in `src/battle/referee/damage.ts` and
 * `hits.ts` beside it.
 */
export class SpecialSkills {
  private readonly flashes: { leftFrame: number; readonly node: Node }[] = [];
  private readonly transAnimalArr: TransAnimalStru[] = [];

  private readonly templates: Bound<typeof TEMPLATES>;

  constructor(specialSkill: Node) {
    this.templates = bindParts(specialSkill, TEMPLATES);
    GameEvent.addEventListener(EventString.SeckillAnimal, this.seckillAnimal, this);
    GameEvent.addEventListener(EventString.TransAnimal, this.transAnimal, this);
  }

  /** The effects are removed with the battle's layers. */
  classOver(): void {
    // The listeners were added with `this` as their owner, so this one call removes both.
    GameEvent.removeListenersOf(this);
  }

  run(): void {
    // Backwards, because `splice` moves the later entries down and a forward loop would skip one.
    for (let i = this.flashes.length - 1; i >= 0; i--) {
      const flash = this.flashes[i]!;
      if (--flash.leftFrame > 0) continue;
      flash.node.destroy();
      this.flashes.splice(i, 1);
    }
    for (let i = this.transAnimalArr.length - 1; i >= 0; i--) {
      const { animal, endPosX, endPosY, transHold } = this.transAnimalArr[i]!;
      // Counts down before the check: an entry of 100 is finished in the 100th run. An enemy that
      // dies sooner loses its marker in the next run and is not moved.
      const isHeld = --this.transAnimalArr[i]!.leftFrame > 0;
      if (isHeld && animal.isLive) continue;
      if (animal.isLive) animal.setPosition(endPosX, endPosY);
      transHold.destroy();
      this.transAnimalArr.splice(i, 1);
    }
  }

  private seckillAnimal(x: number, y: number): void {
    this.flashes.push({ leftFrame: FLASH, node: this.show('seckill', x, y) });
  }

  private transAnimal(animal: Animal, endPosX: number, endPosY: number, skillId: number): void {
    // The marker stands at the destination, not at the enemy, and is raised by half the enemy's
    // height.
    const transHold = this.show('transHold', endPosX, endPosY + animal.getCollisionHarfHeight());
    transHold.setScale(animal.animalTabel.animalScale);
    this.transAnimalArr.push({ leftFrame: HOLD, animal, endPosX, endPosY, transHold });
    animal.changeRoleTarget();
    // Speed 0 for as many frames as the entry lasts, so the enemy does not walk while it waits.
    animal.addSpeedScale(0, HOLD, skillId);
    animal.say('传送');
  }

  private show(name: keyof typeof TEMPLATES, x: number, y: number): Node {
    const node = clone(this.templates[name]);
    node.active = true;
    node.setPosition(x, y);
    MyTS.uperNode.addChild(node);
    return node;
  }
}
