import { RADIANS } from '../../engine/node/transform.ts';
import type { BulletTabel } from '../bullets/bullet-tabel.ts';
import { TargetRequest } from '../bullets/flights/motion.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import { atan2, cos, sin } from '../core/angles.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { Animal } from '../enemies/animal.ts';
import { addBullet, type Motion, middleOf } from './bullet-maker.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import { furtherBullet, type Shot } from './shot.ts';

const UP = Math.PI / 2;

/**
 * The spread of several bullets in one shot, from the column `moreCountsType`; their number is in `bulletCounts`
 * (`content/tables/battle/skills`).
 */
const Pattern = { fan: 1, column: 2, ring: 3, curtain: 4, own: 9 } as const;

/** Fires one shot: a single bullet, or several in the skill's pattern. False if there is no target. */
export function fire(manager: PetBulletManager, pet: Pet2, shot: Shot): boolean {
  if (!isReady(manager, pet)) return false;
  const { id, bulletCounts, moreCountsType } = pet.bulletTabel;
  const isOwn = moreCountsType === Pattern.own;
  if (id === Skill.lightningChain) fireChain(manager, pet, shot);
  else if (bulletCounts <= 0 || (isOwn && id === Skill.fireDragon)) addBullet(manager, pet, shot);
  else if (moreCountsType === Pattern.fan) fireFan(manager, pet, shot);
  else if (moreCountsType === Pattern.column) fireColumn(manager, pet, shot);
  else if (moreCountsType === Pattern.ring) fireRing(manager, pet, { ...shot, isFirst: false });
  else if (moreCountsType === Pattern.curtain) fireCurtain(manager, pet, shot);
  else if (isOwn && id === Skill.rays) fireRays(manager, pet, shot);
  else {
    if (isOwn) MyTS.error('moreCountsType类型错误：', moreCountsType);
    return false;
  }
  return true;
}

/**
 * Whether the shooter can fire. The character shoots without a target once it has had one; others need a target if
 * their skill aims and has a range.
 */
function isReady(manager: PetBulletManager, pet: Pet2): boolean {
  const { role } = manager.petBulletData;
  if (pet === role) return role.isReleaseBullet;
  const range = pet.getAttakRange();
  const isChain = pet.bulletTabel.id === Skill.lightningChain;
  if (!isChain && (range === 0 || !isAimed(pet.bulletTabel))) return true;
  const { attackType } = pet.bulletTabel;
  // The lightning chain always needs an enemy within its trigger range. Others need that only to begin an attack.
  const nearest = isChain ? pet.bulletTabel.getTrrigerRange() : pet.getTriggerRange();
  GameEvent.dispathEvent(EventString.PetLockTarget, nearest, range, attackType, TargetRequest.shot);
  return manager.targetAnimal !== null;
}

/** Rings, rays and curtains are fired without a target. */
function isAimed({ id, bulletCounts, moreCountsType }: BulletTabel): boolean {
  const isBlind = moreCountsType === Pattern.ring || moreCountsType === Pattern.curtain || id === Skill.rays;
  return bulletCounts <= 0 || !isBlind;
}

function straightUp(pet: Pet2): Motion {
  return { speedX: 0, speedY: pet.bulletTabel.getMoveSpeed(), radian: UP, angle: 90 };
}

function headed(pet: Pet2, radian: number): Motion {
  const speed = pet.bulletTabel.getMoveSpeed();
  return {
    speedX: speed * cos(radian),
    speedY: speed * sin(radian),
    radian,
    angle: radian / RADIANS,
  };
}

/** 0, 1, -1, 2, -2 and so on. */
const alternate = (i: number) => Math.ceil(i / 2) * (i % 2 ? 1 : -1);

function fireFan(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const { bulletCounts, moreCountsValue } = pet.bulletTabel;
  const isRole = pet === manager.petBulletData.role;
  const first = addBullet(manager, pet, shot, isRole ? straightUp(pet) : undefined);
  const { startPosX, startPosY, targetAnimal } = first;
  const radian =
    isRole || !targetAnimal
      ? UP
      : atan2(targetAnimal.getCollisionPosY() - startPosY, targetAnimal.getCollisionPosX() - startPosX);
  for (let i = 1; i < bulletCounts; i++) {
    addBullet(
      manager,
      pet,
      furtherBullet(shot),
      headed(pet, radian + alternate(i) * moreCountsValue * RADIANS),
    );
  }
}

/** Side by side above the character, all straight up. */
function fireColumn(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const { role } = manager.petBulletData;
  const { id, bulletCounts, moreCountsValue } = pet.bulletTabel;
  if (pet !== role) {
    MyTS.error('非主角不建议配置该子弹：', id);
    addBullet(manager, pet, shot);
    return;
  }
  const motion = { ...straightUp(pet), radian: 0, angle: 0 };
  const middle = role.getAimiPosX() + (bulletCounts % 2 ? 0 : moreCountsValue / 2);
  const y = role.petReleaseBulletPosition.y + MyTS.roleBulletInitPosY;
  for (let i = 0; i < bulletCounts; i++) {
    const x = middle - alternate(i) * moreCountsValue;
    addBullet(manager, pet, { ...(i ? furtherBullet(shot) : shot), x, y }, motion);
  }
}

/** The step is in whole degrees, so that some rings don't close evenly. */
function fireRing(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const { bulletCounts } = pet.bulletTabel;
  const step = Math.floor(360 / bulletCounts) * RADIANS;
  for (let i = 0; i < bulletCounts; i++) {
    addBullet(manager, pet, { ...shot, isSilent: i > 0 }, headed(pet, i * step));
  }
}

/** A ring with a random start angle. Its rays turn but don't fly away. */
function fireRays(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const { bulletCounts } = pet.bulletTabel;
  const start = fightRandom.next();
  for (let i = 0; i < bulletCounts; i++) {
    const radian = start + (i * 2 * Math.PI) / bulletCounts;
    const motion = { ...straightUp(pet), radian, angle: radian / RADIANS };
    addBullet(manager, pet, { ...shot, isSilent: i > 0 }, motion);
  }
}

/** Straight up, along the whole wall. */
function fireCurtain(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const { bulletCounts } = pet.bulletTabel;
  const gap = MyTS.rootWidth / (bulletCounts + 1);
  for (let i = 0; i < bulletCounts; i++) {
    const place = { x: (i + 1) * gap - MyTS.rootWidth / 2, y: MyTS.minPosY };
    addBullet(manager, pet, { ...(i ? furtherBullet(shot) : shot), ...place }, straightUp(pet));
  }
}

/** From enemy to enemy, while the next one is within range. */
function fireChain(manager: PetBulletManager, pet: Pet2, shot: Shot): void {
  const { bulletTabel } = pet;
  let from: Animal | null = null;
  let to = manager.targetAnimal;
  while (to) {
    const { x, y } = middleOf(to);
    for (const id of bulletTabel.specialSkillArr) {
      manager.addPet({
        id,
        triggerType: 'special skill -> lightningChain hit bomb',
        triggerValue: Skill.lightningChain,
        triggerContent: `${Skill.lightningChain}:special skill -> lightningChain hit bomb`,
        petAttriStru: pet.petAttriStru,
        x,
        y,
      });
    }
    addBullet(manager, pet, shot, undefined, { from, to });
    if (--pet.leftBulletCounts < 1) return;
    manager.targetAnimal = null;
    const range = bulletTabel.getChangeTargetRange();
    GameEvent.dispathEvent(EventString.GetLightningChainEndPos, range, bulletTabel.attackType, x, y);
    from = to;
    to = manager.targetAnimal;
  }
}
