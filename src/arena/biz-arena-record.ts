/*
 * Turns the fight logs handed to OnOpen into list rows, or shows the empty note if there are none.
 * Everything is drawn once on opening; no event redraws it.
 */
import type { ArenaMatchLog } from '../data/index.ts';
import {
  APP,
  at,
  GetTimeAgo,
  ImageChange,
  Label,
  Node,
  RoleHead,
  registerController,
  resourceManager,
  rows,
  TextChange,
  textOf,
  withPopUp,
} from '../ui/index.ts';

/**
 * The cut keeps the order received: of 25 logs, the first 20 are shown.
 */
const SHOWN = 20;
const CHALLENGED = 1;

/**
 * The player's recent arena fights, both his challenges and the attacks on his defence. How many are kept:
 * `KEPT_FIGHTS` in `server/features/arena/fight.ts`.
 */
class BIZArenaRecord extends withPopUp({
  name: 'UIArenaRecord',
  load: () => resourceManager.resArena.loadUIArenaRecord(),
  close: 'content/boarder/btnClose',
  ui: {
    list: rows({
      bg: ImageChange,
      head: RoleHead,
      roleName: Label,
      state: Label,
      tone: at('state', TextChange),
      action: Label,
      rankChange: Label,
      time: Label,
    }),
    noData: Node,
  },
}) {
  override OnOpen(logs: readonly ArenaMatchLog[] = []): void {
    const { list, noData } = this.ui;
    noData.active = logs.length === 0;
    list.list.node.active = !noData.active;
    list.show(logs.slice(0, SHOWN), (row, { tp, name, lv, head, result, tm, change }) => {
      const hasWon = result === 1;
      row.bg.ShowImage(hasWon ? 0 : 1);
      row.head.Show(head, 0, lv);
      row.roleName.text = name;
      row.state.text = textOf(hasWon ? 10877 : 10879);
      row.tone.ChangeStatus(hasWon ? 0 : 1);
      // Joins two texts, who attacked and how it ended: a won challenge gives 10876 + 10878, a
      // lost defence 10875 + 10879.
      row.action.text = textOf(tp === CHALLENGED ? 10876 : 10875) + textOf(hasWon ? 10878 : 10879);
      // Only a gain is shown, such as +3; zero or a negative change leaves the label blank, as
      // does a missing time below.
      row.rankChange.text = change > 0 ? `+${change}` : '';
      row.time.text = tm > 0 ? GetTimeAgo(APP.TIME.Now() - tm) : '';
    });
  }
}

registerController('BIZArenaRecord', BIZArenaRecord);

declare module '../core/screens.ts' {
  interface Screens {
    BIZArenaRecord: BIZArenaRecord;
  }
}
