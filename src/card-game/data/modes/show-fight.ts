import type { Screens } from '../../../core/screens.ts';
import { APP } from '../../ground/app.ts';
import { type BattleReport, starsOf } from '../../rules/report.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import type { Gained } from '../../wire/records.ts';

export interface Shown {
  /** `BIZBattleResult_…` */
  result: keyof Screens & `BIZBattleResult${string}`;
  awards?: readonly Gained[];
  /** The mode counts stars. */
  hasStars?: boolean;
  /** Of somebody who can't be beaten at once: the damage. */
  outcome?: number;
  /** Unless it was lost. */
  words?: string;
  rounds?: number;
  /** From its end on the rest can be skipped. */
  skipRound?: number;
  type?: BattleType;
  /** Who fights, where others do. */
  names?: readonly string[];
}

/** The fight that the server has reckoned, then its result, then back to where it was begun. */
export function showFight(
  battleId: number,
  report: BattleReport | undefined,
  {
    result,
    awards,
    hasStars,
    outcome,
    words,
    rounds,
    skipRound = 1,
    type = BattleType.PVE,
    names = [],
  }: Shown,
): void {
  if (!report) {
    console.error('TIPS//////////////////////////////////////-这是一个空战报！！！！！');
    return;
  }
  const replay = APP.BIZ.Active('BIZReplay', battleId, type, report);
  if (!replay) return;
  replay.names = names;
  if (rounds) replay.SetMaxRoundCount(rounds);
  replay.SetSkipRound(skipRound);
  replay.onFinished = () => {
    const shown = replay.ShowResult(result as 'BIZBattleResult_TimeTop', battleId, outcome ?? report.is_win);
    if (awards) shown?.ShowRewards(awards);
    if (hasStars) shown?.ShowStars(starsOf(report));
    if (words && (outcome ?? report.is_win) !== false) shown?.SetDesc(words);
  };
}
