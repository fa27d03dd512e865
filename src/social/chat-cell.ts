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

/** Around a text in its bubble, whose tail takes room at either side. */
const MARGIN = { sides: 32, ends: 14 };
const OWN = 2;

/** A message of the chat: the player's own at the right, all others at the left. */
export class ChatCell extends madeOf({ ChatCellType0: cell(VARIANT), ChatCellType1: cell(VARIANT) }) {
  Show(chat: ChatRoleVo, hasServer: boolean): void {
    const { ChatCellType0: theirs, ChatCellType1: own } = this.ui;
    const isOwn = chat.type === OWN;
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

/** As large as its text. Says how far down it reaches. */
function fitBubble({ bg, text }: Bound<typeof VARIANT>, isOwn: boolean): number {
  const { width, height } = text.layout;
  bg.setSize(width + 2 * MARGIN.sides, height + 2 * MARGIN.ends);
  const left = (isOwn ? bg.x - bg.width : bg.x) + MARGIN.sides;
  text.node.setPosition(left, bg.y - MARGIN.ends);
  return bg.height - bg.y + 4;
}
