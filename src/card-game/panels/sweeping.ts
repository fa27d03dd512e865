import type { StageConfig } from '../tables/stages.ts';
import {
  APP,
  askOnce,
  C2S,
  GetPVESweepInfo,
  GetStagePieces,
  ifStaying,
  OnClickSweepPVE,
  showAwards,
  word,
} from '../toolbox/index.ts';

/** Wins a stage again without a fight, as often as the player likes; or leads to what is missing for that. */
export function sweepStage(stage: StageConfig, done?: () => void): void {
  const { ID, Difficulty, name, DropGroup } = stage;
  const progress = APP.DATA.Dungeons.GetStageInfo(ID, Difficulty);
  const { state, times } = GetPVESweepInfo(stage, progress);
  const show = ifStaying(({ awards }: { awards: { value: number; size: number }[] }) => {
    done?.();
    showAwards(awards);
  });
  const send = (cnt: number) =>
    askOnce(C2S('mainchapter.FastChallengeStage'), { type: Difficulty, sid: ID, cnt }, show);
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
