import type { ActInfos, Plain } from '../../../codec/index.ts';
import { TaskTarget } from '../../../core/enums/task-target.ts';
import { ActivityManager } from '../../../data/activity/activity-manager.ts';
import type { ActComModule } from '../../../data/activity/activity-vo.ts';
import type { ModuleTask } from '../../../data/activity/module-task.ts';

// What is asked about the activities of the live game, by their groups and kinds.

/** Kinds that rules know by name. */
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
/** Timed ones below this kind are listed also while they are closed. */
const FIRST_HIDDEN = 23;

const manager = () => ActivityManager.getInstance();
const listed = (bigType: number) => manager().allActivity.get(bigType) ?? [];
const recordsOf = (bigType: number): ActComModule[] =>
  Object.values(manager().getActInfoByBigType(bigType) ?? {});
const tasksOf = (actId: number): ModuleTask[] => manager().tasks[actId]?.getTaskList() ?? [];

export const checkHasActByBigType = (bigType: number): boolean => recordsOf(bigType).length > 0;

/** Something of the group is left to be taken. */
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

/** One of the first two tiers is the smallest, and has days that wait. */
export const getIsFirstPay = (): boolean =>
  manager()
    .getFirstPayDataArr()
    .slice(0, 2)
    .some(({ cr_id, readyDay }) => cr_id === 1 && readyDay.length > 0);

/** Gifts are paid elsewhere. */
export function handActTaskTouchBtn(task: ModuleTask): void {
  if (task.tarType !== TaskTarget.Gift && task.showType === 1) manager().send_ID_S2C_GetAchTaskAward(task);
}

/** News of a group that is listed already: known ones change, others join it. */
export function updateActivityInfo(bigType: number, infos: Plain<ActInfos>): void {
  const acts = new Map(listed(bigType).map(({ info }) => [info.actId ?? 0, info]));
  for (const act of infos.acts ?? []) acts.set(act.actId ?? 0, act);
  manager().setActivityInfo(bigType, { acts: [...acts.values()] });
}

/** Its first task counts by the activity's rate: still under way while it is open, begun once it is closed. */
export function checkStarLevelGiftActIsIntime(actId: number): boolean {
  const entry = getOneActivity(PERFECT, actId);
  const [task] = tasksOf(actId);
  if (!entry || !task) return false;
  const { state, rate = 1 } = entry.info;
  return state === OPEN ? task.comNum * rate > task.curNum : task.curNum === 1;
}

/** What can be taken before what is under way, and that before what is done. Each waits for the one before it. */
export function getTaskListByActInfo({ actId }: Pick<ActComModule, 'actId'>): ModuleTask[] {
  const ORDER = [1, 0, 2];
  const tasks = tasksOf(actId);
  const isDone = (id: number) => tasks.find((task) => task.id === id)?.isAward ?? true;
  const isLinked = ({ id, preID }: ModuleTask) => preID !== 0 || tasks.some((other) => other.preID === id);
  return tasks
    .filter((task) => (!task.preID || isDone(task.preID)) && (!isLinked(task) || !task.isAward))
    .sort((a, b) => ORDER.indexOf(a.showType) - ORDER.indexOf(b.showType) || a.id - b.id);
}
