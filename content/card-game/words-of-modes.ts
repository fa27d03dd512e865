import { withPrefix } from './words-of-records.ts';

const STAGES = ['卖完再睡', '最后一串', '谁点的香菜', '收摊前五分钟', '老板自己饿了'];

/** Texts of all modes except the islands and the camp. */
export const wordsOfModes: Record<string, string> = {
  not_get_all_reward: '还有箱子没开。就这么走了？',
  some_days_over: '还剩%s天',

  // The tournament
  error: '裁判还没醒，等一下',
  cannot_watch_pre: '预赛只给选手看。明天早点报名',
  race_battle_signUp_tips: '报了名，今天就不能换队。报吗？',
  race_battle_sign_up_confirm: '队里还有空位，真要这样上场？',
  change_race_battle_success: '换好了，这次代表%s出场',
  limit_activity_server_exam_desc: '开服第%s天才开',
  open_condition_1: '你升到%s级才能报名',

  // The magic cube
  magic_map_lock: '这一面还没转过来，明天再说',
  magic_map_pre_stage_not_pass: '先把前一面打通',
  change_support_card: '今天再换帮手，要%s个%s。换吗？',
  common_meiyoukelingqu: '现在没有能拿的',

  // The night stall, which is open for a week
  ...withPrefix('limitCopy_activity_name_1_', { 1: '夜宵摊', 2: '夜宵摊·后厨' }),
  ...Object.fromEntries(
    STAGES.flatMap((name, i) =>
      [1, 2].map((difficulty) => [`limitCopy_stage_1_${301 + i}_${difficulty}`, name]),
    ),
  ),
  ...withPrefix('limitCopy_bossChat_1_', { 1: '排队去', 2: '厨房重地，闲人免醒' }),
};
