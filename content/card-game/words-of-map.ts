import { family } from './words-of-records.ts';

/** Of the islands. */
export const wordsOfMap: Record<string, string> = {
  ...family('island_name_', { 1: '早餐岛', 2: '通勤岛', 3: '闹钟岛' }),
  the_stage: '第%s章',
  the_finised_chapter: '还在施工',
  the_finised_chapter_tip: '工人还没起床',
  chapter_level: '%s级',
  chapter_is_closed: '先把前面的城走完',
  open_condition_adventure: '等级达到%s级，门卫才醒',
  map_hard: '周一',
  map_normal: '平日',
  stage_locked: '未到',
  stage_sweep: '扫荡',
  stage_fight: '挑战',
  stage_is_closed: '先叫醒前面那一关',
  stage_drop: '打赢了能捡到',
  first_pass_award: '头一回打赢，多给这些',
  first_kill: '头一个满星：%s',
  no_first_kill: '还没有人满星打过，机会难得',
  choose_sweep_num: '它们还没缓过来，扫几次？',
  nobody_to_fight: '队伍里一个人都没有。先去抽几张，把人叫起来？',
  team_is_empty: '人有了，还没排队。去排一下？',
  reward_is_gained: '已经拿过了',
  awards_preview: '里面有什么',
};
