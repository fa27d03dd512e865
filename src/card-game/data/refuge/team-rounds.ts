import { BattleAnalyse } from '../../rules/battle-analyse.ts';
import type { BattleReport } from '../../rules/report.ts';

/** A fight of several rounds, each with another team. */
export abstract class TeamRounds {
  /** By rounds, from 1. */
  protected battleReport: Record<number, BattleReport> = {};
  /** The teams' ids, in the order in which they fight. */
  protected abstract cacheBattleTeamId: readonly number[];

  GetBattleReport = (round: number): BattleReport | undefined => this.battleReport[round];
  GetAllBattleReport = () => this.battleReport;

  /** Who has done what in a round. */
  GetStatisticsCache(round: number): BattleAnalyse | undefined {
    const report = this.GetBattleReport(round);
    return report && new BattleAnalyse(report);
  }

  get statistics(): BattleAnalyse[] {
    return Object.keys(this.battleReport).map((round) => this.GetStatisticsCache(Number(round))!);
  }

  ClearBattleReportCache(): void {
    this.battleReport = {};
  }

  CacheTeamRound(teams: readonly number[]): void {
    this.cacheBattleTeamId = teams;
  }

  GetCacheTeamRound = (): readonly number[] => this.cacheBattleTeamId;
}
