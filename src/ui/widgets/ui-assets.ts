/*
 * Fills a bar of currency slots and keeps their counts current. `OnActive` wraps each child of
 * `Assets` in an `AssetInfo` and subscribes `OnBagRefresh` to the events; `SetArrayID` then gives
 * the slots their items, so it has an effect only after `OnActive`. A refresh rereads the counts
 * from `APP.DATA.ItemBag` and moves the single countdown label below the stamina slot while
 * stamina is under its maximum. `OnClose` ends the subscriptions.
 */
import { Parameter } from '../../config/parameter-ids.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { FunctionType } from '../../core/enums/function-type.ts';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Button } from '../../engine/controls/button.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { eachSecond } from '../nodes/each-second.ts';
import { GetFormatCountStr } from '../toolbox/counts.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { withParts } from '../view/base-component.ts';
import { bindParts } from '../view/parts.ts';
import { UIViewBase } from '../view/ui-view-base.ts';

const { DIAMOND, COIN, POWER } = ItemIDEnum;

/** Action of the "+" beside a currency. Other currencies have no "+". */
const PLUS_ACTIONS: Readonly<Record<number, () => void>> = {
  [DIAMOND]: () => APP.Helper.ConditionHelper.Goto(FunctionType.Recharge),
  [COIN]: () => APP.Helper.ConditionHelper.Goto(FunctionType.CoinShop),
  [POWER]: () => APP.BIZ.Additive('BIZEnergyQuickBuy'),
};

/** Position of the countdown below its slot. */
const COUNTDOWN_Y = -30;

/** One currency of the bar. */
export class AssetInfo {
  itemID = 0;
  private readonly ui;

  constructor(readonly node: Node) {
    this.ui = bindParts(node, { icon: Sprite, num: Label, addBtn: Button, red: Node });
    // The action is looked up at the time of the click, so one handler serves whatever item the
    // slot shows later.
    onClick(this.ui.addBtn, () => PLUS_ACTIONS[this.itemID]?.());
  }

  Show(itemId: number): void {
    this.itemID = itemId;
    this.node.active = true;
    this.ui.addBtn.node.active = itemId in PLUS_ACTIONS;
    GetItemIcon$(itemId, null, this.ui.icon);
  }

  Hide(): void {
    this.itemID = 0;
    this.node.active = false;
  }

  Refresh(): void {
    this.ui.red.active = false;
    // The id 0 marks a hidden slot, which has no count to show.
    if (!this.itemID) return;
    const count = APP.DATA.ItemBag.GetCount(this.itemID);
    // Stamina shows its maximum too, for example "12/30". The other counts are shortened by
    // `GetFormatCountStr`.
    this.ui.num.text = this.itemID === POWER ? `${count}/${maxStamina()}` : GetFormatCountStr(count)[0];
  }
}

/**
 * A bar with the player's currencies along the upper edge of a screen. `ShowAssets` adds it to a view. When energy
 * comes back: `server/features/energy.ts`.
 */
export class UIAssets extends withParts(UIViewBase, { Assets: Node, UITimer: Label }) {
  assetInfos: AssetInfo[] = [];
  private events: readonly string[] = [];

  /** `notAutoRefresh`: counts change only on `OnForceUpdateAsset`, for screens that animate them. */
  override OnActive(notAutoRefresh = false): void {
    const { OnForceUpdateAsset, OnBagChanged, OnNeedCheckRedPoint } = EventType;
    this.assetInfos = this.Assets.children.map((slot) => new AssetInfo(slot));
    // The list is kept in a field, because `OnClose` must remove exactly the listeners that were
    // added here.
    this.events = notAutoRefresh
      ? [OnForceUpdateAsset]
      : [OnForceUpdateAsset, OnBagChanged, OnNeedCheckRedPoint];
    for (const event of this.events) EventManager.AddListener(event, this.OnBagRefresh, this);
  }

  override OnClose(): void {
    for (const event of this.events) EventManager.RemoveListener(event, this.OnBagRefresh, this);
  }

  /** Shows an item in each slot, and hides the remaining slots. */
  SetArrayID(itemIds: readonly number[]): void {
    this.assetInfos.forEach((slot, i) => {
      const id = itemIds[i];
      // With two ids and three slots, the third `id` is undefined and its slot is hidden. An id of
      // 0 hides a slot as well, and ids beyond the last slot are ignored.
      if (id) slot.Show(id);
      else slot.Hide();
    });
    this.OnBagRefresh();
  }

  OnBagRefresh(): void {
    for (const slot of this.assetInfos) slot.Refresh();
    const stamina = this.assetInfos.find((slot) => slot.itemID === POWER);
    const isGrowing = APP.DATA.ItemBag.GetCount(POWER) < maxStamina();
    // The countdown disappears when stamina is full, and also when no slot of this bar shows
    // stamina.
    this.showCountdown(isGrowing ? stamina?.node : undefined);
  }

  /** Shows the time until the next point of stamina, below the slot with the stamina. */
  private showCountdown(slot: Node | undefined): void {
    const { node } = this.UITimer;
    node.active = slot !== undefined;
    if (!slot) return;
    // The label becomes a child of the slot, so the position below is relative to that slot.
    node.parent = slot;
    node.setPosition(0, COUNTDOWN_Y);
    eachSecond(this.UITimer, () => {
      // Both times are read again on each tick, so that the countdown follows a new
      // `LastRecoverTime`.
      const { LastRecoverTime, RecoverTime } = APP.DATA.Energy;
      this.UITimer.text = APP.TIME.S2MS(LastRecoverTime + RecoverTime - APP.TIME.Now());
    });
  }
}

registerComponent('UIAssets', UIAssets);

function maxStamina(): number {
  const { AddMaxEnergy } = PrivilegeSubType;
  const isLarger = APP.DATA.Operation.CheckPrivilege(AddMaxEnergy);
  const { Ins } = ResTablesConfig;
  // With the privilege, its value replaces the normal cap; it isn't added to it.
  return Number(isLarger ? Ins.getPrivilegeData(AddMaxEnergy) : Ins.getTableParaById(Parameter.EnergyCap));
}
