/*
 * Adds further methods to ChatManager when the module is loaded: they are copied onto its
 * prototype, so an instance that already exists gets them too. They work through `this` on its
 * `sent` and `entries`, and the merged interface at the end makes them known to the type checker.
 */
import type { Notice, Plain } from '../../codec/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { ChatManager, SAME_TEXT_PAUSE, SHARED } from './chat-manager.ts';

const methods = {
  /** Remaining time before the same text can be sent again, as a countdown, or an empty text. */
  checkChat(this: ChatManager, text: string): string {
    const now = Date.now();
    for (const entry of this.sent.filter((other) => other.text === text)) {
      // Sent 600 s ago, a text has 3600 - 600 = 3000 s left. At 4000 s it has -400, and the check
      // itself then starts the pause anew.
      const left = SAME_TEXT_PAUSE - (now - entry.time) / 1000;
      if (left > 0) return StringUtils.getLeftTimeLab(left);
      entry.time = now;
    }
    return '';
  },

  /** Replaces the notices of a channel. Without new ones, the old ones stay. */
  replaceHappyMonment(this: ChatManager, channel: number, notices?: readonly Plain<Notice>[]): void {
    if (!notices?.length) return;
    this.clearInfo([channel]);
    for (const notice of notices) this.addChatInfo({ notice }, channel);
  },

  // Notices stay, as their `chat` is null and has no `sendId` to match.
  delSomeByUid(this: ChatManager, senderId: number): void {
    for (const [channel, list] of this.entries) {
      this.entries.set(
        channel,
        list.filter(({ chat }) => chat?.sendId !== senderId),
      );
    }
    EventManager.TriggerListener(EventType.CHAT_REFUSHINFO, SHARED);
  },

  clearInfo(this: ChatManager, channels: readonly number[]): void {
    for (const channel of channels) this.entries.delete(channel);
  },
};

Object.assign(ChatManager.prototype, methods);

type Methods = typeof methods;

declare module './chat-manager.ts' {
  interface ChatManager extends Methods {}
}
