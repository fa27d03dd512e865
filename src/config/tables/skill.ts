import {
  type Cell,
  flag,
  int,
  joined,
  list,
  oneOf,
  orBlank,
  real,
  str,
  tuple,
  withDefault,
} from '../cells.ts';
import { cardId, figure, nature, numberedPicture, skillId, sound, WALL } from '../game-cells.ts';
import { FlightType, SkillType } from '../kinds.ts';
import { table } from '../table.ts';

const settingKeys = new Set([
  'moveType',
  'lossSpeed',
  'lockType',
  'noActive',
  'isSustain',
  'isRotation',
  'collisionWall',
  'damageOnce',
  'skillDoNotUp',
  'noPlayAttackEffect',
  'doNotHitAnimal',
  'isBomb',
  'fixPosition',
  'isSoundSustain',
]);

/** "key:value" pairs joined by "_". */
const bulletSettings: Cell<string> = {
  check(value, report) {
    if (value === '') return;
    for (const pair of String(value).split('_')) {
      const [key = '', number = ''] = pair.split(':');
      if (!settingKeys.has(key)) report.wrong(`"${key}" is no bullet setting`);
      if (!/^\d+$/.test(number)) report.wrong(`"${pair}" has no number`);
    }
  },
};

/** Variants joined by "|", each a sound, or a head that plays first and a sound: "head_sound". */
const sounds: Cell<string> = {
  check(value, report) {
    if (value === '') return;
    for (const name of String(value).split(/[|_]/)) sound.check(name, report);
  },
};

/** Which hits have an effect: 1 all, 2 the bullet's first, 3 the first on each enemy, 0 none. */
const hitRule = withDefault(oneOf(0, 1, 2, 3), 0);
const count = withDefault(int, 0);
const factor = withDefault(int, 1000);
const skills = withDefault(list(skillId), []);
const name = withDefault(str, '');
const prefab = withDefault(orBlank(figure()), '');
const children = withDefault(list(int), []);

/**
 * Bullets and skills. Ranges are thousandths of the field above the wall, times are frames, shares and factors
 * thousandths.
 */
export const skillTable = table({
  notes: name,
  bulletName: str,
  type: oneOf(...Object.values(SkillType)),
  roleLevel: count,
  icon: numberedPicture('Textures/SkillIcon/'),
  desc: name,
  /** 1: fires from the start of a battle. */
  isActive: withDefault(flag, 0),
  attackFrequency: count,
  /** An attack starts only while an enemy stands below this height. */
  triggerRange: factor,
  attackRange: factor,
  /** 1 all enemies, 2 those on the ground, 3 those that fly. */
  attackType: withDefault(oneOf(1, 2, 3), 1),
  changeTargetRange: factor,
  totalAttackCounts: withDefault(int, 1),
  extraAttackFrequecy: count,
  /** Share of the unit's attack. */
  damage: factor,
  damageUp: factor,
  // The fall-off when one bullet touches many enemies in a frame; `damageReduce` 0 has none
  maxAnimalCounts: count,
  damageReduce: count,
  damageFrames: count,
  damageFrequency: count,
  /** Half the units per frame that an unchanged bullet flies. */
  moveSpeed: withDefault(real, 0),
  hitCounts: withDefault(int, 1),
  bulletScale: factor,
  /**
   * Start point: 1 the character's muzzle, 2 the shooter, 3 the target, 4 where the skill was released, 5 the field's
   * centre, 6 chosen by the flight.
   */
  bulletPosition: withDefault(oneOf(1, 2, 3, 4, 5, 6), 2),
  tractionSpeed: count,
  hitRepel: count,
  repelHitType: hitRule,
  /** Drawing order: 1-49 on the ground, 50-99 between, 100-999 above. */
  layerLevel: withDefault(int, 100),
  prefabName: figure(),
  sound: withDefault(sounds, ''),
  soundHit: withDefault(sounds, ''),
  /** 0 none, 1 a turned rectangle, 9 an upright box. */
  collision: withDefault(oneOf(0, 1, 9), 1),
  /** How the bullet flies, hits and ends; 0 never flies. */
  collisionType: oneOf(0, ...Object.values(FlightType)),
  nature: withDefault(nature, 0),
  /** Spread of several bullets: 1 fan, 2 side by side, 3 ring, 4 row across the field, 9 the skill's own. */
  moreCountsType: withDefault(oneOf(0, 1, 2, 3, 4, 9), 0),
  moreCountsValue: count,
  bulletCounts: count,
  specialSkillMultiple: count,
  specialSkill: count,
  otherSetting: withDefault(bulletSettings, ''),
  attackTriggerCounts: count,
  /** Hero's shot: "shots_factor of the interval" of a rapid-fire run. */
  attackTriggerData: withDefault(orBlank(joined('_', int, real)), ''),
  /** 1 freeze, 2 stun, 3 paralysis, 4 burn by the hit, 5 burn by the enemy's hit points. */
  stateType: withDefault(oneOf(0, 1, 2, 3, 4, 5), 0),
  combustionoValue: count,
  stateFrames: count,
  stateFrequency: count,
  stateProbability: count,
  stateHitType: hitRule,
  // A slow; 1000 keeps the speed
  speedScale: factor,
  speedSFrames: count,
  speedSProbability: count,
  speedSHitType: hitRule,
  // A bleed by the hit
  bloodValue: count,
  bloodFrames: count,
  bloodFrequency: count,
  bloodProbability: count,
  bloodHitType: hitRule,
  // A bleed by the enemy's hit points
  blood2Value: count,
  blood2Frames: count,
  blood2Frequency: count,
  blood2Probability: count,
  blood2HitType: hitRule,
  hitEffectPrefab: prefab,
  hitEffectName: name,
  hitEffectAnimation: name,
  hitEffectScale: factor,
  endEffectPrefab: prefab,
  endEffectName: name,
  endEffectAnimation: name,
  endEffectScale: factor,
  // Skills that are released at an event of the bullet
  firstHitTriggerArr: skills,
  hitTriggerArr: skills,
  overTriggerArr: skills,
  animalDieArr: skills,
  specialSkillArr: skills,
  attackTriggerArr: skills,
  hitfFalseActiveArr: children,
  endfFalseActiveArr: children,
});

