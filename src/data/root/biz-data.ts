import { decodeS2C_GetStage, encodeID, plain } from '../../codec/index.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { registerController } from '../../ui/controller/registry.ts';
import { Energy } from '../account/energy.ts';
import { HeadFrame } from '../account/head-frame.ts';
import { ItemBag } from '../account/item-bag.ts';
import { Role } from '../account/role.ts';
import { DrawCard } from '../gacha/draw-card.ts';
import { GemsBag } from '../gems/gems-bag.ts';
import { CoreData } from '../growth/core-data.ts';
import { EquipmentBag } from '../growth/equipment-bag.ts';
import { PetData } from '../growth/pet-data.ts';
import { Skin } from '../growth/skin.ts';
import { WallData } from '../growth/wall-data.ts';
import { WeaponSkinData } from '../growth/weapon-skin-data.ts';
import { Operation } from '../shop/operation.ts';
import { RechargeShop } from '../shop/recharge-shop.ts';
import { Shops } from '../shop/shops.ts';
import { ArenaData } from '../social/arena-data.ts';
import { Friends } from '../social/friends.ts';
import { MailCenter } from '../social/mail-center.ts';
import { Rank } from '../social/rank.ts';
import { StageData } from '../stages/stage-data.ts';

/** The client's copy of the signed-in player's account: made once, emptied at each sign-out. */
export class BIZData extends BIZBase {
  /** Seconds since 1970; 0 before the sign-in. */
  serverOpenTime = 0;
  sid: number | undefined;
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
    GameSocket.Ins.setAlwaysListener(encodeID.S2C_GetStage, (bytes) =>
      this.Stage.SetData(plain(decodeS2C_GetStage(bytes))),
    );
  }

  /** Asks the server for everything, and calls back when all has come. */
  GetPlayerInfo(done?: () => void): void {
    GameSocket.Ins.send(encodeID.C2S_Flush, null, encodeID.S2C_Flush, done);
  }

  SetSever({ serverId, startDate }: { serverId: number; startDate: number }): void {
    this.sid = serverId;
    this.serverOpenTime = startDate;
  }
}

registerController('BIZData', BIZData);

declare module '../../core/app.ts' {
  interface PlayerData extends BIZData {}
}
