/*
 * Opens the team choice for a camp boss and, once a team is picked, requests the fight and plays
 * its report. `chooseTeam` fixes the battle id and hands it on to `startFight`. The reply's `hurt`
 * feeds the reward display, the result screen and the finish event, while `awards` appear only on
 * the result.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { openReplay } from '../../data/modes/open-replay.ts';
import { bossStrength } from '../../rules/camp.ts';
import type { CampsiteWantedConfig } from '../../tables/camp.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import { APP, askForFight, C2S, EventManager, EventType, watchScreen, word } from '../../toolbox/index.ts';

/** Identifies the camp's boss to the screen where a team is chosen. */
const CAMP_BOSS = 31;

/** The battle against the boss. It becomes harder with the days since the server opened. */
const battleOf = (row: CampsiteWantedConfig): number =>
  row.BattleID[bossStrength(row, APP.TIME.GetServerOpenDay_ByTwelve())] ?? 0;

/** Lets the player choose a team, and starts the fight against the camp's boss. */
export function chooseTeam(row: CampsiteWantedConfig): void {
  const type = TeamType.MAIN_TEAM;
  // Worked out once, so the replay uses the battle that the team screen was opened with, even if
  // the server day changes meanwhile. It is 0 when `BattleID` has no entry for the strength.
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
  // Comes before the request, so that it covers the wait for the reply.
  const isStaying = watchScreen();
  askForFight(C2S('campboss.CampBossChallenge'), { teamID }, ({ report, hurt, awards }) =>
    openReplay({
      ...{ battleId, type: BattleType.campBoss, report, isStaying },
      begin(replay) {
        replay.SetMaxRoundCount(settingOf('BaseBossBattleRoundMax'));
        replay.SetSkipRound(settingOf('BaseBossRound'));
        replay.battleStart = () => replay.ActiveBaseBossReward(hurt);
      },
      end(replay) {
        const result = replay.ShowResult('BIZBattleResult_CampsiteBoss', hurt);
        // Fires before the check below, so listeners hear of the damage even when no result screen
        // opened.
        EventManager.TriggerListener(EventType.OnBattleFinish, hurt);
        if (!result) return;
        result.ShowRewards(awards);
        result.onBack = () => {
          void replay.GoBack('BIZBaseBoss');
          APP.DATA.Activity.TryShowCacheEndMsg(ActivityType.CampBoss);
        };
      },
    }),
  );
}
