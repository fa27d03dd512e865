import type { ActInfos, Plain } from '../../../codec/index.ts';
import { TaskTarget } from '../../../core/enums/task-target.ts';
import { ActivityManager } from '../../../data/activity/activity-manager.ts';
import type { ActComModule } from '../../../data/activity/activity-vo.ts';
import type { ModuleTask } from '../../../data/activity/module-task.ts';
import { ignored } from '../../wire/names.ts';

// Queries about the live game's activities by group and kind, as methods of `ActivityManager`.

export enum Act_Kind {
  Activity_StarGiftAct = 24,
  Activity_RankWinGiftAct = 72,
  Activity_RankFailGiftAct = 73,
  Activity_DrawCardNumGiftAct = 74,
  Activity_TotalPowerGiftAct = 75,
}

const OPEN = 1;
const OVER = 2;
const TIMED = 2;
const PERFECT = 10;
/** Timed activities from this kind on are listed only while they are open. */
const FIRST_HIDDEN = 23;

const manager = () => ActivityManager.getInstance();
const listed = (bigType: number) => manager().allActivity.get(bigType) ?? [];
const recordsOf = (bigType: number): ActComModule[] =>
  Object.values(manager().getActInfoByBigType(bigType) ?? {});
const tasksOf = (actId: number): ModuleTask[] => manager().tasks[actId]?.getTaskList() ?? [];

export const checkHasActByBigType = (bigType: number): boolean => recordsOf(bigType).length > 0;

/** Whether a task of the group still has a reward. */
export const checkActByClient = (bigType: number): boolean =>
  recordsOf(bigType).some(
    ({ actId, state }) => state !== OVER && tasksOf(actId).some(({ isAward }) => !isAward),
  );

export const getTimeActivityArr = () =>
  listed(TIMED).filter(({ type, info }) => type < FIRST_HIDDEN || info.state === OPEN);

export const getOneActivity = (bigType: number, actId: number) =>
  listed(bigType).find(({ info }) => info.actId === actId) ?? null;

export const checkTimeActIsOpenByActId = (actId: number): boolean =>
  getOneActivity(TIMED, actId)?.info.state === OPEN;

/** Whether the smallest tier, if it is one of the first two, has a day's reward to take. */
export const getIsFirstPay = (): boolean =>
  manager()
    .getFirstPayDataArr()
    .slice(0, 2)
    .some(({ cr_id, readyDay }) => cr_id === 1 && readyDay.length > 0);

/** Gifts are bought, not taken. */
export function handActTaskTouchBtn(task: ModuleTask): void {
  if (task.tarType !== TaskTarget.Gift && task.showType === 1) manager().send_ID_S2C_GetAchTaskAward(task);
}

/** Merges an update into a group: known activities change, new ones are added. */
export function updateActivityInfo(bigType: number, infos: Plain<ActInfos>): void {
  const acts = new Map(listed(bigType).map(({ info }) => [info.actId ?? 0, info]));
  for (const act of infos.acts ?? []) acts.set(act.actId ?? 0, act);
  manager().setActivityInfo(bigType, { acts: [...acts.values()] });
}

/** Whether the first task of a star gift is under way. While the activity is open, its goal is multiplied by `rate`. */
export function checkStarLevelGiftActIsIntime(actId: number): boolean {
  const entry = getOneActivity(PERFECT, actId);
  const [task] = tasksOf(actId);
  if (!entry || !task) return false;
  const { state, rate = 1 } = entry.info;
  return state === OPEN ? task.comNum * rate > task.curNum : task.curNum === 1;
}

/** Tasks in the order ready, under way, done. A task of a chain shows once the one before it is done. */
export function getTaskListByActInfo({ actId }: Pick<ActComModule, 'actId'>): ModuleTask[] {
  const ORDER = [1, 0, 2];
  const tasks = tasksOf(actId);
  const isDone = (id: number) => tasks.find((task) => task.id === id)?.isAward ?? true;
  const isLinked = ({ id, preID }: ModuleTask) => preID !== 0 || tasks.some((other) => other.preID === id);
  return tasks
    .filter((task) => (!task.preID || isDone(task.preID)) && (!isLinked(task) || !task.isAward))
    .sort((a, b) => ORDER.indexOf(a.showType) - ORDER.indexOf(b.showType) || a.id - b.id);
}

/** Signing in each day and staying online are no activities here. */
const getMerRiQianDao = (): null => null;

const methods = {
  checkHasActByBigType,
  checkActByClient,
  getTimeActivityArr,
  getOneActivity,
  checkTimeActIsOpenByActId,
  getIsFirstPay,
  handActTaskTouchBtn,
  updateActivityInfo,
  checkStarLevelGiftActIsIntime,
  getTaskListByActInfo,
  getMerRiQianDao,
  getOnLine: getMerRiQianDao,
  ...ignored(
    `send_ID_C2S_GetCrossComEle send_ID_C2S_ExchangeAct send_ID_C2S_ExchangeAct2 send_BuyActTeQuan buyTeQuan
    checkPowerGift sendGetActivityByBigType chechShowStarLevelPanel drawCardActProto sendGetActivityAward testCHongzhi
    checkTanFirstPayByLevel`,
  ),
};

Object.assign(ActivityManager.prototype, methods);

type Methods = typeof methods;

declare module '../../../data/activity/activity-manager.ts' {
  interface ActivityManager extends Methods {}
}
