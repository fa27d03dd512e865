import type { Plain, S2C_GetEleRank } from '../../codec/index.ts';

/** Rankings that were loaded, by `RankType`. */
export class Rank {
  Dic: Record<number, Plain<S2C_GetEleRank>> = {};

  Clear(): void {
    this.Dic = {};
  }
}
