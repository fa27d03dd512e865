/*
 * Lights the red points for idle income, chat, friends, mail, tasks and the shop. Nearly all rules
 * answer at once from the player's data; the one for chests gets its answer through a callback and
 * lights its point itself. No group here is locked as a whole, so a rule that depends on an
 * unlocked function has to check that itself, as the one for monsters does.
 */
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { RedPointType as Type } from '../core/enums/red-point-type.ts';
import { NotifyType } from '../core/enums/social.ts';
import { TaskGroup } from '../core/enums/task-group.ts';
import { TaskKind } from '../data/activity/task-manager.ts';
import { GangManager } from '../data/guild/gang-manager.ts';
import { ChatManager } from '../data/social/chat-manager.ts';
import { hasTaskReward, isOpen, light, ruleGroup } from './rules.ts';

/** Tickets for ten draws at once. */
const TEN = 10;

export const idling = ruleGroup({
  chests: () => {
    // The stages arrive as the callback's argument, not as a return value, so the point can't be
    // handed to the group.
    APP.DATA.Stage.GetProgressRewardAvailableStages(
      ({ length }) => length > 0 && light([Type.Home_Bottom_Battle]),
    );
    // Tells the group that there is nothing more to light.
    return null;
  },
  idleReward: () => APP.DATA.Stage.CheckIsMaxAfkTime() && [Type.Home_Afk_Raid],
});

const chats = () => ChatManager.getInstance();
/**
 * Messages in the channel that the player is looking at count as read and light nothing.
 */
const isRead = (channel: NotifyType) => chats().isInSpecificChannelNow(channel);

export const chat = ruleGroup({
  serverChat: () =>
    chats().chatWorldRed && !isRead(NotifyType.BenFu) && [Type.Chat_World, [Type.Chat_Tab, 1]],
  privateChat: () =>
    chats().chatDMRed && !isRead(NotifyType.SiRen) && [Type.Chat_DirectMessage, [Type.Chat_Tab, 2]],
  // Membership is checked too, so a leftover mark of guild messages lights nothing for a player
  // without a guild.
  guildChat: () =>
    GangManager.getInstance().isJoinGang &&
    chats().chatGuildRed &&
    !isRead(NotifyType.Gang) && [Type.Chat_Guild, [Type.Chat_Tab, 3]],
});

export const social = ruleGroup({
  present: () => APP.DATA.Friends.HavePresent() && [Type.Friend_Present],
  friendRequest: () => APP.DATA.Friends.HaveReqFriend() && [Type.Friend_Request],
  letter: () => APP.DATA.MailCenter._isNewEmail && [Type.Email],
});

export const tasks = ruleGroup({
  dailyTask: () => hasTaskReward(TaskKind.Daily, TaskGroup.Daily) && [Type.Mission],
  monsterTask: () =>
    isOpen(FunctionType.MonsterIllust) &&
    hasTaskReward(TaskKind.Achievements, TaskGroup.Handbook) && [Type.Bases_CanGetMonsterIllustReward],
});

/**
 * Exactly `count` is enough: for ten draws, 9 tickets light nothing and 10 do.
 */
const hasTickets = (ticket: ItemIDEnum, count: number) => APP.DATA.ItemBag.GetCount(ticket) >= count;

export const shop = ruleGroup({
  // Either pool will do. A pool without data counts as having no free draw.
  freeDraw: () =>
    [1, 2].some((pool) => (APP.DATA.DrawCard.cardPoolData[pool]?.fAdNum ?? 0) > 0) && [[Type.Shop_Tap, 0]],
  tenDraws: () =>
    hasTickets(ItemIDEnum.NormalGemTicket, TEN) && [[Type.Shop_Tap, 0], Type.Shop_CanNormalGachaTen],
  tenBetterDraws: () =>
    hasTickets(ItemIDEnum.AdvancedGemTicket, TEN) && [[Type.Shop_Tap, 0], Type.Shop_CanAdvanceGachaTen],
  monthCard: () => isCardRewardWaiting() && [[Type.Shop_Tap, 3]],
  freeGoods: () => APP.DATA.Shops.CheckRed() && [[Type.Shop_Tap, 1]],
});

/**
 * A card counts only if the table knows it, its state is 1, `awarded` is true and its daily reward
 * isn't empty. So state 1 with `awarded` false lights nothing.
 */
function isCardRewardWaiting(): boolean {
  const { Ins } = ResTablesConfig;
  return Object.values(APP.DATA.Operation.week_month).some(({ recharge_id, state, awarded }) => {
    // An id that isn't in the table gives undefined, which must be ruled out before `dayGet` is
    // read.
    const card = Ins.getTableByName('TableVipYK')[recharge_id];
    return card && state === 1 && awarded && Ins.getRewardById(card.dayGet).length > 0;
  });
}
