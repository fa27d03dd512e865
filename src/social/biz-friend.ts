/*
 * Runs the friends screen with its four tabs, each with a list and a placeholder for when it is
 * empty. Choosing a tab stores it in `lastTab` and draws it from the `Friends` data. Buttons
 * mostly send a request and leave the lists alone; `UPDATE_FRIEND_VIEW` then redraws the current
 * tab. Because `lastTab` belongs to the module and not to the screen object, it outlives a closed
 * screen.
 */
import {
  C2S_AddFriend,
  C2S_ConfirmAddFriend,
  C2S_DelFriend,
  C2S_RecommendFriend,
  C2S_SearchFriend,
} from '../codec/index.ts';
import type { FriendVo } from '../data/index.ts';
import {
  APP,
  at,
  Button,
  cell,
  EditBox,
  EventType,
  GetLastSeen,
  Label,
  type List,
  Node,
  onClick,
  type Parts,
  PersonRow,
  registerController,
  report,
  resourceManager,
  rows,
  StateButton,
  TapGroup,
  textOf,
  toast,
  withView,
} from '../ui/index.ts';
import { collectAllGifts, collectedText, sendAllGifts, sendGifts } from './friend-gifts.ts';
import { openPrivateChat } from './private-chat.ts';

/**
 * The values serve as indexes into the tab group, the panels and the list of methods in `show`. A
 * new or moved tab has to change in all of these places.
 */
enum Tab {
  Friends,
  Add,
  Blocked,
  Requests,
}

const FRIENDSHIP = 1;
const BLOCKING = 2;
const FRIENDS = 10772;
const WAITS = 10687;
const ADD = 10688;
const REMOVE = 10770;
const TOO_LONG = 10672;
const ONESELF = 1000265;
const LONGEST_NAME = 10;
/** Recommendations shown at once. */
const SHOWN_RECOMMENDATIONS = 5;

const PERSON = at('', PersonRow);

/**
 * Gives a panel the parts that `fill` expects: a list whose rows hold a person and the tab's own
 * buttons, and a node for the empty state.
 */
const people = <P extends Parts>(buttons: P) => ({
  list: rows({ person: PERSON, ...buttons }),
  empty: Node,
});

/** Closing by the background keeps the requests' tab for the next time. */
let lastTab = Tab.Friends;

/**
 * Friends, recommendations, the blacklist and friend requests, a tab each. Most friends: `MAX_FRIENDS` in
 * `server/features/friends.ts`. Energy gifts a day: `Parameter.FriendGiftsPerDay`, again from midnight on.
 */
