/*
 * Holds the rules that decide whether red points of the camp, the map, the sanctuary and the
 * outings are lit. A rule asks the records when it is called and keeps no state itself; a few take
 * a tower, area or map as their argument. Rules that depend on a function are grouped under
 * `whileOpen`, while others make such checks themselves. The four groups end in one table.
 */
import { FunctionType as LiveFunction } from '../../../core/enums/function-type.ts';
import { APP } from '../../ground/app.ts';
import { Race_Step } from '../../rules/race-battle.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { ActivityType, PATROLSTATUS as Patrolled } from '../../tables/enums/modes.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { ChapterConfig, WorkShopConfig } from '../../tables/stages.ts';
import { held } from '../goods/items.ts';
import { type Rules, whileOpen } from './rules.ts';
import { wasOpenedToday, wasSeen } from './visits.ts';

// Red points of the camp, the map, the sanctuary and the outings.

const isRunning = (kind: ActivityType): boolean =>
  APP.DATA.Campsite.GetSelfCampsite() !== null && APP.DATA.Activity.isRunning(kind);

const atCamp = {
  /** On until the player has opened the boss's screen in this run. */
  [Type.Camp_Activity_Boss_Time]: () => isRunning(ActivityType.CampBoss) && !APP.DATA.CampBoss.isSeen,
  // Unlike the boss's point, this one goes by a day mark, so it can light again on another day of
  // the same run.
  [Type.Camp_Activity_Exam_Time]: () =>
    isRunning(ActivityType.CampExam) && !APP.TIME.MarkDayIsToday('camp_activity_exam_time'),
  ...whileOpen(FunctionType.Abysm, {
    [Type.AbysmAttack]: () => APP.DATA.Abysm.ISAttackRed(),
    [Type.AbysmBox]: () => APP.DATA.Abysm.defeated.some((boss) => APP.DATA.Abysm.hasBox(boss)),
    [Type.AbysmIntegral]: () => APP.DATA.Abysm.ISIntegralRed(),
  }),
};

const onTheMap = {
  // Rows are taken with their difficulty, so a reward left in any difficulty of a chapter lights
  // the point.
  [Type.Dungeon_CanGet_Award]: () =>
    ChapterConfig.rows().some(({ ID, Difficulty }) => APP.DATA.Dungeons.hasReward(ID, Difficulty)),
  /** A passed chapter's key box: one for beginners, or after these, that of the current main quest. */
  [Type.MainQuestsAward]: () => {
    const { Dungeons } = APP.DATA;
    return Dungeons.IsShowDungeonDestiny()
      ? Dungeons.IsShowDestinyREDOT()
      : Dungeons.GetDestinyAwardMainQuestsData()[1];
  },
  ...whileOpen(FunctionType.EliteCopy, {
    [Type.EliteEnterToday]: () => !wasOpenedToday('BIZDungeon_Elite'),
    [Type.EliteBossUnlock]: () => APP.DATA.Elite.hasNewBoss,
  }),
};

