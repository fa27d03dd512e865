import { SkillType } from '../../config/kinds.ts';
import type { Point } from '../../engine/node/matrix.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Bullet } from '../bullets/bullet.ts';
import { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { Pet2 } from '../bullets/pet2.ts';
import { EventString, GameEvent, type PetBulletRequest } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import { attack, TEMPORARY } from './attack.ts';
import { BulletLayers } from './bullet-layers.ts';
import { collisionTypes } from './collision-types.ts';
import { release } from './release.ts';

/** A request to fire a skill that has no shooter of its own. */
export interface PetRequest extends Omit<PetBulletRequest, 'petType'> {
  /** The `SkillType` of its row. */
  petType?: number;
  position?: Point;
  x?: number;
  y?: number;
  hitAnimal?: Animal | null;
}

/**
 * Lets the player's shooters fire, and removes bullets that have ended. Frames between two attacks of a skill:
 * `attackFrequency` in `content/tables/battle/skills`.
 */
export class PetBulletManager {
  layers!: BulletLayers;
  readonly petBulletData = new PetBulletData();
  /** The target that was found for the last request. */
  targetAnimal: Animal | null = null;

  /** `view`: the battle's screen. */
  init(view: Node): void {
    this.layers = new BulletLayers(view);
    this.petBulletData.initBullet(view);
    GameEvent.addEventListener(EventString.AddPetBullet, this.addPet, this);
    GameEvent.addEventListener(EventString.AnimalDestroy, this.forget, this);
  }

  clasOver(): void {
    GameEvent.removeListenersOf(this);
    for (const bullets of this.petBulletData.bulletArrs.values()) {
      for (const bullet of bullets) end(bullet);
      bullets.length = 0;
    }
    this.petBulletData.classOver();
  }

  /** The object of a dead enemy is used again for a new one, which may be hit. */
  private forget(animal: Animal): void {
    for (const bullets of this.petBulletData.bulletArrs.values()) {
      for (const bullet of bullets) bullet.deleteCollisionAnimal(animal);
    }
  }

  // --- Each frame

  run(): void {
    const { bulletArrs, petArr, handPetArr } = this.petBulletData;
    for (const bullets of bulletArrs.values()) {
      for (let i = bullets.length - 1; i >= 0; i--) bullets[i]!.run();
    }
    // Shooters may be added in this loop. When one is removed, the next one takes its index and waits for a frame.
    for (let i = 0; i < petArr.length; i++) this.isPetReleaseBullet(petArr[i]!);
    for (const pet of handPetArr) this.isPetReleaseBullet(pet);
  }

  private isPetReleaseBullet(pet: Pet2): void {
    if (!pet.petActive) return;
    const { id } = pet.bulletTabel;
    // Frames don't count while a shooter waits for a target.
    const isWaiting = !pet.attackIng && pet.leftAttackCounts > 0;
    if (!isWaiting) pet.run();
    if (pet.attackIng) this.fireNextShot(pet);
    else if (isWaiting || pet.totalFrames % pet.bulletTabel.getAttackFrequency() === 0)
      this.addBulletByPet(pet, 'cd', id, `${id}：cd over`);
  }

  /** Fires the next shot of an attack when it is due. */
  private fireNextShot(pet: Pet2): void {
    const { leftAttackCounts: left, leftAttackFrames, bulletTabel } = pet;
    const { extraAttackFrequecy } = bulletTabel;
    if (left <= 0 || extraAttackFrequecy === 0 || leftAttackFrames % extraAttackFrequecy !== 0) return;
    this.addBulletByPet(pet, 'leftAttackCounts', left, `leftAttackCounts${left}`, false);
  }

  // --- Attacks

  /** Begins an attack of a shooter, or fires its next shot. */
  addBulletByPet(
    pet: Pet2,
    triggerType: string,
    triggerValue: number,
    triggerContent: string,
    isFirst = true,
    x = 0,
    y = 0,
    hitAnimal: Animal | null = null,
  ): void {
    if (MyTS.isBattleOver) return;
    attack(this, pet, { triggerType, triggerValue, triggerContent, isFirst, x, y, hitAnimal });
  }

  /** Fires a skill that has no shooter of its own. It attacks once. */
  addPet(request: PetRequest): void {
    const { id, petType = SkillType.released, petAttriStru, position } = request;
    const bulletTabel = this.petBulletData.getBulletTableByType(petType, id);
    if (!bulletTabel?.isActive || !petAttriStru || MyTS.isBattleOver) return;
    const pet = new Pet2();
    pet.initData();
    pet.bulletTabel = bulletTabel;
    pet.setPetAttriStru(petAttriStru);
    if (position) pet.initPetPosition(position, 2);
    const { triggerType, triggerValue, triggerContent, x, y, hitAnimal } = request;
    this.addBulletByPet(pet, triggerType, triggerValue, triggerContent, true, x, y, hitAnimal);
    if (pet.leftAttackCounts <= 0 || bulletTabel.extraAttackFrequecy === 0) return;
    // A temporary shooter fires the other shots.
    pet.lifeType = TEMPORARY;
    this.petBulletData.petArr.push(pet);
  }

  // --- The end of bullets

  bulletDelletCheck(): void {
    for (const [type, bullets] of this.petBulletData.bulletArrs) {
      const { isOver } = collisionTypes[type]!;
      for (let i = bullets.length - 1; i >= 0; i--) {
        const bullet = bullets[i]!;
        if (!isOver(bullet)) continue;
        bullets.splice(i, 1);
        this.bulletOver(bullet);
      }
    }
  }

  private bulletOver(bullet: Bullet): void {
    const { id, belongBulletId, otherSetting, overTriggerArr } = bullet.bulletTabel;
    const owner = this.petBulletData.getPetById(belongBulletId);
    if (owner && otherSetting.isSustain && bullet.isAlwaysPetFistBullet()) owner.attackIng = false;
    owner?.addDeleteAttackCounts();
    release(this, bullet, overTriggerArr, {
      triggerType: 'over',
      triggerContent: `${id}:over, trigger next skill`,
    });
    end(bullet);
    bullet.playEndEffect();
  }
}

function end(bullet: Bullet): void {
  bullet.bulletDie();
  bullet.destroy();
}
