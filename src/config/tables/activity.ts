import {
  absent,
  asText,
  type Cell,
  flag,
  id,
  int,
  list,
  oneOf,
  orBlank,
  orEmpty,
  orZero,
  str,
  tuple,
  usually,
} from '../cells.ts';
import {
  functionId,
  picture,
  range,
  rechargeId,
  reward,
  rewardGroup,
  rewards,
  rewardText,
  textId,
  textIdText,
} from '../game-cells.ts';
import { table, unreadTable } from '../table.ts';

export const TableActivity = table({
  /**
   * One icon of the home screen: 1 welfare, 2 limited events, 3 daily and weekly, 4 seven-day festival, 5 lucky wheel,
   * 6 card flip, 7 limited challenge, 8 seven-day login, 10 perfect clear, 11 first recharge, 12 limited activity,
   * 99 questionnaire.
   */
  bigType: oneOf(1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 99),
  /** Highest first. */
  bigTypeSort: int,
  type: int,
  name: textIdText,
  /** Within the group, lowest first. */
  sort: int,
  icon: usually(int, 0),
  bigName: orBlank(textIdText),
  bigIcon: orBlank(picture('Textures/ActivityIcon/')),
  /** 0: the activity never starts. */
  open: usually(flag, 1),
  beginTime: usually(str, ''),
  endTime: usually(str, ''),
  /** Order of the pages in a group. Limited challenges open one after the other in this order. */
  opentime: usually(int, 0),
  /** Seconds that it lasts. */
  zTime: usually(int, 0),
  txt: usually(orZero(textId), 0),
  /** -1 never ends, 0 runs once, 1 starts over. */
  loop: usually(oneOf(-1, 0, 1), 0),
  /** The activity starts with this task, which has no reward. 0: it starts when the role is created. */
  condition: usually(orZero(id('TableTask')), 0),
  opencondition: usually(list(int), []),
});

export const TableActivityActGift = table({
  /** Price in thousandths of the full one: "500" is half price. */
  zhekou: usually(asText(int), '0'),
  /** 51 real money, 999 free, else diamonds. */
  costType: int,
  costId: int,
  costNum: asText(int),
  cost: absent<string>(),
  curNum: absent<number>(),
  preNum: absent<number>(),
  twPre: absent<number>(),
});

/** [1, paid track that the reward needs] or [3, day on which a payment counts] */
const taskCondition: Cell<[kind: number, value: number]> = {
  check(value, report) {
    tuple(oneOf(1, 3), int).check(value, report);
    if (Array.isArray(value) && value[0] === 1) report.pointsAtRow('TableTqShop', value[1]);
  },
};

/** How progress is compared with the target: 0 equal, 1 at least, 2 at most but not 0, 3 below, 5 at most. */
const countType = usually(oneOf(0, 1, 2, 3, 5), 1);

export const TableActivitySevendDayAct = table({
  sysType: int,
  /** The day's tab, or 0 for the bottom list. */
  daynum: usually(int, 0),
  title: textId,
  preID: usually(orZero(id('TableActivitySevendDayAct')), 0),
  tarType: int,
  comNum: int,
  /** The progress counter's key; for a gift (target 32) the gift. */
  tarNum: int,
  countType,
  taskIds: int,
  gotoID: usually(orZero(functionId), 0),
  /** The activity to which the task belongs. */
  combineIds: id('TableActivity'),
  notneedget: usually(int, 0),
  condition: usually(list(taskCondition), []),
  award: rewards,
  newTitle: absent<number>(),
  glId: absent<number>(),
  actId: absent<number>(),
  awardId: absent<number>(),
  sevenPos: absent<number>(),
});

/** First recharge: a tier, what buys it and the rewards of its three days. */
export const TableActivityFirstCZ = table({
  czNum: id('TableTqShop'),
  award1: rewards,
  award2: rewards,
  award3: rewards,
});

export const TableActive = unreadTable({ award: int, need: reward, sxjc: list(tuple(int, int)) });

/** Goods that cost real money. */
export const TableVipCZ = table({
  /** 0 diamond packs, 1 cards, 2 gifts of activities, 3 paid tracks. */
  czType: oneOf(0, 1, 2, 3),
  czCost: int,
  czGet: usually(int, 0),
  czSend: usually(orBlank(rewardText), ''),
  czExp: usually(int, 0),
  isCanFir: usually(flag, 0),
  /** The bonus of a pack's first purchase. */
  firstGet: usually(orBlank(rewardText), ''),
  czName: textIdText,
  hwId: usually(str, ''),
  actId: usually(int, 0),
  icon: usually(orBlank(picture('Textures/ShopIcon/')), ''),
  isShow: usually(int, 0),
  blue: absent<number>(),
  dollar: absent<number>(),
});

export const TableVipYK = table({
  czId: rechargeId,
  ykName: textIdText,
  desc: textIdText,
  dayGet: orZero(rewardGroup),
  allDay: usually(int, 30),
  leftDay: usually(int, 7),
  openLv: usually(int, 1),
});

/**
 * Privileges of the monthly cards, one row for each kind. The code that reads a privilege knows the form of its
 * `param`.
 */
export const TablePrivilege = table({ czId: id('TableVipYK.czId'), param: str });

export const TableTask = table({
  sysType: int,
  title: textId,
  preID: usually(orZero(id('TableTask')), 0),
  tarType: int,
  comNum: int,
  /** The progress counter's key. */
  comNum2: int,
  teamId: int,
  countType,
  gotoID: usually(orZero(functionId), 0),
  award: rewards,
  /** Range of role levels. The task is hidden below the lowest. */
  gap: usually(orEmpty(range), []),
});
