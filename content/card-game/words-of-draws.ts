/*
 * Gathers the texts about draws, guarantees, wishes and pools into one flat record, built once
 * when the module loads. Numbered groups go through `withPrefix`, which joins the prefix and the
 * number, so 10 under `stamps_for_` becomes `stamps_for_10`. The numbers need not be consecutive:
 * `draw_card_type_1_` has 1, 2, 3 and 101, and any other number finds no text. Marks `%s` are left
 * for later, in a fixed order: `sure_cost_other_item_draw_card` wants the diamonds first, then the
 * number of draws.
 */
import { parameters } from './tables/parameters.ts';
import { withPrefix } from './words-of-records.ts';

/**
 * Skips two values of the row and takes the third, which goes straight into
 * `how_to_play_return_gacha`; a third value of 10 would read '10枚印花能换一张券'. Unlike the `%s` marks
 * it is fixed at load, so a later change to the table does not reach the text. The `!` just quiets
 * the compiler: without this row the destructuring throws and the module fails to load, and a row
 * with fewer than three values would put 'undefined' into the sentence.
 */
const [, , stamps] = parameters['1RainbowTicketCost10Stamps']!;

/** Texts of draws. */
export const wordsOfDraws: Record<string, string> = {
  draw_once: '抽%s次',
  draw_core_once: '开%s次',
  draw_again: '再来%s次',
  sure_cost_other_item_draw_card: '券不够了。用%s钻石补上，抽%s次？',
  sure_cost_other_item_weapondraw_card: '钥匙不够了。用%s钻石补上，开%s次？',

  // Results
  draw_result_cards: '今早的收获',
  draw_result_cores: '箱子里的东西',
  draw_card_overview_tip: '另得%s枚%s',
  draw_pieces: '碎片 ×%s',

  // Guarantees
  draw_until: '再抽%s次，必有%s',
  draw_next_is: '下一次，必有%s',
  draw_first_promises: '前%s次必有紫卡，前%s次必有金卡',
  guaranteed_card_purple: '一张紫卡或金卡',
  guaranteed_card_gold: '一张金卡',
  guaranteed_card_rare: '一张最稀有的金卡',
  guaranteed_core_gold: '一枚金核心',
  guaranteed_core_rare: '一枚最稀有的核心',

  // Chances
  probability_core_desc: '锁是好锁，里面的东西不好说。',
  probability_law: '%s。那一次只从说好的里面抽，其余每次都照上面的来。',
  hope_wish_card_probability: '排在最前的是心愿，占%s',
  hope_wish_all: '全是心愿，和没许一样',
  ...withPrefix('other_card_probability_', {
    0: '最稀有的金卡　%s位',
    1: '金卡　%s位',
    2: '紫卡　%s位',
    3: '蓝卡　%s位',
    4: '白卡　%s位',
  }),
  ...withPrefix('other_core_probability_', {
    0: '最稀有的核心　%s枚',
    1: '金核心　%s枚',
    2: '谁都能用的金核心　%s枚',
    3: '紫核心　%s枚',
    4: '谁都能用的紫核心　%s枚',
    5: '谁都能用的蓝核心　%s枚',
  }),

  // Wishes
  wish_title: '心愿',
  wish_none: '心愿　还没想好叫谁',
  wish_no_core: '心愿　还没想好要谁的',
  wish_elsewhere: '心愿　要在“全员”里才灵',
  wish_all: '金卡全许了，就和没许一样',
  select_wish_tip: '许了的更容易来。全许了，就和没许一样',
  select_rare_tip: '最难叫醒的几位。先说好想叫谁',
  select_core_tip: '想先从箱子里摸到谁的东西',
  already_select: '已选%s/%s',
  rare_up_card_full: '心愿满了，先放下一个',
  drawCore_50: '谁都能用，就当场拆了：%s',
  drawCore_18: '还差%s个，没许满不算数。\n要走就当没改过，走吗？',
  drawCore_49: '%s及以下的通用核心直接拆掉',

  // Pools of single races, and of the season
  act_draw_card_over_time: '%s月%s日%s点翻页，里面照旧',
  hope_card_is_full: '心愿满了，先放下一个',
  RainbowCardJump: '%s不够了。去看看哪里有？',
  exit_wish_list_tips: '留着%s个心愿没许。就这样？',
  ensure_exit_wish_list: '留一个是对的，许了的才灵',
  own_choice_line: '挑好了还能换，领走之前都算数',
  race_pool_today: '今天是%s　%s',
  race_pool_next: '明天轮到%s',
  race_pool_tips: '到半夜换人，还有%s',
  race_pool_open: '今天醒着',
  race_pool_asleep: '今天在睡',
  race_pool_wake: '叫醒',
  not_open: '他们今天在睡',
  open_new_race_pool_tips: '花%s%s，让%s醒一天？',
  how_to_play_race_pool: '每天有一族醒着。别的族也叫得醒，只是要花点钻石，而且只醒一天。',

  shining_pool_closed: '先在“全员”里抽够，还差%s次',
  how_to_play_return_gacha: `抽豪华早餐要用豪华早餐券，不够的拿钻石补。${stamps}枚印花能换一张券。`,
  how_to_play_act_card_pool: '榜上这几位，在这儿更容易来。没用完的券一直能用。',

  // Festival for many draws
  draw_activity_curRound: '第%s轮，共%s轮',
  draw_activity_tips: '%s都算数',
  ...withPrefix('draw_card_type_1_', { 1: '豪华', 2: '同乡', 3: '全员', 101: '特供' }),
  ...withPrefix('draw_card_type_2_', { 1: '锁着的箱子', 2: '里屋的箱子', 101: '寄存处' }),
  draw_festival_step: '抽满%s次',
  draw_festival_all: '已经开了%s次',
  draw_festival_get: '领取',
  ...withPrefix('draw_festival_state_', {
    0: '还差一点，闹钟再响几下',
    1: '已经端上桌了',
    2: '吃完了，碗也洗了',
  }),
  ...withPrefix('own_choice_', { 1: '自选一位紫卡', 2: '自选一位金卡' }),
  own_choice_text: '抽满%s次，亲自上门把人请来',

  stamps_are_worth: '够换%s张%s',
  stamps_missing: '印花还不够，再抽几次就有了',
  ...withPrefix('stamps_for_', { 1: '先尝一口', 10: '够请一桌', 50: '包场' }),
};
