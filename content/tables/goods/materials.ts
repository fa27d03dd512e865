// Names of materials, tickets and scrolls, and where players get them. What upgrades cost: `content/tables/growth`.

import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { mainSkills } from '../battle/skills/index.ts';
import { item, partMaterial, scrollOf } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(21);

/** The functions where a material is used (`useto`) and where players get it. */
const use = (useto: Type, ...from: Type[]) => ({ useto, ...getWay(...from, Type.MaterialShop) });

/** Text id of the partner ticket's name. */
const PARTNER_TICKET = 1118040;

/**
 * `use` puts `MaterialShop` after the ways it is given, so the first ticket lists `Mission`, then
 * the shop. The partner ticket also sets `name` to a fixed text id.
 */
const draws = items(textId, itemType.material, [
  [
    item.gemTicket,
    '宝石钥匙',
    '能打开一只普通宝石箱，咔哒一声最动听。',
    3,
    use(Type.ShopNormalGacha, Type.Mission),
  ],
  [
    item.fineGemTicket,
    '高级宝石钥匙',
    '镀了金的钥匙，只认高级宝石箱。',
    5,
    use(Type.ShopAdvancedGacha, Type.GuildStore),
  ],
  [
    item.partnerTicket,
    '伙伴招募券',
    '写着“包吃住”的招募启事，谁能拒绝？',
    5,
    { ...use(Type.PartnerGacha, Type.Arena), name: PARTNER_TICKET },
  ],
]);

/**
 * The order counts: the first entry belongs to part 1, the last to part 6. `random.ts` draws from
 * parts 1 to 6, so each needs its entry here.
 */
const PART_MATERIALS: [name: string, desc: string][] = [
  ['帽徽', '别在帽子上，锻造时一起敲进去。'],
  ['厚棉布', '缝进衣服里，冬暖夏也暖。'],
  ['硬皮革', '裤子磨破的地方，都是它顶上。'],
  ['银链节', '一节一节接起来，就是一条好项链。'],
  ['秘银戒托', '托得住宝石，也托得住运气。'],
  ['铁鞋掌', '走起路来哒哒响，怪物听了先怕三分。'],
];

/**
 * `i` starts at 0 but parts at 1, hence `i + 1`.
 */
const equipment = items(
  textId,
  itemType.material,
  PART_MATERIALS.map(([name, desc], i) => [
    partMaterial(i + 1),
    name,
    desc,
    2,
    use(Type.EquipForge, Type.Stage, Type.Mutation),
  ]),
);

/**
 * `washing` and `wallPlan` bypass `use`, which would add `MaterialShop` to their ways. Crystals
 * are also the currency of shop 12.
 */
const growth = items(textId, itemType.material, [
  [item.crystal, '变异晶体', '变异怪物身上掉的，能让装备脱胎换骨。', 4, use(Type.EquipForge, Type.Mutation)],
  [
    item.washing,
    '洗炼水晶',
    '把宝石泡进去，捞出来也许就换了脾气。',
    5,
    { useto: Type.GemBag, ...getWay(Type.AbyssChallenge) },
  ],
  [
    item.weaponWood,
    '灵木杖芯',
    '会自己发芽的木头，强化武器离不了它。',
    3,
    use(Type.WeaponDevelop, Type.FreeMode),
  ],
  [
    item.partnerFood,
    '大肉骨头',
    '伙伴长个子全靠它，一顿一根起步。',
    3,
    use(Type.PartnerDevelop, Type.AbyssChallenge),
  ],
  [item.brick, '城砖', '一块一块垒起来的安全感。', 3, use(Type.WallLevelUp, Type.WorldBoss)],
  [
    item.wallPlan,
    '城防图纸',
    '老工匠的压箱底，升到节骨眼上才摊开。',
    4,
    { useto: Type.WallLevelUp, ...getWay(Type.WorldBoss) },
  ],
]);

/**
 * None of these name `MaterialShop`, so they don't go through `use`. `costumeStar` has neither a
 * use nor a way: `flow.ts` lists no price column for it, so giving it as a reward would make
 * `goodsFlow` report it.
 */
const stars = items(textId, itemType.material, [
  [
    item.weaponStar,
    '幻形火漆',
    '滴在法杖上，任何武器外观都能升一颗星。',
    6,
    { useto: Type.WeaponSkin, ...getWay(Type.FreeMode, Type.GuildStore) },
  ],
  [item.costumeStar, '云锦丝线', '织女同款，任何时装都能升一颗星。', 6],
  [
    item.wallStar,
    '彩绘琉璃',
    '贴上就精神，任何城墙外观都能升一颗星。',
    6,
    { useto: Type.WallSkin, ...getWay(Type.WorldBoss) },
  ],
  [
    item.coreStar,
    '超导电池',
    '插上就满格，任何机甲外观都能升一颗星。',
    6,
    { useto: Type.CoreSkin, ...getWay(Type.AbyssChallenge) },
  ],
]);

/**
 * One scroll for each main skill. `random.ts` builds its scroll group from the same list, so a new
 * skill gets both its item and its chance to be drawn.
 */
const scrolls = items(
  textId,
  itemType.material,
  mainSkills.map(({ id, name }) => [
    scrollOf(id),
    `${name}卷轴`,
    `记着“${name}”的窍门，机甲读完就能升级。`,
    3,
    use(Type.SkillLevelUp, Type.Stage),
  ]),
);

/**
 * `shops.ts` takes the names of its wares from these rows, so a list left out here would leave its
 * goods nameless there.
 */
export const materials = [draws, equipment, growth, stars, scrolls, texts];
