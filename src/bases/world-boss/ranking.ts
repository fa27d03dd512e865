import { C2S_GetEleRank } from '../../codec/index.ts';
import { APP, askOnce, RankType } from '../../ui/index.ts';

/** Requests the ranking by damage to the world boss. Its card in the hub and its screen show the last reply. */
export function requestRanking(done: () => void): void {
  askOnce(C2S_GetEleRank, { rank_id: RankType.WorldBoss }, (reply) => {
    APP.DATA.Rank.Dic[RankType.WorldBoss] = reply;
    done();
  });
}
