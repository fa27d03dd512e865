/*
 * Turns three small tables into flat keys and merges them with the single messages of the player's
 * records. `withPrefix` does the joining and returns a new object, leaving its input as it was;
 * the texts of draws and modes use it too. For conditions and events the value of the enum member
 * ends up in the key, not its name, so changing a value in the enum also changes the key under
 * which the text is found.
 */
import { ConditionType as Kind } from '../../src/card-game/tables/enums/conditions.ts';
import { ActivityType } from '../../src/card-game/tables/enums/modes.ts';

/** First part of the text for a locked function: "你升到5级" is followed by "后开启抽卡". */
const conditions: Partial<Record<Kind, string>> = {
  // The player's level, in spite of the name
  [Kind.OpenServerDay]: '你升到%s级',
  [Kind.ChapterPass]: '通过第%s章',
  [Kind.StageOpen]: '走到%s关',
  [Kind.StagePass]: '通过%s关',
  [Kind.StageStarCount]: '攒到%s颗星',
  [Kind.LoveLevel]: '%s好感达到%s级',
  [Kind.OpenTakeDays]: '开服第%s天',
  [Kind.RoleCreatDays]: '来了%s天',
  [Kind.VIPLevel]: '军衔达到%s级',
  [Kind.MilitaryRank]: '军衔升到%s',
  [Kind.Recharge]: '累计充值%s元',
  [Kind.FirstRecharge]: '领完首充礼物',
  [Kind.PVPBestRank]: '擂台打进前%s名',
  [Kind.TowerBestRank]: '云梯塔攒到%s颗星',
  [Kind.TowerMaxStage]: '云梯塔爬到%s层',
  [Kind.AbysmShop]: '深渊积分达到%s',
  [Kind.InCamp]: '加入一个营地',
  [Kind.CampCreatDays]: '营地成立满%s天',
  [Kind.HadThisPet]: '得到过它',
  [Kind.EquipCountEnough]: '穿上%s装备%s件',
  [Kind.TeamAwakeLevel]: '队伍里有%s位觉醒到%s星',
  [Kind.RarityGirlNum]: '拥有%s卡牌%s张',
  [Kind.ByFunctype]: '%s开启',
};

/**
 * The position decides the key, counted from 1: '白色' becomes `item_color_1` and '红色'
 * `item_color_5`. Inserting a colour in the middle would rename all those after it.
 */
const qualities = ['白色', '蓝色', '紫色', '金色', '红色'];

/**
 * Partial on purpose: an activity without an entry gets no `camp_activity_type_` key at all. The
 * cast to a full record further down affects the types alone and adds no texts.
 */
const events: Partial<Record<ActivityType, string>> = {
  [ActivityType.CampBoss]: '营地老大',
  [ActivityType.CampExam]: '早读',
  [ActivityType.ServerExam]: '全服问答',
  [ActivityType.ZombieRunaway]: '晨跑',
  [ActivityType.RaceBattle]: '早起杯',
};

/** Adds a common beginning to keys: `family('item_', { 1: '金币' })` is `{ item_1: '金币' }`. */
export const withPrefix = (name: string, texts: Record<string, string>) =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [name + key, text]));

/** Texts for messages of the player's records. */
export const wordsOfRecords: Record<string, string> = {
  ...withPrefix('condition_des_', conditions as Record<string, string>),
  ...withPrefix('item_color_', Object.fromEntries(qualities.map((text, i) => [i + 1, text]))),
  ...withPrefix('camp_activity_type_', events as Record<string, string>),
  open: '后开启',
  confirm: '确定',
  condition_time_limit: '%s后开启%s',
  home_team: '队伍%s',
  GirlResonance_9: '你升到%s级后开启共鸣',
  GirlResonance_10: '紫色及以上的卡牌不够：%s',
  activity_over_tips: '%s结束了。参加%s次，第%s名，得分%s。现在可以睡了。',
  join_camp_frist: '先找个营地住下',
  ZombieRunaway_open_tip_first_day: '今天才开服，让大家先睡会儿',
  equip_not_max_level: '先升到满级',
  equip_refit_already_max: '已经是最好的一件了',
  equip_not_enought_item: '材料不够',
  role_level_not_enought: '等级不够',
  less_item: '还差一个%s',
  red_girl_choose_desc: '挑一位，其余的继续睡',
};
