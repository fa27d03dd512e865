/**
 * How strong enemies are. One curve serves every mode: a stage of any mode names the main stage that it is as hard as.
 * A change here changes all stages; `npx tsx tools/balance/play.ts` plays them and shows what comes of it, and
 * `npx tsx tools/balance/first-battles.ts` shows what new players of different skill meet in the first ones.
 */

/** What a player gains from one main stage to the next, as a share of the start: in all, and in attack alone. */
const POWER = 1.7;
const ATTACK = 0.2;
/** The wall grows slower than the attack, so blows do too. */
const BLOW = 0.03;
/** The first enemies fall and hit softer than that, less so up to the last of these stages: new players grow by chance. */
const FIRST_SHARE = 0.3;
const FIRST_STAGES = 20;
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
  const share = Math.min(1, FIRST_SHARE + ((1 - FIRST_SHARE) * stage) / FIRST_STAGES);
  return {
    blood: (1 + POWER * way * share) * (1 + CARD * cards),
    damage: (1 + BLOW * way) * share,
    armor: 1 + ATTACK * way,
  };
}

/** Enemies of a wave, counted in lives of a plain one. */
export function crowd(wave: number): number {
  return 5 + wave;
}
