import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType as Id } from '../../../src/card-game/tables/enums/functions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';

/** What it is called, and the screen that a jump to it opens. */
const functions: Readonly<Record<Id, readonly [name: string, screen?: string]>> = {
  [Id.CardLevelUp]: ['卡牌升级', 'BIZCardList'],
  [Id.CardAwake]: ['觉醒', 'BIZCardList'],
  [Id.RareUp]: ['突破', 'BIZCardList'],
  [Id.Talent]: ['天赋', 'BIZCardList'],
  [Id.Honor]: ['荣誉', 'BIZCardList'],
  [Id.DNAImprint]: ['印记', 'BIZCardList'],
  [Id.Forum]: ['留言板'],
  [Id.Skin]: ['换装', 'BIZSkin'],
  [Id.ExclusiveCore]: ['核心', 'BIZExclusive'],
  [Id.Equipment]: ['装备', 'BIZTeam'],
  [Id.ResArms]: ['家伙什', 'BIZTeam'],
  [Id.ExclusiveRareUp]: ['核心进化', 'BIZExclusive'],
  [Id.GirlFlow]: ['羁绊', 'BIZGirlFlow'],
  [Id.Clone]: ['分身', 'BIZClone'],
  [Id.Gem]: ['宝石', 'BIZTeam'],
  [Id.RedExclusive]: ['红色核心', 'BIZExclusive'],
  [Id.OneKey_Strengthen]: ['一键强化', 'BIZTeam'],
  [Id.GemCompose]: ['宝石合成', 'BIZGemCompose'],
  [Id.GemLevelUp]: ['宝石升级', 'BIZTeam'],
  [Id.EquipmentStrength]: ['装备强化', 'BIZTeam'],

  [Id.Gacha]: ['抽卡', 'BIZGachaMain'],
  [Id.DrawCore]: ['抽核心', 'BIZGachaMain'],

  [Id.StageHard]: ['周一难度', 'BIZDungeon'],
  [Id.RandomBoss]: ['不速之客', 'BIZSanctuaryInvade'],
  [Id.TimeTop]: ['迷宫早市', 'BIZMapBattleSelect'],
  [Id.EliteCopy]: ['加班副本', 'BIZDungeon_Elite'],
  [Id.StageSweep]: ['扫荡', 'BIZDungeon'],

  [Id.Abysm]: ['深渊', 'BIZAbysm'],
  [Id.Camp]: ['营地', 'BIZCampJoin'],
  [Id.CampBoss]: ['营地首领', 'BIZBaseBoss'],
  [Id.CampAnswer]: ['营地问答', 'BIZBaseAnswer'],
  [Id.ZombieRunaway]: ['晨跑', 'BIZZombieRunawayTrackView'],
  [Id.RaceBattle]: ['早起杯', 'BIZRaceBattle_SignUp'],
  [Id.Training]: ['训练室', 'BIZTraining'],
  [Id.Expedition]: ['远足', 'BIZExpedition'],
  [Id.Intrusion]: ['入侵', 'BIZSanctuaryInvade'],
  [Id.Recovery]: ['热饭间', 'BIZRecovery'],
  [Id.Command]: ['共鸣室', 'BIZGirlResonance'],
  [Id.WorkShop]: ['工坊', 'BIZWorkshop'],
  [Id.Tower]: ['云梯塔', 'BIZTower'],
  [Id.Patrol]: ['巡逻', 'BIZPatrol'],
  [Id.Factory]: ['零件厂', 'BIZRelicMain'],
  [Id.TeamArena]: ['组队擂台', 'BIZTeamArenaMain'],

  [Id.ChatAll]: ['综合频道'],
  [Id.ChatWorld]: ['世界频道'],
  [Id.ChatCamp]: ['营地频道'],
  [Id.ChatPrivate]: ['私聊'],

  [Id.RedEquipAct]: ['衣柜大开', 'BIZRedEquipExchange'],
  [Id.CloneAct]: ['分身代班', 'BIZCloneActShop'],
  [Id.PetAct]: ['宠物市集', 'BIZPetActExchange'],
  [Id.Achievement]: ['成就', 'BIZWarToken'],
  [Id.Lottery]: ['早餐车', 'BIZLotteryMachine'],
};

/** The player's level from which there are Mondays. */
const MONDAYS = 9;

/** What the home praises to players who have just reached a level and haven't been there. */
const news: readonly (readonly [level: number, id: Id, line: string])[] = [
  [1, Id.Gacha, '早餐券到了，看谁会起床'],
  [2, Id.Camp, '搭帐篷，不用早起'],
  [3, Id.Command, '一个人练，六个人壮'],
  [4, Id.Tower, '一层一层往上打，电梯还在修'],
  [5, Id.Recovery, '庇护所终于有屋顶了'],
  [6, Id.Factory, '拧螺丝，拧完多一颗'],
  [7, Id.TimeTop, '早市的巷子，进得去出不来'],
  [8, Id.Abysm, '最深的地方，住着最晚起的人'],
  [MONDAYS, Id.StageHard, '同样的路，换成周一'],
  [10, Id.EliteCopy, '正式员工通道'],
  [12, Id.TeamArena, '三局两胜，输了请早饭'],
];

export const functionRows: CardRows = {
  FunctionOpenConfig: Object.entries(functions).map(([id, [name, screen = '']]) => ({
    ID: Number(id),
    OpenCondition: ConditionType.OpenServerDay,
    OpenParam1: Number(id) === Id.StageHard ? MONDAYS : 1,
    ShowCondition: ConditionType.OpenServerDay,
    ShowParam1: 1,
    JumpTo: screen,
    name,
  })),
  LvFuncShowConfig: news.map(([ID, id, Details]) => ({
    ID,
    FunctionID: [id],
    HomeFunctionID: [id],
    BIZName: [functions[id][1]!],
    Details,
  })),
};
