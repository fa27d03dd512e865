import {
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
  setByClient,
  str,
  tuple,
  withDefault,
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
  icon: withDefault(int, 0),
  bigName: orBlank(textIdText),
  bigIcon: orBlank(picture('Textures/ActivityIcon/')),
  /** 0: the activity never starts. */
  open: withDefault(flag, 1),
  beginTime: withDefault(str, ''),
  endTime: withDefault(str, ''),
  /** Order of the pages in a group. Limited challenges open one after the other in this order. */
  opentime: withDefault(int, 0),
  /** Seconds that it lasts. */
  zTime: withDefault(int, 0),
  txt: withDefault(orZero(textId), 0),
  /** -1 never ends, 0 runs once, 1 starts over. */
  loop: withDefault(oneOf(-1, 0, 1), 0),
  /** The activity starts with this task, which has no reward. 0: it starts when the role is created. */
  condition: withDefault(orZero(id('TableTask')), 0),
  opencondition: withDefault(list(int), []),
});

export const TableActivityActGift = table({
  /** Price in thousandths of the full one: "500" is half price. */
  zhekou: withDefault(asText(int), '0'),
  /** 51 real money, 999 free, else diamonds. */
  costType: int,
  costId: int,
  costNum: asText(int),
  cost: setByClient<string>(),
  curNum: setByClient<number>(),
  preNum: setByClient<number>(),
  twPre: setByClient<number>(),
});

/** [1, paid track that the reward needs] or [3, day on which a payment counts] */
const taskCondition: Cell<[kind: number, value: number]> = {
  check(value, report) {
    tuple(oneOf(1, 3), int).check(value, report);
    if (Array.isArray(value) && value[0] === 1) report.pointsAtRow('TableTqShop', value[1]);
  },
};

/** How progress is compared with the target: 0 equal, 1 at least, 2 at most but not 0, 3 below, 5 at most. */
const countType = withDefault(oneOf(0, 1, 2, 3, 5), 1);

export const TableActivitySevendDayAct = table({
  sysType: int,
  /** The day's tab, or 0 for the bottom list. */
  daynum: withDefault(int, 0),
  title: textId,
  preID: withDefault(orZero(id('TableActivitySevendDayAct')), 0),
  tarType: int,
  comNum: int,
  /** `key` of the server's `progress` calls that the task counts, such as an item's id. For a gift on sale, its id. */
  tarNum: int,
  countType,
  taskIds: int,
  gotoID: withDefault(orZero(functionId), 0),
  /** The activity to which the task belongs. */
  combineIds: id('TableActivity'),
  notneedget: withDefault(int, 0),
  condition: withDefault(list(taskCondition), []),
  award: rewards,
  newTitle: setByClient<number>(),
  glId: setByClient<number>(),
  actId: setByClient<number>(),
  awardId: setByClient<number>(),
  sevenPos: setByClient<number>(),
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
  czGet: withDefault(int, 0),
  czSend: withDefault(orBlank(rewardText), ''),
  czExp: withDefault(int, 0),
  isCanFir: withDefault(flag, 0),
  /** The bonus of a pack's first purchase. */
  firstGet: withDefault(orBlank(rewardText), ''),
  czName: textIdText,
  hwId: withDefault(str, ''),
  actId: withDefault(int, 0),
  icon: withDefault(orBlank(picture('Textures/ShopIcon/')), ''),
  isShow: withDefault(int, 0),
  blue: setByClient<number>(),
  dollar: setByClient<number>(),
});

export const TableVipYK = table({
  czId: rechargeId,
  ykName: textIdText,
  desc: textIdText,
  dayGet: orZero(rewardGroup),
  allDay: withDefault(int, 30),
  leftDay: withDefault(int, 7),
  openLv: withDefault(int, 1),
});

/**
 * Privileges of the monthly cards, one row for each kind. The code that reads a privilege knows the form of its
 * `param`.
 */
export const TablePrivilege = table({ czId: id('TableVipYK.czId'), param: str });

export const TableTask = table({
  sysType: int,
  title: textId,
  preID: withDefault(orZero(id('TableTask')), 0),
  tarType: int,
  comNum: int,
  /** The progress counter's key. */
  comNum2: int,
  teamId: int,
  countType,
  gotoID: withDefault(orZero(functionId), 0),
  award: rewards,
  /** Range of role levels. The task is hidden below the lowest. */
  gap: withDefault(orEmpty(range), []),
});
