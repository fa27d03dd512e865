import { BattleAnalyse } from '../../rules/battle-analyse.ts';
import type { BattleReport } from '../../rules/report.ts';

/** A fight of several rounds with a team each. */
export abstract class TeamRounds {
  /** By round, from 1. */
  protected battleReport: Record<number, BattleReport> = {};
  /** Ids of the teams in the order of their rounds. */
  protected abstract cacheBattleTeamId: readonly number[];

  GetBattleReport = (round: number): BattleReport | undefined => this.battleReport[round];
  GetAllBattleReport = () => this.battleReport;

  /** Each card's damage, healing and so on in a round. */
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

  // Not called in this client

  GetCacheTeamRound = (): readonly number[] => this.cacheBattleTeamId;
}
