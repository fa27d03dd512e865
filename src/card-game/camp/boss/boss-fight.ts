import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { bossStrength } from '../../rules/camp.ts';
import type { CampsiteWantedConfig } from '../../tables/camp.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import { APP, askWithRetry, C2S, EventManager, EventType, ifStaying, word } from '../../toolbox/index.ts';
import type { BodyOf } from '../../wire/messages.ts';

/** Identifies the camp's boss to the screen where a team is chosen. */
const CAMP_BOSS = 31;

/** The battle against the boss. It becomes harder with the days since the server opened. */
const battleOf = (row: CampsiteWantedConfig): number =>
  row.BattleID[bossStrength(row, APP.TIME.GetServerOpenDay_ByTwelve())] ?? 0;

/** Lets the player choose a team, and starts the fight against the camp's boss. */
export function chooseTeam(row: CampsiteWantedConfig): void {
  const type = TeamType.MAIN_TEAM;
  const battleId = battleOf(row);
  const team = APP.DATA.Team.GetTeamOnBattle(type);
  const screen = APP.BIZ.Active('BIZNewCommonBattle', battleId, CAMP_BOSS, type, team, (id) =>
    startFight(battleId, id),
  );
  screen?.InitBossBuff(row, 'buff_desc_%s');
  screen?.SetI18n_func(word('camp_activity_3'));
  screen?.HideEnemyCE();
}

function startFight(battleId: number, teamID: number): void {
  const show = ifStaying(({ report: fight, hurt, awards }: BodyOf<'campboss.S2C_CampBossChallenge'>) => {
    const replay = APP.BIZ.Active('BIZReplay', battleId, BattleType.campBoss, fight);
    if (!replay) return;
    replay.SetMaxRoundCount(settingOf('BaseBossBattleRoundMax'));
    replay.SetSkipRound(settingOf('BaseBossRound'));
    replay.battleStart = () => replay.ActiveBaseBossReward(hurt);
    replay.onFinished = () => {
      const result = replay.ShowResult('BIZBattleResult_CampsiteBoss', hurt);
      EventManager.TriggerListener(EventType.OnBattleFinish, hurt);
      if (!result) return;
      result.ShowRewards(awards);
      result.onBack = () => {
        void APP.BIZ.FallBack('BIZBaseBoss');
        APP.DATA.Activity.TryShowCacheEndMsg(ActivityType.CampBoss);
      };
    };
  });
  askWithRetry(C2S('campboss.CampBossChallenge'), { teamID }, show);
}
