/*
 * Turns the server's guild messages into calls on the `GangManager`, then informs the screens
 * through events and the player through toasts. Many replies have to pass a check of `ret` first;
 * the others are applied as they come or check it themselves. Several handlers share the flag
 * `isJoinGang`: leaving, joining and being removed change it, and the player's own guild info is
 * treated differently depending on it.
 */
import {
  type Guild,
  type Heard,
  type OpGuild,
  type OpGuildMember,
  type Plain,
  S2C_AddGuildFund,
  S2C_CutTeamBuyPrice,
  S2C_GetGuildApplication,
  S2C_GetGuildAward,
  S2C_GetGuildBossInfo,
  S2C_GetGuildDetails,
  S2C_GetGuildMember,
  S2C_GetTeamBuyInfo,
  S2C_GetUserGuildInfo,
  S2C_GuildApplication,
  S2C_GuildCheckApplication,
  S2C_GuildDismiss,
  S2C_GuildKick,
  S2C_GuildLeave,
  S2C_GuildPromote,
  S2C_GuildTransfer,
  S2C_LeaderImpeachment,
  S2C_SetGuildAutoCheck,
  S2C_SetGuildMessage,
  S2C_SimpleGuildChangedNotify,
  S2C_UpdateTeamBuyInfo,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { GuildText } from '../../core/enums/social.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { toast } from '../../net/feedback.ts';
import { hear, hearRefusals } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import type { GangManager } from './gang-manager.ts';
import { GuildBuyInfoVo } from './guild-buy-vo.ts';

const SUCCESS = 1;

/**
 * Maps the `type` of a changed text to the field of the guild that holds it. Other types give
 * undefined at run time, so the result has to be checked.
 */
const TEXTS: Readonly<Record<number, keyof Guild>> = {
  [GuildText.Announcement]: 'announcement',
  [GuildText.Declaration]: 'declaration',
  [GuildText.Name]: 'name',
};

const fire = EventManager.TriggerListener;

/** Passes all messages about guilds to the manager. Called once. */
export function subscribeGuildMessages(manager: GangManager): void {
  /** Subscribes to a message, and ignores it if its own field `ret` reports a failure. */
  const succeeded = <T extends { ret?: number }>(heard: Heard<T>, apply: (message: Plain<T>) => void) =>
    hear(heard, (message) => {
      // A reply without `ret` is dropped too, as undefined isn't `SUCCESS`. The cast is needed
      // because the compiler can't see the field through the generic `Plain<T>`.
      if ((message as { ret?: number }).ret === SUCCESS) apply(message);
    });

  hearRefusals(S2C_GuildKick, S2C_GuildDismiss, S2C_LeaderImpeachment, S2C_CutTeamBuyPrice);

  // The player's own guild

  hear(S2C_GetUserGuildInfo, ({ joined, guild_info }) => {
    // The comparison with false is strict: outside a reload, a message without `joined` leaves the
    // membership as it is. During a reload, a missing `joined` counts as not being a member.
    if (APP.DATA.isReloading) reload(manager, joined);
    else if (joined === false && manager.getMyGuildVo()) manager.forgetMembership();
    // The old guild must be dropped before `refushUserGuildVoData` stores the new data below.
    if (joined && !manager.isJoinGang) {
      manager.forgetGuild();
      fire(EventType.OnJoinGuild);
    }
    manager.isJoinGang = joined ?? manager.isJoinGang;
    if (!guild_info) return;
    // Relies on the flag set just above. For a member, a missing field turns the red dot off.
    if (manager.isJoinGang) manager.applicationRed = guild_info.has_applicaiton ?? false;
    manager.refushUserGuildVoData(guild_info);
    fire(EventType.UPDATEOWNGANGINFO);
  });
  succeeded(S2C_GuildLeave, () => {
    manager.isJoinGang = false;
    fire(EventType.OnQuitGuild);
    toast(10849, 1); // 退出成功
  });
  hear(S2C_SimpleGuildChangedNotify, ({ guild, member }) => {
    if (guild) onGuildChange(manager, guild);
    if (member) onMemberChange(manager, member);
  });
  // The check is for a known type, not for the content, so an empty text is passed on as well. For
  // `GuildText.Name` and the content "Owls", the manager gets `{ name: 'Owls' }`.
  succeeded(S2C_SetGuildMessage, ({ type = 0, content = '' }) => {
    const text = TEXTS[type];
    if (text) manager.refushGuildVoData({ [text]: content });
    toast(10850, 1); // 修改成功
    audioManager.playEffect('sound_change');
    fire(EventType.UPDATEOWNGANGINFO);
  });
  succeeded(S2C_AddGuildFund, ({ guild_fund = 0 }) => manager.refushGuildFund(guild_fund));
  succeeded(S2C_GetGuildAward, ({ awards }) => showAwards(awards));
  succeeded(S2C_SetGuildAutoCheck, ({ auto_check }) => {
    // The reply names the field `auto_check`, but the player's record keeps it as
    // `auto_check_app`.
    manager.refushUserGuildVoData({ auto_check_app: auto_check });
    toast(1000314); // 审批设置已修改
  });

  // Members and applications

  succeeded(S2C_GetGuildMember, ({ members }) => manager.setMyGuildMember(members));
  succeeded(S2C_GuildPromote, () => toast(1000058)); // 操作成功
  succeeded(S2C_GuildTransfer, () => toast(1000058)); // 操作成功
  succeeded(S2C_GetGuildApplication, ({ applications }) => manager.setApplyListInfo(applications));
  // Uses `hear` instead of `succeeded` because a failure must fire the event as well, then with
  // the argument 1. One reply can settle several applications, but the toast names just the first
  // user.
  hear(S2C_GuildCheckApplication, (reply) => {
    const { ret, userName: [name] = [], application_ids = [] } = reply;
    if (ret !== SUCCESS) return fire(EventType.DEALGANGAPPLYLIST, 1);
    if (name !== undefined) toast(name + textOf(10848), 1); // 加入公会
    manager.delSomeApplyListInfo(application_ids);
    fire(EventType.DEALGANGAPPLYLIST);
  });

  // Other guilds

  succeeded(S2C_GetGuildDetails, ({ guild, member }) => {
    manager.setOthGuildData(guild);
    manager.setOthGuildMember(member);
  });
  succeeded(S2C_GuildApplication, ({ guild_id = 0 }) => {
    manager.change_has_application(guild_id);
    fire(EventType.GUILDAPPLICATION);
  });

  // Guild boss and group purchase

  hear(S2C_GetGuildBossInfo, (message) => {
    manager.getGuildBossInfo().refushData(message);
    fire(EventType.OnGuildBossChange);
  });
  hear(S2C_GetTeamBuyInfo, (message) => {
    // The full info replaces the record, while an update is merged into it. With three members on
    // record, a full message listing one leaves a `counter` of 1; an update with one new member
    // makes it 4.
    manager.buyInfo = GuildBuyInfoVo.createVo(message);
    fire(EventType.OnGuildBuyInfoChange);
  });
  hear(S2C_UpdateTeamBuyInfo, (message) => {
    // An update may come before the full info. It then fills a new record whose other fields stay
    // at their defaults.
    manager.buyInfo ??= new GuildBuyInfoVo();
    manager.buyInfo.refushData(message);
    fire(EventType.OnGuildBuyInfoChange);
  });
}

/** After a lost connection, the player may have another guild or none. Loads the guild again if it was shown. */
function reload(manager: GangManager, isMember = false): void {
  // Has to be read before the membership is forgotten. Without a guild on record, there is neither
  // an event nor a request.
  const wasShown = manager.getMyGuildVo() !== null;
  manager.forgetMembership();
  if (!wasShown) return;
  if (!isMember) fire(EventType.OnQuitGuild);
  else
    manager.C2S_QueryGuildMall(() => {
      // These wait for the callback, so that screens don't redraw from the data just forgotten.
      fire(EventType.UPDATEOWNGANGINFO);
      fire(EventType.UPDATEOWNGANGMEMBER);
    });
}

function onGuildChange(manager: GangManager, change: Plain<OpGuild>): void {
  const { insert = [], update = [], delete: gone = [] } = change;
  if (insert.length > 0) toast(1000092, 1); // 您已加入公会!
  if (update.length > 0) {
    // The first entry is taken as the player's own guild; further ones are ignored.
    manager.refushGuildVoData(update[0]);
    fire(EventType.UPDATEOWNGANGINFO);
  }
  if (gone.length > 0) {
    manager.clearMyGuild();
    toast(1000313, 1); // 公会已解散！
  }
}

function onMemberChange(manager: GangManager, change: Plain<OpGuildMember>): void {
  const { insert = [], update = [], delete: gone = [] } = change;
  const own = APP.DATA.Role.id;
  if (insert.some(({ uid }) => uid === own)) {
    toast(1000092, 1); // 您已加入公会!
    // While this is set, a later `S2C_GetUserGuildInfo` with `joined` doesn't drop the guild or
    // fire `OnJoinGuild`.
    manager.isJoinGang = true;
  }
  manager.addMyGuildMember(insert);
  manager.updateMyGuildMember(update);
  // For the own id 7 and `gone` of [5, 7, 9], only 5 is passed on. If the own id comes first, the
  // list is empty.
  const wasRemoved = gone.includes(own);
  // Ids after the player's own are ignored: a removed player isn't informed about the others.
  manager.delMyGuildMember(wasRemoved ? gone.slice(0, gone.indexOf(own)) : gone);
  if (wasRemoved) {
    toast(1000091, 1); // 您已被踢出公会!
    manager.isJoinGang = false;
    fire(EventType.UITASK_BEQUITGANG);
  }
  // Comes after all three changes to the list, so that the count includes them.
  manager.countMembers();
  fire(EventType.UPDATEOWNGANGMEMBER);
}
