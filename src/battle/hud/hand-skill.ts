/*
 * Runs an energy-priced button that casts a list of skills in rotation. The nodes stay hidden
 * until the event about loaded bullet data, which fills in the texts and icon and connects the
 * click. From then on `run` adds energy in each frame, and a click either shows a cue or hands the
 * current skill to the bullet manager, pays and moves on to the next skill. `classOver` must be
 * called at the end to drop the listener.
 */
import { audioManager } from '../../core/audio/audio-manager.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { SkillIconPath } from '../../ui/toolbox/paths.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { Cue } from '../core/cue.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import type { PetBulletManager } from '../referee/pet-bullet-manager.ts';

const RED = 0xff0000;
const GREEN = 0x00ff00;

const MAX_ENERGY = 1000;
const ENERGY_COST = 150;
/** Energy gained in each battle frame. */
const ENERGY_PER_FRAME = 0.05;

const PARTS = { needEnergy: Label, curEnergy: Label, handSkillLevBack: Node, handSkillLevIcon: Sprite };

/**
 * The button with which the player casts arcane skills, for energy. Each use switches to the next skill, which can't
 * begin before the last one is over. Energy starts at 0 in each battle and grows with time alone. Damage:
 * `content/tables/battle/skills/arcane.ts`.
 */
export class HandSkill {
  private readonly ui: Bound<typeof PARTS>;
  private handBulletEnergy = 0;
  /**
   * Counts successful casts and is never reset. With two skills, turns 0, 1 and 2 give the first,
   * the second and the first again.
   */
  private turn = 0;

  constructor(
    view: Node,
    private readonly pet_bulletManager: PetBulletManager,
  ) {
    this.ui = bindParts(view, PARTS);
    for (const node of this.nodes) node.active = false;
    GameEvent.addEventListener(EventString.PetBulletDataLoadOver, this.petBulletDataLoadOver, this);
  }

  private get nodes(): Node[] {
    const { needEnergy, curEnergy, handSkillLevBack, handSkillLevIcon } = this.ui;
    return [needEnergy.node, curEnergy.node, handSkillLevBack, handSkillLevIcon.node];
  }

  private get pets() {
    return this.pet_bulletManager.petBulletData.handPetArr;
  }

  /**
   * Undefined when the list is empty, as 0 % 0 is NaN and no element has that index. The callers
   * check for this and then leave the button hidden and the energy at 0.
   */
  private get pet() {
    return this.pets[this.turn % this.pets.length];
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  private petBulletDataLoadOver(): void {
    if (!this.pet) return;
    for (const node of this.nodes) node.active = true;
    this.ui.needEnergy.text = `需求：${ENERGY_COST}`;
    this.showEnergy();
    this.showIcon();
    onClick(this.ui.handSkillLevIcon, () => this.clickHandSkillBtn());
  }

  run(): void {
    if (!this.pet) return;
    // From 0, the price of 150 is reached after about 3000 frames.
    if (this.handBulletEnergy < MAX_ENERGY) this.handBulletEnergy += ENERGY_PER_FRAME;
    this.showEnergy();
  }

  private showIcon(): void {
    resourceManager.loadSprite$(SkillIconPath + this.pet!.bulletTabel.icon, this.ui.handSkillLevIcon);
  }

  private showEnergy(): void {
    this.ui.curEnergy.text = `${Math.floor(this.handBulletEnergy)}/${ENERGY_COST}`;
    this.ui.curEnergy.color = this.handBulletEnergy < ENERGY_COST ? RED : GREEN;
  }

  private clickHandSkillBtn(): void {
    // Both are read before the cast changes them, so the manager gets the energy from before the
    // payment: with 400 stored it receives '400', and 250 remain.
    const { pet, handBulletEnergy } = this;
    if (!pet || handBulletEnergy <= ENERGY_COST) Cue.addCue('手动技能，能量不足！');
    else if (this.pets.some(({ petActive }) => petActive)) Cue.addCue('正在释放技能，请稍后释放');
    else {
      pet.setPetActive(true);
      this.pet_bulletManager.addBulletByPet(pet, 'hand', pet.bulletTabel.id, String(handBulletEnergy));
      audioManager.playEffect('superStart');
      this.handBulletEnergy -= ENERGY_COST;
      this.showEnergy();
      // Must come before `showIcon`, which finds the skill through `turn`.
      this.turn++;
      this.showIcon();
    }
  }
}
