import { SkillType } from '../../config/kinds.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import { rollChance } from '../core/chance.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import { fire } from './patterns.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import type { Shot } from './shot.ts';

/** `lifeType` of shooters that are removed when their shots are spent. */
export const TEMPORARY = 2;

/**
 * Begins an attack, or fires its next shot. Without a target, an attack doesn't begin. This is the player's side only;
 * enemies attack in `src/battle/enemies/wall-attack.ts`. Time between two attacks: `attackFrequency` in
 * `content/tables/battle/skills`.
 */
export function attack(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  pet.readyAttack();
  shoot(manager, pet, shot);
  if (pet.leftAttackCounts <= 0) attackOver(manager, pet);
}

/** Fires one shot, and all others of the attack at once if no frames lie between them. */
function shoot(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const isBurst = pet.bulletTabel.extraAttackFrequecy !== 0;
  pet.resetLeftBulletCounts();
  if (!fire(manager, pet, shot)) {
    if (!shot.isFirst) loseShot(manager, pet, isBurst);
    return;
  }
  pet.attackSuccess(shot.isFirst);
  if (!shot.isFirst) return;
  pet.palyAttackAction();
  while (!isBurst && pet.leftAttackCounts > 0) {
    const { leftAttackCounts } = pet;
    shoot(manager, pet, {
      ...shot,
      triggerType: 'left attack counts',
      triggerValue: leftAttackCounts,
      triggerContent: `left attack counts:${leftAttackCounts}`,
      isFirst: false,
    });
  }
  isTriggerExtraAttack(manager, pet);
  triggerByAttack(manager, pet);
}

/**
 * A further shot of an attack is lost if there is no target. If no frames lie between the shots, all others are lost
 * with it.
 */
function loseShot(manager: PetBulletManager, pet: Pet2, isBurst: boolean): void {
  if (isBurst) pet.leftAttackCounts--;
  else pet.noAttackCounts();
  isTriggerExtraAttack(manager, pet);
}

/** Ends an attack when all its shots are fired. A sustained attack ends with its first bullet instead. */
function attackOver(manager: PetBulletManager, pet: Pet2): void {
  const { petArr } = manager.petBulletData;
  if (!pet.bulletTabel.otherSetting.isSustain) pet.attackIng = false;
  if (pet.lifeType === TEMPORARY) petArr.splice(petArr.indexOf(pet), 1);
}

/**
 * When a main skill's attack is over, it may attack once more, a second later. A rare gem gives the chance
 * (`extraAttackWhenAttack`).
 */
function isTriggerExtraAttack(manager: PetBulletManager, pet: Pet2): void {
  const { bulletTabel, serverId, petAttriStru, petReleaseBulletPosition: position } = pet;
  const { id, type } = bulletTabel;
  if (type !== SkillType.main || pet.leftAttackCounts > 0) return;
  if (!rollChance('extra attack', serverId, id, MyTS.extraAttackWhenAttack / 1000)) return;
  const again = {
    id,
    triggerType: 'extra attck',
    triggerValue: id,
    triggerContent: `${id}:trigger extra attack when attack`,
    petAttriStru,
    petType: SkillType.main,
    position,
  };
  MyTS.setFrameOut(() => manager.addPet(again), MyTS.normalFrame);
}

/** Some skills release others with every n-th attack: `attackTriggerCounts` in `content/tables/battle/skills`. */
function triggerByAttack(manager: PetBulletManager, pet: Pet2): void {
  const { bulletTabel, petAttriStru, petReleaseBulletPosition: position } = pet;
  if (bulletTabel.id === Skill.shot || pet.attackTriggerCounts <= 0) return;
  if (--pet.attackTriggerCounts > 0) return;
  pet.attackTriggerCounts = bulletTabel.attackTriggerCounts;
  const trigger = {
    triggerType: 'attackTriggerCounts',
    triggerValue: 0,
    triggerContent: 'attackTriggerCounts:0',
    petAttriStru,
    position,
  };
  for (const id of bulletTabel.attackTriggerArr) manager.addPet({ ...trigger, id });
}
