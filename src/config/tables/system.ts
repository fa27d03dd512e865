import {
  asText,
  flag,
  id,
  int,
  joined,
  list,
  oneOf,
  orBlank,
  orZero,
  real,
  str,
  tuple,
  withDefault,
} from '../cells.ts';
import {
  condition,
  controllerPath,
  itemId,
  nodePath,
  picture,
  range,
  rewardTexts,
  textId,
  textIdText,
  view,
} from '../game-cells.ts';
import { table, unreadTable } from '../table.ts';

/** The texts of language 1. "{0}" and so on are filled by the reader, "\n" written as two characters breaks the line. */
export const TableLanager = table({ tp: str });
/** The texts of language 2. */
export const TableLanager2 = table({ tp: str });

const twoLanguages = unreadTable({ LanguageType1: str, LanguageType2: str });
export const TableMoreLanguage = twoLanguages;
export const TableMoreLanguageUI = twoLanguages;
export const TableMoreLanguageCom = twoLanguages;

/** Words that names and chat may not hold. */
export const TableMaskWord = table({ text: str });
/** Words that a guild's declaration and notice may not hold. */
export const TableMaskWord2 = table({ text: str });

/** Return codes of the game server. */
export const TableServerRet = table({
  tipId: textId,
  /** 0 a toast, 1 a dialog, 2 back to the login and a dialog. */
  errorStatus: withDefault(oneOf(0, 1, 2), 0),
});

export const TableNotify = table({
  text: textIdText,
  /** Shown by chat lines in place of `text`, unless it is empty. */
  text1: withDefault(orBlank(textIdText), ''),
  toid: withDefault(int, 0),
  view: withDefault(list(int), []),
});

export const TableEmail = table({
  type: withDefault(int, 1),
  title: textIdText,
  text: textIdText,
  sender: textIdText,
  /** Days that an unhandled mail stays. */
  savetime: int,
  /** Days that a handled mail stays. */
  deltime: int,
  enclosure: withDefault(rewardTexts, []),
});

/** Global parameters; the readers convert their texts. */
export const TablePara = table({ value: str });

/** Functions of the game: the levels that unlock them, and the screens that they open. */
export const TableFunOpen = table({
  name: textId,
  desc: textId,
  preview: withDefault(int, 0),
  showLv: withDefault(int, 0),
  openLv: int,
  /** Shown when a level opens the function. */
  icon: withDefault(orBlank(picture('Textures/FunctionIcon/')), ''),
  tip: withDefault(orZero(textId), 0),
  JumpTo: controllerPath,
  /** [1, days since the server opened] or [2, main stages passed]; all must hold. */
  openParam: withDefault(list(tuple(oneOf(1, 2), int)), []),
  /** Rewards that are shown for an adventure mode, as reward type and item. */
  production: withDefault(list(joined('_', int, itemId)), []),
});

export const TableFunGoTo = unreadTable({ gotoId: int, funId: int });
export const TableGoTo = unreadTable({ funId: int, img1: str, img2: str, beizhu: str });

/** The tutorial's steps. Entries above 2000 run in a battle. */
export const TableGuide = table({
  entry: int,
  step: int,
  nextEntry: int,
  nextStep: int,
  save: withDefault(int, 0),
  startCondition: withDefault(condition, ''),
  overCondition: withDefault(condition, ''),
  operation: condition,
  /** The view that must be on top for the pointer to show. */
  focus: withDefault(str, ''),
  delay: withDefault(real, 0),
  mask: withDefault(flag, 0),
  maskColor: withDefault(int, 0),
  maskAfter: withDefault(flag, 0),
  /** 0 starts by itself, 1 only when a screen triggers it. */
  isTrigger: withDefault(flag, 0),
  paths: withDefault(list(nodePath), []),
  offset: withDefault(tuple(real, real, real), [0, 0, 0]),
  scale: withDefault(tuple(real, real, real), [1, 1, 1]),
});

export const guideTable = unreadTable({ trigger: str, type: int, handle: str, role: int, content: str });

/** Red points: the places that show a type's dot. */
export const TableRedDot = table({
  dots: list(id('TableRedDotCtrl')),
  ctrls: list(view('common/redDot/')),
});

export const TableRedDotCtrl = table({
  share: withDefault(flag, 0),
  /** A node's path; may hold "%s", filled with one of `args`. */
  path: str,
  layer: withDefault(int, 3),
  args: withDefault(list(int), []),
  reference: withDefault(list(flag), []),
  offset: withDefault(tuple(real, real), [0, 0]),
  scale: withDefault(list(real), [1, 1]),
});

export const TableSysMusic = unreadTable({ file: str });
export const TableHead = unreadTable({ icon: str, tId: str });

/** Base attributes, named by attribute triples of kind 0. */
export const TableAttrDetail = table({
  /** 1: values are thousandths, and shown per cent. */
  type: withDefault(flag, 0),
  name: textId,
});

export const TableElementAttrDetail = unreadTable({ name: int });
export const TableRobotsName = unreadTable({ Surname: asText(int), name: asText(int) });
export const TableKaJiTips = unreadTable({
  name: asText(int),
  type: int,
  pos: int,
  icon: str,
  dengji: range,
});
