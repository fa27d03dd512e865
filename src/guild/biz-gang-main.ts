/*
 * Runs the guild screen, in which one of three panels is visible at a time. choose switches the
 * panel and starts the request that fills it; the replies then draw rows for members, log events
 * or guilds. The tab field ties this together: null means that the content must be loaded again,
 * which OnRefresh or another tap does. The isBusy flag holds the player on the log or the guild
 * list until its request ends.
 */
import { C2S_GetGuildLog, C2S_GetGuildMember, type Guild, type Plain } from '../codec/index.ts';
import { GangManager, type GuildMemberVo } from '../data/index.ts';
import {
  APP,
  ask,
  at,
  Button,
  cell,
  EditBox,
  EventType,
  GangPosition,
  GetEnemyHeadIcon,
  GetTimeAgo,
  GuildQuery,
  ImageChange,
  isAsking,
  Label,
  Node,
  onClick,
  PersonRow,
  RichText,
  type Row,
  registerController,
  resourceManager,
  rows,
  Sprite,
  TapGroup,
  TextChange,
  textOf,
  tinted,
  toast,
  tonesFor,
  withView,
} from '../ui/index.ts';
import { GuildCard, memberLimit } from './guild-card.ts';
import { GuildHeader } from './guild-header.ts';
import { dayOfEvent, latestEvents, textOfEvent } from './guild-log.ts';
import { MemberTools } from './member-tools.ts';

/**
 * The numbers serve as indexes into the tab group and into the roots in choose, so all three must
 * keep the same order.
 */
enum Tab {
  Members,
  Log,
  Guilds,
}

const NO_TEXT = 10671;
const ONLINE = 10771;
/** Text ids of the position's mark; plain members have none. */
const PLACES: Record<number, number> = { [GangPosition.huiZhang]: 10786, [GangPosition.fuHuiZhang]: 10787 };

/** Heights: the hall's minimum, the bar below the panel, a member's row, and the panel's minimum. */
const MIN_HALL_HEIGHT = 468;
const BOTTOM_BAR_HEIGHT = 116;
const ROW_HEIGHT = 110;
const MIN_PANEL_HEIGHT = 750;

const MEMBER = {
  person: at('', PersonRow),
  back: at('', ImageChange),
  online: RichText,
  contribution: RichText,
  placeMark: ImageChange,
  placeColor: at('placeMark', TextChange),
  place: Label,
};

/**
 * The guild's centre, with tabs for its members, its log, and all guilds. Who may do what is decided in
 * `server/features/guild/members.ts`.
 */
