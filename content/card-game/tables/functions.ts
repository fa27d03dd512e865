/*
 * Builds the rows of two config tables from one list of functions: when each opens and becomes
 * visible, and what is announced at which level. The list holds short tuples, which `openings`
 * turns once into objects with defaults filled in. Both tables are mapped from those objects, so
 * they agree on ids, screens and levels. `levelOf` gives importers the same level that the rows
 * use, so a level is changed in one place.
 */
import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType as Id } from '../../../src/card-game/tables/enums/functions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { Screens } from '../../../src/core/screens.ts';

/**
 * Values are told apart by position alone, so `undefined` must hold the place of one that is left
 * out. `Id.Gifts` has a picture but no line; without the placeholder, its picture would become the
 * announcement, and the compiler would accept it, as both are strings.
 */
type Opening = readonly [
  name: string,
  /** The controller that opens the function. An event's is `BIZEvent_` with its key in `events.ts`. */
  screen?: keyof Screens,
  /**
   * Player level that unlocks the function. New players unlock one every few minutes, later ones every quarter of an
   * hour.
   */
  level?: number,
  /** Announcement on the home screen until the player's first visit. */
  line?: string,
  /** Item whose picture is shown for a function without an icon on the home screen. */
  picture?: string,
];

/**
 * The `Record` type demands an entry for each id, so a new enum member doesn't compile until it is
 * listed here. Names and screens may repeat: `Id.RandomBoss` and `Id.Intrusion` share both and
 * still get a row each.
 */
