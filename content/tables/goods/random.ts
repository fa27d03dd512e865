import { anyEquip, anyGem, anyRune, item } from '../ids.ts';
import { items, itemType } from '../items.ts';
import { levels } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(28);

/** Goods that turn into one of a reward group's when they are received: "effect_type" names the group. */
const becomes = (group: number) => ({ showBag: 0, effect_type: [itemType.random, group] });

const GRADES = ['普通', '精良', '卓越', '完美', '传说', '绝世', '至尊'];

const materials = items(say, itemType.random, [
  [item.anyPartMaterial, '锻造材料', '随机一种装备部位的锻造材料，手气好的总说缺啥来啥。', 2, becomes(1)],
  [item.anyScroll, '技能卷轴', '随机一种机甲技能的卷轴，拆开之前都是惊喜。', 3, becomes(2)],
]);

function kind(id: (quality: number) => number, group: number, name: string, desc: string, icon: string) {
  return items(
    say,
    itemType.random,
    levels(1, 7, (quality) => [
      id(quality),
      `${GRADES[quality - 1]}${name}`,
      desc,
      quality,
      { icon, ...becomes(group + quality) },
    ]),
  );
}

export const random = [
  materials,
  kind(anyEquip, 10, '装备匣', '随机一件装备，阶数看你现在的等级。', 'anyEquip'),
  kind(anyGem, 20, '宝石匣', '随机一颗宝石，晃一晃能听见响。', 'anyGem'),
  kind(anyRune, 30, '符文匣', '随机一枚符文，刻的是什么，打开才知道。', 'anyRune'),
  texts,
];
