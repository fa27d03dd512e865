import { C2S_GuildKick, C2S_GuildPromote, C2S_GuildTransfer, C2S_LeaderImpeachment } from '../codec/index.ts';
import { GangManager, type GuildMemberVo } from '../data/index.ts';
import {
  APP,
  at,
  Button,
  confirm,
  DAY,
  GangPosition,
  Layout,
  type List,
  madeOf,
  type Node,
  onClick,
  Parameter,
  parameter,
  ResTablesConfig,
  report,
  ShowOtherPlayerInfo,
} from '../ui/index.ts';

const { huiZhang, fuHuiZhang, chengYuan } = GangPosition;

interface Tool {
  /** Text id of the question to confirm. */
  question?: number;
  isFor(member: GuildMemberVo): boolean;
  use(uid: number): void;
}

const guilds = () => GangManager.getInstance();
const isLeader = () => guilds().myGuildPos === huiZhang;
const isOther = ({ uid }: GuildMemberVo) => uid !== APP.DATA.Role.id;

function hasFreePost(): boolean {
  const { level = 1 } = guilds().getMyGuildVo() ?? {};
  return guilds()._colLeaderNum < (ResTablesConfig.Ins.getTableGangById(level)?.colLeaderumn ?? 0);
}

/** Whether a leader has been away long enough for the player to replace him, who must have been a member for as long. */
function isLongGone({ offline }: GuildMemberVo): boolean {
  const days = parameter(Parameter.LeaderAbsenceDays);
  const since = Math.max(offline, guilds().getUserGuildInfo().JoinTime);
  return offline > 0 && APP.TIME.Now() - since >= days * DAY;
}

/**
 * Who may do what in a guild. The leader transfers the leadership, appoints and dismisses vice leaders. Members are
 * expelled by anybody of a higher position. The server checks the same (`server/features/guild/members.ts`).
 */
const TOOLS = {
  btnInfo: { isFor: () => true, use: ShowOtherPlayerInfo },
  btnTransfer: {
    question: 12150,
    isFor: (member) => isLeader() && isOther(member),
    use: (uid) => report(C2S_GuildTransfer, { uid }),
  },
  btnAppoint: {
    question: 12151,
    isFor: (member) => isLeader() && member.position > fuHuiZhang && hasFreePost(),
    use: (uid) => report(C2S_GuildPromote, { uid, position: fuHuiZhang }),
  },
  btnDismiss: {
    question: 12152,
    isFor: (member) => isLeader() && member.position === fuHuiZhang,
    use: (uid) => report(C2S_GuildPromote, { uid, position: chengYuan }),
  },
  btnKick: {
    question: 12153,
    isFor: (member) => isOther(member) && guilds().myGuildPos < member.position,
    use: (uid) => report(C2S_GuildKick, { uid }),
  },
  btnImpeach: {
    question: 12154,
    isFor: (member) => !isLeader() && member.position === huiZhang && isLongGone(member),
    use: () => report(C2S_LeaderImpeachment, {}),
  },
} satisfies Record<string, Tool>;

/**
 * Buttons for what the player may do with a member, beside that member's row. The list doesn't scroll while they
 * show. Who may do what is decided in `server/features/guild/members.ts`.
 */
export class MemberTools extends madeOf({
  layout: at('', Layout),
  btnInfo: Button,
  btnTransfer: Button,
  btnAppoint: Button,
  btnDismiss: Button,
  btnKick: Button,
  btnImpeach: Button,
}) {
  private shownFor = 0;
  private list: List | null = null;

  /** Shows the buttons for a member. A second tap on the same one hides them. */
  Toggle(member: GuildMemberVo, row: Node, list: List): void {
    const isShown = this.shownFor === member.uid;
    this.Hide();
    if (isShown) return;
    this.shownFor = member.uid;
    this.list = list;
    list.enabled = false;
    this.node.active = true;
    for (const [name, tool] of Object.entries<Tool>(TOOLS)) {
      const button = this.ui[name as keyof typeof TOOLS];
      button.node.active = tool.isFor(member);
      onClick(button, () => this.use(tool, member.uid));
    }
    this.ui.layout.updateLayout();
    this.placeBeside(row, list.node);
  }

  Hide(): void {
    this.shownFor = 0;
    this.node.active = false;
    if (this.list) this.list.enabled = true;
    this.list = null;
  }

  /** Places the buttons beside the row, but within the list. */
  private placeBeside(row: Node, list: Node): void {
    const { x, y } = row.worldPosition;
    const free = (list.height - this.node.height) / 2;
    const place = this.node.parent!.toLocal(x, y).y - list.y;
    this.node.y = list.y + Math.max(-free, Math.min(free, place));
  }

  private use({ question, use }: Tool, uid: number): void {
    if (!question) {
      this.Hide();
      use(uid);
      return;
    }
    confirm(question, () => {
      this.Hide();
      // The member may have left the guild meanwhile.
      if (
        guilds()
          .getMyGuildMember()
          .some((member) => member.uid === uid)
      )
        use(uid);
    });
  }
}
