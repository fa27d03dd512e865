/*
 * Holds what the server last reported about activities, first-recharge tiers and card flips, and
 * answers from it what screens may show. Records are found by id and updated in place, so a
 * reference obtained earlier sees later updates until clear drops the records. Activities arrive
 * by two routes: setActInfoData feeds the records behind the checks for open activities, while
 * setActivityInfo feeds the sorted lists in allActivity, which canShowFirstPay needs. Limited
 * offers also depend on tasks, which is filled from outside. Claims send a request and show the
 * rewards, but change no record here.
 */
import {
  type Act,
  type ActInfos,
  C2S_GetAchTaskAward,
  C2S_OneKeyGetAchTaskAward,
  type ChargeReward as ChargeRewardData,
  type Plain,
  type S2C_GetActInfo,
  type S2C_LotteryGetInfo,
  type S2C_LotteryGetLayer,
  type S2C_LotteryOpenCell,
  type S2C_LotteryOpenScoreBox,
  type S2C_LotteryRefresh,
} from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { TaskTarget } from '../../core/enums/task-target.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { CustomMap } from '../../core/maps/custom-map.ts';
import { DAY } from '../../core/time/calendar.ts';
import { ask } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { FunOpenManager } from '../functions/fun-open-manager.ts';
import { FunOpenType } from '../functions/fun-open-type.ts';
import { Act_BigType } from './activity-ids.ts';
import { ActComModule, ChargeReward } from './activity-vo.ts';
import { ActFanpaiInfo } from './card-flip.ts';
import type { ModuleTask } from './module-task.ts';
import type { TaskSet } from './task-set.ts';

const SUCCESS = 1;
const OPEN = 1;

/** Icons that don't depend on activities: one always shows, the others when their function is open. */
const ALWAYS_SHOWN = 10003;
const FUNCTION_ICONS: Partial<Record<number, FunOpenType>> = {
  10000: FunOpenType.Fun_ZhuanPan,
  10002: FunOpenType.Fun_VIP,
};

interface ListedAct {
  /** The type of activity. */
  type: number;
  info: Plain<Act>;
}

/** The activities that the server runs at present, and the requests that claim their rewards. */
export class ActivityManager {
  static rankWinActIsOpen = false;
  static rankFailActIsOpen = false;
  private static instance: ActivityManager | undefined;

  /**
   * The same instance serves every account that signs in, so a new field with account data must
   * also be reset in clear.
   */
  static getInstance(): ActivityManager {
    ActivityManager.instance ??= new ActivityManager();
    return ActivityManager.instance;
  }

  /** Groups that can have an icon on the home screen, in the order of the icons. */
  readonly topBigTypes = [1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 99];
  /** Groups that have an icon at present. */
  validTopBigTypes: number[] = [];
  /** The activities in the latest message of each group. */
  readonly allActivity = new CustomMap<ListedAct[]>();
  /** Tasks by activity. `TaskManager` fills this. */
  tasks: Record<number, TaskSet> = {};

  /**
   * Both indexes hold the same objects, so an update through one is visible through the other.
   */
  private _actIdInfo: Record<number, ActComModule> = {};
  private _actBigTypeInfo: Record<number, Record<number, ActComModule>> = {};
  private _firstPayDataArr: ChargeReward[] = [];
  private _fanpaiData: ActFanpaiInfo[] = [];
  /** The task whose rewards are shown when the reply to its claim arrives. */
  private _curAwardTaskId = 0;

  /** Called when another account signs in. */
  clear(): void {
    ActivityManager.rankWinActIsOpen = false;
    ActivityManager.rankFailActIsOpen = false;
    this.validTopBigTypes = [];
    // The map is readonly and is emptied in place. The other collections are replaced, so arrays
    // handed out earlier keep their old content.
    this.allActivity.clear();
    this.tasks = {};
    this._actIdInfo = {};
    this._actBigTypeInfo = {};
    this._firstPayDataArr = [];
    this._fanpaiData = [];
    this._curAwardTaskId = 0;
  }

  // Activities

  /** Activities that are missing in the message keep their data. */
  setActInfoData({ infos, big_type = 0 }: Plain<S2C_GetActInfo>): void {
    const changed: number[] = [];
    for (const act of infos?.acts ?? []) {
      const actId = act.actId ?? 0;
      let activity = this._actIdInfo[actId];
      if (activity) {
        // Must be read before refushData, which overwrites the state in place. A change from state
        // 1 to 2 lists the group as changed, a new end time alone doesn't.
        const wasOpen = activity.checkIsOpen();
        activity.refushData(act);
        if (activity.checkIsOpen() !== wasOpen) changed.push(activity.getBigType());
      } else {
        activity = ActComModule.createVo(act);
        this._actIdInfo[actId] = activity;
        // A new activity counts as a change even if it isn't open.
        changed.push(activity.getBigType());
      }
      // A message without a group stores 0 here, and getBigType then falls back to the table row.
      activity.bigType = big_type;
      this._actBigTypeInfo[activity.getBigType()] ??= {};
      this._actBigTypeInfo[activity.getBigType()]![actId] = activity;
    }
    // Fires for every message, even with an empty list. A group appears twice if two of its
    // activities changed.
    EventManager.TriggerListener(EventType.Refush_Activity_Info, changed);
  }

