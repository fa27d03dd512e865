import { settingOf } from '../../config/legacy/SystemConfig.ts';
import { withTeam } from '../panels/with-team.ts';
import { BattleType } from '../tables/enums/fights.ts';
import type { StageConfig } from '../tables/stages.ts';
import { APP, askWithRetry, C2S, ItemIDEnum, ifStaying, OnClickSweepPVE, Sweep } from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';

type Fought = BodyOf<'mainchapter.S2C_ChallengeStage'>;

const BOSSES = [1, 2];

/** Fights a stage: the server simulates the fight, and the client shows it. `fought` receives the result before. */
export function challenge(stage: StageConfig, fought: (result: Fought) => void): void {
  const { ID, Difficulty } = stage;
  const { Dungeons } = APP.DATA;
  const before = Dungeons.GetStageInfo(ID, Difficulty);
  if (before?.cnt === 0) {
    OnClickSweepPVE(Sweep.NeedsReset, stage, { progress: before, done: () => APP.BIZ.Focus?.Refresh() });
    return;
  }
  withTeam(() =>
    askWithRetry(
      C2S('mainchapter.ChallengeStage'),
      { type: Difficulty, sid: ID },
      ifStaying((result: Fought) => {
        fought(result);
        show(stage, result, before !== undefined);
      }),
    ),
  );
}

function show(stage: StageConfig, { report, awards, suc, star }: Fought, wasWon: boolean): void {
  const { ID, BattleID, BGM, IfChat, CostType, CostCnt } = stage;
  const replay = APP.BIZ.Active('BIZReplay', BattleID, BattleType.PVE, report);
  if (!replay) return;
  if (IfChat === 1) replay.StageConfig = stage;
  if (BGM) replay.SetBGM(BGM);
  replay.SetDrop(awards);
  const skipRound = wasWon ? 0 : firstSkipRound(stage);
  if (skipRound !== undefined) replay.SetSkipRound(skipRound);
  replay.onFinished = () => {
    const result = replay.ShowResult('BIZBattleResult_Dungeon', BattleID, suc);
    if (!result) return;
    result.ShowStars(star);
    if (!suc) return;
    const others = awards.filter(({ value }) => value !== ItemIDEnum.Coin && value !== ItemIDEnum.UserExp);
    result.ShowGold(awards.find(({ value }) => value === ItemIDEnum.Coin)?.size ?? 0);
    result.ShowItems(
      others.map(({ value }) => value),
      others.map(({ size }) => size),
    );
    if (CostType === ItemIDEnum.Stamina) {
      const experience = settingOf('PhysicalAddEXP') * CostCnt;
      result.ShowExp(experience);
      result.ShowLevel(APP.DATA.Player.level, experience);
    }
    const { onBack } = result;
    result.onBack = () => result.TryShowCardGetAni(ID, () => onBack?.());
  };
}

/**
 * Rounds before a first fight can be skipped. Bosses: `CreamAndBossCanSkip` in `parameters.ts`. Others: `OneRoundCombat` of
 * the player's VIP rank. Undefined leaves it at the replay's default, `ROUNDS_BEFORE_SKIP` in `biz-replay.ts`. A stage
 * that was won before can be skipped at once.
 */
function firstSkipRound({ IfJump, IfBoss }: StageConfig): number | undefined {
  const { VIPHelper } = APP.Helper;
  if (!IfJump) return undefined;
  if (BOSSES.includes(IfBoss)) return settingOf('CreamAndBossCanSkip');
  return VIPHelper.CanSkipOneRound() ? VIPHelper.GetCfg().OneRoundCombat : undefined;
}