const inSanctuary = {
  ...whileOpen(FunctionType.Recovery, {
    // The first element tells whether a meal is ready; the second is stamina or an hour and
    // doesn't matter here.
    [Type.Sanctuary_Can_Get_Stamina]: () => APP.Helper.ConditionHelper.IsCanGetStamina()[0],
  }),
  ...whileOpen(FunctionType.Command, {
    [Type.MilitaryRank_Can_Promote]: () => APP.DATA.Resonance.ShowRedot(),
  }),
  ...whileOpen(FunctionType.WorkShop, {
    // One recipe with all its materials is enough. Materials and amounts pair up by index: for
    // amounts 2 and 3, holding 2 and 1 fails at the second.
    [Type.workshop_canSynthetise]: () =>
      WorkShopConfig.rows().some(({ NeedMaterial, MaterialNum }) =>
        NeedMaterial.every((item, i) => held(item) >= MaterialNum[i]!),
      ),
  }),
  ...whileOpen(FunctionType.ResArms, {
    [Type.CanUpResArm]: () => APP.DATA.ArmsBag.CanUpResArm() && !wasSeen('BIZTapResArms'),
  }),
  ...whileOpen(FunctionType.Tower, {
    // The argument counts from 0 and the passes from 1, so 0 asks for pass 1.
    [Type.Tower_War_Token]: (tower) => APP.DATA.Tower.CanTakePass(tower + 1),
  }),
  ...whileOpen(FunctionType.Training, {
    [Type.Daily_Training]: () => {
      // `isCanChallenge` is taken off its record and handed to `some`, which calls it without
      // `this`. It must therefore work unbound, and it also receives the index and the array after
      // the element.
      const { todayOpen, isCanChallenge } = APP.DATA.DailyResources;
      return todayOpen.some(isCanChallenge);
    },
  }),
  ...whileOpen(FunctionType.Factory, { [Type.HaveFactoryTimes]: () => held(ItemIDEnum.FactoryTicket) > 0 }),
  ...whileOpen(FunctionType.Expedition, {
    [Type.Expedition_chooseDiff]: () => APP.DATA.NewCommonBattleData.isWaiting,
  }),
  ...whileOpen(FunctionType.Patrol, {
    // `area` is a place in the patrol's index, not an area's id; `statusOf` translates it.
    [Type.RegionalSurvey]: (area) => statusOf(area) === Patrolled.BOSS,
    // Lit for an area that is free or whose patrol is complete. The `!` only satisfies the types:
    // a place without an area matches neither status.
    [Type.Patrol_Have_Free_Area]: () =>
      APP.DATA.Patrol.Index.some((_, i) => [Patrolled.FREE, Patrolled.COMPLETE].includes(statusOf(i)!)),
  }),
  ...whileOpen(FunctionType.Intrusion, {
    [Type.Invasion_CanGet_Award]: () => APP.DATA.SanctuaryInvade.IsHaveDamageReward(),
  }),
  // The arena's id comes from the live game's enum, unlike the ids given to `whileOpen` here, so
  // the rule checks it itself, silently.
  [Type.PVP_HaveChallengeTime]: () =>
    APP.Helper.ConditionHelper.IsFunctionOpen(LiveFunction.Arena, true) && APP.DATA.Arena.CanChallenge(),
  [Type.GirlMember_Can_Challenge]: () => APP.DATA.GirlMember.GetChallengeCnt() > 0,
  // Lit only while nobody is showering and today's showers aren't used up; the reward has its own
  // point below.
  [Type.GirlCanShower]: () => {
    const { HotSpring } = APP.DATA;
    return !HotSpring.IsGirlShowering() && !HotSpring.IsTodayShowerFinished();
  },
  [Type.GirlShowerAwardGet]: () => APP.DATA.HotSpring.IsCanGetShowerAward(),
  [Type.SpecialDateWithGirl]: () =>
    APP.DATA.CardBag.Array.some(({ id }) => APP.DATA.HotSpring.IsTheGirlCanDate(id)),
  ...whileOpen(FunctionType.TeamArena, {
    [Type.Today_Enter_Team_Arena]: () => !wasOpenedToday('BIZTeamArenaMain'),
    [Type.Team_Arena_New_Season]: () => APP.DATA.TeamArena.isNewSeason,
    [Type.Team_Arena_Reward]: () => APP.DATA.TeamArena.IsNotGetScoreReward(),
    [Type.Team_Arena_Daily_Reward]: () => APP.DATA.TeamArena.IsNotGetDailyReward(),
  }),
};

const onTheWay = {
  // Lit only during the sign-up step and until the player has signed up. The function is checked
  // last, after the two plain fields.
  [Type.Race_Battle]: () => {
    const { RaceBattle } = APP.DATA;
    return (
      RaceBattle.race_step === Race_Step.SignUp && !RaceBattle.is_sign_up && RaceBattle.IsFunctionOpen(true)
    );
  },
  [Type.MagicCubeBigReward]: () => APP.DATA.MagicCube.ActIsOpen() && APP.DATA.MagicCube.CanGetBoxReward(),
  [Type.MagicCubeStageReward]: () => APP.DATA.MagicCube.hasReward(),
  [Type.CoopInvitationTaskRedot]: () =>
    APP.DATA.CoopInvitation.Redot_NoGetd() || APP.DATA.CoopInvitation.Redot_NoFinish(),
  [Type.CoopInvitationWarTokenRedot]: () => APP.DATA.CoopInvitation.Redot_Wartoken(),
  /** A new map is open and wasn't visited yet. `map` is its id. */
  [Type.Coop_Invitation_New_Stage]: (map: number) =>
    APP.DATA.CoopInvitation.NewStageUnlock().includes(map) &&
    !APP.PlayerPrefsManager.GetInt(`coop_invitation_stage_${map}`, 0),
  [Type.LimitCopy_CanGet_Award]: () => APP.DATA.LimitCopy.IsTaskCanGetted(),
};

/**
 * Gives the status of the area at a place, or the empty lookup result if there is none. The rules
 * above may use this constant before its definition because they run only after the module has
 * loaded; a call while the tables are being built would throw.
 */
const statusOf = (place: number) => {
  const area = APP.DATA.Patrol.IndexArea(place);
  return area && APP.DATA.Patrol.CheckStatus(area);
};

/**
 * `satisfies` checks the rules but keeps the exact keys and arguments in the type. If two groups
 * had the same key, the later one would win.
 */
export const ofPlaces = { ...atCamp, ...onTheMap, ...inSanctuary, ...onTheWay } satisfies Rules;
