import { C2S_AddOrDelTalkList } from '../../codec/index.ts';
import { FunctionType } from '../../core/enums/function-type.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { confirm, toast } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { report } from '../ground/requests.ts';
import { word } from '../ground/words.ts';
import { FastGetConfig } from '../tables/draws.ts';
import { FunctionType as Here } from '../tables/enums/functions.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ShopItemConfig } from '../tables/shops.ts';
import { FunctionOpenConfig, NewBuffConfig } from '../tables/stages.ts';
import { showAwards } from './show-awards.ts';
import type { Goods } from './widgets/goods-cell.ts';

// From any screen to the one that helps.

/** What an item is, and where it comes from. Whoever needs a number of it can sweep stages for them there. */
export function ShowItemDetails(itemId: number, withGetWays = true, needed = 0): void {
  const details = APP.BIZ.Additive('BIZDialogItemDetail', itemId, withGetWays);
  if (needed) details?.SetSweepTargetItemCount(needed);
}

// --- Money

/** 1 leads to the diamonds, all else to the tickets that pay for packages. */
export function GotoBuyTicket(kind: number): void {
  APP.BIZ.Active(kind === 1 ? 'BIZRecharge' : 'BIZShopTicket');
}

export const GoToRecharge = (): void => GotoBuyTicket(1);

export const GoToRechargeDialog = (): void => confirm(word('no_diamond_goto_recharge'), GoToRecharge);

export const GotoBuyTicketDialog = (): void => confirm(word('ticket_not_enough'), () => GotoBuyTicket(2));

// --- Whatever is missing

type Row = InstanceType<typeof FastGetConfig>;

const shopIsOpen = (isSilent = false) =>
  APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Shop, isSilent);

function use(itemId: number, done?: () => void): void {
  const show = ({ award }: { award: Goods[] }) => {
    done?.();
    showAwards(award);
  };
  APP.Helper.BagHelper.UseItem(itemId, show, true);
}

/** By the `JumpType` of the item's row. */
const ROADS: Readonly<Record<number, (row: Row, done?: () => void) => void>> = {
  /** A shop's page. */
  1: ({ Param1, Param2 }) => APP.Helper.ConditionHelper.Goto(FunctionType.Shop, Param1, Param2),
  /** Goods of a shop. */
  2: ({ Param1, Param2 }) => {
    const ware = ShopItemConfig.Get(Param2);
    if (ware && shopIsOpen()) APP.BIZ.Additive('BIZBuyItemDetails', ware, Param1);
  },
  3: GoToRechargeDialog,
  /** Something in the bag that holds it, or the ways to it. */
  4: ({ ItemID, Param1 }, done) =>
    APP.DATA.ItemBag.GetCount(Param1) ? use(Param1, done) : ShowItemDetails(ItemID),
  /** The same, or the way to that. */
  5: ({ Param1 }, done) => (APP.DATA.ItemBag.GetCount(Param1) ? use(Param1, done) : FastGet(Param1)),
  6: GotoBuyTicketDialog,
};

/** Tickets of events lie beside the machines that take them. */
const EVENTS: Readonly<Record<number, Here>> = {
  [ItemIDEnum.CloneTicket]: Here.CloneAct,
  [ItemIDEnum.RedEquipTicket]: Here.RedEquipAct,
  [ItemIDEnum.PetActTicket]: Here.PetAct,
  [ItemIDEnum.LotteryTicket]: Here.Lottery,
};

/** Leads to what the player lacks. `done` hears when he has got it on the spot. */
export function FastGet(itemId: number, done?: () => void): void {
  const row = FastGetConfig.Get(itemId);
  const road = row && ROADS[row.JumpType];
  const event = EVENTS[itemId];
  if (road) road(row, done);
  else if (event && FunctionOpenConfig.Get(event)?.JumpTo !== APP.BIZ.Focus?.Name)
    APP.Helper.ConditionHelper.Goto(event);
  else ShowItemDetails(itemId);
}

// --- People and explanations

/** The other one takes somebody off the list. */
const ADD = 1;

/** Opens the chat with one player, who needn't be known: it shows him as soon as he is on the list of partners. */
export const ChatWithOne = (playerId: number): void => {
  const { Friends } = APP.DATA;
  if (!Friends.getRecFriendById(playerId)) {
    report(C2S_AddOrDelTalkList, { id: playerId, oper: ADD });
    Friends.GetFriendsData();
  }
  APP.BIZ.Additive('BIZChat', NotifyType.SiRen, playerId);
};

/** Somebody steps forward whom the player hasn't met before. */
export const CardFirstShow = (story: { BeforePara: number }, then?: () => void): void => {
  APP.BIZ.Additive('BIZCardFirstShow', story, then);
};

/** What has to be done before a function opens. */
export function GetFunctionConditionWord(functionId: number): string {
  const row = FunctionOpenConfig.Get(functionId);
  if (!row) return '';
  return APP.Helper.ConditionHelper.GetConditionContent(row.OpenCondition, row.OpenParam1, row.OpenParam2);
}

/** What a package holds. */
export const ShowShopGiftDetail = (packageId: number): void => {
  APP.BIZ.Additive('BIZGiftDetail', packageId);
};

export function ShowCommonBuffDesc(buffId: number): void {
  const buff = NewBuffConfig.Get(buffId);
  if (buff) toast(`${buff.name}：${buff.desc}`, 2);
}
