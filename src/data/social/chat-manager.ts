import {
  C2S_GetAllChatHistoryMsg,
  C2S_SendChatMsg,
  type ChatMsgOrNotice,
  type Notice,
  type Plain,
  type S2C_UpdateChatMsg,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { MaskWordManager } from '../../core/words/mask-word-manager.ts';
import { toast } from '../../net/feedback.ts';
import { report } from '../../net/messages.ts';
import { ChatAndNotifyVo } from './chat-entry.ts';
import { noticeLine } from './chat-texts.ts';

type Entry = Plain<ChatMsgOrNotice>;

const LONGEST = 100;
const LONGEST_HAPPY = 5;
const REPORT = 1;
const FORBIDDEN_WORD = 1000021;
const RICH = 1;
/** Seconds before the same text may be sent again. */
const SAME_TEXT_PAUSE = 3600;

/** Channels that are shown together with others. */
const SHARED = [NotifyType.World, NotifyType.BenFu, NotifyType.Gang, NotifyType.DuiWu];

/** To find an entry again by all that it says. */
const whole = ({ chat, notify }: ChatAndNotifyVo) => JSON.stringify([chat, notify]);

/** Everything that was said, by channel. */
export class ChatManager {
  private static instance: ChatManager | undefined;

  static getInstance(): ChatManager {
    ChatManager.instance ??= new ChatManager();
    return ChatManager.instance;
  }

  /** Waits for the history. */
  fun: (() => void) | null = null;
  /** Shows a notice that runs across the screen; the marquee sets it. */
  marquee: ((notice: Plain<Notice>) => void) | null = null;

  /** By channel, oldest first. */
  private readonly entries = new Map<number, ChatAndNotifyVo[]>();
  private isHistoryAsked = false;
  private readonly sent: { text: string; time: number }[] = [];
  /** Channels with something new in them. */
  private readonly unread = new Set<NotifyType>();

  // --- Sending

  /** Asks for the history, once for each account; `done` runs when it is there. False when it was asked for before. */
  ckIsFirstSend(done: () => void): boolean {
    if (this.isHistoryAsked) return false;
    this.isHistoryAsked = true;
    this.fun = done;
    report(C2S_GetAllChatHistoryMsg, {});
    return true;
  }

  /** False for a text with forbidden words. What was sent comes back from the server as an entry. */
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
      messageType === REPORT
        ? { content: `${text}+${battle_report}`, msg_type: REPORT, battle_report }
        : { content: text, msg_type: 0 };
    const receiver = receiverId ? { receiver_id: receiverId } : {};
    report(C2S_SendChatMsg, { channel, ...message, ...receiver });
    return true;
  }

  /** Why nothing may be sent now; empty when it may. */
  isCanSend(): string {
    return '';
  }

  saveChat(text: string): void {
    this.sent.push({ text, time: Date.now() });
  }

  /** How long the same text has to wait, as a countdown; empty when it may be sent. */
  checkChat(text: string): string {
    const now = Date.now();
    for (const entry of this.sent.filter((other) => other.text === text)) {
      const left = SAME_TEXT_PAUSE - (now - entry.time) / 1000;
      if (left > 0) return StringUtils.getLeftTimeLab(left);
      entry.time = now;
    }
    return '';
  }

  // --- What comes in

  addChatInfo(told: Entry, channel: number, guildId?: number): void {
    const entry = this.read(told, channel, guildId);
    if (!entry) return;
    if (channel === NotifyType.BenFu || channel === NotifyType.SiRen) this.unread.add(channel);
    if (channel === NotifyType.Gang) {
      if (!entry.chat) return;
      this.unread.add(channel);
    }
    this.store(channel, [...this.listOf(channel), entry]);
    EventManager.TriggerListener(EventType.CheckChatRed, channel);
  }

  /** Oldest first. What was heard live is in it, too. */
  addHistory(told: readonly Entry[], channel: number): void {
    const heard = new Set(this.listOf(channel).map(whole));
    const missed = told.filter((entry) => !heard.has(whole(ChatAndNotifyVo.createVo(entry, channel))));
    for (const entry of missed.toReversed()) this.pushChatInfo(entry, channel);
  }

  /** Goes before all that is there. */
  pushChatInfo(told: Entry, channel: number, guildId?: number): void {
    const entry = this.read(told, channel, guildId);
    if (entry) this.store(channel, [entry, ...this.listOf(channel)]);
  }

  /** Nothing for what holds nothing, and for players on the black list. */
  private read(told: Entry, channel: number, guildId?: number): ChatAndNotifyVo | null {
    if (!told.chat_msg && !told.notice) return null;
    const entry = ChatAndNotifyVo.createVo(told, channel, guildId);
    return entry.chat && APP.DATA.Friends.getBlackFriendById(entry.chat.sendId) ? null : entry;
  }

  private listOf(channel: number): ChatAndNotifyVo[] {
    return this.entries.get(channel) ?? [];
  }

  private store(channel: number, list: ChatAndNotifyVo[]): void {
    this.entries.set(channel, list.slice(channel === NotifyType.HappyMoment ? -LONGEST_HAPPY : -LONGEST));
    EventManager.TriggerListener(EventType.CHAT_REFUSHINFO, [channel]);
  }

  addRaceLamp({ notice }: Entry, _channel: number): void {
    if (notice) this.marquee?.(notice);
  }

  addGlobalTips({ msg_notices }: Plain<S2C_UpdateChatMsg>): void {
    const line = msg_notices?.notice ? noticeLine(msg_notices.notice) : '';
    if (line) APP.Tips.Show_AutoClose(line, 2, null, RICH);
  }

  // --- The store

  getChatInfosByModuleType(channel: number): readonly ChatAndNotifyVo[] | undefined {
    return this.entries.get(channel);
  }

  clearInfo(channels: readonly number[]): void {
    for (const channel of channels) this.entries.delete(channel);
  }

  /** Without notices all stays as it is. */
  replaceHappyMonment(channel: number, notices?: readonly Plain<Notice>[]): void {
    if (!notices?.length) return;
    this.clearInfo([channel]);
    for (const notice of notices) this.addChatInfo({ notice }, channel);
  }

  delSomeByUid(senderId: number): void {
    for (const [channel, list] of this.entries) {
      this.entries.set(
        channel,
        list.filter(({ chat }) => chat?.sendId !== senderId),
      );
    }
    EventManager.TriggerListener(EventType.CHAT_REFUSHINFO, SHARED);
  }

  /** The next one has a history of its own. */
  forgetGuild(): void {
    this.entries.delete(NotifyType.Gang);
    this.unread.delete(NotifyType.Gang);
    this.isHistoryAsked = false;
  }

  /** For another account: it has a history of its own. */
  clear(): void {
    this.entries.clear();
    this.unread.clear();
    this.fun = null;
    this.isHistoryAsked = false;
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
