/*
 * Routes decoded server messages to the records and managers that hold the player's data. `listen`
 * registers the handlers by message id, together with the decoder for the body. Full loads go to a
 * setter of one record, while the message with partial changes goes to `applyChanges`, which
 * spreads it over many records. Where views have to follow, an event is triggered once the data
 * are stored. News of activities also reaches two static flags of `ActivityManager` through
 * `noteRankings`.
 */
import {
  decodeS2C_FightResource,
  decodeS2C_GetAchTaskInfo,
  decodeS2C_GetActInfo,
  decodeS2C_GetAllChatHistoryMsg,
  decodeS2C_GetCardInfo,
  decodeS2C_GetChargeReward,
  decodeS2C_GetCore,
  decodeS2C_GetCoreSkin,
  decodeS2C_GetEnergy,
  decodeS2C_GetFrame,
  decodeS2C_GetItem,
  decodeS2C_GetJewell,
  decodeS2C_GetMonthCardInfo,
  decodeS2C_GetPet,
  decodeS2C_GetPetEquip,
  decodeS2C_GetPetJewellPlan,
  decodeS2C_GetPetSkin,
  decodeS2C_GetPrerogtiveShop,
  decodeS2C_GetRecharge,
  decodeS2C_GetStage,
  decodeS2C_GetStageServerRewardInfo,
  decodeS2C_GetUser,
  decodeS2C_GetWall,
  decodeS2C_GetWallSkin,
  decodeS2C_GetWeaponSkin,
  decodeS2C_KickOutUser,
  decodeS2C_LotteryGetInfo,
  decodeS2C_OpObject,
  decodeS2C_ReceiveDayChargeReward,
  decodeS2C_UpdateAchTaskInfo,
  decodeS2C_UpdateChatMsg,
  decodeS2C_UpdateEnergyCollect,
  decodeS2C_UpdateStageServerInfo,
  encodeID,
  type Plain,
  type S2C_GetActInfo,
  type S2C_OpObject,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ShowUIRewards } from '../../ui/rewards/show-ui-rewards.ts';
import { ActivityManager } from '../activity/activity-manager.ts';
import { TaskManager } from '../activity/task-manager.ts';
import { hear, hearRefusals } from '../messages.ts';
import { ChatManager } from '../social/chat-manager.ts';
import type { BIZData } from './biz-data.ts';

