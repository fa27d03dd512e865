// Gems: their kinds, and what each quality adds. Slots, and how many are merged: `src/config/gems.ts`; what merging and
// washing give: `server/features/growth/merging.ts`.

import { attribute } from '../../../src/config/attributes.ts';
import { SkillType } from '../../../src/config/kinds.ts';
import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { nature, raise } from '../battle/skills/families.ts';
import { skills } from '../battle/skills/index.ts';
import { chestsWith } from '../goods/draws.ts';
import { gemOf } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, rowsOf, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(31);

type Figure = keyof typeof attribute;
/** A value for each quality, 1 to 7. */
type Scale = [number, number, number, number, number, number, number];

/** How many of the attribute's own units (thousandths, battle frames) are in one of the unit that players read. */
const UNITS = { '%': 10, 秒: 40 } as const;

const PERCENT: Scale = [1, 2, 3, 4, 5, 6, 8];

// Gems with attributes. A piece of equipment can hold one of each kind

interface GemKind {
  name: string;
  icon: string;
  /** Attributes that the gem gives, with their names in texts and their values in `unit`. */
  gives: { figure: Figure; word: string; unit?: keyof typeof UNITS; values: Scale }[];
  /** Comes only from merging and washing other gems. */
  isRare?: true;
}

/** A rare gem for a share or chance, by its values in per cent. */
const rare = (name: string, figure: Figure, word: string, values: Scale): GemKind => ({
  name,
  icon: figure,
  gives: [{ figure, word, unit: '%', values }],
  isRare: true,
});

/**
 * A rare gem whose value is too small to rise with each quality. It also gives some attack, so that the better of two
 * gems is always stronger.
 */
const faint = (...gem: Parameters<typeof rare>): GemKind => {
  const kind = rare(...gem);
  return {
    ...kind,
    gives: [...kind.gives, { figure: 'attack', word: '攻击', values: [2, 4, 6, 10, 15, 23, 36] }],
  };
};

const TENTHS: Scale = [0.2, 0.3, 0.5, 0.7, 1, 1.4, 2];
const FIRST_TENTHS: Scale = [0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.8];
const FEW_TENTHS: Scale = [0.1, 0.1, 0.2, 0.2, 0.3, 0.4, 0.5];

