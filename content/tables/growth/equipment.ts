// Equipment: what strengthening a part and raising a piece's quality cost and add. Which grade a random piece has:
// `content/tables/goods/random.ts`; what decomposing gives back: `server/features/growth/equipment.ts`.

import { attribute } from '../../../src/config/attributes.ts';
import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { coins, equipOf, item, partMaterial, things } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(29);

const PARTS = ['head', 'body', 'legs', 'neck', 'ring', 'feet'];

/** Equipment sets, one for each grade. The pieces are in the order of `PARTS`. */
const SETS: { desc: string; pieces: string[] }[] = [
  {
    desc: '学院小卖部的清仓货，胜在便宜。',
    pieces: ['学徒尖帽', '学徒短袍', '学徒布裤', '学徒木坠', '学徒铜环', '学徒草鞋'],
  },
  {
    desc: '口袋特别多，每个口袋里都有半块饼干。',
    pieces: ['旅人斗笠', '旅人风衣', '旅人束腿裤', '旅人罗盘坠', '旅人绳戒', '旅人长靴'],
  },
  {
    desc: '穿上它走进森林，松鼠会主动打招呼。',
    pieces: ['猎手羽帽', '猎手皮甲', '猎手绑腿', '猎手狼牙链', '猎手骨戒', '猎手软靴'],
  },
  {
    desc: '擦得锃亮，冲锋之前先晃晕对面。',
    pieces: ['骑士铁盔', '骑士胸甲', '骑士腿甲', '骑士纹章链', '骑士印戒', '骑士马靴'],
  },
  {
    desc: '轻得像没穿，结实得像城墙。',
    pieces: ['秘银头环', '秘银锁甲', '秘银护腿', '秘银月坠', '秘银素戒', '秘银轻靴'],
  },
  {
    desc: '炉火里淬过七遍，下雨天会冒白气。',
    pieces: ['熔岩战盔', '熔岩重甲', '熔岩护腿', '熔岩火坠', '熔岩烙戒', '熔岩铁靴'],
  },
  {
    desc: '龙每百年换一次鳞，捡漏要趁早。',
    pieces: ['龙鳞角盔', '龙鳞战甲', '龙鳞腿甲', '龙鳞牙链', '龙鳞爪戒', '龙鳞战靴'],
  },
  {
    desc: '夜里会自己发光，省了不少灯油。',
    pieces: ['星辉冠冕', '星辉法袍', '星辉裙甲', '星辉流坠', '星辉环戒', '星辉云靴'],
  },
  {
    desc: '影子比本体先动手，请保管好自己的影子。',
    pieces: ['虚空兜帽', '虚空影袍', '虚空缚腿', '虚空眼坠', '虚空暗戒', '虚空行靴'],
  },
  {
    desc: '传说中第一位守城人的行头，至今合身。',
    pieces: ['创世王冠', '创世圣铠', '创世圣裳', '创世光坠', '创世誓戒', '创世天履'],
  },
];

/** Crystals for decomposing a piece, in addition to those that were spent on it. */
const remains = (grade: number, quality: number) => grade * quality;

const pieces = levels(1, 10, (grade) =>
  levels(1, 6, (part) => levels(1, 7, (quality) => ({ grade, part, quality }))),
).flat(2);

const pieceItems = items(
  textId,
  itemType.equipment,
  pieces.map(({ grade, part, quality }) => [
    equipOf(grade, part, quality),
    SETS[grade - 1]!.pieces[part - 1]!,
    SETS[grade - 1]!.desc,
    quality,
    {
      icon: `${PARTS[part - 1]}${grade}`,
      decompose: [item.crystal, remains(grade, quality)],
      ...getWay(Type.Stage),
    },
  ]),
);

const equips = seed(
  'TableEquip',
  pieces.map(({ grade, part, quality }) => ({ id: equipOf(grade, part, quality), part, grade })),
);

// Strengthening

/** Price in coins. It grows faster with each level up to 38, then by 110 per level. */
function strengtheningCoins(level: number): number {
  let cost = 100;
  for (let l = 2; l <= level; l++) cost += Math.min(l <= 20 ? 2 * (l - 1) : 4 * l - 42, 110);
  return cost;
}

const strengthening = seed(
  'TableEquipIntensify',
  levels(1, 6, (part) =>
    levels(1, 100, (level) => ({
      id: part * 1000 + level,
      intensify_level: level,
      part,
      add_attrs: [[0, attribute.attack, Math.min(1 + Math.ceil(level / 10), 10)] as [number, number, number]],
      intensify_consume: [things(partMaterial(part), level), coins(strengtheningCoins(level))],
    })),
  ).flat(),
);

// Quality

/** Crystals for each step of a piece's quality, for equipment of the first grade. */
const QUALITY_COSTS = [[0], [5, 10], [20, 25], [30, 40, 50], [60, 80, 100], [120, 150, 180], [220, 270, 320]];
/** Qualities that unlock an extra attribute. */
const EXTRAS = [3, 4, 6];

const steps = QUALITY_COSTS.flatMap((costs, i) =>
  costs.map((cost, level) => ({ quality: i + 1, level, cost })),
);

/** Values of the extra attributes, in thousandths. Each grows with every step since it was unlocked. */
function extras(step: number, grade: number): [number, number][] {
  const each = 8 + 2 * grade;
  return EXTRAS.flatMap((quality, i) => {
    const opened = steps.findIndex((other) => other.quality === quality);
    return step < opened ? [] : [[i + 1, (step - opened + 1) * each] as [number, number]];
  });
}

const qualities = seed(
  'TableEquipQualityUp',
  levels(1, 10, (grade) =>
    steps.map(({ quality, level, cost }, i) => ({
      id: grade * 1000 + quality * 10 + level,
      grade,
      quality,
      level,
      cost: cost ? [things(item.crystal, cost * grade)] : [],
      base_attr: [[0, attribute.attack, (grade + 1) * (5 + i)] as [number, number, number]],
      extra_attr: extras(i, grade),
    })),
  ).flat(),
);

export const equipment = [pieceItems, equips, strengthening, qualities, texts];