const functions: Readonly<Record<Id, Opening>> = {
  [Id.CardLevelUp]: ['卡牌升级', 'BIZCardList'],
  [Id.CardAwake]: ['觉醒', 'BIZCardList'],
  [Id.RareUp]: ['突破', 'BIZCardList'],
  [Id.Talent]: ['天赋', 'BIZCardList'],
  [Id.Honor]: ['奖状', 'BIZCardList', 21, '凑齐三张，给卡牌发个奖', 'trophy'],
  [Id.DNAImprint]: ['印记', 'BIZCardList', 13],
  [Id.Forum]: ['留言板'],
  [Id.Skin]: ['换装', 'BIZSkin'],
  [Id.ExclusiveCore]: ['核心', 'BIZExclusive', 10],
  [Id.Equipment]: ['装备', 'BIZTeam', 6],
  [Id.ResArms]: ['家伙什', 'BIZTeam', 11],
  [Id.ExclusiveRareUp]: ['核心进化', 'BIZExclusive', 10],
  [Id.GirlFlow]: ['羁绊', 'BIZGirlFlow'],
  [Id.Clone]: ['分身', 'BIZClone', 16],
  [Id.Gem]: ['宝石', 'BIZTeam', 10],
  [Id.RedExclusive]: ['红色核心', 'BIZExclusive', 20],
  [Id.OneKey_Strengthen]: ['一键升级', 'BIZTeam', 6],
  [Id.GemCompose]: ['宝石合成', 'BIZTeam', 10],
  [Id.GemLevelUp]: ['宝石升级', 'BIZTeam', 10],
  [Id.EquipmentStrength]: ['装备升级', 'BIZTeam', 6],

  [Id.Gacha]: ['抽卡', 'BIZGachaMain'],
  [Id.RaceDraw]: ['同乡会', 'BIZGachaMain', 4],
  [Id.SeasonDraw]: ['本月特供', 'BIZGachaMain', 6],
  [Id.ShiningDraw]: ['豪华早餐', 'BIZGachaMain', 7],
  [Id.DrawCore]: ['抽核心', 'BIZGachaMain', 10],

  [Id.StageHard]: ['周一难度', 'BIZDungeon', 9, '同样的路，换成周一', 'alarm-clock'],
  [Id.RandomBoss]: ['蚊子来袭', 'BIZSanctuaryInvade', 9],
  [Id.TimeTop]: ['迷宫早市', 'BIZMapBattleSelect', 7, '巷子进得去，出不来', 'compass'],
  [Id.EliteCopy]: ['加班副本', 'BIZDungeon_Elite', 10, '正式员工通道', 'bell'],
  [Id.StageSweep]: ['扫荡', 'BIZDungeon'],

  [Id.Abysm]: ['深渊', 'BIZAbysm', 14, '最深的地方，住着最晚起的人', 'spiral-shell'],
  [Id.Camp]: ['营地', 'BIZCampJoin', 3, '搭帐篷，不用早起'],
  [Id.CampBoss]: ['营地老大', 'BIZBaseBossClose', 3],
  [Id.CampAnswer]: ['早读', 'BIZBaseAnswer', 3],
  [Id.ZombieRunaway]: ['晨跑', 'BIZZombieRunawayTrackView', 3],
  [Id.RaceBattle]: ['早起杯', 'BIZRaceBattle_SignUp', 12],
  [Id.Training]: ['训练室', 'BIZTraining', 13, '流汗的地方，有空调', 'running-shoe'],
  [Id.Expedition]: ['远足', 'BIZExpedition', 15, '走得远，午饭自带', 'basket'],
  [Id.Intrusion]: ['蚊子来袭', 'BIZSanctuaryInvade', 9],
  [Id.Recovery]: ['热饭间', 'BIZRecovery', 5, '庇护所开伙了，体力吃得回来', 'steaming-bowl'],
  [Id.Command]: ['共鸣', 'BIZGirlResonance', 8],
  [Id.WorkShop]: ['工坊', 'BIZWorkshop', 6, '敲敲打打，先敲醒自己', 'hammer'],
  [Id.Tower]: ['云梯塔', 'BIZTower', 8, '一共好多层，电梯还在修', 'ladder'],
  [Id.Patrol]: ['巡逻', 'BIZPatrol', 16, '替别人早起，拿自己的工资', 'flashlight'],
  [Id.Factory]: ['零件厂', 'BIZRelicMain', 11, '拧螺丝，拧完多一颗', 'gear'],
  [Id.TeamArena]: ['三队擂台', 'BIZTeamArenaMain', 12, '三局两胜，输了请早饭', 'military-medal'],

  [Id.ChatAll]: ['综合频道'],
  [Id.ChatWorld]: ['世界频道'],
  [Id.ChatCamp]: ['营地频道'],
  [Id.ChatPrivate]: ['私聊'],

  [Id.Gashapon]: ['扭蛋机', 'BIZEvent_gashapon', 4, '投点硬币，看它心情', 'capsule-machine'],
  [Id.Gifts]: ['路边礼包', 'BIZEvent_gifts', 4, undefined, 'wrapped-gift'],
  [Id.Season]: ['四叶草季', 'BIZEvent_season', 5, '打关卡，攒四叶草', 'four-leaf-clover'],
  [Id.Flop]: ['翻牌', 'BIZEvent_flop', 6, '每天来翻，头一张免费', 'joker'],
  [Id.Market]: ['半价早市', 'BIZEvent_market', 6, undefined, 'label'],
  [Id.Envelopes]: ['早起红包', 'BIZEvent_envelopes', 7, '打得越多，红包越多', 'red-envelope'],
  [Id.Week]: ['七天不赖床', 'BIZEvent_week', 8, undefined, 'alarm-clock'],
  [Id.Spending]: ['会过日子', 'BIZEvent_spending', 8, undefined, 'money-bag'],
  [Id.Cultivate]: ['长个子计划', 'BIZEvent_cultivate', 9, undefined, 'potted-plant'],
  [Id.Fund]: ['长大基金', 'BIZEvent_fund', 10, undefined, 'seedling'],
  [Id.Strides]: ['一步一礼', 'BIZEvent_strides', 11, '攒星抽卡，都有礼', 'star'],
  [Id.Ring]: ['输赢都有', 'BIZEvent_ring', 12, undefined, 'military-medal'],
  [Id.Lottery]: ['早餐车', 'BIZLotteryMachine', 13, '一箱盒子，藏着大奖', 'package'],
  [Id.Welfare]: ['全岛早操', 'BIZEvent_welfare', 14, undefined, 'running-shoe'],
  [Id.PetAct]: ['宠物市集', 'BIZPetActExchange', 15, '逗逗宠物，它会回礼', 'bone'],
  [Id.CloneAct]: ['分身代班', 'BIZCloneActShop', 16, '请个分身替你早起', 'dna'],
  [Id.Fort]: ['守住早餐', 'BIZEvent_fort', 17, '打赢几关，守住早饭', 'shield'],
  [Id.RedEquipAct]: ['衣柜大开', 'BIZRedEquipExchange', 18, '来翻翻，有好料', 'coat'],
  [Id.Themes]: ['换季布置', 'BIZEvent_themes', 19, '新衣服配新窗帘', 'tulip'],

  [Id.Tasks]: ['任务', 'BIZWarToken', 2, '每天几件小事，做完有赏'],
  [Id.Achievement]: ['成就', 'BIZWarToken', 4, undefined, 'sports-medal'],
  [Id.WeekTasks]: ['本周清单', 'BIZWarToken', 6, undefined, 'open-book'],
  [Id.BattlePass]: ['早起手册', 'BIZWarToken', 9, '翻一页，送一份', 'blue-book'],
  [Id.Outings]: ['出门走走', 'BIZOutings', 8, '郊游魔方，都在这'],
  [Id.DrawFestival]: ['抽卡节', 'BIZDrawActivity', 17, '抽得多，吃得好'],
  [Id.Exchange]: ['兑换', 'BIZAcitivityExchange', 6],
  [Id.SignIn]: ['签到', 'BIZSevenDays'],
  [Id.HotSpring]: ['温泉', 'BIZHotSpring', 5],
  [Id.PayTickets]: ['礼包券柜台', 'BIZShopTicket'],
};

