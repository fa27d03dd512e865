/*
 * Passes a report's buff changes to the buff handle, which keeps them by id, and to the labels.
 * The steps around rounds and attacks share these functions. Fallen or absent targets are skipped.
 */
import type { BuffAddition, BuffRemoval, ShieldBonus } from '../../../rules/report.ts';
import type { BattleHandler } from '../battle-handler.ts';

/** Adds buffs to their targets. For one that a target resisted nothing shows, but it may still kill. */
export function addBuffs(
  battle: BattleHandler,
  additions: readonly BuffAddition[],
  bonuses: readonly ShieldBonus[] = [],
) {
  for (const { target, id, buff_id, value, is_resist, is_live, correct } of additions) {
    const actor = battle.Director.ActorInAnchor(target);
    if (!actor?.isAlived) continue;
    const amount = value + bonusOf(id, bonuses);
    if (!is_resist && correct === 3 && !amount) battle.Hud.ShowCombat(actor, 1, 3, 0);
    else if (!is_resist) {
      battle.BuffHandle.GenerateBuff(actor, id, buff_id, amount);
      battle.Hud.ShowBuffCombat(actor, buff_id, amount);
    }
    // Runs for resisted buffs too, after the label is shown.
    if (!is_live) actor.DealDeath();
  }
}

export function removeBuffs({ BuffHandle }: BattleHandler, removals: readonly BuffRemoval[]): void {
  for (const { id } of removals) BuffHandle.DeleteBuff(id);
}

/**
 * Adds up all matching bonuses: a value of 100 with bonuses of 20 and 30 gives 150.
 */
const bonusOf = (id: number, bonuses: readonly ShieldBonus[]) =>
  bonuses.reduce((sum, one) => (one.common_type === 1 && one.buff_id === id ? sum + one.num : sum), 0);
