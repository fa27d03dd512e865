import { AngerType } from '../../../rules/report.ts';
import type { Actor } from '../../stage/actor.ts';
import { judgeDeaths, judgeHit } from '../../timeline/judgement.ts';
import type { BattleHandler } from '../battle-handler.ts';

/**
 * Seconds after the start of a combined skill: until the life bars in the way are hidden, and until those of the
 * targets show again. All of them show again when the skill ends.
 */
const HIDE_BARS_AFTER = 0.4;
const SHOW_TARGETS_AFTER = 2.4;

/** Spends the caster's anger and plays the skill's timeline. */
export function PlaySkillTimeline(battle: BattleHandler, done: () => void): void {
  const { Director, Arena, Hud } = battle;
  const { angers, skill_id, attack_direct_infos, attack_pos, add_buffs } = Director.GetCurrentAttack();
  for (const { member, type, value } of angers) {
    const actor = Arena.ActorInAnchor(member);
    if (!actor?.isAlived) continue;
    if (type === AngerType.Spent) actor.HeadInfo.Anger -= value;
    actor.HeadInfo.UpdateAnger();
  }
  if (!skill_id) {
    done();
    return;
  }

  // Skills without hits only give buffs
  const givesBuffs = attack_pos.pos > 100 || !attack_direct_infos.length;
  const targets = [
    ...attack_direct_infos.map(({ defense_member }) => defense_member),
    ...(givesBuffs ? add_buffs.map(({ target }) => target) : []),
  ];
  Director.HitIndex = 1;
  Director.Targets = targets.flatMap((ref) => Arena.ActorInAnchor(ref) ?? []);
  let isOver = false;
  const bars = (delay: number, actors: readonly Actor[], isShown: boolean) =>
    battle.wait(delay, () => {
      if (!isOver) setBars(actors, isShown);
    });
  if (String(skill_id).endsWith('3')) {
    bars(HIDE_BARS_AFTER, Director.GetAllActors(), false);
    bars(SHOW_TARGETS_AFTER, Director.Targets, true);
  }
  Hud.BeginSkill(skill_id);
  Director.ExecuteDrama(skill_id, () => {
    isOver = true;
    setBars(Director.GetAllActors(), true);
    // Applies hits and deaths that the timeline hasn't shown
    while (Director.HitIndex <= Director.hits) judgeHit(battle);
    judgeDeaths(battle);
    done();
  });
}

/** By camp: places whose life bars the two fighters of a combined skill would cross. */
const ON_THE_WAY = { 1: [1, 2, 4, 5], 2: [1, 3, 6] };

function setBars(actors: readonly Actor[], isShown: boolean): void {
  for (const { isAlived, Camp, Pos, HeadInfo } of actors)
    if (isAlived && ON_THE_WAY[Camp].includes(Pos)) HeadInfo.isShown = isShown;
}
