import { FlightType, SkillType } from '../../../../src/config/kinds.ts';
import type { RowSeedOf } from '../../../../src/config/tables/index.ts';

export type Bullet = RowSeedOf<'skillTable'>;
/** A row without a picture of its own: it gets the one of its skill. */
export type Part = Omit<Bullet, 'icon'>;

export const nature = { wind: 1, fire: 2, lightning: 3, ice: 4, physical: 5, poison: 6 } as const;

// Kinds of bullets, by how they fly and hit. A skill's row spreads one of them and adds its own columns.

/** The effect that appears where the bullet hits. */
export const sparks = (hitEffectPrefab: 'Effect/spark' | 'Effect/bigSpark') =>
  ({ hitEffectPrefab, hitEffectName: 'effect', hitEffectAnimation: 'idle' }) as const;

/** Flies at its target, and ends after a number of hits. */
export const shot = {
  ...{ collisionType: FlightType.shot, collision: 1, otherSetting: 'moveType:1' },
  ...sparks('Effect/spark'),
} as const;

/** Hits its target from above in a single frame. Only its end effect is visible. */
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

/** A straight beam that burns everything up to the end of the field. */
export const beam = { collisionType: FlightType.beam, collision: 1, prefabName: 'Bullet/laser' } as const;

/** A beam that stays on one target until it dies, then turns to the next. */
export const focus = {
  collisionType: FlightType.focusBeam,
  collision: 0,
  prefabName: 'Bullet/focusBeam',
} as const;

/** A short flame that turns towards its target, and from one target to the next. */
export const flame = {
  collisionType: FlightType.flamethrower,
  damageFrequency: 10,
  moveSpeed: 1,
  nature: nature.fire,
  otherSetting: 'isSustain:1_isSoundSustain:1',
  prefabName: 'Bullet/flameGun',
  sound: 'bulletFlame',
} as const;

/** A storm as wide as the field, which moves up and down. */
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

/** Fired when another row triggers it. `attackRange` 0 means that it needs no target. */
const released = { type: SkillType.released, isActive: 1, bulletPosition: 4, attackRange: 0 } as const;

/** Small shots that fly apart in a ring. */
export const splinters = {
  ...released,
  collisionType: FlightType.shot,
  collision: 1,
  moreCountsType: 3,
  otherSetting: 'doNotHitAnimal:1',
} as const;

/** Like `splinters`, for shots that hit several enemies (`hitCounts`). Their hit area is an upright box. */
export const shards = {
  ...released,
  collisionType: FlightType.boxShot,
  collision: 9,
  moreCountsType: 3,
} as const;

/** Thrown from where it was triggered. It does no damage itself, but triggers a row at its end that does. */
export const lob = {
  ...released,
  attackRange: 1000,
  collisionType: FlightType.shell,
  collision: 0,
  damage: 0,
  moveSpeed: 5,
} as const;

/** Hits everything around it once. Only its end effect is visible. */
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
export const windBlast = blast('Bullet/windBlast');
/** Silent: the lightning that causes it is heard at the same moment, and several at once use up all sound channels. */
export const thunderBlast = { ...blast('Bullet/thunderBlast'), sound: '' } as const;

/** Lies on the ground for a while, and hurts enemies that walk over it. */
export const ground = {
  ...released,
  collisionType: FlightType.ground,
  collision: 9,
  attackType: 2,
  layerLevel: 10,
} as const;

/** Pulls in enemies near it. */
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

// Effects of cards, on the row of a skill or on one that it triggers

function change(handle: 2 | 3 | 4) {
  return (row: number, column: keyof Bullet, value: number) => `${row}_${column}_${value}_${handle}`;
}
/** In place of a row: the first explosion that each skill triggers, of the skills active when the card is taken. */
export const ALL_BLASTS = 10;
/** Adds thousandths of the value that the skill had at the start of the battle. */
export const raise = change(2);
export const add = change(3);
export const set = change(4);
export const activate = (row: number) => set(row, 'isActive', 1);
export const unlock = (skill: number) => `${skill}_id_0_1`;