/** The player level that unlocks a function. */
export const levelOf = (id: Id): number => functions[id][2] ?? 1;

/** A locked function is visible this many levels before it opens. */
const LEVELS_AHEAD = 4;

/**
 * Object keys are strings, hence `Number(id)`, and whole-number keys come in ascending order, so
 * the order of the list above doesn't affect the rows. The pattern skips the raw level because
 * `levelOf` supplies it with the default of 1. A missing `line` stays `undefined`, which the
 * filters below take as no announcement.
 */
const openings = Object.entries(functions).map(([id, [name, screen = '', , line, picture]]) => ({
  id: Number(id),
  name,
  screen,
  level: levelOf(Number(id)),
  line,
  picture: picture ? `item/${picture}` : '',
}));
/**
 * Each level with an announcement once, so that functions of one level share a row. Level 20
 * unlocks only `Id.RedExclusive`, which has no line, so there is no row with ID 19.
 */
const levels = [...new Set(openings.filter(({ line }) => line).map(({ level }) => level))];

/**
 * `Math.max` keeps the level for showing from falling below 1: a function of level 21 is shown
 * from 17, one of level 3 from 1.
 */
export const functionRows: CardRows = {
  FunctionOpenConfig: openings.map(({ id, name, screen, level, picture }) => ({
    ID: id,
    OpenCondition: ConditionType.OpenServerDay,
    OpenParam1: level,
    ShowCondition: ConditionType.OpenServerDay,
    ShowParam1: Math.max(1, level - LEVELS_AHEAD),
    JumpTo: screen,
    picture,
    name,
  })),
  // The row of a level announces what the next level has unlocked
  LvFuncShowConfig: levels.map((level) => {
    // The arrays below run in step: the same position in each belongs to the same function. Level
    // 5 has `Id.Recovery` and `Id.Season`, so the row with ID 4 holds two ids, two screens and two
    // lines joined by `|`. A line must not contain a `|` itself, or the parts would no longer
    // match the ids.
    const news = openings.filter((opening) => opening.line && opening.level === level);
    return {
      ID: level - 1,
      FunctionID: news.map(({ id }) => id),
      HomeFunctionID: news.map(({ id }) => id),
      BIZName: news.map(({ screen }) => screen),
      Details: news.map(({ line }) => line).join('|'),
    };
  }),
};
