import { AttibuteName as A } from '../../core/enums/game.ts';
import { CombatTag } from './report.ts';

// The numbers that decide a fight: anger gained per strike, damage formula, chances to hit, block and crit, length. Who
// acts first: `inTurn` in `server/card-game/report/fight.ts`. The client replays the server's report. Base chances:
// `Base_ExtraProps` in `content/card-game/tables/parameters.ts`.

/**
 * The attacker has lost a fight that lasts longer, unless a mode sets its own number of rounds. Late rounds make
 * everybody stronger: `FightTemper` in `content/card-game/tables/parameters.ts`.
 */
export const MAX_ROUNDS = 15;
/** Pets strike at the end of every second round. */
export const PET_ROUNDS = 2;

/**
 * The anger that a rage skill needs and uses up. Fighters begin with `BattleBaseRage`
 * (`content/card-game/tables/parameters.ts`).
 */
export const FULL_ANGER = 4;
/** The anger that a fighter gains by its normal strike. Being hit gives none. */
export const ANGER_PER_STRIKE = 2;
/** The anger that a fighter gains for each enemy that it defeats. */
export const ANGER_PER_KILL = 1;

/** The share of the fighter's own shield that is added to its damage. */
export const SHIELD_BONUS = 0.1;
/** Chance alone changes damage and cures by up to this share, up or down. */
const SPREAD = 0.05;
/** The share of the damage that gets through a block. */
const BLOCKED = 0.5;
/** The lowest chance to hit, however well the target dodges. */
const LEAST_HIT_CHANCE = 0.3;

/** A fighter as the formulas see it. */
interface Striker {
  /** The higher one of its physical and magic attack. */
  attack: number;
  usesMagic: boolean;
  /** An attribute with its percentage or base rate. */
  value(id: A): number;
}

interface Random {
  /** From 0 up to but not including 1. */
  next(): number;
}

export interface Circumstances {
  random: Random;
  /** In a fight between two players their attributes for such fights count. */
  versusPlayer: boolean;
}

export interface Blow {
  amount: number;
  tag?: { id: CombatTag; value: number };
}

/**
 * The damage of one blow: `rate` x attack² / (attack + defence), times the bonuses. A defence as high as the attack halves
 * the damage, so fights between equals take equally long at every level.
 */
export function damageBlow(
  by: Striker,
  target: Striker,
  rate: number,
  { random, versusPlayer }: Circumstances,
): Blow {
  if (random.next() >= Math.max(LEAST_HIT_CHANCE, by.value(A.HIT) - target.value(A.AVD)))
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

export function cureBlow(by: Striker, target: Striker, rate: number, random: Random): Blow {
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

/** The damage that a harmful buff does each turn. */
export const lastingDamage = (by: Striker, target: Striker, rate: number) =>
  rate * by.attack * share(by.value(A.BuffDamageAdd) - target.value(A.BuffDamageReduce));

/** A bonus as a factor. Reductions leave at least a tenth. */
const share = (bonus: number) => Math.max(0.1, 1 + bonus);
const spread = (random: Random) => 1 + SPREAD * (2 * random.next() - 1);
