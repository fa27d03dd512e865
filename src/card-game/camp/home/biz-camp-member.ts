/*
 * Works out what the player may do with a camp member and shows it as a list of buttons.
 * `actionsFor` combines appointments, expulsion and impeachment with the results of
 * `columnActions`; the pop-up adds a visit to other members and draws one row per action. Rights
 * depend on the positions of the player and the member. Requests end in the caller's `done`, which
 * closes the pop-up and tells other screens of the change, except that dissolving the camp leads
 * home instead.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { confirm } from '../../../net/feedback.ts';
import {
  hasRight,
  hasRightOver,
  LONGEST_NAME,
  mayAppoint,
  mayImpeach,
  positionLimit,
} from '../../rules/camp.ts';
import { CampsitePostion as Position, CampsiteThrones as Right } from '../../tables/enums/modes.ts';
import {
  APP,
  askWithRetry,
  at,
  Button,
  C2S,
  cardView,
  EventManager,
  EventType,
  ifShown,
  Label,
  onClick,
  registerController,
  rows,
  withPopUp,
  word,
} from '../../toolbox/index.ts';
import type { CampMember } from '../../wire/camp.ts';
import { columnName, positionOf, timeSince } from './members.ts';

interface MemberAction {
  name: string;
  text: string;
  /** The button's text. Without `go` the button is disabled. */
  verb: string;
  go?: () => void;
}

const { Normal, V_captain, Captain, Command, Leader } = Position;

/**
 * Actions on a column of tents: move a member to the next one, rename the player's own. A leader can also dissolve
 * the camp.
 */
function columnActions({ uid, column }: CampMember, canMove: boolean, done: () => void): MemberAction[] {
  const own = APP.DATA.Campsite.GetMyPos();
  const isSelf = uid === APP.DATA.Role.id;
  const line = columnName(column);
  // Columns count from 0 and wrap around: with `BaseTeamNum` at 4, column 3 leads to (3 + 1) % 4 =
  // 0.
  const move: MemberAction = {
    name: word('camp_line_move'),
    text: word('camp_line_now', line),
    verb: '挪',
    go: () =>
      askWithRetry(
        C2S('camp.MoveColumnMember'),
        { uid, column: (column + 1) % settingOf('BaseTeamNum') },
        done,
      ),
  };
  // Handed to the rename dialog, to be called with the new name. `column` is the player's own
  // here, because the action is offered only on the player's own entry.
  const save = (name: string) => askWithRetry(C2S('camp.ModifyColumnName'), { column, name }, done);
  const rename: MemberAction = {
    name: word('camp_line_rename'),
    text: word('camp_line_now', line),
    verb: '改',
    go: () =>
      APP.BIZ.Additive(
        'BIZCommonRename',
        word('camp_line_rename'),
        word('camp_rename_tip', LONGEST_NAME),
        line,
        LONGEST_NAME,
        save,
      ),
  };
  // Skips `done`: with the camp gone, the way leads to the home screen instead of a refresh.
  const dismiss: MemberAction = {
    name: word('camp_dismiss'),
    text: word('camp_dismiss_text'),
    verb: '散',
    go: () =>
      confirm(word('camp_dismiss_sure'), () =>
        askWithRetry(
          C2S('camp.DismissCamp'),
          {},
          ifShown(() => void APP.BIZ.FallBack(APP.BIZ.HOME)),
        ),
      ),
  };
  // Players may move themselves without any right; moving another needs the one passed in as
  // `canMove`. Renaming and dissolving each need a right as well, and appear only on the player's
  // own entry.
  return [
    ...(isSelf || canMove ? [move] : []),
    ...(isSelf && hasRight(own, Right.Opreating_TeamName) ? [rename] : []),
    ...(isSelf && hasRight(own, Right.Operating_Leader) ? [dismiss] : []),
  ];
}