/** Columns that a skill card can raise with handle 2, as `damage` through `damageUp`. */
const raisable = new Set([
  'attackFrequency',
  'moveSpeed',
  'bulletScale',
  'nature',
  'finalDamage',
  'hitRepel',
  'stateProbability',
  'speedScale',
  'speedSProbability',
  'bloodValue',
  'bloodProbability',
  'blood2Value',
  'blood2Probability',
  'damage',
]);

/**
 * "mark_column_value_handle". The mark says which rows: up to 9 a nature (6 all), up to 19 bombs, from 300 a skill;
 * 200 to 299 heals the wall. The handle: 1 unlocks, 2 raises the column's factor, 3 adds, 4 sets.
 */
const skillEffect: Cell<string> = {
  check(value, report) {
    const [, mark, column = '', , handle] = /^(\d+)_(\w+)_(-?[\d.]+)_([1-4])$/.exec(String(value)) ?? [];
    if (!mark) return report.wrong(`"${value}" is no skill effect`);
    if (Number(mark) >= 300) skillId.check(Number(mark), report);
    if (Number(mark) >= 200 && Number(mark) < 300) return;
    const known = handle === '2' ? raisable.has(column) : column === 'id' || column in skillTable.columns;
    if (!known) report.wrong(`"${value}" changes a column that skills don't have`);
  },
};

/**
 * [100, 0, n] at most n picks made, [101, skill, n] the skill is active with n upgrades, [102, card, n] picked n times,
 * [200, 0, n] the wall has at most n thousandths left.
 */
const cardCondition: Cell<[mark: number, id: number, value: number]> = {
  check(value, report) {
    tuple(oneOf(100, 101, 102, 200), int, int).check(value, report);
    if (!Array.isArray(value)) return;
    if (value[0] === 101) skillId.check(value[1], report);
    if (value[0] === 102) cardId.check(value[1], report);
  },
};

/** Skill cards. Those without `weight` are never offered: skins, runes, gems and slots apply them. */
export const skillSelectTable = table({
  title: str,
  skillId: {
    check: (value, report) => (value === WALL ? undefined : skillId.check(value, report)),
  } as Cell<number>,
  content: str,
  weight: withDefault(int, 0),
  /** How often the card can be taken in one battle. */
  counts: withDefault(int, 0),
  // Levels of the skill at which the card is offered
  minLev: withDefault(int, 0),
  maxLev: withDefault(int, 999),
  toSkill: list(skillEffect),
  /** The card is offered only if all of these are true. */
  condition1: withDefault(list(cardCondition), []),
  /** The card isn't offered if one of these is true. */
  condition2: withDefault(list(cardCondition), []),
});
