// Skins of weapon, wall, core and character: where players get them, and what a star costs and adds. They also
// strengthen when they aren't worn (`server/features/growth/skins.ts`).

import { attribute } from '../../../src/config/attributes.ts';
import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { activate } from '../battle/skills/families.ts';
import { wall } from '../battle/skills/wall.ts';
import { goods, item, things } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, rowsOf, type Seed, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { NORMAL_SHOT } from './weapon.ts';

const { textId, texts } = textBlock(24);

type Triple = [number, number, number];
type SkinTable = 'TableWeaponSkin' | 'TableWallSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';

interface Look {
  id: number;
  name: string;
  desc: string;
  quality: number;
  figure: string;
  /** Functions where players get it. */
  from?: number[];
}

interface Skin extends Look {
  /** Id of a skill that it adds in battles. */
  skill?: number;
}

interface SkinFamily {
  table: SkinTable;
  type: number;
  /** Type of the skins in rewards and costs. */
  kind: number;
  /** Item that pays for a star instead of a copy of the skin. */
  material: number;
  /** Id of the first card that adds a skin's skill. */
  cards: number;
  star: Triple;
  skins: Skin[];
}

const skinItems = (type: number, all: Look[]) =>
  items(
    textId,
    type,
    all.map(({ id, name, desc, quality, figure, from = [] }) => [
      id,
      name,
      desc,
      quality,
      { showBag: 0, spinePath: [figure], ...getWay(...from) },
    ]),
  );

const skills = new Map(rowsOf('skillTable', wall).map((skill) => [skill.id, skill]));

/**
 * Rows for skins of one type, and for their stars. The first star comes with the skin; each further one costs a copy
 * of it, or the material.
 */
function skinFamily({ table, type, kind, material, cards, star, skins }: SkinFamily): Seed[] {
  const cardOf = (i: number) => cards + 10 * i;
  return [
    skinItems(type, skins),
    seed(
      'skillSelectTable',
      skins.flatMap(({ skill }, i) => {
        if (!skill) return [];
        const { bulletName, desc = '' } = skills.get(skill)!;
        return [
          { id: cardOf(i), title: bulletName, skillId: skill, content: desc, toSkill: [activate(skill)] },
        ];
      }),
    ),
    seed(
      table,
      skins.map(({ id, skill }, i) => ({ id, add_attrs: skill ? [[1, cardOf(i), 1]] : [] })),
    ),
    seed(
      `${table}Up`,
      skins.flatMap(({ id }, i) =>
        levels(1, 5, (level) => ({
          id: 10_000 + 100 * (i + 1) + level,
          skinId: id,
          level,
          cost1: level > 1 ? [[kind, id, 1] as Triple] : [],
          cost2: level > 1 ? [things(material, 1)] : [],
          // Stars of a core list its skill again, so that the star-up screen shows it
          add_attrs: table === 'TableCoreSkin' ? [star, [1, cardOf(i), 1] as Triple] : [star],
        })),
      ),
    ),
  ];
}

/** Skins that every player has from the start. */
const plain = [
  skinItems(itemType.weaponSkin, [
    {
      id: item.weapon,
      name: '学徒法杖',
      desc: '入学时统一发的，丢了要扣学分。',
      quality: 2,
      figure: '4001_Mage',
    },
  ]),
  skinItems(itemType.wallSkin, [
    {
      id: item.wall,
      name: '橡木栅栏',
      desc: '村民们一晚上赶出来的，钉子还是借的。',
      quality: 2,
      figure: '1901_Fence',
    },
  ]),
  skinItems(itemType.coreSkin, [
    {
      id: item.core,
      name: '机甲小方',
      desc: '从废品站捡回来的伙计，开机要拍三下。',
      quality: 2,
      figure: '2101_Robot',
    },
  ]),
];

const weapons = skinFamily({
  table: 'TableWeaponSkin',
  type: itemType.weaponSkin,
  kind: goods.weaponSkin,
  material: item.weaponStar,
  cards: 0,
  star: NORMAL_SHOT,
  skins: [
    {
      id: item.weapon + 1,
      name: '星愿法杖',
      desc: '杖尖住着一颗流星，许愿请排队。',
      quality: 4,
      figure: '4002_Star',
      from: [Type.FirstCharge],
    },
    {
      id: item.weapon + 2,
      name: '熔心权杖',
      desc: '握柄常年四十度，冬天抢手。“翻牌寻宝”翻完第四层就有。',
      quality: 5,
      figure: '4003_Flame',
    },
    {
      id: item.weapon + 3,
      name: '霜语长杖',
      desc: '凑近了听，它在小声抱怨天气热。',
      quality: 6,
      figure: '4004_Frost',
      from: [Type.Arena],
    },
  ],
});

const walls = skinFamily({
  table: 'TableWallSkin',
  type: itemType.wallSkin,
  kind: goods.wallSkin,
  material: item.wallStar,
  cards: 90002011,
  star: [0, attribute.wallBlood, 500],
  skins: [
    {
      id: item.wall + 1,
      name: '风车城墙',
      desc: '磨面防怪两不误，转快了还会刮台风。',
      quality: 5,
      figure: '1902_Windmill',
      skill: 30240,
      from: [Type.WorldBoss],
    },
    {
      id: item.wall + 2,
      name: '机关铁壁',
      desc: '齿轮比砖还多，按错按钮概不负责。“翻牌寻宝”翻完第五层就有。',
      quality: 6,
      figure: '1903_Iron',
      skill: 30250,
    },
  ],
});

const cores = skinFamily({
  table: 'TableCoreSkin',
  type: itemType.coreSkin,
  kind: goods.coreSkin,
  material: item.coreStar,
  cards: 90001011,
  star: [0, attribute.critDamage, 100],
  skins: [
    {
      id: item.core + 1,
      name: '招财机甲',
      desc: '左手招财，右手砸财，金币袋子从不离身。',
      quality: 5,
      figure: '2102_Lucky',
      skill: 30270,
      from: [Type.FirstCharge],
    },
    {
      id: item.core + 2,
      name: '百弩机甲',
      desc: '背后插满长箭，坐公交从来没人敢挤。',
      quality: 6,
      figure: '2103_Archer',
      skill: 30260,
      from: [Type.AbyssChallenge],
    },
  ],
});

const costumes = skinFamily({
  table: 'TableMainCharacterSkin',
  type: itemType.costume,
  kind: goods.costume,
  material: item.costumeStar,
  cards: 90003011,
  star: [0, attribute.attack, 50],
  skins: [
    {
      id: 905020,
      name: '星际旅人',
      desc: '头盔是真的，飞船还在分期付款。',
      quality: 4,
      figure: '9002_Astronaut',
      skill: 40020,
      from: [Type.FirstCharge],
    },
    {
      id: 905030,
      name: '森林精灵',
      desc: '树叶缝的披风，会跟着季节换颜色。',
      quality: 5,
      figure: '9003_Elf',
      skill: 40010,
      from: [Type.GuildStore],
    },
    {
      id: 905040,
      name: '寒夜伯爵',
      desc: '怕大蒜，怕早起，就是不怕怪物。',
      quality: 6,
      figure: '9004_Vampire',
      skill: 40030,
      from: [Type.Arena],
    },
  ],
});

export const skins = [...plain, ...weapons, ...walls, ...cores, ...costumes, texts];
