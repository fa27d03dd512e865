import type { Bullet } from '../bullets/bullet.ts';
import { BloodCause } from '../core/blood-change.ts';
import { drawBetween, rollChance } from '../core/chance.ts';
import { DataHandle } from '../core/data-handle.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { PlaySoundManager } from '../core/play-sound-manager.ts';
import type { Animal } from '../enemies/animal.ts';
import { drawDamage } from './damage.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import { release } from './release.ts';
import { hanleAnimal, hanleAnimal2 } from './states.ts';

/**
 * Applies a bullet's hit to an enemy: damage, released skills, states and pushes. How large the damage is, is decided
 * in `damage.ts`, which states follow in `states.ts`. How many enemies a bullet can hit before it ends: `hitCounts` in
 * `content/tables/battle/skills`; `collision-pass.ts` counts them.
 */
export class Hits {
  constructor(
    private readonly manager: PetBulletManager,
    private readonly sounds: PlaySoundManager,
  ) {}

  /** `touched`: enemies that the bullet touches in this frame. `crowd`: the damage factor for this number. */
  bulletHitAnimal(bullet: Bullet, animal: Animal, crowd = 1, touched = 1): void {
    const { bulletTabel, serverId } = bullet;
    const { id, bulletName, belongBulletId, bulletSound_Hit } = bulletTabel;
    this.sounds.play(bulletSound_Hit.soundStr, bulletSound_Hit.getSoundStru());
    const { value, isSeckill, isCritical } = drawDamage(bullet, animal, crowd);
    animal.attacked(
      BloodCause.bullet,
      -value,
      touched,
      isSeckill,
      isCritical,
      serverId,
      id,
      bulletName,
      belongBulletId,
      animal.getCollisionPosX(),
      animal.getCollisionPosY(),
    );
    if (animal.isLive) teleport(bullet, animal);
    else this.killAnimal(bullet);
    this.handleBullet(bullet, animal);
    if (animal.isLive && !animal.isResistDebuff()) {
      hanleAnimal(bullet, animal);
      hanleAnimal2(bullet, animal);
    }
    bullet.isFirstHit = false;
  }

  private killAnimal(bullet: Bullet): void {
    const { animalDieArr } = bullet.bulletTabel;
    if (animalDieArr.length > 0) {
      const place = { x: bullet.getCollisionPosX(), y: bullet.getCollisionPosY() };
      const trigger = { triggerType: 'kill animal', ...place };
      MyTS.setFrameOut(() => release(this.manager, bullet, animalDieArr, trigger), MyTS.normalFrame / 2);
    }
    this.prolongAttack(bullet);
  }

  /** Each kill prolongs a sustained attack. */
  private prolongAttack(bullet: Bullet): void {
    const { id, specialSkill, otherSetting } = bullet.bulletTabel;
    if (!otherSetting.isSustain || !hasOwnSpecial(bullet)) return;
    const frames = this.manager.petBulletData.getPetById(id)?.reduceSutitanFrames(specialSkill) ?? 0;
    bullet.addLeftFrame(frames);
    DataHandle.bulletSpecialThing('sustain skill kill animal, add sutain frame', frames);
  }

  private handleBullet(bullet: Bullet, animal: Animal): void {
    const { id, firstHitTriggerArr, hitTriggerArr } = bullet.bulletTabel;
    const x = animal.getCollisionPosX();
    const y = animal.getCollisionPosY();
    bullet.playHitEffect(x, y);
    // A focus beam splits at the enemy, not at its start point.
    const place = id === Skill.focusBeam ? { x, y } : {};
    const trigger = { triggerType: 'hit', hitAnimal: animal, ...place };
    if (bullet.isFirstHit) release(this.manager, bullet, firstHitTriggerArr, trigger);
    release(this.manager, bullet, hitTriggerArr, trigger);
  }

  /** Shortens the shooter's wait for its next attack. */
  reduceFrequency(bullet: Bullet, reason: string): void {
    const { id, specialSkill } = bullet.bulletTabel;
    if (!hasOwnSpecial(bullet)) return;
    this.manager.petBulletData.getPetById(id)?.reduceFrequency(specialSkill);
    DataHandle.bulletSpecialThing(reason, specialSkill);
  }
}

/** Only the first bullet of a skill's own attack has the bonus of `specialSkill`. */
function hasOwnSpecial(bullet: Bullet): boolean {
  const { bulletTabel } = bullet;
  return bulletTabel.specialSkill > 0 && bulletTabel.isSelfSkill() && bullet.isAlwaysPetFistBullet();
}

/**
 * By chance, a hit teleports the enemy up the field. A rare gem gives the chance
 * (`transProbabilityWhenDamage`).
 */
function teleport({ bulletTabel, serverId }: Bullet, animal: Animal): void {
  const { id, specialSkillMultiple, belongBulletId } = bulletTabel;
  const chance = (MyTS.transProbabilityWhenDamage / 1000) * specialSkillMultiple;
  if (chance === 0 || animal.animalTabel.isBoss()) return;
  if (!rollChance('trans animal', serverId, id, chance)) return;
  const top = MyTS.rootHeight / 2;
  const least = animal.y + ((top - animal.y) * MyTS.minTransDistanceProbability) / 1000;
  const y = drawBetween('trans animal position', serverId, id, least, top);
  GameEvent.dispathEvent(EventString.TransAnimal, animal, animal.x, y, belongBulletId);
}
