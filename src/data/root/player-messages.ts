/*
 * Subscribes to the server's messages about the player and hands their contents to the records,
 * the task, activity and chat managers, or the reward display. A message type passed to `hear`
 * selects what its handler receives. Complete data replace or fill one record, whereas
 * `applyChanges` distributes a bundle of partial changes. Handlers store first and trigger events
 * afterwards, since listeners read from the records and not from the message.
 */
import {
  type Plain,
  S2C_FightResource,
  S2C_GetAchTaskInfo,
  S2C_GetActInfo,
  S2C_GetAllChatHistoryMsg,
  S2C_GetCardInfo,
  S2C_GetChargeReward,
  S2C_GetCore,
  S2C_GetCoreSkin,
  S2C_GetEnergy,
  S2C_GetFrame,
  S2C_GetItem,
  S2C_GetJewell,
  S2C_GetMonthCardInfo,
  S2C_GetPet,
  S2C_GetPetEquip,
  S2C_GetPetJewellPlan,
  S2C_GetPetSkin,
  S2C_GetPrerogtiveShop,
  S2C_GetRecharge,
  S2C_GetStage,
  S2C_GetStageServerRewardInfo,
  S2C_GetUser,
  S2C_GetWall,
  S2C_GetWallSkin,
  S2C_GetWeaponSkin,
  S2C_KickOutUser,
  S2C_LotteryGetInfo,
  S2C_OpObject,
  S2C_ReceiveDayChargeReward,
  S2C_SendChatMsg,
  S2C_UpdateAchTaskInfo,
  S2C_UpdateChatMsg,
  S2C_UpdateEnergyCollect,
  S2C_UpdateStageServerInfo,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { hear, hearRefusals } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { ActivityManager } from '../activity/activity-manager.ts';
import { TaskManager } from '../activity/task-manager.ts';
import { ChatManager } from '../social/chat-manager.ts';
import type { BIZData } from './biz-data.ts';

/** Passes each message with the player's data to its record. Called once. */
export function subscribePlayerMessages(data: BIZData): void {
  // These references are fixed at subscription. The records must therefore stay the same objects
  // for the whole run and be emptied in place, or the handlers below would fill objects that
  // nobody reads.
  const { Role, ItemBag, HeadFrame, Energy, Operation, DrawCard, Stage } = data;
  const { PetData, Skin, WeaponSkinData, EquipmentBag, GemsBag, Wall, Core } = data;
  const chat = ChatManager.getInstance();
  const tasks = TaskManager.getInstance();
  const activities = ActivityManager.getInstance();

  hear(S2C_GetUser, ({ user }) => Role.OpData(user));
  hear(S2C_GetRecharge, (message) => Role.SetDataRecharge(message));
  // Guarded because `item` may be absent; the previous entry then stays.
  hear(S2C_GetPrerogtiveShop, ({ item }) => {
    if (item) Role.setPrerogtiveData(item);
  });
  hear(S2C_GetMonthCardInfo, (message) => Operation.OnWeekMonth(message));

  hear(S2C_GetItem, (message) => ItemBag.SetData(message));
  hear(S2C_GetFrame, (message) => HeadFrame.SetData(message));
  hear(S2C_GetEnergy, (message) => Energy.SetData(message));
  hear(S2C_UpdateEnergyCollect, (message) => Energy.InsertCollectData(message));

  hear(S2C_GetPet, (message) => PetData.SetData(message));
  // The arrangement arrives apart from the pets but belongs to the same record.
  hear(S2C_FightResource, (message) => PetData.SetArrangement(message));
  hear(S2C_GetPetSkin, (message) => Skin.SetData(message));
  hear(S2C_GetWeaponSkin, (message) => WeaponSkinData.SetData(message));
  hear(S2C_GetPetEquip, (message) => EquipmentBag.SetData(message));
  hear(S2C_GetJewell, (message) => GemsBag.SetData(message));
  hear(S2C_GetPetJewellPlan, (message) => APP.Helper.GemHelper.SetSchema(message));
  hear(S2C_GetWall, (message) => Wall.SetData(message));
  hear(S2C_GetWallSkin, (message) => Wall.SetSkinData(message));
  hear(S2C_GetCore, (message) => Core.SetData(message));
  hear(S2C_GetCoreSkin, (message) => Core.SetSkinData(message));
  hear(S2C_GetCardInfo, (message) => DrawCard.SetPoolData(message));

  hear(S2C_GetStage, (message) => Stage.SetData(message));
  // Two messages feed the first-pass data of stages: this one sets the awards, the next one the
  // passes themselves.
  hear(S2C_GetStageServerRewardInfo, (message) => Stage.SetFirstPassAwardData(message));
  hear(S2C_UpdateStageServerInfo, (message) => Stage.SetFirstPassData(message));

  hear(S2C_OpObject, (message) => applyChanges(data, message));

  // Tasks and achievements share one method and differ by the number, 0 or 1. Swapping these would
  // file each list as the other.
  hear(S2C_GetAchTaskInfo, (message) => {
    tasks.setSeverData(message.tasks, 0);
    tasks.setSeverData(message.achs, 1);
    if (message.acttasks) tasks.setSeverActTask(message.acttasks);
  });
  // Views are told once, after the third update, instead of redrawing on partly updated tasks.
  hear(S2C_UpdateAchTaskInfo, (message) => {
    tasks.updateTask(message);
    tasks.updateSeverActTask(message.act_tasks);
    tasks.updateSeverActTask(message.actNewTasks);
    EventManager.TriggerListener(EventType.UPDATE_TASK_VIEW);
  });
  hear(S2C_GetActInfo, (message) => {
    activities.setActInfoData(message);
    // The fallback 0 files activities without a `big_type` under type 0.
    activities.setActivityInfo(message.big_type ?? 0, message.infos);
    updateRankings(message);
  });
  hear(S2C_GetChargeReward, ({ chargeRewards }) => {
    activities.setFirstPayData(chargeRewards);
    // Follows the storing of the first-payment data, so that listeners see the new rewards.
    EventManager.TriggerListener(EventType.UPDATEVIP);
  });
  hear(S2C_ReceiveDayChargeReward, ({ awards }) => showAwards(awards));
  hear(S2C_LotteryGetInfo, (message) => activities.setFanpaiData(message));

  hear(S2C_GetAllChatHistoryMsg, ({ chatHistoryMsg = [] }) => {
    for (const { channel = 0, msg_notices = [] } of chatHistoryMsg) chat.addHistory(msg_notices, channel);
    // Taken out and set to null before it runs, so it runs for one history message only, and a
    // callback that it registers in turn isn't wiped out.
    const { fun } = chat;
    chat.fun = null;
    fun?.();
  });
  hearRefusals(S2C_SendChatMsg);
  // Three ways by channel: 10 becomes a global tip, 9 a running notice, and the rest, including a
  // missing channel as 0, is added to the chat. A running notice that arrives outside the game or
  // at the login screen is lost, as no branch keeps it.
  hear(S2C_UpdateChatMsg, (message) => {
    const { channel = 0, msg_notices = {} } = message;
    if (channel === TOAST) chat.addGlobalTips(message);
    else if (channel !== MARQUEE) chat.addChatInfo(msg_notices, channel);
    else if (data.IsInGame && APP.BIZ.Focus?.Name !== 'BIZLogin') chat.addRaceLamp(msg_notices, channel);
  });

  // Without a `user_id`, `kickOut` gets 0.
  hear(S2C_KickOutUser, ({ user_id }) => data.kickOut(user_id ?? 0));
}

/** Chat channels that are shown at once and not stored. */
const MARQUEE = 9;
const TOAST = 10;

/** Applies the changes that one request has caused. The records rely on this order. */
function applyChanges(data: BIZData, changes: Plain<S2C_OpObject>): void {
  // Each part is optional, and a record whose part is absent isn't touched.
  const { item, vip, equips, recharge, pet, jewell, weaponSkin, petSkin, cardPool } = changes;
  if (item) data.ItemBag.OpData(item);
  if (vip) data.Role.OpDataVip(vip);
  if (equips) data.EquipmentBag.OpData(equips);
  if (recharge) data.Role.OpDataRecharge(recharge);
  if (pet) data.PetData.OpData(pet);
  if (jewell) data.GemsBag.OpData(jewell);
  if (weaponSkin) data.WeaponSkinData.OpData(weaponSkin);
  if (petSkin) data.Skin.OpData(petSkin);
  if (cardPool) data.DrawCard.OpPoolData(cardPool);
  const { month_card, prerogtive_shop_item, wall, wallSkin, core, coreSkin, turnTable, frame } = changes;
  if (month_card) data.Operation.OpWeekMonth(month_card);
  // Other kinds of change in this part are not read; only `update` carries an entry to store.
  if (prerogtive_shop_item?.update) data.Role.setPrerogtiveData(prerogtive_shop_item.update);
  if (wall) data.Wall.OpData(wall);
  if (wallSkin) data.Wall.OpSkinData(wallSkin);
  if (core) data.Core.OpData(core);
  if (coreSkin) data.Core.OpSkinData(coreSkin);
  if (turnTable) {
    // Assigned before the event, so that the red points are worked out from the new turntable.
    data.Role.luckRickData = turnTable;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }
  if (frame) data.HeadFrame.OpData(frame);
  // Kept for the end: a listener may read any of the records above, not just the VIP data.
  if (vip?.update) EventManager.TriggerListener(EventType.UPDATEVIP);
}

// Types of ranking activities
const WIN_RANKING = 72;
const FAIL_RANKING = 73;
/**
 * Has no flag in `ActivityManager`; it matters only as a reason to stop.
 */
const THIRD_RANKING = 74;

/** Stops at the first open ranking: the state of later ones isn't updated. */
function updateRankings({ infos }: Plain<S2C_GetActInfo>): void {
  // A message without activities changes neither flag.
  for (const { actType = 0, state } of infos?.acts ?? []) {
    // Any state other than 1, also a missing one, counts as closed.
    const isOpen = state === 1;
    if (actType === FAIL_RANKING) ActivityManager.rankFailActIsOpen = isOpen;
    if (actType === WIN_RANKING) ActivityManager.rankWinActIsOpen = isOpen;
    // With 73 open before 72, the fail flag becomes true and the win flag keeps its value from an
    // earlier message. A closed ranking doesn't stop the loop, so 73 closed, 72 open sets both.
    if (isOpen && [WIN_RANKING, FAIL_RANKING, THIRD_RANKING].includes(actType)) return;
  }
}
