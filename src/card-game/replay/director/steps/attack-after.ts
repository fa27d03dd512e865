/*
 * Plays the aftermath of a skill in a fixed order: indirect hits, new buffs, gained anger, removed
 * buffs. Without revivals or removed controls, it ends after one short wait. Otherwise two nested
 * waits follow, for the givers' gesture and for the fighters who stand up again, before the
 * callback runs.
 */
import { AngerType, type AttackRecord, HitType, type MemberRef } from '../../../rules/report.ts';
import type { BattleHandler } from '../battle-handler.ts';
import { ExcutionTimeSpacingTime } from '../step-delays.ts';
import { addBuffs, removeBuffs } from './buffs.ts';
import { isSamePlace } from './same-place.ts';

/** Shows what follows a skill: indirect damage and cures, buffs, anger, and revived fighters. */
export function BuffSettlement_AttackAfter(battle: BattleHandler, done: () => void): void {
  const { Director, Hud } = battle;
  const attack = Director.GetCurrentAttack();
  const { attack_indirect_infos, add_buffs, revive_buffs, remove_controls } = attack;
  // Comes first, because it closes the hit count: the indirect hits below still change life, but
  // no longer bring up a total.
  Hud.EndSkill();
  strikeIndirectly(battle, attack);
  addBuffs(battle, add_buffs, attack.biolog_shield);
  gainAnger(battle, attack);
  removeBuffs(battle, attack.del_buff);

  // A giver who revives two fighters is listed twice, but should attack once.
  const givers = distinct([...revive_buffs, ...remove_controls].map(({ origin }) => origin));
  if (!givers.length) {
    const isShown = attack_indirect_infos.length > 0 || add_buffs.length > 0;
    battle.wait(isShown ? ExcutionTimeSpacingTime.Buff_AttackAfterShowTime : 0, done);
    return;
  }

  // The death check passes over indirectly hit fighters that get revived, so they fall here, 1.5
  // seconds before they rise.
  for (const { target } of revive_buffs) Director.ActorInAnchor(target)?.DealDeath();
  battle.wait(ExcutionTimeSpacingTime.Revive, () => {
    for (const giver of givers) Director.ActorInAnchor(giver)?.ActorBehavior.Attack();
    for (const { target, anger, value, buff_id } of revive_buffs) {
      const actor = Director.ActorInAnchor(target);
      actor?.Revive(anger, value, () => Hud.ShowRevived(actor, buff_id));
    }
    battle.wait(ExcutionTimeSpacingTime.Revived, () => {
      for (const { target, id, buff_id, value } of remove_controls)
        addBuffs(battle, [{ target, id, buff_id, value, is_resist: false, is_live: true }]);
      done();
    });
  });
}

function strikeIndirectly(battle: BattleHandler, { attack_indirect_infos }: AttackRecord): void {
  const { Director, Hud } = battle;
  for (const { defense_member, type, value, hurt_infos } of attack_indirect_infos) {
    const actor = Director.ActorInAnchor(defense_member);
    if (!actor) continue;
    const [tag] = hurt_infos;
    const isOther = actor.Camp !== Director.Caster?.Camp;
    // Several values become one number: [30, 20] shows as 50, with the first tag.
    const sum = value.reduce((all, one) => all + one, 0);
    if (!actor.isAlived) continue;
    Hud.ShowHit(actor, type, tag?.id, sum, isOther);
    if (isOther && type === HitType.Damage) actor.ActorBehavior.DealHit();
    actor.UpdateHP();
  }
}

function gainAnger({ Director }: BattleHandler, { angers }: AttackRecord): void {
  for (const { member, type, value } of angers) {
    const actor = Director.ActorInAnchor(member);
    if (!actor?.isAlived) continue;
    // Spent anger was already subtracted when the skill's timeline started.
    if (type === AngerType.Gained) actor.HeadInfo.Anger += value;
    actor.HeadInfo.UpdateAnger();
  }
  Director.ResetAllRealAnger();
}

/**
 * Keeps the first reference to a place. A Set wouldn't do, as equal places can be separate
 * objects.
 */
const distinct = (refs: readonly MemberRef[]): MemberRef[] =>
  refs.filter((ref, i) => refs.findIndex((one) => isSamePlace(one, ref)) === i);
