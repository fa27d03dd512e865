import type { Screens } from '../../../core/screens.ts';
import { type BattleReport, starsOf } from '../../rules/report.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import type { Gained } from '../../wire/records.ts';
import { openReplay } from './open-replay.ts';

export interface FightOptions {
  /** The screen of the result: `BIZBattleResult_…` */
  result: keyof Screens & `BIZBattleResult${string}`;
  awards?: readonly Gained[];
  /** The result shows the stars won. */
  hasStars?: boolean;
  /** Damage to an enemy that needn't be beaten in one fight. The result shows it unless he was. */
  outcome?: number;
  /** A text below the result. A defeat of the player doesn't show it. */
  words?: string;
  rounds?: number;
  /** The round after which the fight can be skipped. */
  skipRound?: number;
  music?: string;
  type?: BattleType;
  /** The fighters' names, if the player isn't one of them. */
  names?: readonly string[];
  /** `watchScreen()`, called before the request: a player who has left only sees the result. */
  isStaying?: () => boolean;
}

/**
 * Replays a fight that the server has decided, shows its result, and returns to the screen before.
 *
 *     const isStaying = watchScreen();
 *     askForFight(C2S('cs.Fight'), { id }, ({ report, awards }) =>
 *       showFight(row.BattleID, report, { result: 'BIZBattleResult_DailyCopy', awards, isStaying }),
 *     );
 */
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
    music,
    type = BattleType.PVE,
    names = [],
    isStaying,
  }: FightOptions,
): void {
  if (!report) {
    console.error('TIPS//////////////////////////////////////-这是一个空战报！！！！！');
    return;
  }
  openReplay({
    battleId,
    type,
    report,
    isStaying,
    begin(replay) {
      replay.names = names;
      if (rounds) replay.SetMaxRoundCount(rounds);
      replay.SetSkipRound(skipRound);
      if (music) replay.SetBGM(music);
    },
    end(replay) {
      const seen = report.is_win || (outcome ?? false);
      const shown = replay.ShowResult(result as 'BIZBattleResult_TimeTop', battleId, seen);
      if (names[0]) shown?.ShowFighter(names[0]);
      if (awards) shown?.ShowRewards(awards);
      if (hasStars) shown?.ShowStars(starsOf(report));
      if (words && (names[0] || seen !== false)) shown?.SetDesc(words);
    },
  });
}
