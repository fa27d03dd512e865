/*
 * Opens an attack with its talents and buffs, then waits before handing over. The wait also uses
 * up any extra time that was left in the Director.
 */
import type { BattleHandler } from '../battle-handler.ts';
import { ExcutionTimeSpacingTime } from '../step-delays.ts';
import { addBuffs, removeBuffs } from './buffs.ts';

/** Shows the talents that are triggered, and the buffs at the start of an attack. */
export function BuffSettlement_AttackBefore(battle: BattleHandler, done: () => void): void {
  const { Director, Hud } = battle;
  const { attack_pos, talent_id, before_action_addbuffs, before_action_delbuffs } =
    Director.GetCurrentAttack();
  const caster = Director.ActorInAnchor(attack_pos);
  if (caster) for (const talent of talent_id) Hud.ShowTalentBuff(caster, talent);
  addBuffs(battle, before_action_addbuffs);
  removeBuffs(battle, before_action_delbuffs);
  const isShown = talent_id.length > 0 || before_action_addbuffs.length > 0;
  // With a talent shown and an addTime of 0.5, the wait is 0.6 seconds. The extra time is reset
  // afterwards, so that it delays one attack only.
  const delay = (isShown ? ExcutionTimeSpacingTime.Buff_AttackBeforeShowTime : 0) + Director.addTime;
  battle.wait(delay, () => {
    Director.addTime = 0;
    done();
  });
}