class BIZGangMain extends withView({
  name: 'UIGangMain',
  load: () => resourceManager.resGuild.loadUIGangMain(),
  layer: 2,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    sign: GuildHeader,
    lower: Node,
    folk: at('lower/folk/', [cell({ face: Sprite })]),
    announcement: Label,
    mgr_btn: Button,
    tapGroup: TapGroup,
    xiangqing_root: Node,
    record_root: Node,
    all_gang_root: Node,
    count: Label,
    members: rows(MEMBER),
    tools: MemberTools,
    log: rows({ date: Label, text: RichText }),
    search_edit: EditBox,
    search_btn: Button,
    guilds: rows({ card: at('', GuildCard) }),
  },
}) {
  private readonly guilds = GangManager.getInstance();
  private tab: Tab | null = null;
  /** Requested once each time that the screen opens. */
  private allGuilds: readonly Plain<Guild>[] | null = null;
  /**
   * Whether the last search had a name. It lets an empty search lead back to the full list without
   * a complaint.
   */
  private isSearch = false;
  /** Whether a log or a list of guilds is loading. Blocks the tabs, so that it isn't shown in another one. */
  private isBusy = false;

  override OnOpen(tab: Tab = Tab.Members): void {
    const { ui } = this;
    onClick(ui.mgr_btn, () => this.Additive('BIZGangManage'));
    onClick(ui.search_btn, () => this.search(ui.search_edit.text));
    // A touch that ends on the list puts away the tools opened for a member.
    ui.members.list.node.on('touch-end', () => ui.tools.Hide());
    ui.tapGroup.OnClick = (index) => this.choose(index);
    ui.tapGroup.SetTags(tab);
    this.Listen(EventType.UPDATEOWNGANGMEMBER, () => this.askMembers());
    this.Listen(EventType.UPDATEOWNGANGINFO, () => this.showOwnGuild());
  }

  /** What the members have done today starts again at midnight. A request that failed is sent again. */
  override OnRefresh(): void {
    // Only members are asked for again; the log and the guild list stay as loaded. The isAsking
    // test keeps a refresh from sending a second request while one is under way.
    if (this.tab === null) this.choose(this.ui.tapGroup.selected);
    else if (this.tab === Tab.Members && !isAsking(C2S_GetGuildMember)) this.askMembers();
  }

  private showOwnGuild(): void {
    const guild = this.guilds.getMyGuildVo();
    if (!guild) return;
    this.ui.sign.Show(guild, guild.fund);
    // An empty announcement gets the placeholder too, not just a missing one.
    this.ui.announcement.text = guild.announcement || '暂无公告';
  }

  private choose(tab: Tab): void {
    const { ui } = this;
    if (this.isBusy && this.tab !== null) {
      // The tap has already moved the highlight, so it is set back to the panel that is still
      // shown.
      ui.tapGroup.SetShowIndex(this.tab);
      return;
    }
    // Tapping the current tab loads nothing. A failed request sets the field to null to get past
    // this line.
    if (tab === this.tab) return;
    this.tab = tab;
    [ui.xiangqing_root, ui.record_root, ui.all_gang_root].forEach((root, i) => {
      root.active = i === tab;
    });
    this.showOwnGuild();
    ui.tools.Hide();
    ui.search_edit.text = '';
    this.isSearch = false;
    if (tab === Tab.Members) this.askMembers();
    if (tab === Tab.Log) this.askLog();
    if (tab === Tab.Guilds) this.showGuilds();
  }

  /** Unlocks the tabs after a request. If it failed, another tap on the tab sends it again. */
  private readonly free = (isAnswered: boolean) => {
    this.isBusy = false;
    if (!isAnswered) this.tab = null;
  };

  // --- Members

  private askMembers(): void {
    // The tools are opened at a member's row, and the rows are about to be filled anew.
    this.ui.tools.Hide();
    ask(
      C2S_GetGuildMember,
      {},
      () => this.showMembers(),
      (isAnswered) => {
        // Loading members doesn't block the tabs, so the player may have moved on by now. Another
        // tab must not be reset by this failure.
        if (!isAnswered && this.tab === Tab.Members) this.tab = null;
      },
    );
  }

  private showMembers(): void {
    const { ui, guilds } = this;
    // Sorts by ascending position, in place, on the array the manager returned. Members of equal
    // position keep their order.
    const members = guilds.getMyGuildMember().sort((a, b) => a.position - b.position);
    ui.count.text = `公会成员(${members.length}/${memberLimit(guilds.getMyGuildVo()?.level)})`;
    ui.members.show(members, (row, member) => this.showMember(row, member));
    // The figures in the hall stand for the first members in sorted order. With fewer members than
    // figures, the remaining ones are hidden.
    ui.folk.forEach(({ node, face }, place) => {
      const member = members[place];
      node.active = member !== undefined;
      if (member) GetEnemyHeadIcon(member.head, face);
    });
    this.fitPanel(members.length);
  }

  /** Makes the panel as high as the list's rows, as far as the hall leaves room. */
  private fitPanel(rows: number): void {
    const { lower, members } = this.ui;
    // Everything in the panel except the list, measured before the height changes. For a panel of
    // 900 with a list of 600 this is 300, and five rows ask for 300 + 550 = 850. In a parent of
    // 1500 there are 1500 - 468 - 116 = 916 free, so the panel gets 850. Two rows would ask for
    // 520 and get the minimum of 750, which wins even over the free space.
    const others = lower.height - members.list.node.height;
    const free = lower.parent!.height - MIN_HALL_HEIGHT - BOTTOM_BAR_HEIGHT;
    lower.height = Math.max(Math.min(free, others + rows * ROW_HEIGHT), MIN_PANEL_HEIGHT);
  }

  private showMember(row: Row<typeof MEMBER>, member: GuildMemberVo): void {
    const { position, offline, today_contribution, max_contribution } = member;
    // Pressing a person toggles the tools for that member, next to this row.
    const press = () => this.ui.tools.Toggle(member, row.node, this.ui.members.list);
    row.person.Show({ ...member, press });
    // Picture 1 marks the player's own row, 0 all others.
    row.back.ShowImage(Number(member.uid === APP.DATA.Role.id));
    // A value of 0 means online; any other is the time from which the absence is counted.
    row.online.text = offline
      ? GetTimeAgo(APP.TIME.Now() - offline) + textOf(ONLINE)
      : tinted(textOf(ONLINE), tonesFor(row.online.color).enough);
    row.contribution.text = `<color=#f5853b>${today_contribution}</color><color=#46444e>/${max_contribution}</color>`;
    const place = PLACES[position];
    row.placeMark.node.active = place !== undefined;
    // Rows without a mark end here, since their mark is hidden and needs no picture or text.
    if (!place) return;
    // Positions with a mark are turned into indexes from 0, so position 1 takes picture and colour
    // 0.
    row.placeMark.ShowImage(position - 1);
    row.placeColor.ChangeStatus(position - 1);
    row.place.text = textOf(place);
  }

  // --- Log

  private askLog(): void {
    // Set before the request and cleared by free, whether or not an answer came.
    this.isBusy = true;
    ask(
      C2S_GetGuildLog,
      { tp: 0 },
      (reply) =>
        this.ui.log.show(latestEvents(reply), ({ date, text }, event) => {
          date.text = dayOfEvent(event);
          text.text = textOfEvent(event);
        }),
      this.free,
    );
  }

  // --- Other guilds

  private search(name: string): void {
    // An empty search is only complained about if no search preceded it. After a search for a
    // name, clearing the field and searching again shows all guilds.
    if (!name && !this.isSearch) toast(NO_TEXT, 1);
    this.isSearch = name !== '';
    this.showGuilds(name);
  }

  /** Lists all guilds, or those found by name. */
  private showGuilds(name = ''): void {
    // Only the full list is kept, so a search by name always asks the server. An empty list counts
    // as loaded too, because an empty array is truthy.
    if (!name && this.allGuilds) {
      this.fillGuilds(this.allGuilds);
      return;
    }
    this.isBusy = true;
    const { guilds } = this;
    const take = () => {
      // The manager holds full list and search results separately. Keeping a search result here
      // would later pass it off as the full list.
      if (!name) this.allGuilds = guilds.getjoinUIGangList();
      this.fillGuilds(name ? guilds.getcxUIGangList() : guilds.getjoinUIGangList());
    };
    guilds.C2S_QuieryGuild(name ? GuildQuery.Search : GuildQuery.List, name, 0, take, this.free);
  }

  private fillGuilds(guilds: readonly Plain<Guild>[]): void {
    this.ui.guilds.show(guilds, ({ card }, guild) => card.Show(guild));
  }
}

registerController('BIZGangMain', BIZGangMain);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGangMain: BIZGangMain;
  }
}