/** Everything that the player may do with a member: appoint, expel, impeach, move. `done` runs after each action. */
export function actionsFor(member: CampMember, done: () => void): MemberAction[] {
  const { Campsite } = APP.DATA;
  const { uid, offline } = member;
  const own = Campsite.GetMyPos() ?? Normal;
  const now = positionOf(member);
  const level = Campsite.camp?.level ?? 1;
  const lines = columnActions(member, hasRightOver(own, now, Right.Opreating_Team_Member), done);
  // Keeps players from appointing, expelling or impeaching themselves.
  if (uid === APP.DATA.Role.id) return lines;
  const held = (position: number) =>
    (Campsite.memberUid ?? []).filter((one) => positionOf(one) === position).length;
  // Returns a function, so nothing is sent while the list is being built. Handing over the
  // leadership asks first; other positions are set at once.
  const appoint = (pos: number) => () => {
    const send = () => askWithRetry(C2S('camp.CampSetPos'), { uid, pos }, done);
    if (pos === Leader) confirm(word('camp_hand_over_sure', member.name), send);
    else send();
  };
  const actions: MemberAction[] = [Leader, Command, Captain, V_captain, Normal]
    .filter((position) => mayAppoint(own, now, position, member.isMadeUp))
    .map((position) => {
      // With 2 holders and a limit of 2 the position is full: its row stays in the list, but
      // without `go`, so the button is disabled.
      const hasPlace = held(position) < positionLimit(level, position);
      return {
        name: word(`camp_position_${position}`),
        text: word(`camp_duty_${position}`),
        verb: hasPlace ? '就他了' : '满了',
        ...(hasPlace && { go: appoint(position) }),
      };
    });
  if (hasRightOver(own, now, Right.Operating_Member))
    actions.push({
      name: word('camp_kick'),
      text: word('camp_kick_text'),
      verb: '请',
      go: () =>
        confirm(word('camp_kick_sure', member.name), () =>
          askWithRetry(C2S('camp.KickOutMember'), { uid }, done),
        ),
    });
  // Applies only to the leader, and the request names nobody. A missing `joined` counts as 0.
  if (now === Leader && mayImpeach(APP.TIME.Now(), offline, Campsite.camp?.joined ?? 0))
    actions.push({
      name: word('camp_impeach'),
      text: word('camp_impeach_text', timeSince(offline)),
      verb: '点火',
      go: () => askWithRetry(C2S('camp.CampImpeach'), {}, done),
    });
  return [...actions, ...lines];
}

/**
 * Lists the actions that the player may take on a member of the camp. Rights of each position:
 * `content/card-game/tables/camp.ts`. When an absent leader can be replaced: `src/card-game/rules/camp.ts`.
 */
class BIZCampMember extends withPopUp({
  name: 'UICampMember',
  load: cardView('camp/UICampMember'),
  layer: 3,
  ui: {
    title: Label,
    deeds: rows({ name: Label, text: Label, btnDo: Button, verb: at('btnDo/label', Label) }),
  },
}) {
  override OnOpen(member: CampMember): void {
    const { ui } = this;
    ui.title.text = member.name;
    // A reply may come after the pop-up was closed, so leaving is conditional. The event fires
    // either way, and the campfire screen, for one, refreshes on it.
    const done = () => {
      if (this.IsActive) this.Leave();
      EventManager.TriggerListener(EventType.OnBaseSetNewName);
    };
    const visit: MemberAction = {
      name: word('camp_visit'),
      text: word('camp_visit_text'),
      verb: '去',
      go: () => APP.BIZ.Additive('BIZPlayerInfo', member.uid),
    };
    const actions = actionsFor(member, done);
    ui.deeds.show(
      member.uid === APP.DATA.Role.id ? actions : [visit, ...actions],
      (row, { name, text, verb, go }) => {
        row.name.text = name;
        row.text.text = text;
        row.verb.text = verb;
        row.btnDo.interactable = go !== undefined;
        onClick(row.btnDo, () => go?.());
      },
    );
  }
}

registerController('BIZCampMember', BIZCampMember);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampMember: BIZCampMember;
  }
}
