/*
 * Keeps what the client knows about the player's guild, the player's membership and other guilds
 * on display. Server messages and screens write through the setters, and a few methods send a
 * request and store its reply before they run the caller's callback. The guild, the own entry and
 * the member list arrive separately, so each can be null while another is filled. The red point
 * for applications follows the guild's record and triggers its event only when it really changes.
 */
import {
  C2S_GuildApplication,
  C2S_QueryGuild,
  C2S_QueryGuildMall,
  type Guild,
  type GuildApplication,
  type GuildMember,
  type Plain,
  type S2C_QueryGuild,
  type UserGuildInfo,
} from '../../codec/index.ts';
import { Parameter } from '../../config/parameter-ids.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { GangPosition, GuildQuery } from '../../core/enums/social.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Syntax, type TimeWindow } from '../../core/text/syntax.ts';
import { ask, askOnce } from '../../net/messages.ts';
import { ChatManager } from '../social/chat-manager.ts';
import { GuildBossVo } from './guild-boss-vo.ts';
import type { GuildBuyInfoVo } from './guild-buy-vo.ts';
import { subscribeGuildMessages } from './guild-messages.ts';
import { GuildApplicationVo, GuildMemberVo, GuildVo } from './guild-vo.ts';
import { UserGuildInfoVo } from './user-guild-info-vo.ts';

const APPLY = 1;

type Members = Map<number, GuildMemberVo>;

/**
 * Keeps the order of the list. If an id occurs twice, the later record wins but stays in the place
 * of the first.
 */
const byId = (wire: Plain<GuildMember>[]): Members =>
  new Map(wire.map((member) => [member.uid ?? 0, GuildMemberVo.createVo(member)]));

/** The player's guild, and other guilds that the player looks at. */
export class GangManager {
  private static instance: GangManager | undefined;

  /**
   * The instance is never replaced. `clear` empties it, so references to it stay valid.
   */
  static getInstance(): GangManager {
    GangManager.instance ??= new GangManager();
    return GangManager.instance;
  }

  /** The player is a member of a guild. */
  isJoinGang = false;
  /** Applications are waiting for an answer. */
  applicationRed = false;
  /**
   * Null without a deal, which counts as neither bargained nor bought.
   */
  buyInfo: GuildBuyInfoVo | null = null;

  private own: GuildVo | null = null;
  /**
   * Never null, but `forgetMembership` puts a new object here, so don't hold on to an old one.
   */
  private user = new UserGuildInfoVo();
  /**
   * The player's own entry, a separate object from the one in `members`. It can be there before
   * the list is loaded.
   */
  private self: GuildMemberVo | null = null;
  /** Null until the members have been loaded. */
  private members: Members | null = null;
  private applications: GuildApplicationVo[] = [];
  private boss: GuildBossVo | null = null;
  private other: GuildVo | null = null;
  private otherMembers: GuildMemberVo[] = [];
  private joinList: Plain<Guild>[] = [];
  private searchList: Plain<Guild>[] = [];

  SetListener(): void {
    subscribeGuildMessages(this);
  }

  /** Called when another account signs in. */
  clear(): void {
    this.forgetMembership();
    // Must be reset here, since `forgetMembership` leaves it as it is.
    this.isJoinGang = false;
    this.boss = null;
    this.buyInfo = null;
    this.other = null;
    this.otherMembers = [];
    this.joinList = [];
    this.searchList = [];
  }

  /** Removes the guild, and what the player has done for it. */
  forgetMembership(): void {
    this.forgetGuild();
    // Also drops the daily counters and taken boss rewards, which `forgetGuild` alone keeps.
    this.user = new UserGuildInfoVo();
  }

  /** Removes all data of the previous guild. */
  forgetGuild(): void {
    this.own = null;
    this.self = null;
    this.members = null;
    this.applications = [];
    // Set directly, so no red point event is triggered here.
    this.applicationRed = false;
    ChatManager.getInstance().forgetGuild();
  }

  // --- The player's guild

