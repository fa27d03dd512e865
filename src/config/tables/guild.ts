import { flag, id, int, list, oneOf, orZero, setByClient, str, tuple, withDefault } from '../cells.ts';
import { itemId, reward, rewardGroup, rewards, rewardTexts, stageId, timeRanges } from '../game-cells.ts';
import { table, unreadTable } from '../table.ts';

/** The row's id is the guild's level. */
export const TableGang = table({
  maxPeople: int,
  /** Number of vice leaders. */
  colLeaderumn: int,
  /** What the next level needs; empty at the top. */
  upUse: rewardTexts,
  maxMoney: setByClient<number>(),
});

/** The donation box. */
export const TableGangJXBox = table({
  dailyFree: int,
  daily: int,
  award: rewardGroup,
  freeCost: rewardTexts,
  cost: rewardTexts,
});

export const TableGangBoss = table({
  dailyChallengeTime: int,
  challengeTime: timeRanges,
  dailyStrenghTime: int,
  maxStrenghLayer: int,
  maxStrenghTime: withDefault(int, 10800),
  /** Thousandths of attack for each layer. */
  addAttr: int,
  award: rewardTexts,
});

/** Group buying. */
export const TableGangTuanGouGoods = table({ goods: rewardTexts, priceOrigin: rewardTexts });

/** The row's id is the arena rank. */
export const TableArenaAfk = table({
  botShow: itemId,
  botName: str,
  /** Idle income of ten minutes. */
  award: reward,
});

/** The arena's defence: its monsters and its slots. */
export const TableArenaFormation = table({
  /** 1 a monster, 2 a slot. */
  majorType: oneOf(1, 2),
  minorType: oneOf(1, 2, 3),
  /** A monster's enemy kind, or a slot's number. */
  monsterId: int,
  /** 1 a main stage passed, 2 arena challenges made, 3 diamonds; `param` says which or how many. */
  unlockType: oneOf(1, 2, 3),
  param: int,
  isForceUnlock: withDefault(flag, 0),
  forceUnlockCost: withDefault(int, 0),
});

export const TableArenaRankAward = table({ rankMin: int, rankMax: int, award: rewards });

/** World boss rewards, by the highest boss passed. */
export const TableRankAward = table({
  rankMin: int,
  rankMax: int,
  stageId,
  mailId: withDefault(orZero(id('TableEmail')), 0),
  award: rewards,
});

export const TableGangBossAward = unreadTable({ rankId: int, top: int, bot: int, award: int });
export const TableGangSkill = unreadTable({
  name: str,
  icon: str,
  text: str,
  buffText: str,
  job: int,
  buff: list(str),
});
export const TableGangSkillLvKa = unreadTable({ lv1: int, lv2: int, lv3: int, lv4: int });
export const TableGangSkillReset = unreadTable({ gole: int, gxbl: int, cost: reward });
export const TableGangUpSkillCost = unreadTable({
  lv: int,
  cType1: int,
  cId1: int,
  cNum1: int,
  cType2: int,
  cId2: int,
  cNum2: int,
});
export const TableGangTZNums = unreadTable({
  freeNum: int,
  maxNumDay: int,
  maxRound: int,
  gmtime: int,
  rewardT: str,
  zmCost: rewards,
  firsegmCost: reward,
  fobidCh: list(str),
});
export const TableGVGParam = unreadTable({
  winID: int,
  loseID: int,
  pingID: int,
  zwnum: int,
  tznum: int,
  jsnum: int,
  winjf: int,
  failjf: int,
  pjjf: int,
  winaward: int,
  failaward: int,
  csMax: int,
  tssx: int,
  maxjznum: int,
  gddl: int,
  sjdl: int,
  time: str,
  mapId: int,
  needReq: tuple(int, int),
  sx: list(tuple(int, int)),
  zgbx: list(int),
});
export const TableGVGTZXiShu = unreadTable({ diffParam: int, award: int, star: int });
export const TableGVGZJAward = unreadTable({
  '90%': reward,
  '100%': reward,
  '110%': reward,
  fxWin: reward,
  fxLose: reward,
});
export const TableRankingList = unreadTable({ grade: int, name: str });
export const TableZJRankAward = unreadTable({ sx: int, xx: int, award: int });
