/*
 * Draws the lobby's page of members and its page of applications and log entries. Both ask the
 * server when they open and again on `OnBaseSetNewName`, and a reply ends in `Refresh`, which
 * redraws from stored data. The members page reads what it shows from the shared
 * `APP.DATA.Campsite`, while the other page keeps its two replies in its own fields. A click on a
 * member opens a further screen; a click on an application's button sends the answer and then
 * loads the page again.
 */
import { HOUR } from '../../../core/time/calendar.ts';
import { CampsiteLevelConfig } from '../../tables/camp.ts';
import { CampsiteThrones as Right } from '../../tables/enums/modes.ts';
import {
  APP,
  ask,
  askWithRetry,
  at,
  Button,
  C2S,
  cardView,
  EventType,
  eachSecond,
  GetEnemyHeadIcon,
  Label,
  NOT_LOADED,
  Node,
  onClick,
  put,
  registerController,
  rows,
  Sprite,
  timeAgo,
  withView,
  word,
} from '../../toolbox/index.ts';
import type { CampLogEntry, CampMember } from '../../wire/camp.ts';
import { actionsFor } from './biz-camp-member.ts';
import { columnName, positionOf, timeSince } from './members.ts';

/**
 * The lobby's first page: members with their rank, column and last login. Places of each level:
 * `content/card-game/tables/camp.ts`. What raises the camp's level: `addPopularity` in
 * `server/card-game/camps/camps.ts`.
 */
class BIZCampHell_1 extends withView({
  name: 'UICampHell_1',
  load: cardView('camp/UICampHell_1'),
  layer: 3,
  ui: {
    count: Label,
    members: rows({ face: Sprite, name: Label, state: Label, rank: at('rank/text', Label), zzz: Node }),
  },
}) {
  /**
   * Picks the node that came with the opening as this view's layer. The lobby passes its `page`
   * node, so the page sits inside the lobby.
   */
  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    this.Listen(EventType.OnBaseSetNewName, () => this.load());
    this.load();
    // Computer-run members go online and offline on the hour
    const hourNow = () => Math.floor(APP.TIME.Now() / HOUR);
    // Remembers the hour of the last load. The check below runs every second but asks the server
    // only when the hour number has changed.
    let hour = hourNow();
    eachSecond(this.ui.count, () => {
      if (hour === hourNow()) return;
      // Stored before the request goes out, so that a slow reply does not make the next second's
      // check ask again.
      hour = hourNow();
      this.load();
    });
  }

  /**
   * The callback takes no list: `OnRefresh` reads the members from `Campsite.memberUid`.
   */
  private load(): void {
    APP.DATA.Campsite.GetAllCampMember(() => this.Refresh());
  }

  /**
   * Can run before the members have arrived. `memberUid` is then empty, so no rows are shown and
   * the count reads `NOT_LOADED` instead of a misleading zero.
   */
  override OnRefresh(): void {
    const { Campsite } = APP.DATA;
    const { memberUid } = Campsite;
    const members = memberUid ?? [];
    const { level = 1, popularity = 0 } = Campsite.camp ?? {};
    const { PeopleNum = 0, Popularity = 0 } = CampsiteLevelConfig.Get(level) ?? {};
    // `Popularity` comes from the present level's row. With 120 of 500 this gives "120/500"; at
    // the last level, where the table has no next row, the bare 120 is shown.
    const fame = CampsiteLevelConfig.Get(level + 1) ? `${popularity}/${Popularity}` : popularity;
    const counts = word('camp_counts', level, fame, members.length, PeopleNum);
    this.ui.count.text = memberUid ? counts : NOT_LOADED;
    this.ui.members.show(members, (row, member) => {
      const { name, head, offline } = member;
      GetEnemyHeadIcon(head, row.face);
      row.name.text = name;
      // `offline` is 0 for a member who is online, otherwise the time from which `timeSince`
      // counts.
      const state = offline ? word('camp_state_asleep', timeSince(offline)) : word('camp_state_awake');
      row.state.text = `${columnName(member.column)}，${state}`;
      row.rank.text = word(`camp_position_${positionOf(member)}`);
      row.zzz.active = offline > 0;
      onClick(row.node, () => {
        // The empty callback is enough here, because the list of actions is only tested for
        // length. A member on whom the player can do nothing gets the plain profile instead.
        if (actionsFor(member, () => {}).length) APP.BIZ.Additive('BIZCampMember', member);
        else APP.BIZ.Additive('BIZPlayerInfo', member.uid);
      });
    });
  }
}

/** The lobby's second page: applications, which some members can accept or reject, and the camp's log. */
class BIZCampHell_2 extends withView({
  name: 'UICampHell_2',
  load: cardView('camp/UICampHell_2'),
  layer: 3,
  ui: {
    count: Label,
    news: rows({ face: Sprite, name: Label, state: Label, log: Label, btnAgree: Button, btnReject: Button }),
  },
}) {
  /**
   * Filled by a separate request from `log`, in whichever order the replies come. Each reply
   * redraws the page with what the other field holds at that moment.
   */
  private guests: CampMember[] = [];
  private log: CampLogEntry[] = [];

  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    // Another member may have answered an application
    this.Listen(EventType.OnBaseSetNewName, () => this.load());
    this.load();
  }

  /**
   * Asks for nothing without a camp. The log is requested for any member, the applications only
   * with the approval right, so `guests` stays empty for a player who never had it.
   */
  private load(): void {
    if (!APP.DATA.Campsite.camp) return;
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
    // Without applications the text depends on the right: a member who may approve reads that
    // nobody is waiting, any other that this is not his to decide.
    ui.count.text = guests.length
      ? word('camp_knocking', guests.length)
      : word(mayOpen ? 'camp_nobody_knocks' : 'camp_not_your_door');
    // Applications come before the log, so that what needs an answer is at the top.
    ui.news.show([...guests, ...log], (row, one) => {
      // The two kinds share one list, and the field `uid` tells them apart. A log entry that
      // gained a `uid` would be drawn as an application.
      const isGuest = 'uid' in one;
      row.btnAgree.node.active = isGuest;
      row.btnReject.node.active = isGuest;
      if (!isGuest) {
        put(row.face, 'item/notebook');
        row.name.text = one.Nickname;
        // Both kinds write every label, with an empty text where they have nothing to say, so a
        // row that changes its kind keeps no text of the other.
        row.state.text = '';
        row.log.text = word('camp_log', one.LogContent, timeAgo(one.TimeStamp));
        return;
      }
      const { uid, head, name, level } = one;
      GetEnemyHeadIcon(head, row.face);
      row.name.text = name;
      row.state.text = word('camp_guest', level);
      row.log.text = '';
      // Loads again rather than removing the row here, so the page also picks up the log and other
      // applications as the server now has them.
      onClick(row.btnAgree, () => askWithRetry(C2S('camp.CampAgree'), { uid }, () => this.load()));
      onClick(row.btnReject, () => askWithRetry(C2S('camp.CampReject'), { uid }, () => this.load()));
    });
  }
}

registerController('BIZCampHell_1', BIZCampHell_1);
registerController('BIZCampHell_2', BIZCampHell_2);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampHell_1: BIZCampHell_1;
    BIZCampHell_2: BIZCampHell_2;
  }
}
