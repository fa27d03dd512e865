/*
 * Prepares an attack and settles the effects that already lie on fighters. It stores the caster
 * and supporter in the Director, where later steps and the HUD read them. Damage, cures and anger
 * apply at once, while a coin is shown first and deals its damage after the wait. Expired buffs
 * and a death from these effects come last.
 */
import { BuffEffectType, type ShieldBonus } from '../../../rules/report.ts';
import { NewSkillConfig } from '../../../tables/cards.ts';
import { SkillType } from '../../../tables/enums/fights.ts';
import type { Actor } from '../../stage/actor.ts';
import type { BattleHandler } from '../battle-handler.ts';
import { ExcutionTimeSpacingTime } from '../step-delays.ts';
import { removeBuffs } from './buffs.ts';

const { Damage, Cure, AngerUp, AngerDown, Heads, Tails } = BuffEffectType;

/** Sets the caster of an attack and shows the lasting effects on it: damage, cures, anger and coin flips. */
export function DotSettlement_AttackBefore(battle: BattleHandler, done: () => void): void {
  const { Director, Arena, Hud } = battle;
  const attack = Director.GetCurrentAttack();
  const { attack_pos, skill_id, buff_effects, biolog_shield, del_buff_before } = attack;
  for (const actor of Director.GetAllActors()) if (actor.isAlived) actor.HeadInfo.isShown = true;

  // Has to precede the skill: the HUD names the caster, and indirect hits compare camps with him.
  const caster = Arena.ActorInAnchor(attack_pos) ?? null;
  Director.Caster = caster;
  Director.Supporter = caster && partnerOf(battle, caster, skill_id);

  // One coin is shown per attack, the first in the list.
  const coin = buff_effects.find(({ type }) => type === Heads || type === Tails);
  for (const { type, target, value, buff_id, id } of buff_effects) {
    // Coin flips are left out of this loop, as their result shows after the wait.
    const actor = type === Heads || type === Tails ? undefined : Arena.ActorInAnchor(target);
    if (!actor) continue;
    const amount = value + lastBonus(id, biolog_shield);
    if (type === Damage) actor.TriggerDamage(amount);
    else if (type === Cure) actor.HeadInfo.CurrentHP += value;
    else if (type === AngerUp) actor.HeadInfo.Anger += value;
    else if (type === AngerDown) actor.HeadInfo.Anger -= value;
    Hud.ShowDotBuffCombat(actor, type, buff_id, amount);
    actor.UpdateHP();
    actor.HeadInfo.UpdateAnger();
  }

  const flipped = coin && caster && battle.EmiterHandle.ShowCoin(caster, coin.type === Heads);
  battle.wait(buff_effects.length ? ExcutionTimeSpacingTime.Dot_AttackBeforeShowTime : 0, () => {
    flipped?.Recycle();
    // Heads costs the caster the coin's value in life; tails has no damage.
    if (coin?.type === Heads && caster) Hud.ShowDamageInfo(caster, coin.value);
    // Removed only now, as a shield that the coin's damage breaks has absorbed its part before
    removeBuffs(battle, del_buff_before);
    const { die_release, is_live, fake_die } = attack;
    // The caster dies here if lasting effects killed him before he could act: there were effects,
    // no skill followed, and neither die_release nor fake_die is set.
    const isTaken = buff_effects.length > 0 && !die_release && !is_live && !fake_die && !skill_id;
    if (isTaken && caster?.isAlived) caster.DealDeath();
    done();
  });
}

/** If a report has several bonuses for a buff, the last one counts. */
const lastBonus = (id: number, bonuses: readonly ShieldBonus[]) =>
  bonuses.findLast((one) => one.common_type === 1 && one.buff_id === id)?.num ?? 0;

/**
 * Finds the second fighter of a combined skill in the caster's own camp. The result is null for
 * other skills, or if the partner isn't among the members.
 */
function partnerOf({ Arena }: BattleHandler, caster: Actor, skill: number): Actor | null {
  const row = NewSkillConfig.Get(skill);
  if (row?.Type !== SkillType.Combined) return null;
  const partner = row.CombRoles.find((id) => id !== caster.ActorID);
  return Arena.BattleMembers[caster.Camp].find(({ ActorID }) => ActorID === partner) ?? null;
}
