import {
  type AssetKind,
  asText,
  type Cell,
  type CellReport,
  id,
  int,
  joined,
  list,
  matching,
  oneOf,
  real,
  series,
  str,
  tuple,
} from './cells.ts';

// References to rows and assets

export const textId = id('TableLanager');
/** A text id written as a text. */
export const textIdText = asText(textId);
export const itemId = id('TableItem');
export const functionId = id('TableFunOpen');
export const skillId = id('skillTable');
export const cardId = id('skillSelectTable');
export const animalId = id('animalTable');
export const stageId = id('battleInfoTable');
export const rechargeId = id('TableVipCZ');
export const rewardGroup = id('TableReward.aid');

function asset(kind: AssetKind, folder = ''): Cell<string> {
  return {
    check(value, report) {
      str.check(value, report);
      if (typeof value === 'string') report.pointsAtAsset(kind, folder + value);
    },
  };
}

export const picture = (folder: string) => asset('picture', folder);
export const figure = (folder = '') => asset('figure', folder);
export const view = (folder: string) => asset('view', folder);
export const sound = asset('sound', 'sounds/');
/** View nodes' names joined by "/". */
export const nodePath = asset('node');

/** A picture whose name is a number. */
export function numberedPicture(folder: string): Cell<number> {
  return {
    check(value, report) {
      int.check(value, report);
      report.pointsAtAsset('picture', folder + value);
    },
  };
}

/** "BIZHome", or a parent's and a child's name joined by "/". */
export const controllerPath = series('/', asset('controller'));

// Rewards and costs

/** Reward type of prices in real money. The id is a row of `TableVipCZ`. */
export const MONEY = 51;
/** Reward type of goods that are free, or cost an advertisement. The id has no meaning. */
export const FREE = 999;

function checkGoods(type: unknown, goods: unknown, report: CellReport) {
  if (type === FREE) return;
  (type === MONEY ? rechargeId : itemId).check(goods, report);
}

const triple = tuple(int, int, int);

/** [type, item id, count] */
export const reward: Cell<[type: number, item: number, count: number]> = {
  check(value, report) {
    triple.check(value, report);
    if (Array.isArray(value)) checkGoods(value[0], value[1], report);
  },
};
export const rewards = list(reward);

/** A reward triple as a text: "15_999999_60". */
export const rewardText: Cell<string> = {
  check(value, report) {
    joined('_', int, int, int).check(value, report);
    const [type, goods] = String(value).split('_').map(Number);
    checkGoods(type, goods, report);
  },
};
export const rewardTexts = list(rewardText);

/** A reward as text after a number, such as a threshold, count or position: "10_15_3017001_10". */
export const steppedReward: Cell<string> = {
  check(value, report) {
    const text = String(value);
    const cut = text.indexOf('_');
    asText(int).check(text.slice(0, cut), report);
    rewardText.check(text.slice(cut + 1), report);
  },
};
export const steppedRewards = list(steppedReward);

// Attributes

/** Attribute kinds: a base attribute, or a battle option, whose id is a skill card's. */
export const BASE_ATTRIBUTE = 0;
export const BATTLE_OPTION = 1;

const attributeTriple = tuple(int, int, real);

/** [kind, attribute id, value] */
export const attribute: Cell<[kind: number, id: number, value: number]> = {
  check(value, report) {
    attributeTriple.check(value, report);
    if (!Array.isArray(value)) return;
    if (value[0] === BASE_ATTRIBUTE) report.pointsAtRow('TableAttrDetail', value[1]);
    else if (value[0] === BATTLE_OPTION) cardId.check(value[1], report);
    else report.wrong(`attribute kind ${value[0]} is unknown`);
  },
};
export const attributes = list(attribute);

// Times and conditions

/** Clock times of a day: "09:00_15:00;17:00_23:00". */
export const timeRanges = matching(
  /^\d{1,2}:\d\d_\d{1,2}:\d\d(;\d{1,2}:\d\d_\d{1,2}:\d\d)*$/,
  'a list of time ranges',
);

/** Calls joined by "&&", with or without arguments in parentheses. An empty text sets no condition. */
export const condition = matching(/^(\w+(\([^()]*\))?(&&\w+(\([^()]*\))?)*)?$/, 'a condition');

export const range = tuple(int, int);

// Scales

/** 1 wind, 2 fire, 3 lightning, 4 ice, 5 physical, 6 poison, 0 none. */
export const nature = oneOf(0, 1, 2, 3, 4, 5, 6);
/** From 1 (plain) to 7 (best). */
export const quality = oneOf(1, 2, 3, 4, 5, 6, 7);

/** `skillId` of the skill cards for the wall. */
export const WALL = 10000;
