import { CombatTag } from '../../../src/card-game/rules/report.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';
import type { Random } from '../../world/random.ts';
import type { Member } from './member.ts';

/** How far chance alone moves a blow, up or down. */
const SPREAD = 0.05;
/** What gets through a block. */
const BLOCKED = 0.5;
/** However nimble the target is, some blows land. */
const SURELY_HITS = 0.3;

export interface Circumstances {
  random: Random;
  /** Cards of two players: attributes for such fights count. */
  versusPlayer: boolean;
}

export interface Blow {
  amount: number;
  tag?: { id: CombatTag; value: number };
}

/**
 * A blow of `rate` times the caster's attack. Defence halves it when it is as high as the attack, so that a fight
 * between equals lasts equally long at every level.
 */
export function damageBlow(
  by: Member,
  target: Member,
  rate: number,
  { random, versusPlayer }: Circumstances,
): Blow {
  const nimble = target.value(A.AVD);
  if (random.next() >= Math.max(SURELY_HITS, by.value(A.HIT) - nimble))
    return { amount: 0, tag: { id: CombatTag.Dodged, value: 0 } };
  const { attack } = by;
  const defence = target.value(by.usesMagic ? A.MDF : A.DEF);
  const versus = versusPlayer ? by.value(A.PVPDamageAdd) - target.value(A.PVPDamageReduce) : 0;
  const amount =
    rate *
    (attack ** 2 / Math.max(1, attack + defence)) *
    share(by.value(A.DamageOutputAdd) - target.value(A.DamageGetReduce) + versus) *
    share(by.value(A.FinalDamageAdd) - target.value(A.FinalDamageReduce)) *
    spread(random);
  if (random.next() < by.value(A.CRT) - target.value(A.CRDR))
    return { amount: amount * share(by.value(A.CRD)), tag: { id: CombatTag.Critical, value: 0 } };
  if (random.next() < target.value(A.BLK)) {
    const through = amount * BLOCKED;
    return { amount: through, tag: { id: CombatTag.Blocked, value: Math.ceil(amount - through) } };
  }
  return { amount };
}

export function cureBlow(by: Member, target: Member, rate: number, random: Random): Blow {
  const amount =
    rate *
    by.attack *
    share(by.value(A.CureAdd) + target.value(A.BeCureAdd)) *
    share(by.value(A.FinalCureAdd) + target.value(A.FinalBeCureAdd)) *
    spread(random);
  return random.next() < by.value(A.CRT)
    ? { amount: amount * share(by.value(A.CRD)), tag: { id: CombatTag.Critical, value: 0 } }
    : { amount };
}

/** What a buff that hurts takes each turn. */
export const lastingDamage = (by: Member, target: Member, rate: number) =>
  rate * by.attack * share(by.value(A.BuffDamageAdd) - target.value(A.BuffDamageReduce));

/** A bonus as a factor; however great the malus, something is left. */
const share = (bonus: number) => Math.max(0.1, 1 + bonus);
const spread = (random: Random) => 1 + SPREAD * (2 * random.next() - 1);