  /**
   * Entries without a type are dropped. Types without a sort value count as 0, and entries with
   * equal values stay in the order of the message.
   */
  setActivityInfo(bigType: number, infos: Plain<ActInfos> | undefined): void {
    const sortOf = ({ type }: ListedAct) => ResTablesConfig.Ins.getTableActivitySortByType(type) ?? 0;
    const listed = (infos?.acts ?? [])
      .map((info) => ({ type: info.actType ?? 0, info }))
      .filter(({ type }) => type !== 0)
      .sort((a, b) => sortOf(a) - sortOf(b));
    this.allActivity.add(bigType, listed, undefined, true);
  }

  /** The activities of a group, by id. */
  getActInfoByBigType(bigType: number): Record<number, ActComModule> | undefined {
    return this._actBigTypeInfo[bigType];
  }

  getActInfoByActId(actId: number): ActComModule | undefined {
    return this._actIdInfo[actId];
  }

  /**
   * An activity that no message has mentioned counts as closed.
   */
  checkOneActIdIsOpen(actId: number): boolean {
    return this._actIdInfo[actId]?.checkIsOpen() ?? false;
  }

  /** Days since the activity has opened, starting with 1. */
  getActivityOpenDay(actId: number): number {
    const activity = this._actIdInfo[actId];
    // Half a day after the start gives ceil(0.5) = 1, a day and a half gives 2. An unknown
    // activity gives 0.
    return activity ? Math.ceil((APP.TIME.Now() - activity.start) / DAY) : 0;
  }

  setValidBigTypes(bigTypes: number[]): void {
    this.validTopBigTypes = bigTypes;
  }

  /** Whether a group has an icon on the home screen. */
  checkCityActIcon(bigType: number): boolean {
    if (bigType === Act_BigType.Act_FirstPay) return this.canShowFirstPay();
    if (bigType === ALWAYS_SHOWN) return true;
    const opener = FUNCTION_ICONS[bigType];
    if (opener) return FunOpenManager.Ins.ckFunOPen(opener);
    return this.openActivities(bigType).length > 0;
  }

  /** Whether a limited-time offer can still be bought. */
  checkHaveLimitAct(): boolean {
    // An open offer without tasks has nothing to buy and drops out.
    const offers = this.openActivities(Act_BigType.Act_LimitAct).filter(
      ({ actId }) => this.tasksOf(actId).length,
    );
    // A gift is finished only once it was bought up to its limit, so with countType 1, two
    // purchases of three still count as left.
    const isLeft = offers.some(({ actId }) =>
      this.tasksOf(actId).some(({ tarType, isFinish }) => tarType === TaskTarget.Gift && !isFinish),
    );
    // checkIsOpen goes by the state alone, so the end time has to be compared here.
    return isLeft && offers.some(({ end }) => end >= APP.TIME.Now());
  }

  private openActivities(bigType: number): ActComModule[] {
    return Object.values(this._actBigTypeInfo[bigType] ?? {}).filter((activity) => activity.checkIsOpen());
  }

  /**
   * Gives an empty list while no tasks are stored for the activity, so callers needn't check.
   */
  private tasksOf(actId: number): ModuleTask[] {
    return this.tasks[actId]?.getTaskList() ?? [];
  }

  // First recharge

  setFirstPayData(tiers: Plain<ChargeRewardData>[] = []): void {
    // Tiers are matched by cr_id, and those missing in the message stay as they are.
    for (const tier of tiers) {
      const known = this._firstPayDataArr.find(({ cr_id }) => cr_id === tier.cr_id);
      if (known) known.refushData(tier);
      else this._firstPayDataArr.push(ChargeReward.createVo(tier));
    }
    this._firstPayDataArr.sort((a, b) => a.cr_type - b.cr_type);
  }

  /**
   * Returns the stored array itself, so callers that want another order must copy it first.
   */
  getFirstPayDataArr(): ChargeReward[] {
    return this._firstPayDataArr;
  }

  /** Whether a tier can still be bought, or a bought one has days whose rewards weren't claimed. */
  canShowFirstPay(): boolean {
    const activities = this.allActivity.get(Act_BigType.Act_FirstPay);
    if (!activities) return false;
    // A bought tier with rewardDay [0, 1] still lacks day 2 and keeps the icon. With [0, 1, 2] it
    // no longer does, and the icon goes once this holds for all tiers and no listed activity is
    // open.
    return (
      activities.some(({ info }) => info.state === OPEN) ||
      this._firstPayDataArr.some(
        ({ state, rewardDay }) => state !== 1 || [0, 1, 2].some((day) => !rewardDay.includes(day)),
      )
    );
  }

