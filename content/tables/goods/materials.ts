import { item, partMaterial, scrollOf } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(21);

const draws = items(say, itemType.material, [
  [
    item.gemTicket,
    '宝石钥匙',
    '能打开一只普通宝石箱，咔哒一声最动听。',
    3,
    { useto: 3001, ...getWay(3012, 4041) },
  ],
  [item.fineGemTicket, '高级宝石钥匙', '镀了金的钥匙，只认高级宝石箱。', 5, { useto: 3002, ...getWay(3012) }],
  [
    item.partnerTicket,
    '伙伴招募券',
    '写着“包吃住”的招募启事，伙伴们很难拒绝。',
    5,
    { useto: 3061, ...getWay(3012) },
  ],
]);

const equipment = items(say, itemType.material, [
  [
    item.crystal,
    '变异晶体',
    '从变异怪物身上剥落的晶体，能让装备脱胎换骨。',
    4,
    { useto: 2032, ...getWay(5005, 3012) },
  ],
  [
    item.washing,
    '洗炼水晶',
    '把宝石泡进去，捞出来也许就换了脾气。',
    5,
    { useto: 2011, ...getWay(5001, 5002) },
  ],
  [
    partMaterial(1),
    '帽徽',
    '别在帽子上，锻造时一起敲进去。',
    2,
    { useto: 2032, ...getWay(2001, 5005, 3012) },
  ],
  [partMaterial(2), '厚棉布', '缝进衣服里，冬暖夏也暖。', 2, { useto: 2032, ...getWay(2001, 5005, 3012) }],
  [
    partMaterial(3),
    '硬皮革',
    '裤子磨破的地方，都是它顶上。',
    2,
    { useto: 2032, ...getWay(2001, 5005, 3012) },
  ],
  [
    partMaterial(4),
    '银链节',
    '一节一节接起来，就是一条好项链。',
    2,
    { useto: 2032, ...getWay(2001, 5005, 3012) },
  ],
  [
    partMaterial(5),
    '秘银戒托',
    '托得住宝石，也托得住运气。',
    2,
    { useto: 2032, ...getWay(2001, 5005, 3012) },
  ],
  [
    partMaterial(6),
    '铁鞋掌',
    '走起路来哒哒响，怪物听了先怕三分。',
    2,
    { useto: 2032, ...getWay(2001, 5005, 3012) },
  ],
]);

const units = items(say, itemType.material, [
  [
    item.weaponWood,
    '灵木杖芯',
    '会自己发芽的木头，强化武器离不了它。',
    3,
    { useto: 2041, ...getWay(5006, 3012) },
  ],
  [
    item.partnerFood,
    '大肉骨头',
    '伙伴长个子全靠它，一顿一根起步。',
    3,
    { useto: 2061, ...getWay(5001, 3012) },
  ],
  [item.brick, '城砖', '一块一块垒起来的安全感。', 3, { useto: 2081, ...getWay(5002, 3012) }],
  [
    item.wallPlan,
    '城防图纸',
    '老工匠的压箱底，城墙逢关卡时才舍得摊开。',
    4,
    { useto: 2081, ...getWay(5002, 3012) },
  ],
]);

const stars = items(say, itemType.material, [
  [
    item.weaponStar,
    '幻形火漆',
    '滴在法杖上，任何武器外观都能升一颗星。',
    6,
    { useto: 2042, ...getWay(3012) },
  ],
  [item.costumeStar, '云锦丝线', '织女同款，任何时装都能升一颗星。', 6, getWay(3012)],
  [
    item.wallStar,
    '彩绘琉璃',
    '贴上去城墙就精神了，任何城墙外观都能升一颗星。',
    6,
    { useto: 2082, ...getWay(5002) },
  ],
  [item.coreStar, '超导电池', '插上就满格，任何机甲外观都能升一颗星。', 6, { useto: 2072, ...getWay(5001) }],
]);

const SCROLLS: Record<number, string> = {
  10110: '风矢',
  10120: '冰锥',
  10130: '火球',
  10140: '落雷',
  10150: '激光',
  10160: '聚能射线',
  10170: '闪电链',
  10180: '龙卷风',
  10200: '燃烧弹',
  10210: '冰霜新星',
  10220: '回旋锯',
  10230: '滚木',
  10240: '喷火器',
  10250: '火龙',
  10260: '台风',
};

const scrolls = items(
  say,
  itemType.material,
  Object.entries(SCROLLS).map(([skill, name]) => [
    scrollOf(Number(skill)),
    `${name}卷轴`,
    `记着“${name}”的窍门，机甲读完就能升级这项技能。`,
    3,
    { icon: String(scrollOf(10110)), useto: 1003, ...getWay(2001, 3012) },
  ]),
);

export const materials = [draws, equipment, units, stars, scrolls, texts];
