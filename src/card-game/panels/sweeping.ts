import type { StageConfig } from '../tables/stages.ts';
import {
  APP,
  askWithRetry,
  C2S,
  GetPVESweepInfo,
  GetStagePieces,
  OnClickSweepPVE,
  showAwards,
  word,
} from '../toolbox/index.ts';

/**
 * Asks how often to win a stage again without a fight, and does it. If something is missing for that, opens its
 * source.
 */
export function sweepStage(stage: StageConfig, done?: () => void): void {
  const { ID, Difficulty, name, DropGroup } = stage;
  const progress = APP.DATA.Dungeons.GetStageInfo(ID, Difficulty);
  const { state, times } = GetPVESweepInfo(stage, progress);
  const send = (cnt: number) =>
    askWithRetry(C2S('mainchapter.FastChallengeStage'), { type: Difficulty, sid: ID, cnt }, ({ awards }) => {
      done?.();
      showAwards(awards);
    });
  const sweep = (most: number) =>
    APP.BIZ.Additive(
      'BIZSimpleRepeat',
      name,
      word('choose_sweep_num'),
      most,
      send,
      GetStagePieces(DropGroup, 1),
    );
  OnClickSweepPVE(state, stage, { progress, times, sweep, done });
}
