/*
 * Turns the recorded results of the current attack into what is seen: numbers, hit reactions,
 * health, combos and deaths. Timelines trigger `judgeHit` once for each hit of a skill, and the
 * director's `HitIndex` carries the count from one call to the next. Deaths are judged by an
 * action of their own, so a timeline decides when a killed fighter falls.
 */
import { CombatTag, type HitRecord, HitType, type ShieldBonus } from '../../rules/report.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import { isSamePlace } from '../director/steps/same-place.ts';
import { action } from './action.ts';
import { INDEX } from './params.ts';

/** Shows and applies the current skill's next hit on all its targets. */
export function judgeHit(battle: BattleHandler): void {
  const { Director, Hud } = battle;
  const { Caster, HitIndex } = Director;
  const attack = Director.GetCurrentAttack();
  for (const hit of attack.attack_direct_infos) {
    const actor = Director.ActorInAnchor(hit.defense_member);
    // A fighter that is absent or has already died on stage is passed over.
    if (!actor?.isAlived) continue;
    const { type, value, hurt_infos } = hit;
    // `HitIndex` counts from 1. A target with fewer values than the skill has hits gets no number
    // for the rest, but still reacts and has its health updated.
    const told = value[HitIndex - 1];
    const isOther = actor.Camp !== Caster?.Camp;
    if (told !== undefined) {
      // The bonus is split over the target's hits and rounded up: 10 over 3 hits adds 4 to each.
      const amount = told + bonusOf(hit, attack.biolog_shield);
      // The first tag is taken, but a dodge counts only when the amount is 0.
      const tag = hurt_infos.find(({ id }) => id !== CombatTag.Dodged || !amount);
      Hud.ShowHit(actor, type, tag?.id, amount, isOther);
    }
    // Only damage to the other camp causes a hit reaction; healing and friendly targets don't.
    if (isOther && type === HitType.Damage) actor.ActorBehavior.DealHit();
    actor.UpdateHP();
  }
  // The combo is decided once for each attack, at its first hit.
  if (HitIndex === 1) {
    if (attack.talent_id.some(isExtraAttack)) Hud.ShowCombo();
    else Hud.HideCombo();
  }
  // Raised after all targets, since they share the same hit.
  Director.HitIndex++;
}

const isExtraAttack = (buff: number) => NewBuffConfig.Get(buff)?.BuffName === 'ExtraAttack';

/** The part of a target's bonus that belongs to one hit. */
const bonusOf = ({ defense_member, value }: HitRecord, bonuses: readonly ShieldBonus[]): number =>
  bonuses.reduce(
    (sum, one) =>
      one.common_type === 2 && isSamePlace(one.target, defense_member)
        ? sum + Math.ceil(one.num / value.length)
        : sum,
    0,
  );

/** Lets targets die that the current skill has killed. */
export function judgeDeaths({ Director }: BattleHandler): void {
  for (const { defense_member, is_live } of Director.GetCurrentAttack().attack_direct_infos) {
    // Survivors are skipped without a lookup.
    const actor = is_live ? undefined : Director.ActorInAnchor(defense_member);
    // The check lets several death actions run in one timeline without killing anybody twice.
    if (actor?.isAlived) actor.DealDeath();
  }
}

/**
 * Hits and healing share one function, as the record's own type tells them apart.
 */
export const Action_Judgment_Target2Hit = action(16001, '判定/目标/命中', [INDEX], judgeHit);
export const Action_Judgment_Target2Heal = action(16002, '判定/目标/恢复', [INDEX], judgeHit);
export const Action_Judgment_Target2Death = action(16003, '判定/目标/死亡', [INDEX], judgeDeaths);

export const Action_Function_Over = action(17001, '表演结束', [], ({ Director }) =>
  Director.ExecuteDramaOver(),
);
