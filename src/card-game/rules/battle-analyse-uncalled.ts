/*
 * Adds up a side's damage from buff effects, direct strikes and indirect strikes. A buff effect
 * carries one number but a strike carries a list, hence the inner flattening. Entries of other
 * types, such as healing, are left out.
 */
import { sum } from './battle-analyse.ts';
import { type BattleReport, BuffEffectType, HitType, type MemberRef } from './report.ts';

/** All damage that a side has taken in a fight. */
export function GetTotalDamage({ rounds }: BattleReport, camp: MemberRef['order']): number {
  const attacks = rounds.flatMap((round) => round.attacks);
  return sum(
    attacks.flatMap(({ buff_effects, attack_direct_infos, attack_indirect_infos }) => [
      ...buff_effects
        .filter(({ type, target }) => type === BuffEffectType.Damage && target.order === camp)
        .map(({ value }) => value),
      ...[...attack_direct_infos, ...attack_indirect_infos]
        .filter(({ type, defense_member }) => type === HitType.Damage && defense_member.order === camp)
        .flatMap(({ value }) => value),
    ]),
  );
}