const KINDS: GemKind[] = [
  {
    name: '锋芒石',
    icon: 'attack',
    gives: [{ figure: 'attack', word: '攻击', values: [10, 18, 30, 48, 75, 115, 180] }],
  },
  {
    name: '磐石玉',
    icon: 'life',
    gives: [
      { figure: 'wallBlood', word: '城墙血量', values: [200, 360, 600, 960, 1500, 2300, 3600] },
      { figure: 'wallDefence', word: '城墙防御', values: [2, 3, 5, 8, 12, 18, 27] },
    ],
  },
  {
    name: '鹰眼石',
    icon: 'crit',
    gives: [
      { figure: 'crit', word: '暴击', unit: '%', values: PERCENT },
      // Without a bonus, a critical hit is a normal one: new players have none.
      { figure: 'critDamage', word: '暴击伤害', unit: '%', values: [20, 22, 24, 26, 28, 30, 32] },
    ],
  },
  {
    name: '暴怒石',
    icon: 'rage',
    gives: [{ figure: 'critDamage', word: '暴击伤害', unit: '%', values: [5, 8, 12, 17, 23, 30, 40] }],
  },
  {
    name: '猎王石',
    icon: 'boss',
    gives: [
      { figure: 'bossDamageUp', word: '对精英和首领伤害', unit: '%', values: [2, 3, 5, 7, 10, 14, 20] },
    ],
  },
  {
    name: '落井石',
    icon: 'luck',
    gives: [
      { figure: 'badStateDamageUp', word: '对异常状态敌人伤害', unit: '%', values: [2, 3, 5, 7, 10, 14, 20] },
    ],
  },
  {
    name: '贴脸石',
    icon: 'speed',
    gives: [
      {
        figure: 'damageUpWhenAnimalNear',
        word: '对城下敌人伤害',
        unit: '%',
        values: [2, 3, 5, 7, 10, 14, 20],
      },
    ],
  },
  {
    name: '回春石',
    icon: 'heal',
    gives: [
      { figure: 'bloodUpWhenKillAnimal', word: '每击杀一个敌人，城墙血量', values: [1, 2, 3, 4, 6, 8, 12] },
    ],
  },
  rare('蛋壳石', 'wallShield', '护盾（占城墙血量）', TENTHS),
  rare('庆功石', 'bloodUpWhenKillBoss', '每击杀一个精英或首领，城墙血量', TENTHS),
  rare('再来石', 'extraAttackWhenAttack', '技能再放一次的概率', [0.2, 0.3, 0.5, 0.7, 0.9, 1.2, 1.6]),
  rare('人多石', 'damageUpWhenAddNewSkill', '每拥有一个技能，伤害', FIRST_TENTHS),
  rare('见面礼石', 'extraDamageWhenFirstDamage', '首次命中追加敌人血量', FIRST_TENTHS),
  faint('灵感石', 'bloodUpWhenSkillUp', '每选一次技能卡，城墙血量', FEW_TENTHS),
  faint('送客石', 'transProbabilityWhenDamage', '主角命中时传送敌人的概率', FEW_TENTHS),
  faint(
    '一了百了石',
    'seckillProbabilityWhenDamage',
    '主角命中时秒杀敌人的概率',
    [0.1, 0.1, 0.1, 0.2, 0.2, 0.2, 0.3],
  ),
  rare('别躲石', 'hitProbability', '命中', PERCENT),
  rare('慢性子石', 'badStateFramesUp', '敌人异常状态时长', PERCENT),
  rare('下马威石', 'damageUpWhenAnimalBloodPercent70', '对血量高于70%的敌人伤害', PERCENT),
  rare('先手石', 'critUpWhenAnimalBloodFull', '对满血敌人暴击', PERCENT),
  rare('靠边石', 'repelDistanceUp', '击退距离', PERCENT),
  rare('开门红石', 'battleDamageUpPreWave5', '前5波伤害', PERCENT),
  rare('背水石', 'damageUpWhenWallBloodPercent30', '城墙血量低于30%时，伤害', [2, 3, 5, 7, 10, 14, 20]),
  rare('刺猬石', 'damageWhenAnimalAttack', '近战敌人攻击城墙时，反弹攻击', [5, 8, 12, 17, 23, 30, 40]),
  {
    name: '憋气石',
    icon: 'resistDamageWhenBloodPercent25',
    gives: [
      {
        figure: 'resistDamageWhenBloodPercent25',
        word: '城墙血量低于25%时免伤（每场一次）',
        unit: '秒',
        values: [0.25, 0.35, 0.5, 0.7, 0.9, 1.2, 1.5],
      },
    ],
    isRare: true,
  },
];

// Gems that strengthen skills: one main skill, or all skills of one nature. Each part of the equipment has three of
// its own

const NATURES: [name: string, word: string, nature: keyof typeof nature][] = [
  ['风语石', '风系', 'wind'],
  ['炎语石', '火系', 'fire'],
  ['雷语石', '电系', 'lightning'],
  ['冰语石', '冰系', 'ice'],
  ['力语石', '物理', 'physical'],
];
const SKILL_DAMAGE: Scale = [4, 6, 9, 13, 18, 24, 32];
const NATURE_DAMAGE: Scale = [2, 3, 4, 6, 9, 12, 16];
const FIRST_SKILL_GEM = 26;
const OWN = 3;
const PARTS = 6;

interface SkillGem {
  name: string;
  icon: string;
  word: string;
  skill: number;
  values: Scale;
  /** Ids of the skill rows whose damage grows, or the number of a nature. */
  rows: number[];
}

const mainSkills = rowsOf('skillTable', skills).filter(({ type }) => type === SkillType.main);
/**
 * Rows of `skillTable` whose damage a gem of this skill raises: the skill itself, and those that it triggers. They are
 * the rows that the skill's level-up card changes (`skillSelectTable`, id: skill * 1000 + 100).
 */
