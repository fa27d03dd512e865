/** Special behaviour of a bullet, from the column `otherSetting`: "key:value" pairs joined by "_". */
export interface BulletSettings {
  /** Start direction of a shot: 1 toward its target, 2 random, 3 straight up. */
  moveType?: number;
  /** 1: hits its target directly, at any distance; 2: releases the fires of the fire dragon. */
  lockType?: number;
  /** How fast a super bullet uses up its time, in thousandths of a frame per frame. */
  lossSpeed?: number;
  /** The attack lasts as long as its first bullet. */
  isSustain?: boolean;
  /** The picture is turned to the direction of flight. */
  isRotation?: boolean;
  /** Bounces off the sides of the field. */
  collisionWall?: boolean;
  /** Does damage in one hit check only. */
  damageOnce?: boolean;
  /** Cards don't raise the skills that this one releases. */
  skillDoNotUp?: boolean;
  /** Has no picture of its own, only effects. */
  noPlayAttackEffect?: boolean;
  /** Doesn't hit the enemy whose hit has released it. */
  doNotHitAnimal?: boolean;
  /** An explosion: cards for explosions raise it. */
  isBomb?: boolean;
  /** A shell that drops where it is released, without a target. */
  fixPosition?: boolean;
  isSoundSustain?: boolean;
  /** Battles leave this row out. */
  noActive?: boolean;
}

const NUMBERS = new Set(['moveType', 'lockType', 'lossSpeed']);

export function readSettings(text: string): BulletSettings {
  if (!text) return {};
  const pairs = text.split('_').map((pair) => {
    const [key = '', value = ''] = pair.split(':');
    return [key, NUMBERS.has(key) ? Number(value) : value === '1'];
  });
  return Object.fromEntries(pairs);
}