/** Takes every message that carries the player's data to its record, for the whole run. */
export function listen(data: BIZData): void {
  // The records are taken out of `data` once, so the handlers hold on to these objects. If a
  // record were replaced on `data` later, its full loads would still go to the old object, while
  // `applyChanges` looks it up anew for each message.
  const { Role, ItemBag, HeadFrame, Energy, Operation, DrawCard, Stage } = data;
  const { PetData, Skin, WeaponSkinData, EquipmentBag, GemsBag, Wall, Core } = data;
  const chat = ChatManager.getInstance();
  const tasks = TaskManager.getInstance();
  const activities = ActivityManager.getInstance();

  hear(encodeID.S2C_GetUser, decodeS2C_GetUser, ({ user }) => Role.OpData(user));
  hear(encodeID.S2C_GetRecharge, decodeS2C_GetRecharge, (message) => Role.SetDataRecharge(message));
  // A message without `item` leaves the stored entry as it was.
  hear(encodeID.S2C_GetPrerogtiveShop, decodeS2C_GetPrerogtiveShop, ({ item }) => {
    if (item) Role.setPrerogtiveData(item);
  });
  hear(encodeID.S2C_GetMonthCardInfo, decodeS2C_GetMonthCardInfo, (message) =>
    Operation.OnWeekMonth(message),
  );

  hear(encodeID.S2C_GetItem, decodeS2C_GetItem, (message) => ItemBag.SetData(message));
  hear(encodeID.S2C_GetFrame, decodeS2C_GetFrame, (message) => HeadFrame.SetData(message));
  hear(encodeID.S2C_GetEnergy, decodeS2C_GetEnergy, (message) => Energy.SetData(message));
  hear(encodeID.S2C_UpdateEnergyCollect, decodeS2C_UpdateEnergyCollect, (message) =>
    Energy.InsertCollectData(message),
  );

  hear(encodeID.S2C_GetPet, decodeS2C_GetPet, (message) => PetData.SetData(message));
  hear(encodeID.S2C_FightResource, decodeS2C_FightResource, (message) => PetData.SetArrangement(message));
  hear(encodeID.S2C_GetPetSkin, decodeS2C_GetPetSkin, (message) => Skin.SetData(message));
  hear(encodeID.S2C_GetWeaponSkin, decodeS2C_GetWeaponSkin, (message) => WeaponSkinData.SetData(message));
  hear(encodeID.S2C_GetPetEquip, decodeS2C_GetPetEquip, (message) => EquipmentBag.SetData(message));
  hear(encodeID.S2C_GetJewell, decodeS2C_GetJewell, (message) => GemsBag.SetData(message));
  // `GemHelper` is looked up when the message arrives, so `APP.Helper` needn't hold it yet when
  // `listen` runs.
  hear(encodeID.S2C_GetPetJewellPlan, decodeS2C_GetPetJewellPlan, (message) =>
    APP.Helper.GemHelper.SetSchema(message),
  );
  // Walls and cores keep their skins in the same record, through a second setter. The skins of
  // pets and weapons have records of their own.
  hear(encodeID.S2C_GetWall, decodeS2C_GetWall, (message) => Wall.SetData(message));
  hear(encodeID.S2C_GetWallSkin, decodeS2C_GetWallSkin, (message) => Wall.SetSkinData(message));
  hear(encodeID.S2C_GetCore, decodeS2C_GetCore, (message) => Core.SetData(message));
  hear(encodeID.S2C_GetCoreSkin, decodeS2C_GetCoreSkin, (message) => Core.SetSkinData(message));
  hear(encodeID.S2C_GetCardInfo, decodeS2C_GetCardInfo, (message) => DrawCard.SetPoolData(message));

  hear(encodeID.S2C_GetStage, decodeS2C_GetStage, (message) => Stage.SetData(message));
  hear(encodeID.S2C_GetStageServerRewardInfo, decodeS2C_GetStageServerRewardInfo, (message) =>
    Stage.SetFirstPassAwardData(message),
  );
  hear(encodeID.S2C_UpdateStageServerInfo, decodeS2C_UpdateStageServerInfo, (message) =>
    Stage.SetFirstPassData(message),
  );

  hear(encodeID.S2C_OpObject, decodeS2C_OpObject, (message) => applyChanges(data, message));

  // The second argument keeps the two lists apart: 0 for tasks, 1 for achievements. Tasks of
  // activities are optional, and without them the stored ones stay.
  hear(encodeID.S2C_GetAchTaskInfo, decodeS2C_GetAchTaskInfo, (message) => {
    tasks.setSeverData(message.tasks, 0);
    tasks.setSeverData(message.achs, 1);
    if (message.acttasks) tasks.setSeverActTask(message.acttasks);
  });
  // The event comes last, so that a view which redraws on it finds all three updates. Known and
  // new activity tasks take the same path.
  hear(encodeID.S2C_UpdateAchTaskInfo, decodeS2C_UpdateAchTaskInfo, (message) => {
    tasks.updateTask(message);
    tasks.updateSeverActTask(message.act_tasks);
    tasks.updateSeverActTask(message.actNewTasks);
    EventManager.TriggerListener(EventType.UPDATE_TASK_VIEW);
  });
  // A missing `big_type` counts as 0, so such a message is filed under type 0 and not dropped.
  hear(encodeID.S2C_GetActInfo, decodeS2C_GetActInfo, (message) => {
    activities.setActInfoData(message);
    activities.setActivityInfo(message.big_type ?? 0, message.infos);
    noteRankings(message);
  });
  hear(encodeID.S2C_GetChargeReward, decodeS2C_GetChargeReward, ({ chargeRewards }) => {
    activities.setFirstPayData(chargeRewards);
    EventManager.TriggerListener(EventType.UPDATEVIP);
  });
  hear(encodeID.S2C_ReceiveDayChargeReward, decodeS2C_ReceiveDayChargeReward, ({ awards = [] }) =>
    ShowUIRewards(awards, 2),
  );
  hear(encodeID.S2C_LotteryGetInfo, decodeS2C_LotteryGetInfo, (message) => activities.setFanpaiData(message));

  hear(encodeID.S2C_GetAllChatHistoryMsg, decodeS2C_GetAllChatHistoryMsg, ({ chatHistoryMsg = [] }) => {
    for (const { channel = 0, msg_notices = [] } of chatHistoryMsg) chat.addHistory(msg_notices, channel);
    // The waiting callback runs once, after the whole history is stored, and also when that
    // history is empty. It is cleared before the call: a callback that sets `chat.fun` again keeps
    // its new value, and the next history message can't run the old one a second time.
    const { fun } = chat;
    chat.fun = null;
    fun?.();
  });
  // Only a refusal matters here: a successful reply to a sent message changes no record in this
  // function.
  hearRefusals(encodeID.S2C_SendChatMsg);
  // Channel 10 passes on the whole message, the others only its notice. Channel 9 needs a player
  // in the game and a focused screen other than the login; otherwise its notice is dropped, not
  // stored. A missing channel counts as 0 and so goes to the ordinary chat.
  hear(encodeID.S2C_UpdateChatMsg, decodeS2C_UpdateChatMsg, (message) => {
    const { channel = 0, msg_notices = {} } = message;
    if (channel === TOAST) chat.addGlobalTips(message);
    else if (channel !== MARQUEE) chat.addChatInfo(msg_notices, channel);
    else if (data.IsInGame && APP.BIZ.Focus?.Name !== 'BIZLogin') chat.addRaceLamp(msg_notices, channel);
  });

  hear(encodeID.S2C_KickOutUser, decodeS2C_KickOutUser, ({ user_id }) => data.kickOut(user_id ?? 0));
}

