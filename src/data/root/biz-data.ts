import { C2S_Flush, S2C_Flush } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { closeMainLayer } from '../../net/feedback.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { KICKED_OUT, showReturnCode } from '../../net/socket/return-codes.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { registerController } from '../../ui/controller/registry.ts';
import { shared } from '../../ui/toolbox/shared.ts';
import { Energy } from '../account/energy.ts';
import { HeadFrame } from '../account/head-frame.ts';
import { ItemBag } from '../account/item-bag.ts';
import { Role } from '../account/role.ts';
import { ActivityManager } from '../activity/activity-manager.ts';
import { TaskManager } from '../activity/task-manager.ts';
import { DrawCard } from '../gacha/draw-card.ts';
import { GemsBag } from '../gems/gems-bag.ts';
import { CoreData } from '../growth/core-data.ts';
import { EquipmentBag } from '../growth/equipment-bag.ts';
import { PetData } from '../growth/pet-data.ts';
import { Skin } from '../growth/skin.ts';
import { WallData } from '../growth/wall-data.ts';
import { WeaponSkinData } from '../growth/weapon-skin-data.ts';
import { GangManager } from '../guild/gang-manager.ts';
import { Operation } from '../shop/operation.ts';
import { RechargeShop } from '../shop/recharge-shop.ts';
import { Shops } from '../shop/shops.ts';
import { ArenaData } from '../social/arena-data.ts';
import { ChatManager } from '../social/chat-manager.ts';
import { Friends } from '../social/friends.ts';
import { MailCenter } from '../social/mail-center.ts';
import { Rank } from '../social/rank.ts';
import { StageData } from '../stages/stage-data.ts';
import { subscribePlayerMessages } from './player-messages.ts';
import { refreshWithTime } from './refresh-with-time.ts';

/** `APP.DATA`: the client's copy of the player's account. Each sign-out clears it. */
export class BIZData extends BIZBase {
  /** True while the account is loading. Its level must not count as a level-up then. */
  firstLogin = true;
  /** The account has loaded. */
  IsInGame = false;
  /**
   * The account is loading again after a lost connection. Records that otherwise add what arrives begin anew then, as
   * requests whose replies were lost may have changed anything.
   */
  get isReloading(): boolean {
    return this.IsInGame && this.firstLogin;
  }
  /** When the server has opened, in seconds since 1970; 0 before the sign-in. */
  serverOpenTime = 0;
  sid: number | undefined;
  /** Set by the card game while it is open: loads its own data after a reconnect, before the screens refresh. */
  LoadMore: ((done: () => void) => void) | null = null;
  GongGao: { Title: string; Msg: string; Date: string }[] = [];

  PetData = new PetData();
  WeaponSkinData = new WeaponSkinData();
  Role = new Role();
  ItemBag = new ItemBag();
  Stage = new StageData();
  Energy = new Energy();
  HeadFrame = new HeadFrame();
  EquipmentBag = new EquipmentBag();
  GemsBag = new GemsBag();
  Shops = new Shops();
  MailCenter = new MailCenter();
  Rank = new Rank();
  Friends = new Friends();
  RechargeShop = new RechargeShop();
  Operation = new Operation();
  Skin = new Skin();
  Wall = new WallData();
  Core = new CoreData();
  Arena = new ArenaData();
  DrawCard = new DrawCard();

  override OnActive(): void {
    this.Arena.Init();
    subscribePlayerMessages(this);
    refreshWithTime(this);
    GangManager.getInstance().SetListener();
  }

  /** Loads all data of the account. `done` runs when they have arrived. */
  GetPlayerInfo(done?: () => void): void {
    this.firstLogin = true;
    const socket = GameSocket.Ins;
    const go = () => {
      this.firstLogin = false;
      const isRestored = this.IsInGame;
      const goOn = () => {
        // Also what the sign-in doesn't send may have changed.
        if (isRestored) {
          this.Stage.forgetDetails();
          ChatManager.getInstance().forgetMessages();
          this.MailCenter.reload();
          EventManager.TriggerListener(EventType.OnBagChanged);
          APP.BIZ.Focus?.Refresh();
        }
        socket.enterState('live');
        done?.();
      };
      if (!isRestored) this.OnUserInited();
      if (isRestored && this.LoadMore) this.LoadMore(goOn);
      else goOn();
    };
    socket.enterState('loading');
    socket.send(C2S_Flush.id, null, S2C_Flush.id, go, false, (ret) => {
      if (ret !== undefined) socket.tryAgain();
    });
  }

  /** Starts what needs a loaded account. Not repeated after a reconnect. */
  OnUserInited(done?: () => void): void {
    this.Stage.UpdateAfkTimer();
    this.Friends.SetData();
    this.MailCenter.SetData();
    this.Shops.Init();
    this.IsInGame = true;
    done?.();
  }

  SetSever({ serverId, startDate }: { serverId: number; startDate: number }): void {
    this.sid = serverId;
    this.serverOpenTime = startDate;
  }

  /** The account has signed in elsewhere: signs out and says so. */
  kickOut(userId: number): void {
    if (userId !== this.Role.id) return;
    closeMainLayer();
    showReturnCode(KICKED_OUT);
    this.Clear();
    GameSocket.Ins.closeSocket();
    SDKHandle.kickOut();
  }

  /** Clears all data, so that the next account doesn't see them. */
  override Clear(): void {
    this.IsInGame = false;
    shared.recordLevelUp = null;
    shared.lateRewards = [];
    shared.boughtCards = [];
    shared.LimitActPopUp = true;
    this.DrawCard.Clear();
    this.PetData.Clear();
    this.WeaponSkinData.Clear();
    this.Role.Clear();
    this.ItemBag.Clear();
    this.Stage.Clear();
    this.Energy.Clear();
    this.EquipmentBag.Clear();
    this.GemsBag.Clear();
    this.Shops.Clear();
    this.MailCenter.Clear();
    this.Friends.clear();
    this.RechargeShop.Clear();
    this.Operation.Clear();
    this.Skin.Clear();
    this.Wall.Clear();
    this.Core.Clear();
    this.Arena.Clear();
    this.HeadFrame.Clear();
    this.Rank.Clear();
    TaskManager.getInstance().clear();
    ActivityManager.getInstance().clear();
    ChatManager.getInstance().clear();
    GangManager.getInstance().clear();
    APP.Helper.GemHelper.SetSchema({});
    APP.Helper.RedPointHelper.Clear();
    APP.GUIDE.Clear();
  }
}

registerController('BIZData', BIZData);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZData: BIZData;
  }
}

declare module '../../core/app.ts' {
  interface PlayerData extends BIZData {}
}
