/** What the column `otherSetting` says: "key:value" pairs joined by "_". */
export interface BulletSettings {
  /** Start direction of shots: 1 toward the target, 2 anywhere, 3 straight up. */
  moveType?: number;
  /** 1: hits its target itself, wherever that stands; 2: lets off what the fire dragon breathes. */
  lockType?: number;
  /** Thousandths of a frame that each frame takes off the time of a super bullet. */
  lossSpeed?: number;
  /** The shooter attacks for as long as its first bullet lives. */
  isSustain?: boolean;
  /** Is turned to where it flies. */
  isRotation?: boolean;
  /** Bounces off the sides of the field. */
  collisionWall?: boolean;
  /** Hurts in one check only. */
  damageOnce?: boolean;
  /** Cards that look for rows to raise go no further than this one. */
  skillDoNotUp?: boolean;
  /** Hits without being seen. */
  noPlayAttackEffect?: boolean;
  /** Spares the enemy whose hit let it off. */
  doNotHitAnimal?: boolean;
  /** An explosion: cards that raise explosions reach it. */
  isBomb?: boolean;
  /** A shell that drops where it is let off. */
  fixPosition?: boolean;
  isSoundSustain?: boolean;
  /** The battle does without this row. */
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
