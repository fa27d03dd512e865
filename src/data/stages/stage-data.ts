import type {
  Plain,
  S2C_GetStage,
  S2C_GetStageServerRewardInfo,
  S2C_UpdateStageServerInfo,
} from '../../codec/index.ts';

export class StageData {
  /** By the line: the farthest stage that may be fought. */
  readonly Stage = new Map<number, { maxPassedStage: number }>();
  /** The stage that the home screen shows; `type` 1 for one that has just been opened. */
  HomeSelectRecord: { type: number; stageId: number } | null = null;

  SetData(message: Plain<S2C_GetStage>): void {
    for (const { tp = 0, stage_id = 0 } of message.stage ?? [])
      this.Stage.set(tp, { maxPassedStage: stage_id });
  }
  SetFirstPassAwardData(_: Plain<S2C_GetStageServerRewardInfo>): void {}
  SetFirstPassData(_: Plain<S2C_UpdateStageServerInfo>): void {}
  UpdateAfkTimer(): void {}

  /** `result` 1: won, with the share of the wall's blood that is left, 2: lost, 3: given up. */
  ClearStage(_battleId: number, _result: number, _wallShare?: number): void {}
  IsCanGetDoubleRewards(): boolean {
    return false;
  }
  SetGetDoubleRewards(): void {}
  GetDoubleRewardsTipString(): string {
    return '';
  }

  Clear(): void {
    this.Stage.clear();
  }
}
