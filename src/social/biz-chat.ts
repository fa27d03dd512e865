/*
 * Runs the chat screen: it switches between channels, shows their messages and sends new ones. The
 * tab group reports a choice to `choose`, which records the tab and draws its content. Incoming
 * messages merely mark the view as stale, and the next frame redraws it. Private chats share one
 * message list, which is filtered by `partner`, so the partner has to be settled before the
 * messages are drawn.
 */
import { ChatManager, type ChatRoleVo, GangManager } from '../data/index.ts';
import {
  APP,
  at,
  Button,
  EditBox,
  EventType,
  Node,
  NotifyType,
  onClick,
  registerController,
  resourceManager,
  TapGroup,
  toast,
  withPopUp,
} from '../ui/index.ts';
import { EmojiPanel } from './emoji-panel.ts';
import { MessageList } from './message-list.ts';
import { endPrivateChat } from './private-chat.ts';
import { PrivateChats } from './private-chats.ts';

const { World, BenFu, SiRen, Gang } = NotifyType;
/** The channels by tab. */
const CHANNELS = [World, BenFu, SiRen, Gang];
const PRIVATE = CHANNELS.indexOf(SiRen);

const NO_GUILD = 10122;
const NO_TEXT = 10671;
const TOO_LONG = 10672;
const NO_PARTNER = 10690;
const LONGEST = 40;

const chats = () => ChatManager.getInstance();

/**
 * The chat: world, server, private and guild channels. Messages are free and without a daily limit, `LONGEST` letters
 * each. How many are kept: `server/features/chat.ts`.
 */
