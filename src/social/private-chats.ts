/*
 * Shows a row for each partner in a private chat, and a last one that leads to the friends. `Show`
 * gets the partners and the chosen id from outside; taps go back out through `choose` and `leave`,
 * so the list itself changes nothing.
 */
import type { FriendVo } from '../data/index.ts';
import {
  APP,
  Button,
  ifStaying,
  Label,
  Node,
  onClick,
  type Report,
  RoleHead,
  type Rows,
  rows,
} from '../ui/index.ts';

const CELL = { somebody: Node, face: RoleHead, roleName: Label, select: Node, close: Button, add: Button };

/** The players in private chats, and a button that opens the friends. */
export class PrivateChats {
  /**
   * Does nothing until it is replaced. Rows look it up at the moment of the tap, so it may also be
   * set after `Show`.
   */
  choose: (id: number) => void = () => {};
  leave: (id: number) => void = () => {};

  static make(node: Node, report: Report): PrivateChats {
    return new PrivateChats(rows(CELL).make(node, report));
  }

  private constructor(private readonly cells: Rows<typeof CELL>) {}

  Show(partners: readonly FriendVo[], chosen: number): void {
    // The `null` at the end becomes the add row, so two partners give three rows.
    this.cells.show(
      [...partners, null],
      ({ node, somebody, face, roleName, select, close, add }, partner) => {
        add.node.active = !partner;
        somebody.active = partner !== null;
        // In the add row the id is undefined, so that row is never marked as chosen.
        select.active = partner?.id === chosen;
        roleName.text = partner?.name ?? '';
        if (partner) {
          const { id, head, frame, level } = partner;
          const choose = () => this.choose(id);
          face.Show(head, frame, level, choose);
          onClick(node, choose);
          onClick(close, () => this.leave(id));
        } else {
          onClick(node, openFriends);
          onClick(add, openFriends);
        }
      },
    );
  }
}

function openFriends(): void {
  // The window is opened from the callback, after the friends' data has been asked for.
  APP.DATA.Friends.GetFriendsData(ifStaying(() => APP.BIZ.Additive('BIZFriend')));
}
