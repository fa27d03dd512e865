import type { Screens } from '../../../core/screens.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport } from '../../rules/report.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { showGain } from '../../toolbox/gains.ts';

type Replay = Screens['BIZReplay'];

interface Fight {
  battleId?: number;
  type?: BattleType;
  report: BattleReport;
  /**
   * For the player's own fights: whether he still is where he has started it. `watchScreen()` returns this function; call
   * it before the request.
   */
  isStaying?: (() => boolean) | undefined;
  /** Sets the replay's options. */
  begin?(replay: Replay): void;
  /** Opens the result, with `replay.ShowResult`. */
  end(replay: Replay): void;
}

/**
 * Replays a fight that the server has decided, and then shows its result. If the player has left meanwhile, only the
 * result shows, over the present screen.
 *
 *     const isStaying = watchScreen();
 *     askForFight(C2S('campboss.CampBossChallenge'), { teamID }, ({ report, hurt }) =>
 *       openReplay({ report, isStaying, end: (replay) => replay.ShowResult('BIZBattleResult_CampsiteBoss', hurt) }),
 *     );
 */
export function openReplay(fight: Fight): void {
  const { isStaying, report } = fight;
  if (!isStaying) {
    play(fight);
    return;
  }
  const hasLeft = !isStaying();
  showGain(() => {
    // A repeated reply may have lost the rounds
    if (isStaying() && report.rounds?.length) play(fight);
    else conclude(fight);
  });
  // The mode's screen, to which a replay returns, would load its new data
  if (hasLeft) APP.DATA.Periods.Reload();
}

function play({ battleId = 0, type = BattleType.PVE, report, begin, end }: Fight): void {
  const replay = APP.BIZ.Active('BIZReplay', battleId, type, report);
  if (!replay) return;
  begin?.(replay);
  replay.onFinished = () => end(replay);
}

function conclude({ battleId = 0, type = BattleType.PVE, report, end }: Fight): void {
  const replay = APP.BIZ.Make('BIZReplay') as Replay;
  replay.SetFight(battleId, type, report);
  replay.onFinished = () => end(replay);
  replay.Conclude();
}
