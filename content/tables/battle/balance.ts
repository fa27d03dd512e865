/**
 * How strong enemies are. One curve serves every mode: a stage of any mode names the main stage that it is as hard as.
 * A change here changes all stages; `npx tsx tools/balance/report.ts` shows what comes of it.
 */

/** What a player's attack gains from one main stage to the next, as a share of what it starts with. */
const ATTACK = 0.2;
/** What better skills, cards and partners add to that. */
const SKILL = 0.01;
/** The wall grows slower than the attack, so blows do too. */
const BLOW = 0.03;
/** Every tenth main stage asks for more than the way there has given: it is as hard as one that much further on. */
const BARRIER = 8;
/** Enemies have to stand up to the cards that players pick on the way. */
const CARD = 0.3;

export interface Might {
  blood: number;
  damage: number;
  armor: number;
}

/** Of the enemies that meet a player with that many cards, against the first enemies of the first main stage. */
export function might(stage: number, cards = 0): Might {
  const way = stage - 1;
  const armor = 1 + ATTACK * way;
  return {
    blood: armor * (1 + SKILL * way) * (1 + CARD * cards),
    damage: 1 + BLOW * way,
    armor,
  };
}

/** How hard a main stage is, as the number of an ordinary one. */
export const hardness = (stage: number) => (stage % 10 === 0 ? stage + BARRIER : stage);

/** Enemies of a wave, counted in lives of a plain one. */
export function crowd(wave: number): number {
  return 5 + wave;
}
