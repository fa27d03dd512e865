import { SkillType } from '../../src/card-game/tables/enums/fights.ts';
import { family } from './words-of-records.ts';

/** What several screens say: how things work, and what is missing. */
export const wordsOfToolbox: Record<string, string> = {
  ...family('skill_type_', {
    [SkillType.Normal]: '普攻',
    [SkillType.Rage]: '怒气',
    [SkillType.Combined]: '合体',
    [SkillType.Instinct]: '天性',
  }),
  self_all: '全队',
  enemy_all: '对手全队',
  SameRacePassive: '%s%s+ %s，队里每多一位同族再加%s',
  no_diamond_goto_recharge: '钻石不够了。去找点？',
  ticket_not_enough: '礼包券不够了。去换几张？',
  sweep: '扫荡%s次',
  reset: '重置',
  three_star_can_sweep: '三颗星之后才能扫荡',
  tips_reset_pve: '花%s钻石，让这一关重新睡着再叫一遍？',
  leave_times_reset_pve: '今天还能重置%s次',
  reset_time_over: '今天重置够了，明天请早',
  vip_level_up_tip: '升到%s，每天能多重置%s次。去看看？',
  get_item_title: '里面有什么',
  get_item_ok: '知道了',
  get_item_maybe: '可能有',
  get_item_extra_name: '多给的',
  base_boss_vip_drop: '贵宾',
};
