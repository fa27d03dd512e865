import { FlightType } from '../../config/kinds.ts';
import type { Bullet } from '../bullets/bullet.ts';
import { rollChance } from '../core/chance.ts';
import { Skill } from '../core/named-skills.ts';
import type { PlaySoundManager } from '../core/play-sound-manager.ts';
import type { Animal } from '../enemies/animal.ts';
import type { AnimalManager } from '../enemies/animal-manager.ts';
import { Collision } from './collision.ts';
import { Area, collisionTypes } from './collision-types.ts';
import { crowdFactor } from './damage.ts';
import { EnemyBoxes } from './enemy-boxes.ts';
import { HitArea } from './hit-area.ts';
import { Hits } from './hits.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import { breatheFire, splitTornado } from './specials.ts';
import { canHit } from './targets.ts';

/** Values of the setting `lockType`. */
const HITS_ITS_TARGET = 1;
const BREATHES_FIRE = 2;

/**
 * The hit check: decides in each frame which enemies the player's bullets hit. How many a bullet can hit: `hitCounts`
 * in `content/tables/battle/skills`; an enemy's chance to dodge: `dodge` in `content/tables/battle/enemies`.
 */
export class CollisionPass {
  /** Enemies that the current bullet touches: those that dodge it, and those that it hits. */
  readonly animalDodgeArr: Animal[] = [];
  readonly animalHitArr: Animal[] = [];

  private readonly enemies = new EnemyBoxes(new Collision());
  private readonly hitArea = new HitArea();
  private readonly hits: Hits;

  constructor(
    private readonly manager: PetBulletManager,
    private readonly animalManager: AnimalManager,
    sounds: PlaySoundManager,
  ) {
    this.hits = new Hits(manager, sounds);
  }

  collisionCheck(): void {
    this.enemies.update(this.animalManager.animalHandleArr);
    for (const bullets of this.manager.petBulletData.bulletArrs.values()) {
      // Bullets that are released by hits are added at the end, and fly from the next frame on.
      for (let i = bullets.length - 1; i >= 0; i--) this.check(bullets[i]!);
    }
  }

  private check(bullet: Bullet): void {
    const { collisionType, otherSetting } = bullet.bulletTabel;
    const { area, hasHitLimit: isSpent = false } = collisionTypes[collisionType]!;
    const isActive = isSpent
      ? bullet.leftHitCounts > 0
      : bullet.isActivation || bullet.subsidiaryBulletActive;
    if (!bullet.isLoadOver || !isActive) return;

    this.touch(bullet, area, isSpent);
    if (this.animalHitArr.length > 0) this.hitAll(bullet);
    for (const animal of this.animalDodgeArr) bullet.collisionAnimal(isSpent, animal);
    for (const animal of this.animalHitArr) remember(bullet, isSpent, animal);
    if (otherSetting.lockType === HITS_ITS_TARGET) this.hitTarget(bullet);
    if (otherSetting.lockType === BREATHES_FIRE) breatheFire(this.manager, bullet);
    if (otherSetting.damageOnce) bullet.isActivation = false;
  }

  /** Finds the enemies that the bullet touches. */
  private touch(bullet: Bullet, area: Area, isSpent: boolean): void {
    const { animalDodgeArr, animalHitArr, enemies, hitArea } = this;
    animalDodgeArr.length = 0;
    animalHitArr.length = 0;
    if (area !== Area.none && !hitsOnlyTarget(bullet)) {
      hitArea.read(bullet, area === Area.turned);
      for (let i = enemies.nextTouched(0, hitArea); i >= 0; i = enemies.nextTouched(i + 1, hitArea)) {
        const animal = enemies.animals[i]!;
        if (isConitnue(bullet, animal) || (isSpent && bullet.isCollisionAnimal(animal))) continue;
        if (isDodge(bullet, animal)) {
          animalDodgeArr.push(animal);
          continue;
        }
        bullet.hitAnimal();
        animalHitArr.push(animal);
        if (isSpent && bullet.leftHitCounts <= 0) break;
      }
    }
    bullet.setIsContainCollision(animalHitArr.length > 0);
  }

  private hitAll(bullet: Bullet): void {
    const { bulletTabel } = bullet;
    const touched = this.animalDodgeArr.length + this.animalHitArr.length;
    const crowd = crowdFactor(bulletTabel, touched);
    for (const animal of this.animalHitArr) this.hits.bulletHitAnimal(bullet, animal, crowd, touched);
    if (bulletTabel.id === Skill.tornado) splitTornado(this.manager, bullet, touched);
    if (bulletTabel.id === Skill.frostNova && touched === 1)
      this.hits.reduceFrequency(bullet, 'skill 10210 target only one, cd reduce');
  }

  /** Hits the bullet's target at any distance, even a bottle. */
  private hitTarget(bullet: Bullet): void {
    const { targetAnimal: animal, bulletTabel } = bullet;
    if (!animal?.isLive) return;
    if (!isDodge(bullet, animal)) {
      bullet.hitAnimal();
      this.hits.bulletHitAnimal(bullet, animal);
      if (bulletTabel.id === Skill.thunder && !animal.isLive)
        this.hits.reduceFrequency(bullet, 'skill 10140 kill animal, cd reduce');
    }
    remember(bullet, false, animal);
  }
}

/** A dead enemy is forgotten: its object is used again for a new one, which may be hit. */
function remember(bullet: Bullet, once: boolean, animal: Animal): void {
  if (animal.isLive) bullet.collisionAnimal(once, animal);
}

/** The lightning chain hits only its targets, until a card makes it hit the enemies between them, too. */
function hitsOnlyTarget({ bulletTabel }: Bullet): boolean {
  return bulletTabel.collisionType === FlightType.chainLink && bulletTabel.specialSkill === 0;
}

/** Whether the bullet can't hit this enemy. Only the character's usual shot hits bottles. */
function isConitnue({ bulletTabel }: Bullet, animal: Animal): boolean {
  const { id, attackType } = bulletTabel;
  return (
    !animal.isLive || !canHit(animal, attackType) || (animal.animalTabel.isBottle() && id !== Skill.shot)
  );
}

/**
 * Rolls the enemy's chance to dodge: `dodge` of its kind (`content/tables/battle/enemies`), changed by rules of the
 * abyss and by mutations. The shooter's accuracy (`hitProbability`) lowers it.
 */
function isDodge({ petAttriStru }: Bullet, animal: Animal): boolean {
  const dodge = animal.getDodge();
  if (dodge === 0) return false;
  const chance = (dodge / 1000) * (1 - petAttriStru.hitProbability / 1000);
  if (!rollChance('is dodge', animal.serverId, animal.animalTabel.id, chance)) return false;
  animal.dodgeBullet();
  return true;
}
