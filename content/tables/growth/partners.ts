// Partners: shards to summon one, and what levels and qualities cost and add. Chances to draw one:
// `content/tables/goods/draws.ts`; how many go to battle: `server/features/growth/line-up.ts`.

import { attribute } from '../../../src/config/attributes.ts';
import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { coins, item, shardOf, things } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(22);

interface Partner {
  id: number;
  name: string;
  desc: string;
  quality: 3 | 4 | 5;
  figure: string;
  /** A partner without skills isn't available yet. */
  skills: number[];
}

const PARTNERS: Partner[] = [
  {
    id: 101010,
    name: '忍者小影',
    desc: '来无影去无踪，只有饭点准时出现。飞镖从不落空。',
    quality: 3,
    figure: '1001_Ninja',
    skills: [10500, 10501],
  },
  {
    id: 101020,
    name: '熊猫团团',
    desc: '正背着行李赶来守城，沿途的竹林都快被他吃光了。',
    quality: 5,
    figure: '1002_Panda',
    skills: [],
  },
  {
    id: 101030,
    name: '凤凰阿焱',
    desc: '还在路上涅槃，请勿催火。到了自然会发光。',
    quality: 5,
    figure: '1003_Phoenix',
    skills: [],
  },
  {
    id: 101040,
    name: '雷鸣咕咕',
    desc: '打个喷嚏就落雷的猫头鹰，夜班全勤。',
    quality: 3,
    figure: '1004_Owl',
    skills: [10510, 10511],
  },
  {
    id: 101050,
    name: '蘑菇大夫',
    desc: '左手毒药右手良方，请务必认准标签。',
    quality: 4,
    figure: '1005_Mushroom',
    skills: [10530, 10531],
  },
  {
    id: 101060,
    name: '赤尾小狐',
    desc: '尾巴尖上的火苗从没灭过，烤红薯和打怪物都用它。',
    quality: 4,
    figure: '1006_Fox',
    skills: [10520, 10521],
  },
];

/** Shards needed to summon a partner. */
const SHARDS = 50;
const ATTACK = { 3: 50, 4: 80, 5: 120 };

const source = (skills: number[]) => (skills.length ? getWay(Type.PartnerGacha) : {});

const partnerItems = items(
  textId,
  itemType.pet,
  PARTNERS.map(({ id, name, desc, quality, figure, skills }) => [
    id,
    name,
    desc,
    quality,
    { showBag: 0, spinePath: [figure], ...source(skills) },
  ]),
);

const shards = items(
  textId,
  itemType.shard,
  PARTNERS.map(({ id, name, quality, skills }) => [
    shardOf(id),
    `${name}碎片`,
    skills.length
      ? `集齐${SHARDS}枚，就能请来${name}；多出来的可以用来升品。`
      : `${name}还在路上，暂时请不来。`,
    quality,
    {
      useto: Type.PartnerDevelop,
      compose_effect: [id, SHARDS],
      ...source(skills),
    },
  ]),
);

const pets = seed(
  'TablePet',
  PARTNERS.map(({ id, quality, skills }) => ({
    id,
    type: 2,
    itemId: id,
    spItemId: shardOf(id),
    base_Attr: [[0, attribute.attack, ATTACK[quality]]],
    skill: skills,
  })),
);

const partnerLevels = seed(
  'TablePartnerLevelUp',
  levels(2, 100, (level) => ({
    id: level,
    cost: [things(item.partnerFood, level - 1), coins(100 + 2 * (level - 1) * (level - 2))],
    attr: [[0, attribute.attack, 5]],
  })),
);

// Quality. A partner of quality q takes q steps to the next quality; the last one is step 6 of quality 6

/**
 * Attack of a partner at the first step of each quality, in thousandths of the character's. It grows evenly in
 * between.
 */
const RATES: Record<number, number> = { 2: 200, 3: 300, 4: 500, 5: 700, 6: 850, 7: 920 };
const TOP = 6;

const steps = levels(2, TOP, (quality) => levels(0, quality, (level) => ({ quality, level }))).flat();
const placeOf = (quality: number) => steps.findIndex((step) => step.quality === quality);

/** Shards for a step. Partners of low quality need more steps and shards, as theirs are common. */
function shardsFor(initial: number, step: number): number {
  if (initial === 2) return step === 0 ? 0 : Math.max(10, 20 * (step - 1));
  // The first step of partners that start with quality 3 or 4 is free
  return step === placeOf(initial) && initial < 5 ? 0 : 20 + 10 * (step - placeOf(3));
}

const qualities = seed(
  'TablePartnerQualityUp',
  levels(2, 5, (initial) =>
    steps.flatMap(({ quality, level }, i) => {
      if (quality < initial) return [];
      const rate = RATES[quality]! + ((RATES[quality + 1]! - RATES[quality]!) * level) / (quality + 1);
      return [
        {
          id: initial * 1000 + quality * 10 + level,
          init_quality: initial,
          quality,
          level,
          cost: shardsFor(initial, i),
          rate: 5 * Math.floor(rate / 5),
          attr: [[0, attribute.attack, 10] as [number, number, number]],
        },
      ];
    }),
  ).flat(),
);

export const partners = [partnerItems, shards, pets, partnerLevels, qualities, texts];