export class BIZChat extends withPopUp({
  name: 'UIChat',
  load: () => resourceManager.resPrefabHome.loadUIChat(),
  ui: {
    tapRoot: TapGroup,
    said: at('content/root/msgList', MessageList),
    _slG: Node,
    whispered: at('content/_slG/msgList', MessageList),
    nobody: Node,
    partners: at('content/_slG/_headScroll', PrivateChats),
    EditBox,
    btnSend: Button,
    btnEmoji: Button,
    emojiPanel: EmojiPanel,
  },
}) {
  /**
   * -1 until the first tab has been accepted. `choose` uses this to tell whether there is a tab to
   * go back to.
   */
  private tab = -1;
  /** The player in the private chat; 0 for none. */
  private partner = 0;
  /** Whether messages have arrived since the last frame. A history brings hundreds at once. */
  private isStale = false;

  /** The selected channel. */
  get showingModule(): NotifyType | undefined {
    return CHANNELS[this.tab];
  }

  override OnOpen(channel: NotifyType = BenFu, partner = 0): void {
    const { ui } = this;
    this.partner = partner;
    onClick(ui.btnSend, () => this.send());
    onClick(ui.btnEmoji, () => ui.emojiPanel.Open());
    ui.emojiPanel.Bind(ui.node, (face) => {
      ui.EditBox.text += `[f${face}]`;
    });
    ui.partners.choose = (id) => this.talkTo(id);
    ui.partners.leave = (id) => this.endChat(id);
    ui.tapRoot.OnClick = (tab) => this.choose(tab);
    // The handlers above are in place before the first tab is set. A channel without a tab opens
    // the private chats.
    ui.tapRoot.SetTags(CHANNELS.includes(channel) ? CHANNELS.indexOf(channel) : PRIVATE);
    this.Listen(EventType.CHAT_REFUSHINFO, () => {
      this.isStale = true;
    });
    this.Listen(EventType.UPDATE_FRIEND_VIEW, () => {
      // The list of partners is visible on the private tab alone, and choosing that tab draws it
      // anew.
      if (this.tab === PRIVATE) this.showPartners();
    });
    this.OnUpdate = () => {
      if (this.isStale) this.showMessages();
    };
  }

  /** Loads the history if a link has opened the chat without it, or after a lost connection. */
  override OnRefresh(): void {
    chats().ckIsFirstSend(() => {});
  }

  showPrivateChat(id: number): void {
    // Set before the tab, so that drawing the private chats finds this partner and doesn't pick
    // the first recent one.
    this.partner = id;
    this.ui.tapRoot.SetTags(PRIVATE);
  }

  private choose(tab: number): void {
    const { ui } = this;
    // A player without a guild can't enter its channel. `tab` is still the old one here, so the
    // marker can go back to it; on opening there is none, and the server channel is taken.
    if (CHANNELS[tab] === Gang && !GangManager.getInstance().isJoinGang) {
      toast(NO_GUILD, 1);
      if (this.tab < 0) ui.tapRoot.SetTags(CHANNELS.indexOf(BenFu));
      else ui.tapRoot.SetShowIndex(this.tab);
      return;
    }
    this.tab = tab;
    ui.said.node.active = tab !== PRIVATE;
    ui._slG.active = tab === PRIVATE;
    // Comes before the messages, because it may choose the partner by whom they are filtered.
    if (tab === PRIVATE) this.showPartners();
    this.showMessages();
  }

  // --- Messages

  private showMessages(): void {
    this.isStale = false;
    const channel = this.showingModule!;
    // The player may have been expelled.
    if (channel === Gang && !GangManager.getInstance().isJoinGang) {
      this.ui.tapRoot.SetTags(CHANNELS.indexOf(BenFu));
      return;
    }
    // Drawing a channel counts as reading it, so its red dot flag is cleared. The world channel
    // has none here.
    if (channel === BenFu) chats().chatWorldRed = false;
    if (channel === SiRen) chats().chatDMRed = false;
    if (channel === Gang) chats().chatGuildRed = false;
    // A missing channel gives an empty list, and entries without `chat` are dropped.
    const messages = (chats().getChatInfosByModuleType(channel) ?? []).flatMap(({ chat }) => chat ?? []);
    if (channel === SiRen) this.ui.whispered.Show(messages.filter((chat) => this.isBetweenUs(chat)));
    else this.ui.said.Show(messages, channel === World);
  }

  private isBetweenUs({ sendId, receiver_id }: ChatRoleVo): boolean {
    const { id } = APP.DATA.Role;
    // Keeps both directions of one conversation: for player 7 and partner 9, messages from 7 to 9
    // and from 9 to 7 pass, but one from 7 to 8 doesn't.
    return sendId === id ? receiver_id === this.partner : sendId === this.partner && receiver_id === id;
  }

  private send(): void {
    const { EditBox: input } = this.ui;
    const { text } = input;
    const problem = this.problemWith(text);
    if (problem) {
      toast(...problem);
    } else if (chats().C2S_SendChatMsg(this.showingModule!, text, this.partner)) {
      chats().saveChat(text);
      input.text = '';
    }
  }

  private problemWith(text: string): [text: number | string, seconds: number] | null {
    if (!text.trim()) return [NO_TEXT, 2];
    // Exactly 40 passes. A face from the emoji panel counts with its whole code, so `[f12]` uses
    // up 5.
    if (text.length > LONGEST) return [TOO_LONG, 2];
    // Despite its name, `isCanSend` returns what keeps the player from sending, as a text for the
    // toast; a falsy result means that nothing does.
    if (chats().isCanSend()) return [chats().isCanSend(), 2];
    return this.tab === PRIVATE && !this.partner ? [NO_PARTNER, 2] : null;
  }

  // --- Private chats

  private showPartners(): void {
    const partners = APP.DATA.Friends.getRecentFriends();
    // Keeps a partner already chosen, even one who isn't among the recent friends. Otherwise the
    // first recent friend is taken, or 0 if there are none.
    this.partner ||= partners[0]?.id ?? 0;
    this.ui.partners.Show(partners, this.partner);
    this.ui.nobody.active = partners.length === 0;
  }

  private talkTo(id: number): void {
    if (id === this.partner) return;
    this.partner = id;
    this.showPartners();
    this.showMessages();
  }

  private endChat(id: number): void {
    endPrivateChat(id);
    // With 0, `showPartners` picks a new partner when `choose` redraws the tab. Ending another
    // chat leaves the current one selected.
    if (id === this.partner) this.partner = 0;
    this.choose(PRIVATE);
  }
}

registerController('BIZChat', BIZChat);

declare module '../core/screens.ts' {
  interface Screens {
    BIZChat: BIZChat;
  }
}
