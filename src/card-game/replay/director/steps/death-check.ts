/*
 * Collects those whom indirect hits or the attack itself have killed, and lets them fall together
 * before a single wait.
 */
import type { BattleHandler } from '../battle-handler.ts';
import { ExcutionTimeSpacingTime } from '../step-delays.ts';
import { isSamePlace } from './same-place.ts';

/** Lets fighters die that the attack has killed, except those revived by the same attack. */
export function DeathCheck_AttackAfter(battle: BattleHandler, done: () => void): void {
  const { Director } = battle;
  const { Caster } = Director;
  const { attack_indirect_infos, revive_buffs, is_live, fake_die } = Director.GetCurrentAttack();
  const fallen = attack_indirect_infos
    .filter(
      (hit) => !hit.is_live && !revive_buffs.some(({ target }) => isSamePlace(target, hit.defense_member)),
    )
    .map(({ defense_member }) => Director.ActorInAnchor(defense_member));
  const isLost = !is_live && !fake_die;
  // A Set, since one fighter can be hit twice or be the caster as well. A caster with fake_die set
  // and is_live false stays standing, even if an indirect hit reports his death.
  const dying = new Set([
    ...fallen.filter((actor) => actor !== Caster || is_live || !fake_die),
    isLost ? Caster : null,
  ]);
  let someDied = false;
  for (const actor of dying) {
    // Skips empty places and fighters who have fallen earlier, so they cause no pause.
    if (!actor?.isAlived) continue;
    someDied = true;
    actor.DealDeath();
  }
  battle.wait(someDied ? ExcutionTimeSpacingTime.DeathCheck_AttackAfterShowTime : 0, done);
}
