import { settingOf } from '../../config/legacy/SystemConfig.ts';
import { hint } from '../panels/hint.ts';

import { withTeam } from '../panels/with-team.ts';
import { BattleType } from '../tables/enums/fights.ts';
import { VIPConfig } from '../tables/shops.ts';
import type { StageConfig } from '../tables/stages.ts';
import { APP, askOnce, C2S, ItemIDEnum, ifStaying, OnClickSweepPVE, Sweep, word } from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';

type Fought = BodyOf<'mainchapter.S2C_ChallengeStage'>;

const BOSSES = [1, 2];

/** Lets the server reckon the fight, and shows it. The map hears of its end when the player comes back. */
export function challenge(stage: StageConfig, fought: (result: Fought) => void): void {
  const { ID, Difficulty } = stage;
  const { Dungeons } = APP.DATA;
  const before = Dungeons.GetStageInfo(ID, Difficulty);
  if (before?.cnt === 0) {
    OnClickSweepPVE(Sweep.NeedsReset, stage, { progress: before, done: () => APP.BIZ.Focus?.Refresh() });
    return;
  }
  withTeam(() =>
    askOnce(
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
  const { BattleID, BGM, IfChat, IfJump, IfBoss, CostType, CostCnt } = stage;
  const replay = APP.BIZ.Active('BIZReplay', BattleID, BattleType.PVE, report);
  if (!replay) return;
  if (IfChat === 1) replay.StageConfig = stage;
  if (BGM) replay.SetBGM(BGM);
  replay.SetDrop(awards);
  replay.SetSkipRound(wasWon || !IfJump ? 0 : skipRound(BOSSES.includes(IfBoss)));
  replay.onFinished = () => {
    const result = replay.ShowResult('BIZBattleResult_Dungeon', BattleID, suc);
    if (!result) return;
    result.ShowStars(star);
    if (!suc) {
      result.SetDesc(hint()?.text ?? word('hint_sweep'));
      return;
    }
    const others = awards.filter(({ value }) => value !== ItemIDEnum.Coin && value !== ItemIDEnum.UserExp);
    result.ShowGold(awards.find(({ value }) => value === ItemIDEnum.Coin)?.size ?? 0);
    result.ShowItems(
      others.map(({ value }) => value),
      others.map(({ size }) => size),
    );
    if (CostType === ItemIDEnum.Stamina) result.ShowExp(settingOf('PhysicalAddEXP') * CostCnt);
  };
}

/** Whoever sees a fight for the first time watches its beginning. */
function skipRound(isBoss: boolean): number {
  const ofFriends = VIPConfig.Get(APP.DATA.Player.viplevel)?.OneRoundCombat ?? 0;
  return isBoss ? settingOf('CreamAndBossCanSkip') : ofFriends;
}
