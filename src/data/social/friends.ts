/*
 * Keeps the player's social lists in step with the server and hands them to the views. A full
 * reply runs through `apply`, which turns the wire entries into `FriendVo` objects, rebuilds the
 * lists and sorts most of them; an event then tells the views to read the getters again. Replies
 * to single actions show a toast or mark entries as applied for, and leave membership of the lists
 * to the next full reply.
 */
import {
  C2S_GetFriendList,
  type Friend,
  type Plain,
  S2C_AddFriend,
  S2C_AddOrDelTalkList,
  S2C_ConfirmAddFriend,
  S2C_DelFriend,
  S2C_FriendPresent,
  S2C_GetFriendList,
  S2C_RecommendFriend,
  S2C_SearchFriend,
} from '../../codec/index.ts';
import { parameter } from '../../config/parameter.ts';
import { Parameter } from '../../config/parameter-ids.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { toast } from '../../net/feedback.ts';
import { ask, hear, hearRefusals } from '../../net/messages.ts';
import { FriendListType, FriendVo } from './friend-vo.ts';

const SUCCESS = 1;
/** Type of requests about friends. Others concern the blacklist. */
const FRIENDSHIP = 1;
/** Number of recommendations shown at once. */
const SHOWN_AT_ONCE = 5;

const refreshView = () => EventManager.TriggerListener(EventType.UPDATE_FRIEND_VIEW);

function showChange(text: string): void {
  toast(text, 2);
  audioManager.playEffect('sound_change');
}

/**
 * The player's friends, requests, recommendations and blocked players. The server sends all lists after each change,
 * so the returned lists must not be modified.
 */
export class Friends {
  private friends: FriendVo[] = [];
  /** Partners of private chats. */
  private recent: FriendVo[] = [];
  private blocked: FriendVo[] = [];
  private requests: FriendVo[] = [];
  private recommended: FriendVo[] = [];
  /**
   * Hits of the last successful search. `apply` doesn't replace them, so they outlast a full
   * reply.
   */
  private found: FriendVo[] = [];
  /** Index of the first recommendation that is shown. */
  recommondShowFlag = 0;
  /** Number of gifts collected today. */
  getPresentNum = 0;

  constructor() {
    hear(S2C_GetFriendList, (lists) => {
      // Without this, the new recommendations would be merged into those from before the reload.
      if (APP.DATA.isReloading) this.forgetRecommendations();
      this.apply(lists);
      refreshView();
    });
    hear(S2C_SearchFriend, ({ ret, friends }) => {
      // A failed search keeps the earlier hits. A successful one without a `friends` field empties
      // them.
      if (ret === SUCCESS) this.found = entries(friends, FriendListType.Found);
      refreshView();
    });
    hear(S2C_AddFriend, (reply) => {
      if (reply.ret === SUCCESS) this.markRequested(reply);
      refreshView();
    });
    hear(S2C_DelFriend, ({ ret, tp }) => {
      if (ret === SUCCESS) showChange(tp === FRIENDSHIP ? '删除好友成功' : '已移除黑名单');
    });
    hear(S2C_ConfirmAddFriend, ({ ret, accept }) => {
      // Refusing a request also succeeds, but shows no toast. The event below is sent in either
      // case.
      if (ret === SUCCESS && accept) showChange('好友添加成功');
      EventManager.TriggerListener(EventType.OnFriendChange);
    });
    hear(S2C_FriendPresent, ({ ret }) => {
      if (ret === SUCCESS) showChange('赠送成功');
    });
    hearRefusals(S2C_RecommendFriend, S2C_AddOrDelTalkList);
  }

  SetData(): void {
    this.GetFriendsData();
  }

  GetFriendsData(done?: () => void): void {
    ask(C2S_GetFriendList, {}, done);
  }

  private apply(lists: Plain<S2C_GetFriendList>): void {
    // The friends must be replaced first, because the loop below looks up the chat partners among
    // them.
    this.friends = entries(lists.friends, FriendListType.Friend).sort(byPresence);
    this.recent = entries(lists.contacts, FriendListType.Recent);
    // This can clear the flag but not set it: a partner who isn't a friend loses it.
    for (const entry of this.recent) entry.present &&= this.getMyFriendById(entry.id) !== undefined;
    // Sorted after the loop, as `byPresence` compares the flag that the loop may clear.
    this.recent.sort(byPresence);
    // Must precede the recommendations, which leave out blocked players.
    this.blocked = entries(lists.blacklists, FriendListType.Blocked);
    this.requests = entries(lists.requests, FriendListType.Request).sort(byAbsence);
    if (lists.recommends) this.addRecommendations(lists.recommends);
    this.getPresentNum = lists.get_present_num ?? 0;
  }

