import { FlightType, SkillType } from '../../../../src/config/kinds.ts';
import type { RowSeedOf } from '../../../../src/config/tables/index.ts';

export type Bullet = RowSeedOf<'skillTable'>;
/** A row that takes its picture from the skill it belongs to. */
export type Part = Omit<Bullet, 'icon'>;

export const nature = { wind: 1, fire: 2, lightning: 3, ice: 4, physical: 5, poison: 6 } as const;

// How bullets fly and hit. The columns that always go with a family stand with it; rows spread one and add their own.

/** What is seen where it hits. */
export const sparks = (hitEffectPrefab: 'Effect/spark' | 'Effect/bigSpark') =>
  ({ hitEffectPrefab, hitEffectName: 'effect', hitEffectAnimation: 'idle' }) as const;

/** Flies at its target and is spent by hits. */
export const shot = {
  ...{ collisionType: FlightType.shot, collision: 1, otherSetting: 'moveType:1' },
  ...sparks('Effect/spark'),
} as const;

/** Strikes its target from above in one frame; what is seen is the effect that it leaves. */
export const strike = {
  collisionType: FlightType.strike,
  collision: 0,
  bulletPosition: 3,
  prefabName: 'Bullet/thunder',
  otherSetting: 'lockType:1_noPlayAttackEffect:1',
  endEffectPrefab: 'Bullet/thunder',
  endEffectName: 'effect',
  endEffectAnimation: 'idle',
} as const;

/** Burns everything between its start and the end of the field. */
export const beam = { collisionType: FlightType.beam, collision: 1, prefabName: 'Bullet/laser' } as const;

/** Stays on one target until that falls, then turns to the next. */
export const focus = {
  collisionType: FlightType.focusBeam,
  collision: 0,
  prefabName: 'Bullet/focusBeam',
} as const;

/** Sprays a short band that turns to its target and from one to the next. */
export const flame = {
  collisionType: FlightType.flamethrower,
  damageFrequency: 10,
  moveSpeed: 1,
  nature: nature.fire,
  otherSetting: 'isSustain:1_isSoundSustain:1',
  prefabName: 'Bullet/flameGun',
  sound: 'bulletFlame',
} as const;

/** Wanders up and down the whole field, as wide as that is. */
export const storm = {
  collisionType: FlightType.typhoon,
  collision: 9,
  damageFrequency: 20,
  moveSpeed: 1,
  nature: nature.wind,
  bulletPosition: 6,
  otherSetting: 'isSustain:1',
  prefabName: 'Bullet/typhoon',
  sound: 'bulletWind',
} as const;

/** Let off by other rows. Those that need no target of their own have `attackRange` 0. */
const released = { type: SkillType.released, isActive: 1, bulletPosition: 4, attackRange: 0 } as const;

/** Small shots that fly away in a ring. */
export const splinters = {
  ...released,
  collisionType: FlightType.shot,
  collision: 1,
  moreCountsType: 3,
  otherSetting: 'doNotHitAnimal:1',
} as const;

/** Tough splinters that cover an upright box. */
export const shards = {
  ...released,
  collisionType: FlightType.boxShot,
  collision: 9,
  moreCountsType: 3,
} as const;

/** Thrown from where it is let off; what it lets off at its end does the damage. */
export const lob = {
  ...released,
  attackRange: 1000,
  collisionType: FlightType.shell,
  collision: 0,
  damage: 0,
  moveSpeed: 5,
} as const;

/** Hits everything around it once; what is seen is the effect that it leaves. */
function blast(prefabName: string) {
  return {
    ...released,
    collisionType: FlightType.blast,
    collision: 9,
    prefabName,
    otherSetting: 'isBomb:1_noPlayAttackEffect:1',
    endEffectPrefab: prefabName,
    endEffectName: 'effect',
    endEffectAnimation: 'idle',
    sound: 'bulletBlast',
  } as const;
}
export const fireBlast = blast('Bullet/fireBlast');
export const iceBlast = blast('Bullet/iceBlast');
export const thunderBlast = blast('Bullet/thunderBlast');
export const windBlast = blast('Bullet/windBlast');

/** Lies on the ground for a while and hurts who walks there. */
export const ground = {
  ...released,
  collisionType: FlightType.ground,
  collision: 9,
  attackType: 2,
  layerLevel: 10,
} as const;

/** Drags in what is near. */
export const blackHole = {
  ...ground,
  attackType: 1,
  damage: 200,
  damageFrames: 80,
  damageFrequency: 10,
  tractionSpeed: 2,
  nature: nature.wind,
  prefabName: 'Bullet/blackHole',
} as const;

// Effects of cards on a skill's row, or on a row that the skill lets off

function change(handle: 2 | 3 | 4) {
  return (row: number, column: keyof Bullet, value: number) => `${row}_${column}_${value}_${handle}`;
}
/** By thousandths of what the skill had at the start of the battle. */
export const raise = change(2);
export const add = change(3);
export const set = change(4);
export const wake = (row: number) => set(row, 'isActive', 1);
export const unlock = (skill: number) => `${skill}_id_0_1`;
