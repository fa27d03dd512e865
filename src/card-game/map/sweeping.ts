import { askSurely } from '../ground/surely.ts';
import type { StageConfig } from '../tables/stages.ts';
import { APP, GetPVESweepInfo, ifStaying, OnClickSweepPVE, ShowGetItemArea, word } from '../toolbox/index.ts';

/** Wins a stage again without a fight, as often as the player likes; or leads to what is missing for that. */
export function sweepStage(stage: StageConfig, done?: () => void): void {
  const { ID, Difficulty, name } = stage;
  const progress = APP.DATA.Dungeons.GetStageInfo(ID, Difficulty);
  const { state, times } = GetPVESweepInfo(stage, progress);
  const show = ifStaying(({ awards }: { awards: { value: number; size: number }[] }) => {
    done?.();
    ShowGetItemArea(awards);
  });
  const send = (cnt: number) =>
    askSurely('mainchapter.C2S_FastChallengeStage', { type: Difficulty, sid: ID, cnt }, show);
  const sweep = (most: number) =>
    APP.BIZ.Additive('BIZSimpleRepeat', name, word('choose_sweep_num'), most, send);
  OnClickSweepPVE(state, stage, { progress, times, sweep, done });
}
