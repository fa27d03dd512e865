import { C2S_GetEleRank } from '../../codec/index.ts';
import { APP, askOnce, RankType } from '../../ui/index.ts';

/** Asks who has hurt the world boss most: its card in the hub and its screen show what was told last. */
export function askRanking(done: () => void): void {
  askOnce(C2S_GetEleRank, { rank_id: RankType.WorldBoss }, (reply) => {
    APP.DATA.Rank.Dic[RankType.WorldBoss] = reply;
    done();
  });
}
