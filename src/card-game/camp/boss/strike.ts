/*
 * Leads from the choice of a team to the result of a fight with the camp boss, opening the replay
 * screen itself. `chooseTeam` passes the chosen team id to `strike`, which prepares the reply
 * handler and then sends the request. Inside the handler, callbacks chain the stages: battle start
 * shows the reward, the end of the replay opens the result, and its back button returns to the
 * boss screen.
 */
import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { bossStrength } from '../../rules/camp.ts';
import type { CampsiteWantedConfig } from '../../tables/camp.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import { APP, askOnce, C2S, EventManager, EventType, ifStaying, word } from '../../toolbox/index.ts';
import type { BodyOf } from '../../wire/messages.ts';

/** What `CampsiteBoss` is to those who choose a team. */
const SUBJECT = 31;

/** He grows stronger with the days of the server. */
const battleOf = (row: CampsiteWantedConfig): number =>
  row.BattleID[bossStrength(row, APP.TIME.GetServerOpenDay_ByTwelve())] ?? 0;

/** The player sends one of his teams. */
export function chooseTeam(row: CampsiteWantedConfig): void {
  const type = TeamType.MAIN_TEAM;
  const battleId = battleOf(row);
  const team = APP.DATA.Team.GetTeamOnBattle(type);
  const screen = APP.BIZ.Active('BIZNewCommonBattle', battleId, SUBJECT, type, team, (id) =>
    strike(battleId, id),
  );
  screen?.InitBossBuff(row, 'buff_desc_%s');
  screen?.SetI18n_func(word('camp_activity_3'));
  screen?.HideEnemyCE();
}

function strike(battleId: number, teamID: number): void {
  const show = ifStaying(({ report: fight, hurt, awards }: BodyOf<'campboss.S2C_CampBossChallenge'>) => {
    const replay = APP.BIZ.Active('BIZReplay', battleId, BattleType.campBoss, fight);
    // Without a replay screen nothing further runs: no result and no finish event.
    if (!replay) return;
    replay.SetMaxRoundCount(settingOf('BaseBossBattleRoundMax'));
    replay.SetSkipRound(settingOf('BaseBossRound'));
    replay.battleStart = () => replay.ActiveBaseBossReward(hurt);
    // Runs later, when the replay calls it; `hurt` and `awards` stay available from the reply
    // through the closure.
    replay.onFinished = () => {
      const result = replay.ShowResult('BIZBattleResult_CampsiteBoss', hurt);
      EventManager.TriggerListener(EventType.OnBattleFinish, hurt);
      if (!result) return;
      result.ShowRewards(awards);
      result.onBack = () => {
        // The return is not awaited, so the next call does not wait for it to finish.
        void APP.BIZ.FallBack('BIZBaseBoss');
        APP.DATA.Activity.TryShowCacheEndMsg(ActivityType.CampBoss);
      };
    };
  });
  askOnce(C2S('campboss.CampBossChallenge'), { teamID }, show);
}