  /** Adds new recommendations to the old ones. A shorter list replaces them. */
  private addRecommendations(wire: Plain<Friend>[]): void {
    // With 10 held, a list of 4 starts afresh, while another 10 are merged into the old ones.
    if (wire.length < this.recommended.length) this.forgetRecommendations();
    for (const entry of entries(wire, FriendListType.Recommended)) {
      // The player may have refused a request since.
      for (const known of [byId(this.recommended, entry.id), byId(this.found, entry.id)])
        if (known) known.hasApply = entry.hasApply;
      // Looking at the growing list also drops duplicates within one message. Friends are left out
      // later, in `getRecommonFriends`, as somebody may become one in the meantime.
      if (!byId(this.recommended, entry.id) && !byId(this.blocked, entry.id)) this.recommended.push(entry);
    }
  }

  private forgetRecommendations(): void {
    // Index and list are reset together: an index left at 5 would hide the first five of a new
    // list.
    this.recommondShowFlag = 0;
    this.recommended = [];
  }

  private markRequested({ tp, uids = [] }: Plain<S2C_AddFriend>): void {
    showChange(tp === FRIENDSHIP ? '申请好友成功' : '已添加到黑名单');
    if (tp !== FRIENDSHIP) return;
    // `||=` keeps marks that are already set; a reply without `uids` marks nobody new.
    for (const entry of [...this.found, ...this.recommended]) entry.hasApply ||= uids.includes(entry.id);
  }

  // --- Lists

  getMyFriends(): readonly FriendVo[] {
    return this.friends;
  }
  getRecentFriends(): readonly FriendVo[] {
    return this.recent;
  }
  getBlackFriends(): readonly FriendVo[] {
    return this.blocked;
  }
  getRequestFriends(): readonly FriendVo[] {
    return this.requests;
  }
  getSearchFriends(): readonly FriendVo[] {
    return this.found;
  }

  getMyFriendById(id: number): FriendVo | undefined {
    return byId(this.friends, id);
  }
  getRecFriendById(id: number): FriendVo | undefined {
    return byId(this.recent, id);
  }
  getBlackFriendById(id: number): FriendVo | undefined {
    return byId(this.blocked, id);
  }

  /** The recommendations from the present index on. `isNext` moves on by five. */
  getRecommonFriends(isNext = false): FriendVo[] {
    // The index isn't capped: with 7 held it goes from 0 to 5 to 10, where the result is empty.
    if (isNext) this.recommondShowFlag += SHOWN_AT_ONCE;
    // Cut before filtering, so the index counts places in the full list, including people who have
    // become friends.
    return this.recommended.slice(this.recommondShowFlag).filter(({ id }) => !this.getMyFriendById(id));
  }
  getRecommonFriendsCount(): number {
    return this.recommended.length;
  }

  /**
   * Takes over the entry itself, not a copy, so its new type and gift flag show wherever else it
   * is held. It goes to the end; the next `apply` sorts the list.
   */
  addRecFriend(entry: FriendVo): void {
    if (this.getRecFriendById(entry.id)) return;
    entry.listType = FriendListType.Recent;
    entry.present &&= this.getMyFriendById(entry.id) !== undefined;
    this.recent.push(entry);
  }
  delRecFriend(id: number): void {
    this.recent = this.recent.filter((entry) => entry.id !== id);
  }

  // --- Red points

  HavePresent(): boolean {
    const most = parameter(Parameter.FriendGiftsPerDay);
    // At the daily limit the red point stays off, even if friends have gifts waiting.
    return this.getPresentNum < most && this.friends.some(({ getPresent }) => getPresent);
  }
  HaveReqFriend(): boolean {
    return this.requests.length > 0;
  }

  clear(): void {
    // An empty message clears the lists whose fields it lacks, but leaves recommendations and
    // search hits, which therefore follow separately.
    this.apply({});
    this.forgetRecommendations();
    this.found = [];
  }
}

const entries = (wire: Plain<Friend>[] = [], listType: FriendListType) =>
  wire.map((friend) => FriendVo.createVo(friend, listType));

const byId = (list: readonly FriendVo[], id: number) => list.find((entry) => entry.id === id);

/**
 * An `offline` of 0 means online and becomes the largest value. In descending order, 500, 0 and
 * 900 turn into 0, 900, 500.
 */
const lastSeen = ({ offline }: FriendVo) => offline || Number.MAX_SAFE_INTEGER;

/** Sorts players who are online first, then by the last time online; then those with gifts. */
function byPresence(a: FriendVo, b: FriendVo): number {
  // A difference of 0 passes the decision on to the next criterion.
  return (
    lastSeen(b) - lastSeen(a) ||
    Number(b.getPresent) - Number(a.getPresent) ||
    Number(b.present) - Number(a.present) ||
    byName(a, b)
  );
}

/** Sorts players who are online first, then those who have been away longest. */
function byAbsence(a: FriendVo, b: FriendVo): number {
  return a.offline - b.offline || byName(a, b);
}

/**
 * Shorter names come first, not alphabetical ones; the id settles ties.
 */
const byName = (a: FriendVo, b: FriendVo) => a.name.length - b.name.length || a.id - b.id;
