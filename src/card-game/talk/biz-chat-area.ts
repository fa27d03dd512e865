/*
 * Shows the chat screen: a row of tabs, a list of lines, and an input that sends to the channel of
 * the chosen tab. Chat records and friends are both turned into the same `Line` shape first, so
 * one drawing routine serves every tab. The chosen tab is the only state kept here; messages and
 * friends stay in `APP.DATA`. Opening, a tap on a tab, a chat or friend event and the answers to
 * the two data requests all end in `show`, which redraws everything from that data.
 */
import { Channel, type ChatRecord } from '../data/talk/chat-content.ts';
import { emojiText, IsEmoji } from '../rules/emojis.ts';
import {
  APP,
  at,
  Button,
  ChatWithOne,
  cardView,
  copies,
  EditBox,
  EmojiItem,
  EventType,
  faceOf,
  Guest,
  ImageChange,
  Label,
  Node,
  onClick,
  plainText,
  put,
  RichText,
  registerController,
  rows,
  Sprite,
  timeAgo,
  withView,
} from '../toolbox/index.ts';

/**
 * Ties a button of the tab row to the channel whose messages it lists.
 */
interface Tab {
  channel: Channel;
  name: string;
  /** Shown while the channel has no messages. */
  silence: string;
}

/**
 * The order here is the order on screen. The first entry is also the fallback when the screen is
 * opened with a channel that has no tab.
 */
const TABS: readonly Tab[] = [
  { channel: Channel.All, name: '综合', silence: '都还没醒' },
  { channel: Channel.World, name: '世界', silence: '世界很安静，难得' },
  { channel: Channel.Camp, name: '营地', silence: '先找个营地，再喊早安' },
  { channel: Channel.Private, name: '私聊', silence: '还没有人找你。再睡会儿' },
];

/** A row of the list: a message, a friend, or the friend requests. */
interface Line {
  picture: string;
  name: string;
  /**
   * Free text for the corner of the row: the age of a message, the level of a friend, or nothing
   * for the friend requests.
   */
  time: string;
  text: string;
  /**
   * Id of an emoji that is drawn in place of text. Null, undefined and 0 all hide the emoji.
   */
  emoji?: number | null;
  /**
   * Picks the second paper image. The row of friend requests sets it too, to stand out from the
   * friends below it.
   */
  isOwn?: boolean;
  /**
   * Left out where a tap should do nothing, as on news and on the player's own messages.
   */
  go?(): void;
}

/**
 * Makes a row from a chat record. `IsEmoji` gives the id of the emoji, not just a yes or no, so
 * the same call both empties the text and fills `emoji`.
 */
function lineOf({ roleId, headId, nickName, level, time, content }: ChatRecord): Line {
  const isOwn = roleId === APP.DATA.Role.id;
  // A record without a sender is shown as news. It must return before the code below, which would
  // offer a chat with role 0 and print a name and level.
  if (!roleId) return { picture: 'item/megaphone', name: '早间新闻', time: timeAgo(time), text: content };
  return {
    picture: headId ? faceOf(headId) : 'item/alarm-clock',
    name: `${nickName} ${level}级`,
    time: timeAgo(time),
    text: IsEmoji(content) ? '' : plainText(content),
    emoji: IsEmoji(content),
    isOwn,
    go: isOwn ? undefined : () => ChatWithOne(roleId),
  };
}

/** The private tab: open friend requests first, then recent partners and friends. A tap opens the live game's chat. */
function friends(): Line[] {
  const { Friends } = APP.DATA;
  const asking = Friends.getRequestFriends().length;
  // One row stands for all open requests, with their number in its name, and leads to the pop-up
  // that answers them.
  const knock: Line = {
    picture: 'item/bell',
    name: `${asking}个人敲门`,
    time: '',
    text: '想认识你。先看看头发乱不乱',
    isOwn: true,
    go: () => APP.BIZ.Additive('BIZFriendRequst'),
  };
  const recent = Friends.getRecentFriends();
  // Recent partners may be friends as well. Dropping them here by id keeps each of them to one
  // row, in the recent part: recent 7, 9 and friends 9, 12 give 7, 9, 12.
  const others = Friends.getMyFriends().filter(({ id }) => !recent.some((each) => each.id === id));
  const known = [...recent, ...others].map(({ id, name, level }) => ({
    picture: 'item/love-letter',
    name,
    time: `${level}级`,
    text: '点开写信。字少也算信',
    go: () => ChatWithOne(id),
  }));
  // With no open request the bell row is left out, so an empty friend list gives no lines at all
  // and the text for an empty tab appears.
  return asking ? [knock, ...known] : known;
}

/**
 * The chat of the world and of the camp, with a tab for private chats. Longest message and the pause between two:
 * `content/card-game/tables/social.ts`. What opens the channels: `functions.ts` beside it; what is announced, and how
 * many messages stay: `server/card-game/talk.ts`.
 */
