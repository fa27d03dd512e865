/*
 * Shows open friend requests in a pop-up, each with a button to accept and one to refuse. A tap
 * only reports the answer to the server; the row is not removed here. The list changes when the
 * friend data does, through the event that runs `OnRefresh` again.
 */
import { C2S_ConfirmAddFriend } from '../../codec/index.ts';
import {
  APP,
  Button,
  cardView,
  EventType,
  fitRows,
  GetLastSeen,
  Label,
  Node,
  onClick,
  registerController,
  report,
  rows,
  withPopUp,
} from '../toolbox/index.ts';

/** Rows that fit without scrolling. */
const ROWS = 5.4;

/**
 * Lists friend requests to accept or refuse. The most friends, and their gifts: `server/features/friends.ts`.
 */
class BIZFriendRequst extends withPopUp({
  name: 'UIFriendReuest',
  load: cardView('talk/UIFriendReuest'),
  layer: 3,
  ui: { rows: rows({ name: Label, seen: Label, btnAgree: Button, btnRefuse: Button }), nobody: Node },
}) {
  override OnOpen(): void {
    // This is what takes answered requests off the screen, since the buttons themselves redraw
    // nothing.
    this.Listen(EventType.UPDATE_FRIEND_VIEW, this.OnRefresh);
  }

  /**
   * Reads the requests anew each time, so the rows, the text for an empty list and the size all
   * follow from one array.
   */
  override OnRefresh(): void {
    const { ui } = this;
    const asking = APP.DATA.Friends.getRequestFriends();
    ui.nobody.active = asking.length === 0;
    // Gets the number of requests and the limit of 5.4 rows before the rows are filled.
    fitRows(ui.rows, asking.length, ROWS);
    ui.rows.show(asking, ({ name, seen, btnAgree, btnRefuse }, friend) => {
      name.text = friend.name;
      seen.text = GetLastSeen(friend.offline);
      onClick(btnAgree, () => answer(friend.id, true));
      onClick(btnRefuse, () => answer(friend.id, false));
    });
  }
}

/**
 * Both buttons share this one message and differ only in `accept`. Standing below the class is
 * fine, as it is first called on a tap, after the module has loaded.
 */
const answer = (id: number, accept: boolean) => report(C2S_ConfirmAddFriend, { id, accept });

registerController('BIZFriendRequst', BIZFriendRequst);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFriendRequst: BIZFriendRequst;
  }
}
