/*
 * Gathers the texts about the camp, its boss and its quiz into one flat record of key and text.
 * The record is built once, when the module loads; at that moment the table of buffs is walked,
 * and each entry gives a key `buff_desc_` plus its id, with name and saying joined by a full-width
 * colon. The marks `%s` stay in the texts, and their order is part of the contract with the code
 * that fills them: `camp_awake` takes the number of people first, then the number awake.
 */
import { buffs } from './tables/buffs.ts';
import { family } from './words-of-records.ts';

/**
 * Numbers the texts from 1: '靠火这排 靠树这排 靠厕所这排 谁也不靠' gives keys 1 to 4, the last for '谁也不靠'. It
 * splits at each ordinary space, so a text cannot contain one, and a doubled space would add an
 * empty text and shift the numbers after it. Chinese punctuation does not split. Append new texts
 * at the end, or existing numbers change their meaning.
 */
const list = (texts: string) => Object.fromEntries(texts.split(' ').map((text, i) => [i + 1, text]));

/** The camp, and whoever would rather go on sleeping there. */
export const wordsOfCamp: Record<string, string> = {
  // Finding one
  apply: '我也来睡',
  cancel_apply: '算了不来了',
  already_full: '睡不下了',
  full: '满',
  apply_cd: '刚卷完铺盖，%s后再找地方',
  already_apply_limit: '同时申请太多了，先撤回一个',
  camp_applied: '申请递进去了。等营主翻个身，就会看见',
  creat_camp_level_limit: '等级达到%s级才搬得动帐篷',
  ...family('base_team_name_', list('靠火这排 靠树这排 靠厕所这排 谁也不靠')),
  camp_members: '%s/%s人',

  // Founding one
  camp_illegal_word: '这个名字写不上去，换一个',
  not_enought_money: '钱不够买帐篷布',
  camp_above_word: '门太窄，最多写六个字',
  camp_name_not_empty: '帐篷总得有个名字',
  creat_camp_success: '搭好了。已经有人闻着烟往这儿走',

  forced_camp: '你现在没有营地，天当被子',
  camp_awake: '%s个人，%s个醒着。醒着的负责添柴',
  camp_asleep_all: '%s个人，一个都没醒',
  ...family(
    'camp_mumble_',
    list('再睡五分钟。 我醒着呢，眼睛没醒。 火灭了叫我，着了别叫。 今天星期几都不起。'),
  ),
  camp_has_ended: '散了',
  camp_starts_at: '%s开始',
  camp_running: '进行中',
  zombierun_not_open: '跑步的还没起，等广播',
  abysm_unstart: '深渊还没挖好',

  // The boss
  Base_Boss_Desc:
    '老大一天来两趟，每趟两小时。谁都能上，五分钟一次，算最高的那一次。打够了开箱子，收工时前三名另有奖。',
  how_to_play_baseboss: '四位老大轮流值班，一天两班，中午和晚上。没轮到的在睡觉，请勿敲门。',
  boss_attck_cd: '先喘口气',
  boss_rests: '喘口气 %s:%s',
  boss_over: '老大下班了',
  boss_over_no_camp_tips: '老大下班了，你也没营地了',
  boss_comes_in: '还有 %s 到岗',
  boss_is_next: '正在刷牙',
  boss_not_open: '还早，睡着呢',
  ...family('today_open_', { 0: '今天晚上来', 1: '今天中午来' }),
  ...family('nextday_open_', { 0: '明天晚上来', 1: '明天中午来' }),
  today_max_damage: '本班最高伤害',
  close_barrage: '关弹幕',
  open_barrage: '开弹幕',
  camp_activity_3: '打不倒没关系，打疼就行',
  ...Object.fromEntries(
    Object.values(buffs).map(({ id, name, says }) => [`buff_desc_${id}`, `${name}：${says}`]),
  ),

  // The quiz
  Base_Answer: '早读',
  Base_Answer_Desc: '早上八点和晚上六点各念一小时。四选一，答对有奖，答错也有，小一号。铃响之后公布答案。',
  question_num: '第%s题',
  answer_open_tips: '下一节 %s 开始，带上枕头',
  quiz_tally: '答对%s题，一共%s题',

  // The large tent
  campsitelobbydes: '大帐篷里能看见谁住在这儿，也能改门上的字。会打呼的请睡外圈。',
  camp_counts: '%s/%s人，睡着的%s位。请小声',
  camp_state_awake: '醒着，正在发呆',
  camp_state_asleep: '睡了%s',
  ...family('camp_position_', { 0: '营员', 1: '副队', 2: '队长', 3: '管事', 4: '营主' }),
  camp_rename: '营地改名',
  camp_rename_tip: '新名字六个字以内，写大一点',
  camp_write_tip: '写短一点，大家都没戴眼镜',
  camp_notice: '营主有话',
  camp_declaration: '招人的话',
  camp_open: '谁来都能住',
  camp_closed: '来人先敲门',
  camp_quit_sure: '卷铺盖要花五分钟才能找下一家。真走？',
  player_greets: '家里站着%s。暂时站着',
  player_has_nobody: '家里没人站岗，都躺着',
  barrage_hurt: '%s 打了%s',
  abysm_notice: '洞口的告示',
  camp_nothing_said: '什么都没写。挺安静',
};
