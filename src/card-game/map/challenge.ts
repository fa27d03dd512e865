/*
 * Takes a stage from the click to the result view. `challenge` offers a reset if no attempts are
 * left; otherwise it sends the request, passes the answer to `fought` and opens the replay. The
 * outcome is known before the replay starts, so `showResult` only presents it once the replay
 * ends.
 */
import { settingOf } from '../../config/legacy/system-config.ts';
import type { Screens } from '../../core/screens.ts';
import { openReplay } from '../data/modes/open-replay.ts';
import { withTeam } from '../panels/with-team.ts';
import { experienceOf } from '../rules/stage-prices.ts';
import type { StageConfig } from '../tables/stages.ts';
import { APP, askForFight, C2S, ItemIDEnum, OnClickSweepPVE, Sweep, watchScreen } from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';

type Fought = BodyOf<'mainchapter.S2C_ChallengeStage'>;

/**
 * Values of `IfBoss` that use the bosses' rule for skipping. The boss tip on the stage screens
 * shows for 2 only.
 */
const BOSSES = [1, 2];

/** Fights a stage: the server simulates the fight, and the client shows it. `fought` receives the result before. */
export function challenge(stage: StageConfig, fought: (result: Fought) => void): void {
  const { ID, Difficulty } = stage;
  const { Dungeons } = APP.DATA;
  // Read before the fight, whose result may change the record; `firstSkipRound` applies only to a
  // stage without one. A missing record also passes the check below, as undefined isn't 0.
  const before = Dungeons.GetStageInfo(ID, Difficulty);
  if (before?.cnt === 0) {
    OnClickSweepPVE(Sweep.NeedsReset, stage, { progress: before, done: () => APP.BIZ.Focus?.Refresh() });
    return;
  }
  withTeam(() => {
    APP.DATA.FirstPayment.IsSpecialStage(ID);
    const isStaying = watchScreen();
    askForFight(C2S('mainchapter.ChallengeStage'), { type: Difficulty, sid: ID }, (result) => {
      fought(result);
      const skipRound = before ? 0 : firstSkipRound(stage);
      openReplay({
        battleId: stage.BattleID,
        report: result.report,
        isStaying,
        begin(replay) {
          if (stage.IfChat === 1) replay.StageConfig = stage;
          if (stage.BGM) replay.SetBGM(stage.BGM);
          replay.SetDrop(result.awards);
          // Compared with undefined because 0 is a real value here: it allows skipping at once.
          if (skipRound !== undefined) replay.SetSkipRound(skipRound);
        },
        end: (replay) => showResult(replay, stage, result),
      });
    });
  });
}

function showResult(replay: Screens['BIZReplay'], stage: StageConfig, { awards, suc, star }: Fought): void {
  const { ID, BattleID } = stage;
  const result = replay.ShowResult('BIZBattleResult_Dungeon', BattleID, suc);
  if (!result) return;
  result.ShowStars(star);
  if (!suc) return;
  // Coins and experience have their own displays, so they are kept out of the items. Awards of 500
  // coins and 2 of one item give `ShowGold(500)` and a single item of size 2.
  const others = awards.filter(({ value }) => value !== ItemIDEnum.Coin && value !== ItemIDEnum.UserExp);
  result.ShowGold(awards.find(({ value }) => value === ItemIDEnum.Coin)?.size ?? 0);
  result.ShowItems(
    others.map(({ value }) => value),
    others.map(({ size }) => size),
  );
  const [, experience] = experienceOf(stage);
  if (experience) {
    result.ShowExp(experience);
    result.ShowLevel(APP.DATA.Player.level, experience);
  }
  // The old handler must be read before it is replaced, or the wrapper would call itself.
  const { onBack } = result;
  result.onBack = () => result.TryShowCardGetAni(ID, () => onBack?.());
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
