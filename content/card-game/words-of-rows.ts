/*
 * Builds keys for texts that belong to numbers in the tables, by joining a prefix with a number or
 * an enum's value. Short lists are written as one string and go through `counted`, which splits
 * them at spaces and numbers the pieces. Enum names are kept in records and go through
 * `withPrefix` directly. The results are spread into one record, where a repeated key would
 * silently replace the earlier text before `words.ts` can notice it.
 */
import { BuffKind } from '../../src/card-game/tables/enums/fights.ts';
import { ShopTapType as Tab } from '../../src/card-game/tables/enums/shops.ts';
import { AttibuteName as Attribute } from '../../src/core/enums/game.ts';
import { withPrefix } from './words-of-records.ts';

/** Numbers words that are separated by spaces: `counted('race_', '青草 星夜')` is `{ race_1: '青草', race_2: '星夜' }`. */
const counted = (name: string, texts: string, start = 1) =>
  withPrefix(name, Object.fromEntries(texts.split(' ').map((text, i) => [i + start, text])));

/**
 * Used for two prefixes, so `race_2` and `girl_race_2` stay the same word. The order is the race's
 * number, and the hints under `race_tips_` follow it too. A doubled space would add an empty name
 * and shift the later ones.
 */
const raceNames = '青草族 星夜族 齿轮族 海浪族';

/**
 * The enum's value becomes the end of the key, after `attr_name_`. A flat attribute and its
 * percentage, such as `HP` and `HPPercent`, share one name, so the text alone doesn't tell them
 * apart. The record is partial: an attribute left out here simply gets no key, and the compiler
 * doesn't complain.
 */
const attributes: Partial<Record<Attribute, string>> = {
  [Attribute.HP]: '生命',
  [Attribute.ATK]: '攻击',
  [Attribute.MAT]: '口才',
  [Attribute.DEF]: '防御',
  [Attribute.MDF]: '脸皮',
  [Attribute.HIT]: '命中',
  [Attribute.AVD]: '闪避',
  [Attribute.CRT]: '暴击',
  [Attribute.CRD]: '暴击伤害',
  [Attribute.BLK]: '格挡',
  [Attribute.HPPercent]: '生命',
  [Attribute.ATKPercent]: '攻击',
  [Attribute.MATPercent]: '口才',
  [Attribute.DEFPercent]: '防御',
  [Attribute.MDFPercent]: '脸皮',
  [Attribute.DamageOutputAdd]: '伤害',
  [Attribute.DamageGetReduce]: '减伤',
  [Attribute.CRDR]: '抗暴击',
  [Attribute.PVPDamageAdd]: '擂台伤害',
  [Attribute.PVPDamageReduce]: '擂台减伤',
  [Attribute.BuffDamageAdd]: '持续伤害',
  [Attribute.BuffDamageReduce]: '持续减伤',
  [Attribute.FinalDamageAdd]: '最终伤害',
  [Attribute.FinalDamageReduce]: '最终减伤',
  [Attribute.CureAdd]: '治疗',
  [Attribute.BeCureAdd]: '受到治疗',
  [Attribute.FinalCureAdd]: '最终治疗',
  [Attribute.FinalBeCureAdd]: '最终受到治疗',
  [Attribute.Rage]: '怒气',
};

/** Names of the counted buffs in a fight's statistics. */
const buffCounts: Partial<Record<BuffKind, string>> = {
  [BuffKind.Attribute]: '改变状态 %s',
  [BuffKind.Shield]: '护盾 %s',
  [BuffKind.Regrow]: '回复 %s',
  [BuffKind.Anger]: '怒气 %s',
  [BuffKind.Coin]: '抛硬币 %s次',
  [BuffKind.Magnetic]: '静电 %s',
  [BuffKind.Corrosion]: '起床气 %s',
  [BuffKind.Poison]: '隔夜饭 %s',
  [BuffKind.Dizzy]: '哄睡 %s次',
  [BuffKind.KnockFly]: '请出门 %s次',
  [BuffKind.Silence]: '嘘 %s次',
};

/**
 * Keys end in the tab's enum value, after `shop_tap_name_`, so reordering these lines changes
 * nothing, but a new value in the enum changes the key.
 */
const tabs: Partial<Record<Tab, string>> = {
  [Tab.Item]: '杂货',
  [Tab.Girl]: '碎片',
  [Tab.PVP]: '擂台',
  [Tab.Camp]: '营地',
  [Tab.Exclusive]: '核心',
  [Tab.Skin]: '换装',
  [Tab.Emoji]: '表情',
};

/** Names for numbers in the tables' columns, such as races and attributes. */
export const wordsOfRows: Record<string, string> = {
  ...counted('girl_race_', raceNames),
  ...counted('race_', raceNames),
  ...counted('race_tips_', '晒太阳就醒 天黑才精神 上了发条就走 睡在水上'),
  ...counted('rarity_', '白色 蓝色 紫色 金色 红色'),
  ...counted('girl_tag_', '抗揍 手重 闹腾 贴心 稀客 有搭档'),
  ...counted('character_type_', '挡 打 闹 帮'),
  ...counted('Girl_Location_', '挡在前面 负责打 负责添乱 负责帮忙'),
  ...counted('Girl_Battle_Location_', '前排，负责挨打 哪排都行，负责打人 哪排都行，负责吵 后排，负责喊加油'),
  ...counted('battle_location_tips_', '皮厚的站前排 下手重的别太靠前 吵的站哪都吵 会照顾人的站后排'),
  ...counted(
    'military_rank_',
    '赖床学徒 翻身列兵 坐起下士 下床中士 洗漱上士 早餐少尉 出门中尉 准点上尉 晨跑少校 日出上校',
  ),
  ...counted('equipment_rank_', '一档 二档 三档 四档 五档'),
  ...counted('NucleusFirstName_', '临时 兼职 全职 金牌'),
  ...counted('girl_flow_title_', '谢谢你叫我 明天也叫我 我自己会醒'),
  ...counted('ExclusiveGem_talent_', '头一个惊喜 第二个惊喜'),
  ...counted('abysm_debuff_type_', '脚下有点滑 有人在打呼 灯忽明忽暗 门自己关了'),
  // Layers of the abyss
  ...counted('abysm_debuff_type_', '这层的地板也在打哈欠 这层的灯比人先困 这层静得能听见梦话', 11),
  ...counted('factory_event_name', '车间里有动静 厂长来了 安全问答 半价零件 临时招工'),
  ...counted('skin_emoji_theme_', '换季'),
  ...counted('team_chapter_', '楼下早点铺 街角公交站 山顶大钟楼'),
  ...counted('diff_', '轻松 普通 困难 更困 起不来'),
  ...counted('resWar_city_name_', '面包港 牛奶镇 煎蛋岭'),
  ...withPrefix('imprint_role_des_', {
    '1_1': '站得更稳',
    '2_1': '下手更重',
    '3_1': '嗓门更大',
    '4_1': '照顾得更周到',
  }),
  ...withPrefix('probability_show_desc_', {
    1: '最好的都在这一池里，虽然它们起得最晚。',
    2: '只有一族的人来，坐得下。',
    3: '谁闻到香味谁来。',
    101: '过了今天就凉了。',
  }),
  ...withPrefix('attr_name_', attributes as Record<string, string>),
  ...withPrefix('battle_statistics_', buffCounts as Record<string, string>),
  ...withPrefix('shop_tap_name_', tabs as Record<string, string>),
  // Sources of items that aren't functions of the card game
  ...withPrefix('function_name_', { 1: '关卡', 1004: '商店' }),
  tower_stage_name: '第%s层',
};
