// The abyss: members of a camp defeat the bosses of one layer after the other. A stage has several layers. Fights a
// day, scores and the start of each week are decided in `server/card-game/camps/abyss.ts`; bosses and rewards are in
// `content/card-game/tables/camp.ts`. Rankings give no rewards.

/** Reward boxes that each defeated boss leaves. Every member of the camp can open one of them. */
export const BOXES_OF_A_BOSS = 60;

/** Length of the players' ranking. */
export const RANKED_PLAYERS = 50;

const STAGE_FACTOR = 2 ** 32;

/** A camp's depth as a single number, by which camps are ranked. */
export const depthScore = (stage: number, layer: number): number => stage * STAGE_FACTOR + layer;

/** The depth of a score. Bit operators would cut the stage off. */
export const depthOf = (score: number): readonly [stage: number, layer: number] => [
  Math.floor(score / STAGE_FACTOR),
  score % STAGE_FACTOR,
];
