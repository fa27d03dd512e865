/**
 * How strong enemies are, in every mode. The player's own level doesn't matter, only stage and wave, and in the arena
 * the defender's level. The values of each kind, also of bosses, are in `enemies` beside this file. Each stage names
 * the main stage that is equally hard, so a change here changes all stages. To see its effect:
 *
 * - `npx tsx tools/balance/play.ts` plays them all.
 * - `npx tsx tools/balance/first-battles.ts` plays the first ones with new players of different skill.
 */

/**
 * Growth of a player's strength per main stage, as a share of the strength at the start: in all, and of attack alone.
 */
const POWER = 1.7;
const ATTACK = 0.2;
/** Growth of enemies' damage per main stage. It is low because the wall's hit points also grow slowly. */
const BLOW = 0.03;
/**
 * Enemies of the first stages have less life and damage, as new players grow unevenly: this share of the usual values
 * at the beginning, all of them from stage `FIRST_STAGES` on.
 */
const FIRST_SHARE = 0.3;
const FIRST_STAGES = 20;
/** Additional life of enemies for each card that players usually have by then, whatever they have picked. */
const CARD = 0.3;

export interface Strength {
  blood: number;
  damage: number;
  armor: number;
}

/**
 * Factors by which enemies are stronger than in the first main stage, on main stage `stage` after `cards` card picks.
 */
export function enemyStrength(stage: number, cards = 0): Strength {
  const way = stage - 1;
  const share = Math.min(1, FIRST_SHARE + ((1 - FIRST_SHARE) * stage) / FIRST_STAGES);
  return {
    blood: (1 + POWER * way * share) * (1 + CARD * cards),
    damage: (1 + BLOW * way) * share,
    armor: 1 + ATTACK * way,
  };
}

/** Enemies in a wave, counted in lives of a plain one. */
export function waveSize(wave: number): number {
  return 5 + wave;
}
