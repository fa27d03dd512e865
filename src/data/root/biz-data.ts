import { C2S_Flush, S2C_Flush } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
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
import { listen } from './listeners.ts';

/** The client's copy of the signed-in player's account: made once, emptied at each sign-out. */
export class BIZData extends BIZBase {
  /** While the account is being loaded: its level is no news then. */
  firstLogin = true;
  /** The account is there, and what needs it has begun. */
  IsInGame = false;
  /** Seconds since 1970; 0 before the sign-in. */
  serverOpenTime = 0;
  sid: number | undefined;
  /** Where another game is open: asks for its data, too, before the screens show what a restored link has brought. */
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
    listen(this);
    GangManager.getInstance().SetListener();
  }

  /** Asks the server for everything, and calls back when all has come. */
  GetPlayerInfo(done?: () => void): void {
    this.firstLogin = true;
    const socket = GameSocket.Ins;
    const go = () => {
      this.firstLogin = false;
      const isRestored = this.IsInGame;
      const goOn = () => {
        // What was asked for before the link broke may have been done.
        if (isRestored) APP.BIZ.Focus?.Refresh();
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

  /** Begins what needs a filled account; a link that was only restored finds it running. */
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

  /** The account plays elsewhere now: the player is told so, before the sign-in. */
  kickOut(userId: number): void {
    if (userId !== this.Role.id) return;
    closeMainLayer();
    showReturnCode(KICKED_OUT);
    this.Clear();
    GameSocket.Ins.closeSocket();
    SDKHandle.kickOut();
  }

  /** Nothing of this account may be seen by the next one. */
  override Clear(): void {
    this.IsInGame = false;
    shared.recordLevelUp = null;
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
