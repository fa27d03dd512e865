/*
 * Keeps the player's record as the server's messages change it, and tells the screens through
 * events. `OpData` merges user messages, selects the player's storage keys by the id, and handles
 * a level-up before its events. VIP data, purchases and privileges arrive in messages of their
 * own. Coins and diamonds aren't stored here but read from `ItemBag`.
 */
import type {
  OpRecharge,
  OpTurnTable,
  OpVip,
  Plain,
  PrerogtiveShop,
  S2C_GetRecharge,
  User,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId, DEFAULT_FRAME } from '../../core/enums/default-looks.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { CustomMap } from '../../core/maps/custom-map.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { ShowLevelUpWhenFree, TryRecordLevelUp } from '../../ui/rewards/held-level-up.ts';

const REPORT_LEVEL = 2;

/** The player's character: name, level, looks, payments. Times are in seconds since 1970. */
export class Role {
  id = 0;
  name = '';
  /** 0 before the account has loaded. */
  level = 0;
  exp = 0;
  /** Computed by the server. */
  power = 0;
  sid = 0;
  server_name = '';
  create_time = 0;
  create = 0;
  offline = 0;
  /** Item id of the character or one of its costumes. */
  head = 0;
  frame = 0;
  /** Number of name changes; null if the server doesn't count them. */
  renamings: number | null = null;

  vip = 0;
  vipExp = 0;
  awarded_gift_ids: number[] = [];
  monthcard_dayreward_nexttime = 0;
  luckRickData: Plain<OpTurnTable> | null = null;
  private rechargedIds: number[] = [];
  private privileges = new CustomMap<Plain<PrerogtiveShop>>();

  get diamond(): number {
    return APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);
  }

  /** Fields that are missing in the message keep their values, except experience. */
  OpData(user: Plain<User> | undefined): void {
    if (!user) return;
    // Must be taken before the message is copied over the fields, or no rise could be seen.
    const before = { id: this.id, level: this.level };
    Object.assign(this, user);
    this.exp = user.exp ?? 0;
    this.head ||= CharacterBaseId;
    this.frame ||= DEFAULT_FRAME;
    // Has to follow the copy, because storage keys of the player start with this id.
    APP.PlayerPrefsManager.SetPlayerID(this.id);
    // A message without a level, such as one with only experience, updates the fields but causes
    // no report and no event.
    if (user.level === undefined) return;
    // With the same id, 3 to 5 is a level-up. A rise from 0 is the first load, and another id is
    // another character.
    if (before.id === this.id && before.level > 0 && before.level < this.level) {
      TryRecordLevelUp(before.level);
      ShowLevelUpWhenFree();
    }
    if (!APP.DATA.firstLogin) SDKHandle.sdkReportRoleInfo(REPORT_LEVEL);
    // The events come last, so listeners read the complete record.
    EventManager.TriggerListener(EventType.OnLevelChange);
    EventManager.TriggerListener(EventType.OnTeamInfoChange);
    EventManager.TriggerListener(EventType.OnUserInfoChange);
  }

  OpDataVip({ update }: Plain<OpVip>): void {
    if (!update) return;
    // Unlike in `OpData`, a missing field doesn't keep its value but is reset.
    this.vip = update.level ?? 0;
    this.vipExp = update.exp ?? 0;
    this.awarded_gift_ids = update.awarded_gift_ids ?? [];
    this.monthcard_dayreward_nexttime = update.monthcard_dayreward_nexttime ?? 0;
    EventManager.TriggerListener(EventType.Refush_User_Vip);
  }

  SetDataRecharge({ recharge_ids = [] }: Plain<S2C_GetRecharge>): void {
    // Keeps the array of the message itself, and `OpDataRecharge` appends to it.
    this.rechargedIds = recharge_ids;
  }

  OpDataRecharge({ recharge_id = [] }: Plain<OpRecharge>): void {
    if (!recharge_id.length) return;
    this.rechargedIds.push(...recharge_id);
    EventManager.TriggerListener(EventType.OnRechargeTicketSuccess, recharge_id);
  }

  IsFirstRecharge(rechargeId: number): boolean {
    return !this.rechargedIds.includes(rechargeId);
  }

  /** A renewed privilege replaces the old one. */
  setPrerogtiveData(entries: Plain<PrerogtiveShop>[]): void {
    for (const entry of entries) this.privileges.add(entry.id ?? 0, entry, undefined, true);
    if (entries.length) EventManager.TriggerListener(EventType.REFUSH_VIPTEQUAN_INFO);
  }

  getPrerogtiveData(): CustomMap<Plain<PrerogtiveShop>> {
    return this.privileges;
  }

  Clear(): void {
    // The object stays the same, so references to it remain valid. The map of privileges is
    // exchanged, so one fetched earlier with `getPrerogtiveData` is no longer updated.
    Object.assign(this, new Role());
  }

  // Not called in this client

  get gold(): number {
    return APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN);
  }
}
