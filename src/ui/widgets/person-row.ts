import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { ShowOtherPlayerInfo } from '../toolbox/navigation.ts';
import { at, madeOf } from '../view/parts.ts';
import { ImageChange } from './image-change.ts';
import { RoleHead } from './role-head.ts';

const MEDALS = 3;
/** Of the name over the line below it. */
const ABOVE = 24;

/** A friend, a member of a guild, an opponent: whatever lists of players know of each. */
export interface PersonLook {
  name: string;
  head?: number;
  frame?: number;
  level?: number;
  power?: number;
  /** Beside the power, such as when the player was last there. */
  note?: string;
  /** Of a row with room for it: the first three have medals. A text stands for having none. */
  rank?: number | string;
  /** The head tells more of this player. */
  id?: number;
  /** What the head does instead. */
  press?: () => void;
}

/**
 * A player in any list. What can be done with him are buttons of the view's own, which the screen binds beside it:
 * `rows({ person: at('', PersonRow), btnAgree: Button })`.
 */
export class PersonRow extends madeOf({
  medal: ImageChange,
  rankNum: Label,
  head: RoleHead,
  roleName: Label,
  cap: Node,
  power: at('line/cap/text', Label),
  note: Label,
}) {
  Show({ name, head, frame, level, power, note = '', rank = '', id, press }: PersonLook): void {
    const { ui } = this;
    const place = typeof rank === 'number' && rank >= 1 && rank <= MEDALS ? rank : 0;
    ui.medal.node.active = place > 0;
    if (place) ui.medal.ShowImage(place - 1);
    ui.rankNum.text = place ? '' : String(rank);
    ui.head.Show(head, frame, level, press ?? (id ? () => ShowOtherPlayerInfo(id) : undefined));
    ui.roleName.text = name;
    // Without a second line it stands in the middle.
    ui.roleName.node.y = power === undefined && !note ? 0 : ABOVE;
    ui.cap.active = power !== undefined;
    ui.power.text = String(power ?? '');
    ui.note.text = note;
  }
}
