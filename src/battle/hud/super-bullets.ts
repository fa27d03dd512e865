import { audioManager } from '../../core/audio/audio-manager.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { toast } from '../../net/feedback.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { SkillIconPath } from '../../ui/toolbox/paths.ts';
import { at, type Bound, bindParts } from '../../ui/view/parts.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { SuperBulletEffect } from './super-bullet-effect.ts';

/**
 * The super bullets by the number of their buttons: the skill, the effect at its start, and the guide's entry about
 * it.
 */
const SUPER_BULLETS: Record<number, [skill: number, effect: string, lesson: number]> = {
  2: [Skill.superShell, 'Effect/superShell', 2002],
  3: [Skill.superSpray, 'Effect/superSpray', 2005],
  4: [Skill.superPierce, 'Effect/superPierce', 2006],
  5: [Skill.superBounce, 'Effect/superBounce', 2007],
};

/**
 * Energy that a super bullet costs, and the most that can be stored. Each killed enemy gives the `energy` of its kind
 * (`content/tables/battle/enemies`). A battle begins with half of the price; what is left at its end is lost.
 */
const ENERGY_COST = 1000;
const MAX_ENERGY = 2 * ENERGY_COST;

/** Heights of the energy bars, with the least height at which they can be seen. */
const BAR_HEIGHT = 235;
const LEAST_HEIGHT = 20;
const RELEASE_BAR = 147;
const RELEASE_REST = 75;

/** The fire below the character while a super bullet is active. */
const FIRE_EFFECT = 'Effect/rage';

const PARTS = {
  powerLabel: Label,
  poweBack: Node,
  powerMask: Node,
  releasePowerBack: Node,
  releasePowerMask: Node,
  releasePowerLabel: Label,
};

/**
 * The buttons for super bullets. For energy, a super bullet replaces the character's shot for
 * `rolePlusBulletLastFrames` frames (`content/tables/battle/battle-config.ts`), some for less (`lossSpeed`). Damage,
 * and the player's level that each needs: `content/tables/battle/skills/hero.ts`.
 */
export class SuperBullets {
  private readonly ui: Bound<typeof PARTS>;
  /** The glow of each button, by its skill. */
  private readonly glows = new Map<number, Node>();
  private readonly guideEntries: number[] = [];
  private readonly effects: string[] = [];
  private energy = ENERGY_COST / 2;
  private plusBulletLeftFrames = 0;
  /** Frames that the active super bullet uses up in each frame. */
  private lossSpeed = 1;
  private fire: Node | null = null;
  private readonly strike: SuperBulletEffect;

  constructor(
    view: Node,
    private readonly petBulletData: PetBulletData,
  ) {
    this.ui = bindParts(view, PARTS);
    this.strike = new SuperBulletEffect(view);
    for (const [number, row] of Object.entries(SUPER_BULLETS)) this.setUp(view, number, ...row);
    ObjectPond.readyLoad(FIRE_EFFECT);
    this.showRelease(false);
    this.updateRolePower(0);
  }

  private setUp(view: Node, number: string, id: number, effect: string, lesson: number): void {
    const path = `power/plusWidget/plusBtn${number}`;
    const { ring, button, glow } = bindParts(view, {
      ring: at(`power/plusWidget/BtnRing${number}`, Node),
      button: at(path, Sprite),
      glow: at(`${path}/btn${number}Effect`, Node),
    });
    const skill = this.petBulletData.roleBulletTableArr.find((row) => row.id === id);
    if (!skill || skill.roleLevel > MyTS.myLev) {
      ring.destroy();
      button.node.destroy();
      return;
    }
    resourceManager.loadSprite$(SkillIconPath + skill.icon, button);
    this.glows.set(id, glow);
    this.guideEntries.push(lesson);
    this.effects.push(effect);
    onClick(button, () => this.clickPlusBtn(id, effect));
  }

  /** Loads the effects' large pictures. Call it after the enemies have loaded, which would otherwise wait for them. */
  loadEffects(): void {
    for (const effect of this.effects) ObjectPond.readyLoad(effect);
  }

  private get isReleasing(): boolean {
    return this.plusBulletLeftFrames > 0;
  }

  /** Adds energy, up to the maximum. */
  updateRolePower(amount: number): void {
    this.energy = Math.min(MAX_ENERGY, this.energy + amount);
    this.ui.powerLabel.text = `${Math.floor(this.energy / 10)}%`;
    if (this.isReleasing) return;
    const height = BAR_HEIGHT * Math.min(1, this.energy / ENERGY_COST);
    this.ui.powerMask.height = height === 0 ? 0 : Math.max(LEAST_HEIGHT, height);
    const isFull = this.energy >= ENERGY_COST;
    if (isFull && this.glows.size) MyTS.hasHadFullEnergy = true;
    // The guide shows the first of these entries that the player doesn't know.
    if (isFull)
      for (const lesson of this.guideEntries) EventManager.TriggerListener(EventType.OnTriggerGuide, lesson);
    for (const glow of this.glows.values()) glow.active = isFull;
  }

  /** Activates a super bullet. It costs nothing to change to another one while the time lasts. */
  private clickPlusBtn(id: number, effect: string): void {
    const isBought = !this.isReleasing;
    if (isBought && this.energy < ENERGY_COST) {
      toast('能量不足', 1.5);
      return;
    }
    const { role } = this.petBulletData;
    this.lossSpeed = (role.getBulletTabelById(id)?.getValue('lossSpeed') ?? 1000) / 1000;
    if (isBought) {
      this.plusBulletLeftFrames = MyTS.rolePlusBulletLastFrames;
      this.updateRolePower(-ENERGY_COST);
      // The advice after a defeat needn't mention super bullets.
      MyTS.hasHadFullEnergy = false;
      this.showRelease(true);
      this.burn();
      this.strike.show(effect, role.petNode!);
      audioManager.playEffect('superStart');
    }
    role.releaseRoleBulletById(id, isBought);
    for (const [other, glow] of this.glows) glow.active = other !== id;
  }

  run(): void {
    this.strike.run();
    if (!this.isReleasing) return;
    this.plusBulletLeftFrames -= this.lossSpeed;
    this.updateReleasePower();
    if (this.isReleasing) return;
    this.fire?.destroy();
    this.fire = null;
    this.petBulletData.role.releaseRoleBulletById(Skill.shot, false);
    this.showRelease(false);
    this.updateRolePower(0);
  }

  private async burn(): Promise<void> {
    const fire = await ObjectPond.getSpine(FIRE_EFFECT);
    const { petNode } = this.petBulletData.role;
    if (!fire || !petNode?.isValid || !this.isReleasing) return;
    fire.setScale(1 / petNode.scaleY);
    petNode.insertChild(fire, 0);
    this.fire = fire;
  }

  private showRelease(isReleasing: boolean): void {
    const { poweBack, powerMask, releasePowerBack, releasePowerMask, releasePowerLabel } = this.ui;
    for (const node of [poweBack, powerMask]) node.active = !isReleasing;
    for (const node of [releasePowerBack, releasePowerMask, releasePowerLabel.node])
      node.active = isReleasing;
    if (isReleasing) this.updateReleasePower();
  }

  private updateReleasePower(): void {
    const left = Math.max(0, this.plusBulletLeftFrames);
    const { releasePowerMask, releasePowerLabel } = this.ui;
    releasePowerMask.height = RELEASE_REST + (RELEASE_BAR * left) / 1000;
    releasePowerLabel.text = `${Math.floor((left / MyTS.rolePlusBulletLastFrames) * 100)}%`;
  }
}
