import type { ChatRoleVo } from '../data/index.ts';
import { at, type Node, type Report, type Rows, rows } from '../ui/index.ts';
import { ChatCell } from './chat-cell.ts';

const CELL = { message: at('', ChatCell) };

/** A channel's messages, oldest first. Scrolls to the end when a new one arrives. */
export class MessageList {
  private newest: ChatRoleVo | undefined;

  static make(node: Node, report: Report): MessageList {
    return new MessageList(rows(CELL).make(node, report));
  }

  private constructor(private readonly cells: Rows<typeof CELL>) {}

  get node(): Node {
    return this.cells.list.node;
  }

  /** `withServers` names each player's server. */
  Show(messages: readonly ChatRoleVo[], withServers = false): void {
    this.cells.show(messages, ({ message }, chat) => message.Show(chat, withServers));
    if (this.newest !== messages.at(-1)) this.cells.list.scrollToBottom();
    this.newest = messages.at(-1);
  }
}
