import { CharacterBaseId } from '../../../core/enums/default-looks.ts';
import { confirm } from '../../../net/feedback.ts';
import { hasRight, LONGEST_SLEEP, mayAppoint, placesFor } from '../../rules/camp.ts';
import { CampsiteLevelConfig } from '../../tables/camp.ts';
import { CampsitePostion as Position, CampsiteThrones as Right } from '../../tables/enums/modes.ts';
import {
  APP,
  ask,
  askOnce,
  at,
  Button,
  C2S,
  cardView,
  EventManager,
  EventType,
  GetEnemyHeadIcon,
  Label,
  Node,
  onClick,
  put,
  registerController,
  rows,
  Sprite,
  withPopUp,
  withView,
  word,
} from '../../toolbox/index.ts';
import type { CampMember, CampNews } from '../../wire/camp.ts';

/** How long ago something was. */
function since(time: number): string {
  const hours = Math.floor((APP.TIME.Now() - time) / 3600);
  if (hours < 1) return '没多久';
  return hours < 24 ? `${hours}小时` : `${Math.floor(hours / 24)}天`;
}

interface Deed {
  name: string;
  text: string;
  /** On its button. Without `go` it can't be done now. */
  verb: string;
  go?: () => void;
}

const { Normal, V_captain, Captain, Command, Leader } = Position;
const positionOf = ({ pos }: CampMember): number => APP.DATA.Campsite.GetHighestPos(pos) ?? Normal;

/** What the player may make of somebody who lives here. */
function deedsFor(member: CampMember, done: () => void): Deed[] {
  const { Campsite } = APP.DATA;
  const { uid, offline } = member;
  const own = Campsite.GetMyPos() ?? Normal;
  const now = positionOf(member);
  const level = Campsite.camp?.level ?? 1;
  if (uid === APP.DATA.Role.id) return [];
  const held = (position: number) =>
    (Campsite.memberUid ?? []).filter((one) => positionOf(one) === position).length;
  const appoint = (pos: number) => () => {
    const send = () => askOnce(C2S('camp.CampSetPos'), { uid, pos }, done);
    if (pos === Leader) confirm(word('camp_hand_over_sure', member.name), send);
    else send();
  };
  const deeds: Deed[] = [Leader, Command, Captain, V_captain, Normal]
    .filter((position) => mayAppoint(own, now, position))
    .map((position) => {
      const hasPlace = held(position) < placesFor(level, position);
      return {
        name: word(`camp_position_${position}`),
        text: word(`camp_duty_${position}`),
        verb: hasPlace ? '就他了' : '满了',
        ...(hasPlace && { go: appoint(position) }),
      };
    });
  if (own > now && hasRight(own, Right.Operating_Member))
    deeds.push({
      name: word('camp_kick'),
      text: word('camp_kick_text'),
      verb: '请',
      go: () =>
        confirm(word('camp_kick_sure', member.name), () => askOnce(C2S('camp.KickOutMember'), { uid }, done)),
    });
  if (now === Leader && offline && APP.TIME.Now() - offline >= LONGEST_SLEEP)
    deeds.push({
      name: word('camp_impeach'),
      text: word('camp_impeach_text', since(offline)),
      verb: '点火',
      go: () => askOnce(C2S('camp.CampImpeach'), {}, done),
    });
  return deeds;
}

/** Somebody who lives here, and what may become of him. */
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
    const done = () => {
      if (this.IsActive) this.Leave();
      EventManager.TriggerListener(EventType.OnBaseSetNewName);
    };
    const visit: Deed = {
      name: word('camp_visit'),
      text: word('camp_visit_text'),
      verb: '去',
      go: () => APP.BIZ.Additive('BIZPlayerInfo', member.uid),
    };
    ui.deeds.show([visit, ...deedsFor(member, done)], (row, { name, text, verb, go }) => {
      row.name.text = name;
      row.text.text = text;
      row.verb.text = verb;
      row.btnDo.interactable = go !== undefined;
      onClick(row.btnDo, () => go?.());
    });
  }
}

