import { C2S_GetBattleUser, type Plain, type S2C_GetBattleUser } from '../../codec/index.ts';
import { FREE } from '../../config/game-cells.ts';
import { APP, type Controller } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { toast } from '../../net/feedback.ts';
import { ask } from '../../net/messages.ts';
import { ifStaying } from './staying.ts';

// Opens screens that many other screens lead to. They open by name, over the present screen.

/** Opens an item's description. With `withUse`, the player can use the item there if `count` isn't 0. */
export function ShowItemDetail(
  itemId: number,
  count = 0,
  withGetWays = true,
  withUse = false,
  onUse: (() => void) | null = null,
): Controller | null {
  return APP.BIZ.Additive('BIZItemDetail', itemId, count, withGetWays, withUse, onUse);
}

export function ShowItemDetails(itemId: number, withGetWays = false): void {
  ShowItemDetail(itemId, 0, withGetWays);
}

/** Shows how to get an item that the player lacks. */
export function FastGet(itemId: number): void {
  ShowItemDetails(itemId, true);
}

const MATERIAL_SHOP = 2;

/** Offers to buy a missing item, if the material shop sells it and the player can pay. */
export function ShowUIQuickGet(itemId: number, onBought: ((count: number) => void) | null = null): void {
  const { Shops, ItemBag } = APP.DATA;
  const offer = ifStaying(() => {
    const entry = Shops.GetShopByType(MATERIAL_SHOP)?.infos.find(({ table }) => table.randItemId === itemId);
    if (!entry) return APP.Tips.ShowItemNotEnough(itemId);
    const { buyType, buyLimit, buyId, buyNum } = entry.table;
    const isPaid = buyType !== 0 && buyType !== FREE;
    const isSoldOut = buyLimit && (entry.data.b ?? 0) >= buyLimit;
    if (isPaid && (isSoldOut || ItemBag.GetCount(buyId) < buyNum)) return APP.Tips.ShowItemNotEnough(itemId);
    APP.BIZ.Additive('BIZConfirmBuy', MATERIAL_SHOP, entry, onBought);
  });
  Shops.SyncShopInfo(MATERIAL_SHOP, offer);
}

// First argument of `BIZFunctionDesc`
const FUNCTION = 0;
const ACTIVITY = 1;

export function ShowUIFunctionDesc(functionId: number): void {
  APP.BIZ.Additive('BIZFunctionDesc', FUNCTION, functionId);
}

export function ShowUIActivityDesc(activityId: number): void {
  APP.BIZ.Additive('BIZFunctionDesc', ACTIVITY, activityId);
}

const NO_SUCH_PLAYER = 10853; // 未找到该玩家

/** Opens another player's profile and equipment. */
export function ShowOtherPlayerInfo(playerId: number): void {
  const show = ifStaying(({ simple_user }: Plain<S2C_GetBattleUser>) => {
    if (simple_user) APP.BIZ.Additive('BIZOtherPlayerInfo', simple_user);
    else toast(NO_SUCH_PLAYER, 1);
  });
  ask(C2S_GetBattleUser, { target_id: playerId, type: 1 }, show);
}

/** Starts a battle. */
export function EnterBattle(stageId: number): void {
  APP.BIZ.Active('BIZBattle', stageId);
  EventManager.TriggerListener(EventType.OnEnterBattle, stageId);
}
