import type { Screens } from '../../../core/screens.ts';
import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';
import type { BattleType } from '../../tables/enums/fights.ts';
import { openReplay } from '../modes/open-replay.ts';

/** Seconds that the interlude between two rounds stays. */
const CHANGE = 0.3;
const INTERLUDE = 'BIZTeamArenaBattleLoading';

interface Rounds {
  reports: readonly BattleReport[];
  type: BattleType;
  skipRound?: number | undefined;
  /** Skipping one round skips the following ones, too. */
  skipsAll?: boolean;
  /** The opponent's name, where the enemies are a player's teams. */
  foe?: string | undefined;
  /** `watchScreen()`, called before the request: a player who has left only sees the result. */
  isStaying?: (() => boolean) | undefined;
  /** Shows the result of all rounds. */
  end(last: Screens['BIZReplay']): void;
}

/** Shows the interlude between two rounds, then calls `next` unless the player has left it. */
export function withInterlude(next: () => void): void {
  APP.BIZ.Active(INTERLUDE, true);
  TimeUtil.setTimeout(CHANGE, () => {
    if (APP.BIZ.Focus?.Name === INTERLUDE) next();
  });
}

/** Shows the fights of several rounds one after the other. Rounds without a report end the series. */
export function showRounds(rounds: Rounds, round = 1): void {
  const { reports, type, skipRound = 0, skipsAll = false, foe, isStaying, end } = rounds;
  const report = reports[round - 1];
  if (!report) return;
  let isSkipped = false;
  openReplay({
    ...{ type, report, isStaying },
    begin(replay) {
      replay.SetTeamArenaTotalRound(reports.length);
      replay.SetTeamArenaRound(round);
      replay.SetSkipRound(skipRound);
      if (foe) replay.names = [APP.DATA.Role.name, foe];
      replay.AddBtnSkipListener(() => {
        isSkipped = skipsAll;
      });
    },
    end(replay) {
      const isOver = round >= reports.length || isSkipped || !replay.IsActive;
      if (isOver) end(replay);
      else withInterlude(() => showRounds({ ...rounds, isStaying: undefined }, round + 1));
    },
  });
}
