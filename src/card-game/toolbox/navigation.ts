import { C2S_AddOrDelTalkList } from '../../codec/index.ts';
import { FunctionType } from '../../core/enums/function-type.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { confirm } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { report } from '../ground/requests.ts';
import { toast } from '../ground/toast.ts';
import { word } from '../ground/words.ts';
import { FastGetConfig } from '../tables/draws.ts';
import { FunctionType as Here } from '../tables/enums/functions.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ShopItemConfig } from '../tables/shops.ts';
import { FunctionOpenConfig, NewBuffConfig } from '../tables/stages.ts';
import { showAwards } from './show-awards.ts';
import type { Goods } from './widgets/goods-cell.ts';

// Navigation: opens the screen that helps with a missing item, a player or an explanation.

/**
 * Shows what an item is and where it comes from. With `needed`, stages can be swept there until the player has
 * that many in all.
 */
export function ShowItemDetails(itemId: number, withGetWays = true, needed = 0): void {
  const details = APP.BIZ.Additive('BIZDialogItemDetail', itemId, withGetWays);
  if (needed) details?.SetSweepTargetItemCount(needed);
}

// --- Money

/** 1 opens the shop for diamonds, any other kind the shop for tickets that pay for packages. */
export function GotoBuyTicket(kind: number): void {
  APP.BIZ.Active(kind === 1 ? 'BIZRecharge' : 'BIZShopTicket');
}

export const GoToRecharge = (): void => GotoBuyTicket(1);

export const GoToRechargeDialog = (): void => confirm(word('no_diamond_goto_recharge'), GoToRecharge);

export const GotoBuyTicketDialog = (): void => confirm(word('ticket_not_enough'), () => GotoBuyTicket(2));

// --- Missing items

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

/** How to get an item, by the `JumpType` of its row. */
const WAYS_TO_GET: Readonly<Record<number, (row: Row, done?: () => void) => void>> = {
  /** Opens a page of a shop. */
  1: ({ Param1, Param2 }) => APP.Helper.ConditionHelper.Goto(FunctionType.Shop, Param1, Param2),
  /** Opens the purchase of an item. */
  2: ({ Param1, Param2 }) => {
    const ware = ShopItemConfig.Get(Param2);
    if (ware && shopIsOpen()) APP.BIZ.Additive('BIZBuyItemDetails', ware, Param1);
  },
  3: GoToRechargeDialog,
  /** Uses the item that contains it if the player has one, or shows its sources. */
  4: ({ ItemID, Param1 }, done) =>
    APP.DATA.ItemBag.GetCount(Param1) ? use(Param1, done) : ShowItemDetails(ItemID),
  /** Uses the item that contains it, or leads to the source of that item. */
  5: ({ Param1 }, done) => (APP.DATA.ItemBag.GetCount(Param1) ? use(Param1, done) : FastGet(Param1)),
  6: GotoBuyTicketDialog,
};

/** Events that use tickets: the ticket's source is the event itself. */
const EVENTS: Readonly<Record<number, Here>> = {
  [ItemIDEnum.CloneTicket]: Here.CloneAct,
  [ItemIDEnum.RedEquipTicket]: Here.RedEquipAct,
  [ItemIDEnum.PetActTicket]: Here.PetAct,
  [ItemIDEnum.LotteryTicket]: Here.Lottery,
};

/** Opens the source of an item that the player lacks. `done` runs if he gets the item at once. */
export function FastGet(itemId: number, done?: () => void): void {
  const row = FastGetConfig.Get(itemId);
  const road = row && WAYS_TO_GET[row.JumpType];
  const event = EVENTS[itemId];
  if (road) road(row, done);
  else if (event && FunctionOpenConfig.Get(event)?.JumpTo !== APP.BIZ.Focus?.Name)
    APP.Helper.ConditionHelper.Goto(event);
  else ShowItemDetails(itemId);
}

// --- Players and explanations

/** Adds a player to the list of chat partners; the other operation removes one. */
const ADD = 1;

/** Opens the private chat with a player. One who isn't a chat partner yet is added to the list first. */
export const ChatWithOne = (playerId: number): void => {
  const { Friends } = APP.DATA;
  if (!Friends.getRecFriendById(playerId)) {
    report(C2S_AddOrDelTalkList, { id: playerId, oper: ADD });
    Friends.GetFriendsData();
  }
  APP.BIZ.Additive('BIZChat', NotifyType.SiRen, playerId);
};

/** Introduces a card that the player meets for the first time. */
export const CardFirstShow = (story: { BeforePara: number }, then?: () => void): void => {
  APP.BIZ.Additive('BIZCardFirstShow', story, then);
};

/** The condition that unlocks a function, as text. */
export function GetFunctionConditionWord(functionId: number): string {
  const row = FunctionOpenConfig.Get(functionId);
  if (!row) return '';
  return APP.Helper.ConditionHelper.GetConditionContent(row.OpenCondition, row.OpenParam1, row.OpenParam2);
}

/** Shows the contents of a package. */
export const ShowShopGiftDetail = (packageId: number): void => {
  APP.BIZ.Additive('BIZGiftDetail', packageId);
};

export function ShowCommonBuffDesc(buffId: number): void {
  const buff = NewBuffConfig.Get(buffId);
  if (buff) toast(`${buff.name}：${buff.desc}`, 2);
}