/** Channels of the chat that are shown at once and kept nowhere. */
const MARQUEE = 9;
const TOAST = 10;

/** What one step of the player has changed. Its parts are applied in an order that the records rely on. */
function applyChanges(data: BIZData, changes: Plain<S2C_OpObject>): void {
  // Absent parts are skipped, so a message with only `item` and `pet` touches just these two
  // records.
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
  // Only `update` is read from this part, and it goes through the same setter as the full load.
  if (prerogtive_shop_item?.update) data.Role.setPrerogtiveData(prerogtive_shop_item.update);
  if (wall) data.Wall.OpData(wall);
  if (wallSkin) data.Wall.OpSkinData(wallSkin);
  if (core) data.Core.OpData(core);
  if (coreSkin) data.Core.OpSkinData(coreSkin);
  // The turntable is replaced as a whole, not merged with the previous one.
  if (turnTable) data.Role.luckRickData = turnTable;
  if (frame) data.HeadFrame.OpData(frame);
  // Triggered after all parts are applied, so that listeners don't read a half-updated player. A
  // `vip` part without `update` triggers nothing.
  if (vip?.update) EventManager.TriggerListener(EventType.UPDATEVIP);
}

const WIN_RANKING = 72;
const FAIL_RANKING = 73;
/**
 * This type has no flag of its own, but when open it ends the search like the other two.
 */
const THIRD_RANKING = 74;

/** The first open ranking ends the search: those behind it keep what was known of them. */
function noteRankings({ infos }: Plain<S2C_GetActInfo>): void {
  // Without a list of activities the loop doesn't run, and both flags keep their values.
  for (const { actType = 0, state } of infos?.acts ?? []) {
    const isOpen = state === 1;
    if (actType === FAIL_RANKING) ActivityManager.rankFailActIsOpen = isOpen;
    if (actType === WIN_RANKING) ActivityManager.rankWinActIsOpen = isOpen;
    // Checked after the flags are set, so the open ranking itself is still recorded. For 72
    // closed, 73 open, the flags become false and true, and the loop ends. If 74 is open and comes
    // first, neither flag changes.
    if (isOpen && [WIN_RANKING, FAIL_RANKING, THIRD_RANKING].includes(actType)) return;
  }
}