export class BIZFriend extends withView({
  name: 'UIFriend',
  load: () => resourceManager.resPrefabHome.loadUIFriend(),
  layer: 2,
  pop: 'root',
  back: ['mask'],
  ui: {
    btnClose: Button,
    tapGroup: TapGroup,
    panels: at('root/typepanel', [Node]),
    typepanel0: cell({
      ...people({ btnGift: StateButton, btnChat: Button }),
      count: Label,
      gifts: Label,
      one_key_send: Button,
      one_key_get: Button,
    }),
    typepanel1: cell({
      ...people({ btnAdd: StateButton }),
      searchBox: EditBox,
      btnSearch: Button,
      btnRefresh: Button,
      one_key_get: Button,
    }),
    typepanel2: cell(people({ btnRemove: StateButton })),
    typepanel3: cell(people({ btnAgree: Button, btnRefuse: Button })),
  },
}) {
  /**
   * Decides whether the tab for adding friends shows search results or recommendations. Leaving
   * the tab or asking for the next recommendations ends the search.
   */
  private isSearch = false;
  /** Whether the next five recommendations are wanted. They may arrive only with the reply. */
  private wantsNext = false;
  /** The recommendations shown, for "ask all". */
  private offered: readonly FriendVo[] = [];

  override OnOpen(tab: Tab = Tab.Friends): void {
    const { ui } = this;
    // Of the tabs remembered from last time only the requests survive; the others fall back to the
    // friends.
    if (lastTab !== Tab.Requests) lastTab = Tab.Friends;
    onClick(ui.btnClose, () => {
      lastTab = Tab.Friends;
      this.Leave();
    });
    onClick(ui.typepanel0.one_key_send, sendAllGifts);
    onClick(ui.typepanel0.one_key_get, collectAllGifts);
    onClick(ui.typepanel1.btnSearch, () => this.search());
    onClick(ui.typepanel1.btnRefresh, () => this.showNext());
    onClick(ui.typepanel1.one_key_get, () => this.addAll());
    ui.tapGroup.OnClick = (index) => this.choose(index);
    // `Tab.Friends` is 0, so asking for it, or for no tab, opens the remembered one. A request for
    // another tab wins over it.
    ui.tapGroup.SetTags(tab || lastTab);
    this.Listen(EventType.UPDATE_FRIEND_VIEW, this.show);
  }

  private choose(tab: Tab): void {
    // Must come before `show`, which takes the tab to draw from `lastTab`.
    lastTab = tab;
    if (tab !== Tab.Add) this.isSearch = false;
    this.ui.panels.forEach((panel, i) => {
      panel.active = i === tab;
    });
    this.show();
  }

  private show(): void {
    // The methods stand in the order of `Tab`. Taken out of the object they lose their `this`, so
    // `call` hands it over.
    [this.showFriends, this.showRecommendations, this.showBlocked, this.showRequests][lastTab]!.call(this);
  }

  private showFriends(): void {
    const { typepanel0: panel } = this.ui;
    const friends = APP.DATA.Friends.getMyFriends();
    panel.count.text = textOf(FRIENDS, friends.length);
    panel.gifts.text = collectedText();
    fill(panel, friends, ({ btnGift, btnChat }, friend) => {
      onClick(btnGift.node, () => sendGifts([friend.id]));
      btnGift.Show('送体力', friend.present);
      onClick(btnChat, () => this.chat(friend));
    });
  }

  private chat(friend: FriendVo): void {
    // A player can't open a private chat with themselves; the screen stays open and a message
    // appears.
    if (friend.id === APP.DATA.Role.id) {
      toast(ONESELF, 1);
      return;
    }
    this.Leave();
    openPrivateChat(friend);
  }

  // --- Recommendations and search

  private showRecommendations(): void {
    // Kept so that `addAll` asks the very people on display, whether they come from a search or
    // from the recommendations.
    this.offered = this.isSearch ? APP.DATA.Friends.getSearchFriends() : this.recommend();
    fill(this.ui.typepanel1, this.offered, ({ btnAdd }, { id, hasApply }) => {
      onClick(btnAdd.node, () => this.add([id]));
      btnAdd.Show(textOf(hasApply ? WAITS : ADD), !hasApply);
    });
  }

  private recommend(): readonly FriendVo[] {
    const { Friends } = APP.DATA;
    let others = Friends.getRecommonFriends(this.wantsNext);
    // The wish is used up by one drawing. If it stayed set, each later update would ask for the
    // next group again and the list would move on by itself.
    this.wantsNext = false;
    if (!others.length) {
      // All remaining recommendations have become friends: start again.
      Friends.recommondShowFlag = 0;
      // The second try runs without the wish for the next group. If it finds nobody either, the
      // placeholder appears.
      others = Friends.getRecommonFriends();
    }
    return others.slice(0, SHOWN_RECOMMENDATIONS);
  }

  private search(): void {
    const name = this.ui.typepanel1.searchBox.text;
    if (name.length > LONGEST_NAME) {
      toast(TOO_LONG, 1);
      return;
    }
    // An empty name ends the search and brings the recommendations back at once. Any other name
    // only sends a request; the results appear with the next update of the view.
    this.isSearch = name !== '';
    if (this.isSearch) report(C2S_SearchFriend, { name });
    else this.showRecommendations();
  }

  private showNext(): void {
    const { Friends } = APP.DATA;
    this.isSearch = false;
    this.wantsNext = true;
    // Says whether another group is already at hand. With 12 recommendations, a position of 5
    // gives 10 < 12, so the next ones are drawn; 10 gives 15, so more are requested. `wantsNext`
    // then stays set until the next drawing.
    const hasMore = Friends.recommondShowFlag + SHOWN_RECOMMENDATIONS < Friends.getRecommonFriendsCount();
    if (hasMore) this.showRecommendations();
    else report(C2S_RecommendFriend, { init: false });
  }

  private addAll(): void {
    // Leaves out those who have been asked already. If nobody remains, no request is sent.
    const uids = this.offered.flatMap(({ id, hasApply }) => (hasApply ? [] : [id]));
    if (uids.length) this.add(uids);
  }

  private add(uids: number[]): void {
    report(C2S_AddFriend, { uids, tp: FRIENDSHIP });
  }

  // --- Blacklist and requests

  private showBlocked(): void {
    // Shows the first five entries; the others move up as entries disappear from the list.
    const blocked = APP.DATA.Friends.getBlackFriends().slice(0, SHOWN_RECOMMENDATIONS);
    fill(this.ui.typepanel2, blocked, ({ btnRemove }, { id, hasApply }) => {
      // `tp` tells the server which relation to end, here the block and not a friendship.
      onClick(btnRemove.node, () => report(C2S_DelFriend, { id, tp: BLOCKING }));
      btnRemove.Show(textOf(REMOVE), !hasApply);
    });
  }

  private showRequests(): void {
    fill(this.ui.typepanel3, APP.DATA.Friends.getRequestFriends(), ({ btnAgree, btnRefuse }, { id }) => {
      // Accepting and refusing use the same request and differ in `accept`. The row stays until
      // the view is updated.
      onClick(btnAgree, () => report(C2S_ConfirmAddFriend, { id, accept: true }));
      onClick(btnRefuse, () => report(C2S_ConfirmAddFriend, { id, accept: false }));
    });
  }
}

/**
 * Describes the part of a panel that `fill` uses. `R` is the panel's type of row, so `bind` gets
 * the buttons of that tab with their types.
 */
interface Panel<R> {
  list: {
    list: List;
    show(friends: readonly FriendVo[], fill: (row: R, friend: FriendVo) => void): void;
  };
  empty: Node;
}

function fill<R extends { person: PersonRow }>(
  { list, empty }: Panel<R>,
  friends: readonly FriendVo[],
  bind: (row: R, friend: FriendVo) => void,
): void {
  // The list and the placeholder take turns: exactly one of them is active.
  list.list.node.active = friends.length > 0;
  empty.active = friends.length === 0;
  list.show(friends, (row, friend) => {
    // Works on a copy, so the note about the last visit doesn't end up in the friend's own data.
    // The person is drawn first, then `bind` sets up the buttons.
    row.person.Show({ ...friend, note: GetLastSeen(friend.offline) });
    bind(row, friend);
  });
}

registerController('BIZFriend', BIZFriend);

declare module '../core/screens.ts' {
  interface Screens {
    BIZFriend: BIZFriend;
  }
}