class BIZChatArea extends withView({
  name: 'UICardChat',
  load: cardView('talk/UICardChat'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    tabs: copies({ tab: at('', ImageChange), tabText: Label }),
    rows: rows({
      paper: at('', ImageChange),
      picture: Sprite,
      name: Label,
      time: Label,
      text: RichText,
      emoji: EmojiItem,
    }),
    guest: Guest,
    nobody: Node,
    nobodyText: Label,
    input: EditBox,
    btnSend: Button,
    btnEmoji: Node,
    sendText: at('content/shelf/btnSend/label', Label),
  },
}) {
  private tab = TABS[0]!;

  /**
   * The channel lets another screen open the chat on a certain tab. The tab is set before any
   * listener is added, as `show` reads it.
   */
  override OnOpen(channel = Channel.All): void {
    this.tab = TABS.find((tab) => tab.channel === channel) ?? TABS[0]!;
    this.Listen(EventType.OnChat, () => this.show());
    this.Listen(EventType.UPDATE_FRIEND_VIEW, () => this.show());
    onClick(this.ui.btnSend, () => this.send());
    // The pop-up only hands back an id. The channel is read when the emoji is tapped, not when the
    // pop-up opens.
    onClick(this.ui.btnEmoji, () =>
      this.Additive('BIZEmojis', (id) => APP.DATA.ChatContent.SendMessage(this.channel, emojiText(id))),
    );
  }

  /**
   * Draws at once with the data already held, and again when either request calls back, so the
   * screen does not wait for them.
   */
  override OnRefresh(): void {
    APP.DATA.ChatContent.Init(() => this.show());
    APP.DATA.Friends.GetFriendsData(() => this.show());
    this.show();
  }

  /**
   * Redraws tabs, list and input together. It changes no data, so it can run as often as events
   * arrive.
   */
  private show(): void {
    const { ui, tab } = this;
    const { ChatContent } = APP.DATA;
    ui.tabs.show(TABS, (each, other) => {
      // Image 1 marks the chosen tab, image 0 the others. The test compares objects, so `tab` has
      // to be an entry of `TABS` and not a copy.
      each.tab.ShowImage(Number(other === tab));
      each.tabText.text = other.name;
      onClick(each.tab.node, () => {
        this.tab = other;
        this.show();
      });
    });
    const { channel } = tab;
    const records =
      channel === Channel.All ? ChatContent.GetAllTypeChat() : ChatContent.GetAllChatWithType(channel);
    // The private tab lists people, not messages, so the records are ignored there.
    const lines = channel === Channel.Private ? friends() : records.map(lineOf);
    ui.rows.show(lines, (row, { picture, name, time, text, emoji, isOwn, go }) => {
      row.paper.ShowImage(Number(isOwn ?? false));
      put(row.picture, picture);
      row.name.text = name;
      row.time.text = time;
      row.text.text = text;
      // Set for every row in both directions, so that a row which showed an emoji before does not
      // keep it when it now shows text.
      row.emoji.node.active = Boolean(emoji);
      if (emoji) {
        row.emoji.Show(emoji);
        row.emoji.Play();
      }
      onClick(row.paper.node, () => go?.());
    });
    // Brings the end of the message list into view on each redraw, also when a message arrives.
    // The private tab is left out because its friend requests stand at the top.
    if (channel !== Channel.Private) ui.rows.list.scrollToBottom();
    ui.nobody.active = lines.length === 0;
    ui.guest.ShowBelow(ui.rows, lines.length, this.Name);
    ui.nobodyText.text = tab.silence;
    // In the private tab the button opens the friend screen instead of sending, and its label, the
    // input and the emoji button change to match.
    ui.sendText.text = channel === Channel.Private ? '交友' : '说';
    ui.input.node.active = channel !== Channel.Private;
    ui.btnEmoji.active = channel !== Channel.Private;
  }

  /** Messages written in the tab of all channels go to the world. */
  private get channel(): Channel {
    return this.tab.channel === Channel.All ? Channel.World : this.tab.channel;
  }

  private send(): void {
    // Has to come before the sending below: `channel` would return the private channel here, and
    // `SendMessage` is given no receiver.
    if (this.tab.channel === Channel.Private) {
      APP.BIZ.Additive('BIZFriend');
      return;
    }
    const { input } = this.ui;
    // The input is emptied in the callback and not right after the call, so the typed text stays
    // in the box until `SendMessage` calls back.
    APP.DATA.ChatContent.SendMessage(this.channel, input.text, () => {
      input.text = '';
    });
  }
}

registerController('BIZChatArea', BIZChatArea);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZChatArea: BIZChatArea;
  }
}
