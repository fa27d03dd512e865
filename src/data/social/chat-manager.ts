import {
  C2S_GetAllChatHistoryMsg,
  C2S_SendChatMsg,
  type ChatMsgOrNotice,
  type Plain,
  type S2C_UpdateChatMsg,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { MaskWordManager } from '../../core/words/mask-word-manager.ts';
import { toast } from '../../net/feedback.ts';
import { report } from '../../net/messages.ts';
import { ChatAndNotifyVo } from './chat-entry.ts';
import { noticeLine } from './chat-texts.ts';
import { RaceLampManager } from './race-lamp-manager.ts';

type Entry = Plain<ChatMsgOrNotice>;

/** Number of entries kept in each channel. */
const MAX_ENTRIES = 100;
const MAX_HAPPY_ENTRIES = 5;
const WITH_REPORT = 1;
const FORBIDDEN_WORD = 1000021; // 不能含有敏感词汇!
const RICH_TEXT = 1;
/** Seconds that only an uncalled countdown uses: players can send the same text again at once. */
export const SAME_TEXT_PAUSE = 3600;

/** Seconds until the marquee announces the player's own prize: by then he has seen it. */
const OWN_PRIZE_WAITS = 5;

/** Channels that are shown together. */
export const SHARED = [NotifyType.World, NotifyType.BenFu, NotifyType.Gang, NotifyType.DuiWu];

/** Compares entries by their whole content, as they have no ids. */
const contentKey = ({ chat, notify }: ChatAndNotifyVo) => JSON.stringify([chat, notify]);

/** All chat messages and notices, by channel. */
export class ChatManager {
  private static instance: ChatManager | undefined;

  static getInstance(): ChatManager {
    ChatManager.instance ??= new ChatManager();
    return ChatManager.instance;
  }

  /** Called when the history has arrived. */
  fun: (() => void) | null = null;

  /** By channel, oldest first. */
  readonly entries = new Map<number, ChatAndNotifyVo[]>();
  private isHistoryAsked = false;
  readonly sent: { text: string; time: number }[] = [];
  /** Channels with unread messages. */
  private readonly unread = new Set<NotifyType>();

  // --- Sending

  /** Loads the history, once for each account. `done` runs when it has arrived. False if it was requested before. */
  ckIsFirstSend(done: () => void): boolean {
    if (this.isHistoryAsked) return false;
    this.isHistoryAsked = true;
    this.fun = done;
    report(C2S_GetAllChatHistoryMsg, {});
    return true;
  }

  /** Sends a message, which comes back from the server as an entry. False if it contains forbidden words. */
  C2S_SendChatMsg(
    channel: number,
    text: string,
    receiverId = 0,
    messageType = 0,
    battle_report = '',
    isChecked = true,
  ): boolean {
    if (isChecked && MaskWordManager.getInstance().checkMaskWordToBool(text)) {
      toast(FORBIDDEN_WORD, 1);
      return false;
    }
    const message =
      messageType === WITH_REPORT
        ? { content: `${text}+${battle_report}`, msg_type: WITH_REPORT, battle_report }
        : { content: text, msg_type: 0 };
    const receiver = receiverId ? { receiver_id: receiverId } : {};
    report(C2S_SendChatMsg, { channel, ...message, ...receiver });
    return true;
  }

  /** The reason why the player can't send a message; empty if there is none. */
  isCanSend(): string {
    return '';
  }

  saveChat(text: string): void {
    this.sent.push({ text, time: Date.now() });
  }

  // --- Receiving

  addChatInfo(wire: Entry, channel: number, guildId?: number): void {
    const entry = this.read(wire, channel, guildId);
    if (!entry) return;
    if (channel === NotifyType.BenFu || channel === NotifyType.SiRen) this.unread.add(channel);
    if (channel === NotifyType.Gang) {
      if (!entry.chat) return;
      this.unread.add(channel);
    }
    this.store(channel, [...this.listOf(channel), entry]);
    EventManager.TriggerListener(EventType.CheckChatRed, channel);
  }

  /** Adds older entries, oldest first. Entries that were received before are skipped. */
  addHistory(wire: readonly Entry[], channel: number): void {
    const received = new Set(this.listOf(channel).map(contentKey));
    const missed = wire.filter(
      (entry) => !received.has(contentKey(ChatAndNotifyVo.createVo(entry, channel))),
    );
    for (const entry of missed.toReversed()) this.pushChatInfo(entry, channel);
  }

  /** Adds an entry at the start of its channel. */
  pushChatInfo(wire: Entry, channel: number, guildId?: number): void {
    const entry = this.read(wire, channel, guildId);
    if (entry) this.store(channel, [entry, ...this.listOf(channel)]);
  }

  /** Null for an empty entry and for messages of blocked players. */
  private read(wire: Entry, channel: number, guildId?: number): ChatAndNotifyVo | null {
    if (!wire.chat_msg && !wire.notice) return null;
    const entry = ChatAndNotifyVo.createVo(wire, channel, guildId);
    return entry.chat && APP.DATA.Friends.getBlackFriendById(entry.chat.sendId) ? null : entry;
  }

  private listOf(channel: number): ChatAndNotifyVo[] {
    return this.entries.get(channel) ?? [];
  }

  private store(channel: number, list: ChatAndNotifyVo[]): void {
    this.entries.set(
      channel,
      list.slice(channel === NotifyType.HappyMoment ? -MAX_HAPPY_ENTRIES : -MAX_ENTRIES),
    );
    EventManager.TriggerListener(EventType.CHAT_REFUSHINFO, [channel]);
  }

  /** The marquee mustn't tell the player what he has won while the chest is closed or the wheel still turns. */
  addRaceLamp({ notice }: Entry, _channel: number): void {
    if (!notice) return;
    const { id, name } = APP.DATA.Role;
    const show = () => RaceLampManager.getInstance().initAndShow(notice);
    if (!notice.nkv?.some(({ value }) => value === name)) show();
    else TimeUtil.setTimeout(OWN_PRIZE_WAITS, () => APP.DATA.IsInGame && APP.DATA.Role.id === id && show());
  }

  addGlobalTips({ msg_notices }: Plain<S2C_UpdateChatMsg>): void {
    const line = msg_notices?.notice ? noticeLine(msg_notices.notice) : '';
    if (line) APP.Tips.Show_AutoClose(line, 2, null, RICH_TEXT);
  }

  // --- Stored entries

  getChatInfosByModuleType(channel: number): readonly ChatAndNotifyVo[] | undefined {
    return this.entries.get(channel);
  }

  /** Loads the history again when the chat is next shown. Unread messages stay marked. */
  forgetMessages(): void {
    this.entries.clear();
    this.isHistoryAsked = false;
  }

  /** Each guild has a history of its own. */
  forgetGuild(): void {
    this.entries.delete(NotifyType.Gang);
    this.unread.delete(NotifyType.Gang);
    this.isHistoryAsked = false;
    EventManager.TriggerListener(EventType.CHAT_REFUSHINFO, [NotifyType.Gang]);
  }

  /** Called when another account signs in. */
  clear(): void {
    this.forgetMessages();
    this.unread.clear();
    this.fun = null;
  }

  // --- Red points

  isInSpecificChannelNow(channel: number): boolean {
    const screen = APP.BIZ.GetBranch('BIZChat') as { showingModule?: number } | null;
    return screen?.showingModule === channel;
  }

  get chatWorldRed(): boolean {
    return this.unread.has(NotifyType.BenFu);
  }
  set chatWorldRed(isNew: boolean) {
    this.mark(NotifyType.BenFu, isNew);
  }

  get chatGuildRed(): boolean {
    return this.unread.has(NotifyType.Gang);
  }
  set chatGuildRed(isNew: boolean) {
    this.mark(NotifyType.Gang, isNew);
  }

  get chatDMRed(): boolean {
    return this.unread.has(NotifyType.SiRen);
  }
  set chatDMRed(isNew: boolean) {
    this.mark(NotifyType.SiRen, isNew);
  }

  private mark(channel: NotifyType, isNew: boolean): void {
    if (isNew) this.unread.add(channel);
    else this.unread.delete(channel);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }
}
