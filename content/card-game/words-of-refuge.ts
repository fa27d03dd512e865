/*
 * Collects the texts of patrols, arenas, the tower and other modes in one record. Many keys are
 * written out, while those of patrol tasks and memory titles are calculated from list positions
 * and card numbers. `words.ts` finds the record by its file name and throws on a key that another
 * group has already added.
 */
import { Rarity } from '../../src/card-game/tables/enums/cards.ts';
import { cast } from './tables/cast.ts';

/** Numbers texts from 1: `numbered('patrol_task_', ['扫院子'])` is `{ patrol_task_1: '扫院子' }`. */
const numbered = (key: string, words: readonly string[]) =>
  Object.fromEntries(words.map((text, i) => [`${key}${i + 1}`, text]));
/**
 * The position makes the key, from `patrol_daily_1` to `patrol_daily_7`, so a text put in the
 * middle renumbers those after it.
 */
const patrolTasks = [
  '给路灯擦擦脸',
  '送走丢的拖鞋回家',
  '叫醒看门的狗',
  '量影子有多长',
  '替信箱收早报',
  '数还有几扇窗没亮',
  '给喷泉调水温',
];
const secretTasks = [
  '替月亮盖好被子',
  '哄失眠的猫头鹰睡觉',
  '找出偷吃早点的人',
  '把没寄的信塞进门缝',
  '给夜班闹钟送热茶',
];

/**
 * Card 1203, if gold, gets keys 31 to 33: 1203 % 100 is 3, times 10, plus the title's place. Two
 * gold cards with the same last two digits would silently share keys, and an eleventh title would
 * run into the next card's numbers.
 */
const memories = ['第一次听见闹钟', '迟到的那一天', '没人知道的早晨'];

/** Texts of the refuge's modes. */
export const wordsOfRefuge: Record<string, string> = {
  ...Object.fromEntries(
    Object.entries(cast)
      .filter(([, { rarity }]) => rarity === Rarity.Gold)
      .flatMap(([card]) =>
        memories.map((title, i) => [`MemoryStage_${(Number(card) % 100) * 10 + i + 1}`, title]),
      ),
  ),
  ...numbered('patrol_daily_', patrolTasks),
  ...numbered('patrol_secret_', secretTasks),
  patrol_secret_found: '%s捡到一张纸条：%s',
  factory_passed_parts: '先把%s造出来',
  the_relic_cost_not_enough: '东西没带够，客人还能等你一会儿',
  elite_both: '两队里赢了%s队。都得赢，它才肯关灯',
  elite_box_opened: '第%s层清空了，箱子归你',
  vip_buy_tip: '花%s钻石，多打%s场？今天还能买%s次',
  stuff_is_not_enough: '钻石不够，裁判不干',
  out_rank: '榜上没有你',
  team_arena_enemy_teanm_change: '对手刚换了人，都是睡醒的。还打吗？',
  teamArena_refresh_cd_tips: '刚换过一批，他们的包子还没吃完。再换？',
  team_arena_buy_time_tips: '%s还能多买%s次',
  arena_power: '三队战力%s',
  arena_season_ends: '赛季还剩%s',
  arena_season_begins: '%s后开新赛季',
  arena_report: '积分%s，%s前',
  is_killed: '来晚了，它已经搬走了',
  invade_tired: '手拍麻了，明天再来',
  invade_left: '它还剩百分之%s，正在搬枕头',
  invade_found: '%s住进来了，说只住一晚。去请它走？',
  invade_called: '%s家住进了%s，喊你去帮忙。赶走了都有箱子，去吗？',
  now_is_share: '喊过了，邻居们正在找拖鞋',
  tower_foes: '第%s层的对手，战力%s',
  tower_climbers: '前人的脚印',
  tower_climbers_line: '楼梯记得每一个人，包括坐下歇的',
  tower_climbers_hint: '看一遍再上，不算抄',
  tower_nobody: '这一层还没人上来过，你可以是第一个',
  tower_climber_1: '%s，最省力',
  tower_climber_2: '%s，来得最早',
  tower_climbed: '%s级，带着%s',
  tower_watch: '看回放',
  tower_of_others: '这一族的人还没来，门卫不让进',
  too_few_for_teams: '要分成%s队，人不够。先去抽几张？',
  no_challenge_count: '今天的课都上完了',
  daily_resources_new_stage: '有新的课还没上。先扫旧的？',
};
