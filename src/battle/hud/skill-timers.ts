/*
 * Keeps a row of skill icons in step with the skills in `PetBulletData`. Icon i stands for the
 * skill of order i + 1, and the whole row is refreshed by polling in each frame as well as by an
 * event. A refresh hides icons without a matching skill, reloads a picture only when the skill has
 * changed, and redraws the level and the two overlays. Touches on an icon open and close the tips,
 * whose state is passed on through `isShowSkillTips`.
 */
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { SkillIconPath } from '../../ui/toolbox/paths.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { cell, type Row } from '../../ui/view/rows.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { SkillTips } from './skill-tips.ts';

/**
 * The `lifeType` of the skills that get an icon; others leave theirs hidden.
 */
const PERMANENT = 1;

const TIMER = { skillIcon: Sprite, skillLevel: Label, attackingFrame: Sprite, nextAttackFrame: Sprite };
const PARTS = { skillTimer: [cell(TIMER)] } as const;

/**
 * Icons of the active main skills, with the time until each fires again. Holding one shows the skill's values. This
 * cooldown is `attackFrequency` in `content/tables/battle/skills`; cards can shorten it.
 */
export class SkillTimers {
  private readonly ui: Bound<typeof PARTS>;
  private readonly tips: SkillTips;
  /** The skill that each icon shows. */
  private readonly shown: (Pet2 | undefined)[] = [];

  constructor(
    view: Node,
    private readonly petBulletData: PetBulletData,
  ) {
    this.ui = bindParts(view, PARTS);
    this.tips = new SkillTips(view);
    this.ui.skillTimer.forEach(({ node }, i) => {
      // The skill is looked up at the moment of the touch, as the one at this place may not exist
      // yet when the view is built.
      node.on('touch-start', () => this.tips.show(petBulletData.getMainBulletPetByOrder(i + 1)));
      node.on('touch-end', () => this.tips.hide());
      // A touch can end by being cancelled, without 'touch-end'; the tips would then stay open.
      node.on('touch-cancel', () => this.tips.hide());
    });
    this.updateSkillTimes();
    GameEvent.addEventListener(EventString.UpdateSkillTimes, this.updateSkillTimes, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  get isShowSkillTips(): boolean {
    return this.tips.isShown;
  }

  /** Called in each battle frame, and when a skill is added or raised. */
  updateSkillTimes(): void {
    const { skillTimer } = this.ui;
    for (let i = 0; i < skillTimer.length; i++) {
      const pet = this.petBulletData.getMainBulletPetByOrder(i + 1);
      const timer = skillTimer[i]!;
      timer.node.active = pet?.lifeType === PERMANENT;
      if (!pet || !timer.node.active) continue;
      // This runs in each frame, so without the check the same picture would be requested again
      // and again.
      if (this.shown[i] !== pet) {
        this.shown[i] = pet;
        resourceManager.loadSprite$(SkillIconPath + pet.bulletTabel.icon, timer.skillIcon);
      }
      setSkillTimer(timer, pet);
    }
  }
}

/**
 * The two overlays exclude each other: a sustained skill that is attacking shows the rest of its
 * attack, any other state shows the rest of the cooldown.
 */
function setSkillTimer({ skillLevel, attackingFrame, nextAttackFrame }: Row<typeof TIMER>, pet: Pet2): void {
  const { bulletTabel, attackIng, sutianFrames, totalFrames } = pet;
  const { skillUpCounts, bombUpCounts, damageFrames, otherSetting } = bulletTabel;
  const level = skillUpCounts + bombUpCounts;
  skillLevel.text = level === 0 ? '' : String(level);
  const isSustained = attackIng && !!otherSetting.isSustain;
  // Shrinks as the attack goes on: with 100 `damageFrames` and 25 `sutianFrames`, 0.75 is left.
  attackingFrame.share = isSustained ? (damageFrames - sutianFrames) / damageFrames : 0;
  // Falls from 1 to 0 as `totalFrames` nears the attack frequency: 30 of 120 frames leave 0.75.
  nextAttackFrame.share = isSustained ? 0 : 1 - totalFrames / bulletTabel.getAttackFrequency();
}
