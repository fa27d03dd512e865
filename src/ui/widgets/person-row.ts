import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { ShowOtherPlayerInfo } from '../toolbox/navigation.ts';
import { at, madeOf } from '../view/parts.ts';
import { ImageChange } from './image-change.ts';
import { RoleHead } from './role-head.ts';

const MEDALS = 3;
/** Height of the name above the middle, when there is a second line. */
const NAME_HEIGHT = 24;

/** What lists of players show of each one: friends, guild members, opponents. */
export interface PersonLook {
  name: string;
  head?: number;
  frame?: number;
  level?: number;
  power?: number;
  /** Text beside the power, such as the last time online. */
  note?: string;
  /** The place in a ranking: the first three get medals. A text is shown for players without a place. */
  rank?: number | string;
  /** The player's id: a tap on the head opens their profile. */
  id?: number;
  /** Called by a tap on the head, instead of opening the profile. */
  press?: () => void;
}

/**
 * A player in a list. Buttons beside it belong to the view, and the screen binds them:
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
    // Without a second line the name is centred.
    ui.roleName.node.y = power === undefined && !note ? 0 : NAME_HEIGHT;
    ui.cap.active = power !== undefined;
    ui.power.text = String(power ?? '');
    ui.note.text = note;
  }
}
