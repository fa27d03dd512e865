import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { MiniUserInfoType as Flag } from '../../tables/enums/modes.ts';
import type { ChatMessage, WorldEvent } from '../../wire/talk.ts';
import type { RankedUser } from '../player/helper-network.ts';
import { announcementLine } from './announcement-lines.ts';

export enum Channel {
  All = 0,
  World = 1,
  Camp = 2,
  /** Opens the letters of the live game. */
  Private = 4,
}

export interface ChatRecord {
  /** 0 for an announcement. */
  roleId: number;
  content: string;
  chatType: Channel;
  time: number;
  nickName: string;
  level: number;
  headId: number;
}

/** The function that opens each channel, and the index in "TalkEverySeconds" of the pause between two messages. */
const DOORS: Partial<Record<Channel, { open: FunctionType; pause: number }>> = {
  [Channel.All]: { open: FunctionType.ChatAll, pause: 0 },
  [Channel.World]: { open: FunctionType.ChatWorld, pause: 0 },
  [Channel.Camp]: { open: FunctionType.ChatCamp, pause: 2 },
  [Channel.Private]: { open: FunctionType.ChatPrivate, pause: 2 },
};

/**
 * Messages of the world and camp channels, with the announcements between them. Longest message, pause between two, and
 * what is announced: `server/card-game/talk.ts`.
 */
export class ChatContent {
  private records: ChatRecord[] = [];
  /** When the player can send the next message, by channel. */
  private readonly silentUntil = new Map<number, number>();

  Listen(): void {
    hear(S2C('cs.Chat'), (message) => this.AddData(message));
    EventManager.AddListener(EventType.OnReceiveAnnouncement, this.onNews);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnReceiveAnnouncement, this.onNews);
  }

  private readonly onNews: EventCallback<'OnReceiveAnnouncement'> = ([event]) =>
    this.OnAnnouncementEvent(event);

  Begin(): void {
    if (!this.records.length) this.AddAnnouncementData(word('first_talk'));
    this.Init();
  }

  /** Loads all messages. Runs again after a lost link, which may have missed some. */
  Init(done?: () => void): void {
    ask(C2S('cs.GetLocalMsg'), {}, ({ world_msg, base_msg }) => {
      const announcements = this.records.filter(({ roleId }) => roleId === 0);
      const messages = [...world_msg, ...base_msg].filter(isWanted).map(recordOf);
      this.records = [...messages, ...announcements].sort((a, b) => a.time - b.time);
      done?.();
    });
  }

  AddData(message: ChatMessage): void {
    if (isWanted(message)) this.add(recordOf(message));
  }

  AddAnnouncementData(content: string): void {
    if (!content) return;
    const time = APP.TIME.Now();
    this.add({ roleId: 0, content, chatType: Channel.World, time, nickName: '', level: 0, headId: 0 });
  }

  OnAnnouncementEvent(event: WorldEvent): void {
    this.AddAnnouncementData(announcementLine(event));
  }

  private add(record: ChatRecord): void {
    this.records.push(record);
    const { chatType } = record;
    const [, most = 50] = SystemConfig.Get('TalkMaxNum') ?? [];
    if (this.GetCountWithChatType(chatType) > most + 1) {
      this.records.splice(
        this.records.findIndex((each) => each.chatType === chatType),
        1,
      );
    }
    EventManager.TriggerListener(EventType.OnChat, record);
  }

  /** The newest messages of all channels. */
  GetAllTypeChat(): ChatRecord[] {
    return this.records.slice(-(SystemConfig.Get('TalkMaxNum')?.[0] ?? 50));
  }

  GetAllChatWithType(channel: Channel): ChatRecord[] {
    return this.records.filter(({ chatType }) => chatType === channel);
  }

  GetCountWithChatType(channel: Channel): number {
    return this.GetAllChatWithType(channel).length;
  }

  FunctionOpenCheck(channel: Channel): boolean {
    const door = DOORS[channel];
    return door !== undefined && APP.Helper.ConditionHelper.IsFunctionOpen(door.open);
  }

  /** Whether the pause since the player's last message is over. */
  CanSendMsg(channel: Channel, withTip = false): boolean {
    const door = DOORS[channel];
    if (!door) return false;
    const left = (this.silentUntil.get(channel) ?? 0) - APP.TIME.Now();
    if (left > 0 && withTip) toast(word('chat_send_msg_cd', Math.round(left)), 1);
    return left <= 0;
  }

  SendMessage(channel: Channel, content: string, done?: () => void): void {
    if (!content.trim() || !this.FunctionOpenCheck(channel) || !this.CanSendMsg(channel, true)) return;
    const position = APP.DATA.Campsite.GetSelfCampsite() ? 1 : 0;
    askWithRetry(C2S('cs.ChatRequest'), { channel, content, position }, () => {
      this.SetSendCDTime(channel);
      done?.();
    });
  }

  /** Starts the pause after a message. */
  SetSendCDTime(channel: Channel): void {
    const pause = SystemConfig.Get('TalkEverySeconds')?.[DOORS[channel]?.pause ?? 0] ?? 0;
    this.silentUntil.set(channel, APP.TIME.Now() + pause);
  }

  // Not called in this client

  private readonly teamApplications = new Set<number>();

  AddDataByClient = (record: ChatRecord): void => this.add(record);

  GetAllTypeChatOfCount = (count: number): ChatRecord[] => (count > 0 ? this.records.slice(-count) : []);
  /** The newest messages, without those of the camp. */
  GetAllTypeChat_World = (): ChatRecord[] =>
    this.GetAllTypeChat().filter(({ chatType, roleId }) => chatType === Channel.World && roleId !== 0);

  /** Name and military rank of a player. */
  GetPriChatInfo(uid: number, done: (info: RankedUser | undefined) => void): void {
    const flags = Flag.getFlagUserName | Flag.getFlagUserMilitary;
    APP.Helper.NetworkHelper.GetRankListUserInfos(flags, [uid], ([info]) => done(info));
  }

  AddTeamApplyRecord = (team: number): unknown => this.teamApplications.add(team);
  HasApplyTeam = (team: number): boolean => this.teamApplications.has(team);
  ClearRecord = (): void => this.teamApplications.clear();

  // Letters between players are in the live game, so none is kept here

  GetPriChatCount_NotRead = (): number => 0;
  GetAllPriChat = (): ChatRecord[] => [];
  GetOnePriChat = (): [ChatRecord[], ChatRecord[]] => [[], []];
  ClearOneUserChatList = (): void => EventManager.TriggerListener(EventType.OnReadPriChat);
}

/** Messages of blocked players are left out. */
const isWanted = ({ sender_id }: ChatMessage): boolean =>
  !APP.DATA.Friends.getBlackFriends().some(({ id }) => id === sender_id);

const recordOf = (message: ChatMessage): ChatRecord => ({
  roleId: message.sender_id,
  content: message.content,
  chatType: message.channel,
  time: message.send_time,
  nickName: message.name,
  level: message.level,
  headId: message.head,
});

registerRecord('ChatContent', ChatContent);

declare module '../../ground/app.ts' {
  interface CardRecords {
    ChatContent: ChatContent;
  }
}

declare module '../../../core/events/event-values.ts' {
  interface EventValues {
    OnChat: [record: ChatRecord];
  }
}
