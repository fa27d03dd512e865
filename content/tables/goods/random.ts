// What random goods and boxes contain. Prizes and chances of draws: `draws.ts`; of the wheel:
// `content/tables/activity/wheel.ts`.

import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { mainSkills } from '../battle/skills/index.ts';
import { allGems } from '../growth/gems.ts';
import { allRunes } from '../growth/runes.ts';
import {
  anyEquip,
  anyGem,
  anyOf,
  anyRune,
  coins,
  diamonds,
  equipOf,
  goods,
  item,
  partMaterial,
  scrollOf,
  supplies,
  things,
} from '../ids.ts';
import { BOX, getWay, items, itemType } from '../items.ts';
import { rewardGroup } from '../rewards.ts';
import { levels, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(28);

// Reward groups to which goods turn when they are received. One entry with a weight is drawn; without weights, all
// are given.

const PART_MATERIALS = 1;
const SCROLLS = 2;
const SUPPLIES = 3;
const EQUIPS = 10;
const GEMS = 20;
const RUNES = 30;

/** Scrolls of a skill appear this many levels before it is unlocked, and pay for its first levels. */
const SCROLLS_AHEAD = 3;
const TOP_LEVEL = 200;

const drawn = (type: number, id: number) => [type, id, 1, 1] as [number, number, number, number];
const QUALITIES = levels(1, 7, (quality) => quality);

// Goods that turn into others when they are received

const becomes = (group: number) => ({ showBag: 0, effect_type: [itemType.random, group] });

const materials = items(textId, itemType.random, [
  [item.anyPartMaterial, '锻造材料', '随机一个部位的锻造材料，来啥看手气。', 2, becomes(PART_MATERIALS)],
  [item.anyScroll, '技能卷轴', '随机一种机甲技能的卷轴，展开才有惊喜。', 3, becomes(SCROLLS)],
]);

const materialGroups = [
  rewardGroup(
    PART_MATERIALS,
    levels(1, 6, (part) => drawn(goods.item, partMaterial(part))),
  ),
  // Only scrolls for skills that are unlocked soon, as others would fill the bag.
  seed(
    'TableReward',
    mainSkills.map(({ id, roleLevel }, i) => ({
      id: SCROLLS * 100 + i,
      aid: SCROLLS,
      tp: goods.item,
      tid: scrollOf(id),
      tm: 1,
      qz: 1,
      zqz: mainSkills.length,
      lvg: [Math.max(1, roleLevel - SCROLLS_AHEAD), TOP_LEVEL] as [number, number],
    })),
  ),
];

const WORDS = ['普通', '精良', '卓越', '完美', '传说', '绝世', '至尊'];

const caskets = (
  [
    [anyEquip, EQUIPS, '装备匣', '随机一件装备，品阶看你现在的等级。', 'anyEquip'],
    [anyGem, GEMS, '宝石匣', '随机一颗宝石，晃一晃能听见响。', 'anyGem'],
    [anyRune, RUNES, '符文匣', '随机一枚符文，刻的是什么，打开才知道。', 'anyRune'],
  ] as const
).map(([id, group, name, desc, icon]) =>
  items(
    textId,
    itemType.random,
    QUALITIES.map((quality) => [
      id(quality),
      `${WORDS[quality - 1]}${name}`,
      desc,
      quality,
      { icon, ...becomes(group + quality) },
    ]),
  ),
);

const LEVELS_OF_GRADE = 10;
const TOP_GRADE = 10;

/** Random equipment, of the grade that fits the player's level: one grade for every ten levels, then the highest. */
const equips = QUALITIES.map((quality) => {
  const aid = EQUIPS + quality;
  const rows = levels(1, TOP_GRADE, (grade) =>
    levels(1, 6, (part) => ({
      id: aid * 100 + (grade - 1) * 6 + part,
      aid,
      tp: goods.item,
      tid: equipOf(grade, part, quality),
      tm: 1,
      qz: 1,
      zqz: 6,
      lvg: [(grade - 1) * LEVELS_OF_GRADE + 1, grade < TOP_GRADE ? grade * LEVELS_OF_GRADE : TOP_LEVEL] as [
        number,
        number,
      ],
    })),
  );
  return seed('TableReward', rows.flat());
});

const stones = QUALITIES.flatMap((quality) => [
  rewardGroup(
    GEMS + quality,
    allGems.filter((gem) => gem.quality === quality && !gem.isRare).map(({ id }) => drawn(goods.gem, id)),
  ),
  rewardGroup(
    RUNES + quality,
    allRunes.filter((rune) => rune.quality === quality).map(({ id }) => drawn(goods.rune, id)),
  ),
]);

// Boxes, which the player opens in the bag

const box = (size: number, ...from: Type[]) => ({
  effect_type: [BOX, SUPPLIES + size - 1],
  ...getWay(...from),
});

const boxes = items(textId, itemType.material, [
  [supplies(1), '青铜补给箱', '后勤处的心意：金币、材料和宝石钥匙。', 2, box(1, Type.GuildStore)],
  [supplies(2), '白银补给箱', '比青铜的沉一点，搬它的人抱怨也多一点。', 4, box(2)],
  [supplies(3), '黄金补给箱', '开箱前请先洗手，这是规矩。', 6, box(3, Type.Arena)],
]);

const boxGroups = [
  rewardGroup(SUPPLIES, [coins(1000), anyOf(item.anyPartMaterial, 10), things(item.gemTicket, 1)]),
  rewardGroup(SUPPLIES + 1, [
    coins(3000),
    anyOf(item.anyPartMaterial, 30),
    anyOf(item.anyScroll, 100),
    anyOf(anyGem(4), 1),
  ]),
  rewardGroup(SUPPLIES + 2, [
    diamonds(100),
    coins(10_000),
    things(item.fineGemTicket, 2),
    anyOf(anyGem(5), 1),
    anyOf(anyRune(5), 1),
  ]),
];

export const random = [
  materials,
  ...materialGroups,
  ...caskets,
  ...equips,
  ...stones,
  boxes,
  ...boxGroups,
  texts,
];