  /** Null until the guild has been loaded. */
  getMyGuildVo(): GuildVo | null {
    return this.own;
  }
  clearMyGuild(): void {
    this.own = null;
  }

  /**
   * Merges the given fields into the record and creates it if there is none. A partial change such
   * as `{ fund: 0, limit_lv: 5 }` keeps the name.
   */
  refushGuildVoData(wire?: Plain<Guild>): void {
    if (!wire) return;
    this.own ??= new GuildVo();
    this.own.refushData(wire);
    // Reads the merged record, not the message, because a partial change may say nothing about
    // applications.
    this.markApplications(this.own.has_application === 1);
  }
  /**
   * Unlike `refushGuildVoData`, this creates no record if the guild isn't loaded.
   */
  refushGuildFund(fund: number): void {
    this.own?.refushData({ fund });
  }

  /** Loads the guild and the player's own membership, which the guild hall needs. */
  C2S_QueryGuildMall(done: () => void): void {
    askOnce(C2S_QueryGuildMall, {}, ({ guild, member }) => {
      // Both parts are stored before `done` runs, so the callback can already read them.
      this.refushGuildVoData(guild);
      this.setSelfMember(member);
      done();
    });
  }

  getUserGuildInfo(): UserGuildInfoVo {
    return this.user;
  }
  refushUserGuildVoData(wire?: Plain<UserGuildInfo>): void {
    if (wire) this.user.refushData(wire);
  }

  getGuildBossInfo(): GuildBossVo {
    this.boss ??= new GuildBossVo();
    return this.boss;
  }

  // --- Members

  /** A `GangPosition`; 0 without a guild. */
  get myGuildPos(): number {
    // The own entry takes precedence, even with position 0. The user's info counts only while
    // there is no entry.
    return this.self?.position ?? this.user.position;
  }
  setSelfMember(wire?: Plain<GuildMember>): void {
    if (wire) this.self = GuildMemberVo.createVo(wire);
  }

  getMyGuildMember(): GuildMemberVo[] {
    // The array is a copy, but its entries are the live objects. It is empty until the members
    // have loaded.
    return [...(this.members?.values() ?? [])];
  }
  /** Replaces the list of members. */
  setMyGuildMember(wire: Plain<GuildMember>[] = []): void {
    // Even an empty list counts as loaded, and from then on additions are accepted.
    this.members = byId(wire);
  }
  addMyGuildMember(wire: Plain<GuildMember>[]): void {
    // Does nothing before the list has loaded, otherwise a few new members would pass for the
    // complete list.
    for (const [id, member] of byId(wire)) this.members?.set(id, member);
  }
  updateMyGuildMember(wire: Plain<GuildMember>[]): void {
    for (const member of wire) {
      this.members?.get(member.uid ?? 0)?.refushData(member);
      // The own entry is a second object, so it needs its own refresh. This also works without a
      // loaded list.
      if (member.uid === APP.DATA.Role.id) this.self?.refushData(member);
    }
  }
  delMyGuildMember(ids: readonly number[]): void {
    for (const id of ids) this.members?.delete(id);
  }
  countMembers(): void {
    // Without a loaded list the number is unknown, so the one from the server stays.
    if (this.members) this.refushGuildVoData({ member_num: this.members.size });
  }

  /** Number of vice leaders. The guild's level limits it. */
  get _colLeaderNum(): number {
    return this.countAt(GangPosition.fuHuiZhang);
  }
  countAt(wanted: GangPosition): number {
    return this.getMyGuildMember().filter(({ position }) => position === wanted).length;
  }

  // --- Applications to the player's guild