/** Who lives here. */
class BIZCampHell_1 extends withView({
  name: 'UICampHell_1',
  load: cardView('camp/UICampHell_1'),
  layer: 3,
  ui: {
    count: Label,
    members: rows({ face: Sprite, name: Label, state: Label, rank: at('rank/text', Label), zzz: Node }),
  },
}) {
  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    this.Listen(EventType.OnBaseSetNewName, () => this.load());
    this.load();
  }

  private load(): void {
    APP.DATA.Campsite.GetAllCampMember(() => this.Refresh());
  }

  override OnRefresh(): void {
    const { Campsite } = APP.DATA;
    const members = Campsite.memberUid ?? [];
    const { level = 1, popularity = 0 } = Campsite.camp ?? {};
    const { PeopleNum = 0, Popularity = 0 } = CampsiteLevelConfig.Get(level) ?? {};
    this.ui.count.text = word('camp_counts', level, popularity, Popularity, members.length, PeopleNum);
    this.ui.members.show(members, (row, member) => {
      const { name, head, offline } = member;
      GetEnemyHeadIcon(head || CharacterBaseId, row.face);
      row.name.text = name;
      row.state.text = offline ? word('camp_state_asleep', since(offline)) : word('camp_state_awake');
      row.rank.text = word(`camp_position_${positionOf(member)}`);
      row.zzz.active = offline > 0;
      onClick(row.node, () => {
        if (deedsFor(member, () => {}).length) APP.BIZ.Additive('BIZCampMember', member);
        else APP.BIZ.Additive('BIZPlayerInfo', member.uid);
      });
    });
  }
}

/** Who knocks, and what has happened in the camp. */
class BIZCampHell_2 extends withView({
  name: 'UICampHell_2',
  load: cardView('camp/UICampHell_2'),
  layer: 3,
  ui: {
    count: Label,
    news: rows({ face: Sprite, name: Label, state: Label, log: Label, btnAgree: Button, btnReject: Button }),
  },
}) {
  private guests: CampMember[] = [];
  private log: CampNews[] = [];

  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    // Somebody else may have opened
    this.Listen(EventType.OnBaseSetNewName, () => this.load());
    this.load();
  }

  private load(): void {
    ask(C2S('camp.CampGetLog'), {}, ({ logs }) => {
      this.log = logs;
      this.Refresh();
    });
    if (APP.DATA.Campsite.IsHaveThrone(Right.Operating_Approval))
      ask(C2S('camp.CampGetApply'), {}, ({ users }) => {
        this.guests = users;
        this.Refresh();
      });
  }

  override OnRefresh(): void {
    const { ui, guests, log } = this;
    const mayOpen = APP.DATA.Campsite.IsHaveThrone(Right.Operating_Approval);
    ui.count.text = guests.length
      ? word('camp_knocking', guests.length)
      : word(mayOpen ? 'camp_nobody_knocks' : 'camp_not_your_door');
    ui.news.show([...guests, ...log], (row, one) => {
      const isGuest = 'uid' in one;
      row.btnAgree.node.active = isGuest;
      row.btnReject.node.active = isGuest;
      if (!isGuest) {
        put(row.face, 'item/notebook');
        row.name.text = one.Nickname;
        row.state.text = '';
        row.log.text = word('camp_log', one.LogContent, since(one.TimeStamp));
        return;
      }
      const { uid, head, name, level } = one;
      GetEnemyHeadIcon(head || CharacterBaseId, row.face);
      row.name.text = name;
      row.state.text = word('camp_guest', level);
      row.log.text = '';
      onClick(row.btnAgree, () => askOnce(C2S('camp.CampAgree'), { uid }, () => this.load()));
      onClick(row.btnReject, () => askOnce(C2S('camp.CampReject'), { uid }, () => this.load()));
    });
  }
}

registerController('BIZCampMember', BIZCampMember);
registerController('BIZCampHell_1', BIZCampHell_1);
registerController('BIZCampHell_2', BIZCampHell_2);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampMember: BIZCampMember;
    BIZCampHell_1: BIZCampHell_1;
    BIZCampHell_2: BIZCampHell_2;
  }
}
