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
};
