import type { Plain, S2C_GetEleRank } from '../../codec/index.ts';

/** The rankings that screens have asked for and others go on reading, by `RankType`. */
export class Rank {
  Dic: Record<number, Plain<S2C_GetEleRank>> = {};

  Clear(): void {
    this.Dic = {};
  }
}
