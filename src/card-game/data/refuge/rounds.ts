import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';
import type { BattleType } from '../../tables/enums/fights.ts';

/** Seconds in which the teams change. */
const CHANGE = 0.3;
const INTERLUDE = 'BIZTeamArenaBattleLoading';

type Replay = NonNullable<ReturnType<typeof open>>;
const open = (type: BattleType, report: BattleReport) => APP.BIZ.Active('BIZReplay', 0, type, report);

interface Rounds {
  reports: readonly BattleReport[];
  type: BattleType;
  skipRound?: number | undefined;
  /** Whoever skips one has seen enough. */
  skipsAll?: boolean;
  /** Name of the other player, where the enemies are a player's teams. */
  foe?: string | undefined;
  /** Shows how all of them have ended. */
  end(last: Replay): void;
}

/** Shows the interlude between two rounds for a moment, then calls `next` unless the player has left. */
export function withInterlude(next: () => void): void {
  APP.BIZ.Active(INTERLUDE, true);
  TimeUtil.setTimeout(CHANGE, () => {
    if (APP.BIZ.Focus?.Name === INTERLUDE) next();
  });
}

/** Shows fights that belong together, one after the other. A report that hasn't come is passed over. */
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