  // Claims. The server sends the changed tasks separately.

  send_ID_S2C_GetAchTaskAward({ id, sysType, tarType }: ModuleTask, remember = true): void {
    // Passing false leaves the noted id as it was, so the reply shows its rewards only if it
    // matches that id.
    if (remember) this._curAwardTaskId = id;
    ask(C2S_GetAchTaskAward, { id, ach_task: sysType, type: tarType }, (reply) => {
      if (reply.ret !== SUCCESS) return;
      if (reply.id === this._curAwardTaskId) showAwards(reply.awards);
      this._curAwardTaskId = 0;
    });
  }

  /**
   * One reply brings the rewards of all these tasks together, so no task id has to be noted.
   */
  send_ID_C2S_OneKeyGetAchTaskAward(achs: C2S_GetAchTaskAward[]): void {
    ask(C2S_OneKeyGetAchTaskAward, { achs }, ({ ret, awards }) => {
      if (ret === SUCCESS) showAwards(awards);
    });
  }

  // Card flip. Without a record no card is open, no layer complete and no reward available.

  setFanpaiData({ lotterys = [] }: Plain<S2C_LotteryGetInfo>): void {
    for (const info of lotterys) {
      const known = this.getFanpaiDataByActId(info.act_id ?? 0);
      if (known) known.refushData(info);
      else this._fanpaiData.push(ActFanpaiInfo.create(info));
    }
  }

  getFanpaiDataByActId(actId: number): ActFanpaiInfo | null {
    return this._fanpaiData.find(({ act_id }) => act_id === actId) ?? null;
  }

  /**
   * Makes the layer of the reply the current one and creates it empty if it is new. Cards of a
   * known layer are kept.
   */
  changeLayer(actId: number, reply: Plain<S2C_LotteryGetLayer>): void {
    this.getFanpaiDataByActId(actId)?.refreshLayer(reply);
  }

  /**
   * Only the open cards are removed. The layer keeps complete and is_get_box, so a box that was
   * waiting can still be claimed.
   */
  resetFanpaiLayer({ act_id = 0, layer_id = 0 }: Plain<S2C_LotteryRefresh>): void {
    this.getFanpaiDataByActId(act_id)?.resetLayer(layer_id);
  }

  setFanpaiCellData(reply: Plain<S2C_LotteryOpenCell>): void {
    this.getFanpaiDataByActId(reply.act_id ?? 0)?.refushCellData(reply);
  }

  openScoreBox({ act_id = 0, box_id = 0 }: Plain<S2C_LotteryOpenScoreBox>): void {
    this.getFanpaiDataByActId(act_id)?.open_score_box_ids.push(box_id);
  }

  /**
   * The ids are stored as numbers and includes compares strictly, so '3' has to become 3 first.
   */
  isOpenedScoreBox(actId: number, boxId: number | string): boolean {
    return this.getFanpaiDataByActId(actId)?.open_score_box_ids.includes(Number(boxId)) ?? false;
  }

  /**
   * Ends isBoxWaiting for the layer, so canGetLayerAward and getFanpaiAwardRed stop counting it
   * without a new message from the server.
   */
  setGetLayerAward(actId: number, layerId: number): void {
    const layer = this.layerOf(actId, layerId);
    if (layer) layer.is_get_box = true;
  }

  /**
   * A card can be turned while the current layer has no entry at its position. A record whose
   * current layer isn't known yet counts as having no open cards.
   */
  getCanFanpai(actId: number, cellId: number): boolean {
    const info = this.getFanpaiDataByActId(actId);
    return info !== null && !info.currentLayer?.cells[cellId];
  }

  isLayerFirstComplete(actId: number, layerId: number): boolean {
    // An unknown layer gives undefined, not false, so this is true only for a known layer that is
    // still incomplete.
    return this.layerOf(actId, layerId)?.complete === false;
  }

  isLayerComplete(actId: number): boolean {
    return this.getFanpaiDataByActId(actId)?.currentLayer?.complete ?? false;
  }

  canGetLayerAward(actId: number, layerId: number): boolean {
    return this.layerOf(actId, layerId)?.isBoxWaiting ?? false;
  }

  /**
   * Together with canGetLayerAward this tells three cases apart: an incomplete layer gives false
   * in both, a complete one gives true in exactly one, depending on is_get_box.
   */
  isLayerAwarded(actId: number, layerId: number): boolean {
    const layer = this.layerOf(actId, layerId);
    return layer ? layer.complete && layer.is_get_box : false;
  }

  /**
   * Looks at all layers, not just the current one, because a box can be left behind on an earlier
   * layer.
   */
  getFanpaiAwardRed(actId: number): boolean {
    const layers = this.getFanpaiDataByActId(actId)?.lottery_layers ?? {};
    return Object.values(layers).some(({ isBoxWaiting }) => isBoxWaiting);
  }

  private layerOf(actId: number, layerId: number) {
    return this.getFanpaiDataByActId(actId)?.lottery_layers[layerId];
  }
}
