/*
 * Turns a pet's timing figures into repeated heals, handed out through the `heal` callback. An
 * event registers the pet and loads its picture, and from then on `run()`, called once per battle
 * frame, does the counting. The frame countdown is shared: it decides both when to heal and
 * whether the picture shows.
 */
import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';

const PARTS = { bulletScene: Node, skillBloodReturnPosition: Node };

/**
 * The partner's skill that repairs the wall from time to time (`Skill.wallRepair`). How often and how much:
 * `content/tables/battle/skills/partners.ts`.
 */
export class HealingPet {
  private readonly ui: Bound<typeof PARTS>;
  private wallBloodReturnPet: Pet2 | null = null;
  private wallBloodRetrunNode: Node | null = null;
  private wallBloodReturnLeftFrame = 0;

  constructor(
    view: Node,
    private readonly heal: (skillId: number, amount: number) => void,
  ) {
    this.ui = bindParts(view, PARTS);
    GameEvent.addEventListener(EventString.TriggerWallBloodReturn, this.triggerWallBloodReturn, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  /** Called for each level. */
  reset(): void {
    this.wallBloodReturnLeftFrame = 0;
    if (this.wallBloodRetrunNode) this.wallBloodRetrunNode.active = false;
  }

  private async triggerWallBloodReturn(pet: Pet2): Promise<void> {
    // The first pet stays for good, as `reset()` doesn't clear it. It is stored before the await,
    // so a second event during the load can't add another picture.
    if (this.wallBloodReturnPet) return;
    this.wallBloodReturnPet = pet;
    const { bulletScene, skillBloodReturnPosition } = this.ui;
    const node = await ObjectPond.getSpine(pet.bulletTabel.prefabName);
    if (!node || !bulletScene.isValid) return;
    const { x, y } = skillBloodReturnPosition.worldPosition;
    bulletScene.addChild(node);
    node.setWorldPosition(x, y);
    // The load may end in the middle of a healing period, so the picture appears at once only if
    // one is running.
    node.active = this.wallBloodReturnLeftFrame > 0;
    this.wallBloodRetrunNode = node;
  }

  run(): void {
    const pet = this.wallBloodReturnPet;
    if (!pet) return;
    const { id, damage, damageFrames, damageFrequency } = pet.bulletTabel;
    if (MyTS.frame % pet.bulletTabel.getAttackFrequency() === 0) {
      pet.palyAttackAction();
      this.wallBloodReturnLeftFrame = damageFrames;
    }
    const left = this.wallBloodReturnLeftFrame;
    // Counts down from `damageFrames`: with 60 frames and a frequency of 20 it heals at 60, 40 and
    // 20, three times.
    if (left > 0 && left % damageFrequency === 0) this.heal(id, damage);
    if (left > 0) this.wallBloodReturnLeftFrame--;
    if (this.wallBloodRetrunNode) this.wallBloodRetrunNode.active = this.wallBloodReturnLeftFrame > 0;
  }
}