  /** The list itself, not a copy: the screen removes answered applications from it. */
  getApplyListInfo(): GuildApplicationVo[] {
    return this.applications;
  }
  setApplyListInfo(wire: Plain<GuildApplication>[] = []): void {
    this.applications = wire.map((application) => GuildApplicationVo.createVo(application));
  }
  delSomeApplyListInfo(ids: readonly number[]): void {
    // Makes a new array. Whoever still holds the one from `getApplyListInfo` must fetch it again.
    this.applications = this.applications.filter(({ uid }) => !ids.includes(uid));
    if (this.applications.length > 0) return;
    // The record must say 0 as well, otherwise the next partial change of the guild would turn the
    // red point on again.
    this.refushGuildVoData({ has_application: 0 });
    this.markApplications(false);
  }
  private markApplications(areWaiting: boolean): void {
    // Stops repeated events: `delSomeApplyListInfo` gets here twice for the last application, but
    // only the first call has an effect.
    if (this.applicationRed === areWaiting) return;
    this.applicationRed = areWaiting;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  // --- Other guilds

  setOthGuildData(guild: Plain<Guild> = {}): void {
    this.other = GuildVo.createVo(guild);
  }
  setOthGuildMember(members: Plain<GuildMember>[] = []): void {
    this.otherMembers = [...byId(members).values()];
  }

  getjoinUIGangList(): readonly Plain<Guild>[] {
    return this.joinList;
  }
  setjoinUIGangList(guilds: Plain<Guild>[] = []): void {
    this.joinList = guilds;
  }
  addjoinUIGangList(guilds: Plain<Guild>[] = []): void {
    // Makes a new array, so one handed out earlier doesn't grow.
    this.joinList = [...this.joinList, ...guilds];
  }
  getcxUIGangList(): readonly Plain<Guild>[] {
    return this.searchList;
  }
  setChaXunGangList(guilds: Plain<Guild>[] = []): void {
    this.searchList = guilds;
  }

  /** `atEnd` always runs, even after a refusal or a lost connection. */
  C2S_QuieryGuild(
    op: GuildQuery,
    name = '',
    skip = 0,
    done?: () => void,
    atEnd?: (isAnswered: boolean) => void,
  ): void {
    const onReply = (reply: Plain<S2C_QueryGuild>) => {
      // The reply decides where the guilds go. Anything but a list request fills the search
      // results. For a list, a `skip` above 0 means a further page to append, while 0 or none
      // starts the list afresh.
      if (reply.op !== GuildQuery.List) this.setChaXunGangList(reply.guild);
      else if (reply.skip) this.addjoinUIGangList(reply.guild);
      else this.setjoinUIGangList(reply.guild);
      done?.();
    };
    // The name and `skip` are sent only if they are set.
    ask(C2S_QueryGuild, { op, ...(name && { guild_name: name }), ...(skip && { skip }) }, onReply, atEnd);
  }

  /** Applies to a guild. `done` runs only after success. */
  send_GuildApplication(id: number, done?: () => void): void {
    // The check itself shows the player how long to wait. `done` doesn't run in this case.
    if (!this.user.isCanApplayJoinGang()) return;
    askOnce(C2S_GuildApplication, { guild_id: id, op: APPLY }, done);
  }
  /** Marks a guild in the list as applied to. */
  change_has_application(id: number): void {
    // Only the list of guilds to join is searched, and an unknown id is ignored. The record is
    // changed in place, so a screen that holds it sees the mark.
    const guild = this.joinList.find((other) => other.id === id);
    if (guild) guild.has_application = 1;
  }

  // --- Group purchase

  get buyingHours(): TimeWindow[] {
    // Only the first time window counts. `slice` keeps the result an array, which is empty if
    // there is no window.
    return Syntax.TimeRangeSyntax(ResTablesConfig.Ins.getTableParaById(Parameter.GroupBuyingHours)).slice(
      0,
      1,
    );
  }

  getGuildBuyInfo(): GuildBuyInfoVo | null {
    return this.buyInfo;
  }
  getSelfBargained(): boolean {
    // Any record of the player means bargained, whatever its state. State 1 means bought as well,
    // so a buyer counts for both.
    return this.buyInfo?.getRecordByUId(APP.DATA.Role.id) !== undefined;
  }
  getSelfGroupPurchased(): boolean {
    return this.buyInfo?.getRecordByUId(APP.DATA.Role.id)?.state === 1;
  }

  // Not called in this client

  getOthGuildData(): GuildVo | null {
    return this.other;
  }

  getOthGuildMember(): GuildMemberVo[] {
    return this.otherMembers;
  }
}