const growthRows = (skill: number) =>
  rowsOf('skillSelectTable', skills)
    .find(({ id }) => id === skill * 1000 + 100)!
    .toSkill.map((effect) => Number.parseInt(effect, 10));

const ofSkills: SkillGem[] = mainSkills.map((skill) => ({
  name: `${skill.bulletName}之心`,
  icon: `heart${skill.id}`,
  word: `${skill.bulletName}伤害`,
  skill: skill.id,
  values: SKILL_DAMAGE,
  rows: growthRows(skill.id),
}));
const ofSuperBullets: SkillGem[] = rowsOf('skillTable', skills)
  .filter(({ id }) => id === 10020 || id === 10030)
  .map(({ id, bulletName, hitTriggerArr = [] }) => ({
    name: `${bulletName}之心`,
    icon: `heart${id}`,
    word: `${bulletName}伤害`,
    skill: id,
    values: SKILL_DAMAGE,
    rows: [id, ...hitTriggerArr],
  }));
const ofNatures: SkillGem[] = NATURES.map(([name, word, icon]) => ({
  name,
  icon,
  word: `${word}技能伤害`,
  skill: mainSkills.find((skill) => skill.nature === nature[icon])!.id,
  values: NATURE_DAMAGE,
  rows: [nature[icon]],
}));

/** Three for each part. The first parts also have a fourth, for a super bullet. */
const SKILL_GEMS = [...ofSkills, ...ofNatures, ...ofSuperBullets];
const ownOf = (part: number) =>
  [...levels(1, OWN, (i) => OWN * (part - 1) + i - 1), OWN * PARTS + part - 1].filter(
    (gem) => SKILL_GEMS[gem],
  );

const cardOf = (gem: number, quality: number) => 90000000 + (gem + 1) * 100 + quality;

const cards = seed(
  'skillSelectTable',
  SKILL_GEMS.flatMap(({ name, word, skill, values, rows }, gem) =>
    levels(1, 7, (quality) => ({
      id: cardOf(gem, quality),
      title: name,
      skillId: skill,
      content: `${word}+${values[quality - 1]}%`,
      toSkill: rows.map((row) => raise(row, 'damage', 10 * values[quality - 1]!)),
    })),
  ),
);

// Rows for all gems, parts and qualities

interface Gem {
  id: number;
  name: string;
  /** The client adds up numbers in brackets over all gems that the player wears. */
  desc: string;
  icon: string;
  quality: number;
  part: number;
  attr: [number, number, number][];
  isRare?: true | undefined;
}

const gemsOfPart = (part: number, quality: number): Gem[] => [
  ...KINDS.map(({ name, icon, gives, isRare }, i) => ({
    id: gemOf(i + 1, part, quality),
    name,
    desc: gives.map(({ word, unit = '', values }) => `${word}+[${values[quality - 1]}]${unit}`).join('，'),
    icon,
    quality,
    part,
    attr: gives.map(({ figure, unit, values }): [number, number, number] => [
      0,
      attribute[figure],
      Math.round(values[quality - 1]! * (unit ? UNITS[unit] : 1)),
    ]),
    isRare,
  })),
  ...ownOf(part).map((gem, i) => {
    const { name, icon, word, values } = SKILL_GEMS[gem]!;
    return {
      id: gemOf(FIRST_SKILL_GEM + i, part, quality),
      name,
      desc: `${word}+[${values[quality - 1]}]%`,
      icon,
      quality,
      part,
      attr: [[1, cardOf(gem, quality), 1] as [number, number, number]],
    };
  }),
];

export const allGems = levels(1, 7, (quality) => levels(1, PARTS, (part) => gemsOfPart(part, quality))).flat(
  2,
);

const gemItems = items(
  textId,
  itemType.gem,
  allGems.map(({ id, name, desc, icon, quality, isRare }) => [
    id,
    name,
    desc,
    quality,
    { icon, ...getWay(...(isRare ? [Type.GemSynthesis] : chestsWith(quality))) },
  ]),
);

const gemTable = seed(
  'TableGem',
  allGems.map(({ id, part, attr }) => ({ id, part, attr })),
);

export const gems = [gemItems, gemTable, cards, texts];
