import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';
import type { BattleType } from '../../tables/enums/fights.ts';

/** Seconds that the interlude between two rounds stays. */
const CHANGE = 0.3;
const INTERLUDE = 'BIZTeamArenaBattleLoading';

type Replay = NonNullable<ReturnType<typeof open>>;
const open = (type: BattleType, report: BattleReport) => APP.BIZ.Active('BIZReplay', 0, type, report);

interface Rounds {
  reports: readonly BattleReport[];
  type: BattleType;
  skipRound?: number | undefined;
  /** Skipping one round skips the following ones, too. */
  skipsAll?: boolean;
  /** The opponent's name, where the enemies are a player's teams. */
  foe?: string | undefined;
  /** Shows the result of all rounds. */
  end(last: Replay): void;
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
  const { reports, type, skipRound = 0, skipsAll = false, foe, end } = rounds;
  const report = reports[round - 1];
  const replay = report && open(type, report);
  if (!replay) return;
  let isSkipped = false;
  replay.SetTeamArenaTotalRound(reports.length);
  replay.SetTeamArenaRound(round);
  replay.SetSkipRound(skipRound);
  if (foe) replay.names = [APP.DATA.Role.name, foe];
  replay.AddBtnSkipListener(() => {
    isSkipped = skipsAll;
  });
  replay.onFinished = () => {
    if (round >= reports.length || isSkipped) {
      end(replay);
      return;
    }
    withInterlude(() => showRounds(rounds, round + 1));
  };
}
