/** Of cards and how they grow. */
export const wordsOfCards: Record<string, string> = {
  HonorLevel: '%s星',
  card_awakeLevel_not_enough: '先觉醒到%s星',
  not_rareup_switch: '这位还没有突破的打算',
  card_rare_not_meet_requirements: '传说卡牌才能突破',
  ex_rare_up_not_open: '这枚核心不会进化',
  ex_rare_up_lv_need: '核心等级还不够',
  honor_has_max_lv: '奖状已经贴满墙',
  cost_not_enough: '材料不够',
  honor_curlv_max: '先升级，再领奖',
  honor_no_empty_pos: '没有空着的位置',
  honor_no_any_lvup: '手上没有能贴的奖状',
  cant_clone_same_girl: '自己变成自己，不算本事',
  cant_clone_high_rarity: '稀有度对不上',
  clone_another_girl_self: '现在这一层分身会脱下来。换吗？',
  another_clone_tips: '队里已经有一位分身了。换成这位吗？',
};
