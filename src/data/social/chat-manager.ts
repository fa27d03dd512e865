import type { ChatMsgOrNotice, Plain, S2C_UpdateChatMsg } from '../../codec/index.ts';

export class ChatManager {
  private static instance: ChatManager | undefined;

  static getInstance(): ChatManager {
    ChatManager.instance ??= new ChatManager();
    return ChatManager.instance;
  }

  /** Waits for the history of the chat. */
  fun: (() => void) | null = null;

  addChatInfo(_entry: Plain<ChatMsgOrNotice>, _channel: number, _guildId?: number): void {}
  pushChatInfo(_entry: Plain<ChatMsgOrNotice>, _channel: number, _guildId?: number): void {}
  addRaceLamp(_entry: Plain<ChatMsgOrNotice>, _channel: number): void {}
  addGlobalTips(_: Plain<S2C_UpdateChatMsg>): void {}
  clear(): void {}
}
