import { FREE } from '../config/game-cells.ts';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { Act_BigType, Act_Id } from '../data/activity/activity-ids.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import type { ModuleTask } from '../data/activity/module-task.ts';
import { DAYS, lastOpenDay, tasksOfDay } from '../data/activity/seven-days.ts';
import { TaskManager } from '../data/activity/task-manager.ts';
import { currentSteps } from '../data/activity/task-order.ts';
import { TaskList } from '../data/activity/task-set.ts';
import { VipManager } from '../data/shop/vip-manager.ts';

/** Whether an activity has something to claim. For the seven-day festival, the days on which it has. */
export type ActivityRule = (actId: number) => boolean | number[];

/** Days of the first recharge's rewards. */
const REWARD_DAYS = [0, 1, 2];
/** Number of the wheel's milestones that count for the red point. */
const LUCK_REWARDS = 5;

const activities = () => ActivityManager.getInstance();
/** An activity's tasks; none after its end. */
const tasksOf = (actId: number): ModuleTask[] => TaskManager.getInstance().getActTasksByParam(actId);

/** The steps of "10_3_999998_500" entries that this score has reached. */
const reached = (rewards: readonly string[], score: number): number[] =>
  rewards.map((reward) => Number.parseInt(reward, 10)).filter((needed) => needed <= score);

/** Whether a finished task waits for its reward. `sysType` 0 means any. */
function hasFinished(actId: number, sysType = 0): boolean {
  return TaskManager.getInstance()
    .getActTasksByParam(actId, TaskList.Open, sysType)
    .some(({ isWaiting }) => isWaiting);
}

const finishedTask: ActivityRule = (actId) => hasFinished(actId);

/** A free track of rewards, and tracks for sale that count once they are bought. Each is the `sysType` of its tasks. */
const tracks =
  (free: number, ...paid: number[]): ActivityRule =>
  (actId) =>
    hasFinished(actId, free) ||
    paid.some((track) => {
      const [first] = TaskManager.getInstance().getActTasksByParam(actId, TaskList.All, track);
      return !!first && VipManager.Ins.getTqIsOpen(first.tqId) && hasFinished(actId, track);
    });

/** Also true for gifts that may be bought again. */
const openTask: ActivityRule = (actId) => tasksOf(actId).some(({ showType }) => showType === 1);

/** Whether a free gift can be claimed. Gifts unlock one another, so only current ones count. */
const freeGift: ActivityRule = (actId) => {
  return currentSteps(tasksOf(actId)).some(
    ({ showType, tarNum = 0 }) =>
      showType !== 2 && ResTablesConfig.Ins.getTableActivityActGiftById(tarNum)?.costType === FREE,
  );
};

const sevenDays: ActivityRule = (actId) => {
  const tasks = tasksOf(actId);
  const last = lastOpenDay(tasks);
  return DAYS.filter((day) => day <= last && tasksOfDay(tasks, day).some(({ isWaiting }) => isWaiting));
};

/** A free draw, or a milestone to claim. */
const wheel: ActivityRule = (actId) => {
  const record = APP.DATA.Role.luckRickData?.turn_table?.find(({ t_tp }) => t_tp === actId);
  if (!record) return false;
  const { drst = 0, dayDrawNum = 0, awardIds = [] } = record;
  if (drst === 0) return true;
  const rewards = ResTablesConfig.Ins.getTableZhuanPan()[actId]?.luckReward ?? [];
  return reached(rewards.slice(0, LUCK_REWARDS), dayDrawNum).some((count) => !awardIds.includes(count));
};

const cardFlip: ActivityRule = (actId) => {
  const row = ResTablesConfig.Ins.getTableByName('TableFanpai')[actId];
  const record = activities().getFanpaiDataByActId(actId);
  if (!row || !record) return false;
  const boxes = reached(row.progressAward, record.consume_score);
  return (
    boxes.some((box) => !activities().isOpenedScoreBox(actId, box)) || activities().getFanpaiAwardRed(actId)
  );
};

const firstRecharge: ActivityRule = (actId) => {
  // Paid rewards can still be claimed after the offer has ended.
  const tasks = TaskManager.getInstance().getServerActTaskByActid(actId)?.getTaskList() ?? [];
  const tiers = new Set(tasks.map(({ id }) => id));
  return activities()
    .getFirstPayDataArr()
    .some(
      ({ cr_id, readyDay, rewardDay }) =>
        tiers.has(cr_id) && REWARD_DAYS.some((day) => readyDay.includes(day) && !rewardDay.includes(day)),
    );
};

/** The rule for each group of activities: one for the whole group, or one for each activity. */
const RULES: Partial<Record<Act_BigType, ActivityRule | Partial<Record<Act_Id, ActivityRule>>>> = {
  [Act_BigType.Act_FuLiHuoDong]: {
    [Act_Id.Act_MeiRiChongZhi]: finishedTask,
    [Act_Id.Act_LeiJiChongZhi]: finishedTask,
    [Act_Id.Act_LevelFund]: tracks(8002006, 8002007),
    [Act_Id.Act_WarPlan]: tracks(8002008, 8002009),
    [Act_Id.Act_ZhanZhengShiZhe]: tracks(8002211, 8002212, 8002213),
  },
  [Act_BigType.Act_DayOrWeekHuodong]: { [Act_Id.Act_DayGift]: freeGift, [Act_Id.Act_WeekGift]: freeGift },
  [Act_BigType.Act_QiRiShengDian]: sevenDays,
  [Act_BigType.Act_ZuanPan]: wheel,
  [Act_BigType.Act_FanPai]: { [Act_Id.Act_FanPai]: cardFlip },
  [Act_BigType.Act_XianShiTiaoZhan]: openTask,
  [Act_BigType.Act_QiRiDengLu]: openTask,
  [Act_BigType.Act_PerfectClear]: { [Act_Id.Act_PerfectClear]: finishedTask },
  [Act_BigType.Act_FirstPay]: firstRecharge,
};

/** The rule for an activity; null for groups without red points. */
export function activityRuleOf(bigType: Act_BigType, actId: Act_Id): ActivityRule | null {
  const judge = RULES[bigType] ?? null;
  return typeof judge === 'function' ? judge : judge && (judge[actId] ?? (() => false));
}
