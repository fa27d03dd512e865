import type { ChatRoleVo } from '../data/index.ts';
import {
  type Bound,
  cell,
  Label,
  madeOf,
  Node,
  RichText,
  RoleHead,
  ShowOtherPlayerInfo,
} from '../ui/index.ts';

const VARIANT = { head: RoleHead, roleName: Label, server: Label, bg: Node, text: RichText };

/** Space around the text in its bubble, including the tail. */
const MARGIN = { sides: 32, ends: 14 };
const OWN_MESSAGE = 2;

/** A chat message: the player's own on the right, all others on the left. */
export class ChatCell extends madeOf({ ChatCellType0: cell(VARIANT), ChatCellType1: cell(VARIANT) }) {
  Show(chat: ChatRoleVo, hasServer: boolean): void {
    const { ChatCellType0: theirs, ChatCellType1: own } = this.ui;
    const isOwn = chat.type === OWN_MESSAGE;
    theirs.node.active = !isOwn;
    own.node.active = isOwn;
    const shown = isOwn ? own : theirs;
    shown.roleName.text = chat.name;
    shown.server.text = hasServer && chat.sid > 0 ? `【s${chat.sid}】` : '';
    shown.head.Show(chat.head, chat.frame, chat.level, () => ShowOtherPlayerInfo(chat.sendId));
    shown.text.text = chat.content;
    this.node.height = fitBubble(shown, isOwn);
  }
}

/** Fits the bubble to its text, and returns the height that the message needs. */
function fitBubble({ bg, text }: Bound<typeof VARIANT>, isOwn: boolean): number {
  const { width, height } = text.layout;
  bg.setSize(width + 2 * MARGIN.sides, height + 2 * MARGIN.ends);
  const left = (isOwn ? bg.x - bg.width : bg.x) + MARGIN.sides;
  text.node.setPosition(left, bg.y - MARGIN.ends);
  return bg.height - bg.y + 4;
}
