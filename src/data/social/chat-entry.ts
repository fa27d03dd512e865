import type { ChatMsg, ChatMsgOrNotice, Notice, Plain } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId } from '../../core/enums/default-looks.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { messageText, noticeText } from './chat-texts.ts';

const THEIRS = 1;
const OWN = 2;
/** Type of a message with a battle report: "text+type@id@first@second". */
const WITH_REPORT = 1;

const COLORED: readonly number[] = [
  NotifyType.World,
  NotifyType.BenFu,
  NotifyType.Gang,
  NotifyType.SiRen,
  NotifyType.HappyMoment,
];

/** A chat message with its sender. */
export class ChatRoleVo {
  sendId = 0;
  name = '';
  vipLv = 0;
  level = 0;
  head = CharacterBaseId;
  frame = 0;
  time = 0;
  /** Server of the sender. */
  sid = 0;
  server = '';
  /** For private messages. */
  receiver_id = 0;
  /** 2 for the player's own messages, 1 for others. */
  type = THEIRS;
  msgType = 0;
  report_Type = '';
  report_Id = '';
  param1 = '';
  param2 = '';
  /** Rich text. */
  content = '';

  static createChatRole(message: Plain<ChatMsg>): ChatRoleVo {
    const role = new ChatRoleVo();
    role.refushVo(message);
    return role;
  }

  refushVo({ uid = 0, vip = 0, head, msg_type = 0, content = '', ...same }: Plain<ChatMsg>): void {
    Object.assign(this, same);
    this.sendId = uid;
    this.vipLv = vip;
    this.head = head || CharacterBaseId;
    this.type = uid === APP.DATA.Role.id ? OWN : THEIRS;
    this.msgType = msg_type;
    const [text, report] = content.split('+');
    const hasReport = msg_type === WITH_REPORT && text && report;
    this.content = messageText(hasReport ? text : content);
    if (!hasReport) return;
    [this.report_Type = '', this.report_Id = '', this.param1 = '', this.param2 = ''] = report.split('@');
  }
}

/** An entry of a chat channel: a message or a system notice. */
export class ChatAndNotifyVo {
  private text: string | undefined;

  private constructor(
    readonly channel: number,
    readonly chat: ChatRoleVo | null,
    readonly notify: Plain<Notice> | null,
    readonly guid?: number,
  ) {}

  static createVo({ chat_msg, notice }: Plain<ChatMsgOrNotice>, channel: number, guildId?: number) {
    const chat = chat_msg ? ChatRoleVo.createChatRole(chat_msg) : null;
    return new ChatAndNotifyVo(channel, chat, chat ? null : (notice ?? null), guildId);
  }

  /** The notice as rich text; undefined for a message. */
  getNotifyText(): string | undefined {
    if (this.notify) this.text ??= noticeText(this.notify, COLORED.includes(this.channel));
    return this.text;
  }

  // Not called in this client

  /** 0 for a notice, 1 for another player's message, 2 for the player's own. */
  get type(): number {
    return this.chat?.type ?? 0;
  }
}
