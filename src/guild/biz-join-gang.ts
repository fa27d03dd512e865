/*
 * Shows guilds the player can apply to, either the general list or the results of a search. One
 * flag picks which of the guild manager's two lists is read, and both the drawing and the quick
 * join go through that choice. A search sets the flag, sends the query and redraws on the reply.
 * News of an application redraws the buttons; news of having joined closes the screen and opens
 * the guild's base.
 */
import type { Guild, Plain } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import {
  APP,
  at,
  Button,
  CURRENCIES,
  EditBox,
  EventType,
  GuildQuery,
  Node,
  onClick,
  registerController,
  resourceManager,
  rows,
  ShowAssets,
  textOf,
  toast,
  UIRoleHead,
  withView,
} from '../ui/index.ts';
import { GuildCard } from './guild-card.ts';
import {
  APPLIED,
  applyTo,
  hasApplied,
  isFull,
  joinButtonFor,
  joinsAtOnce,
  openGuildBase,
} from './joining.ts';

const NO_TEXT = 10671;
const NOTHING_FOUND = 10794;
const NONE_FITS = 1000119;
const FROM_LEVEL = 1002191;

/**
 * Lists guilds to join, for players without one. The wait after leaving a guild: `server/features/guild/members.ts`. A
 * player can apply to any number of guilds; each sets the least level itself.
 */
class BIZJoinGang extends withView({
  name: 'UICreateOrJoin',
  load: () => resourceManager.resGuild.loadUICreateOrJoin(),
  layer: 2,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    UIRoleInfo: UIRoleHead,
    top_area: Node,
    search_edit: EditBox,
    search_btn: Button,
    scroll: rows({ card: at('', GuildCard) }),
    UINullGroup: Node,
    create_btn: Button,
    join_btn: Button,
  },
}) {
  private readonly guilds = GangManager.getInstance();
  private isSearch = false;

  override OnOpen(): void {
    const { ui } = this;
    ShowAssets(ui, ui.top_area, CURRENCIES);
    onClick(ui.search_btn, () => this.search());
    onClick(ui.create_btn, () => this.Additive('BIZCreateGang'));
    onClick(ui.join_btn, () => this.joinAny());
    this.Listen(EventType.GUILDAPPLICATION, () => this.Refresh());
    this.Listen(EventType.OnJoinGuild, () => {
      this.Leave();
      openGuildBase();
    });
  }

  override OnRefresh(): void {
    const { ui, shown } = this;
    ui.UINullGroup.active = shown.length === 0;
    ui.scroll.show(shown, ({ card, node }, guild) => {
      card.Show(guild);
      this.showJoinButton(card, guild);
      onClick(node, () => APP.BIZ.Additive('BIZGangInfo', guild));
    });
  }

  private get shown(): readonly Plain<Guild>[] {
    return this.isSearch ? this.guilds.getcxUIGangList() : this.guilds.getjoinUIGangList();
  }

  /**
   * Must run after `card.Show`, which clears the limit text and hides the button. With a limit of
   * 40, a player at level 39 sees the text and one at level 40 does not; a guild without a limit
   * counts as 0.
   */
  private showJoinButton(card: GuildCard, guild: Plain<Guild>): void {
    const { limit_lv = 0 } = guild;
    const [text, isOpen] = joinButtonFor(guild);
    const limit = APP.DATA.Role.level < limit_lv ? textOf(FROM_LEVEL, limit_lv) : '';
    card.ShowJoinButton(limit, textOf(text), isOpen, () => applyTo(guild, () => this.Refresh()));
  }

  private search(): void {
    const { text } = this.ui.search_edit;
    // An empty field asks for text only while the general list is showing. After a search, it is
    // the way back to that list.
    if (!text && !this.isSearch) toast(NO_TEXT, 1);
    this.isSearch = text !== '';
    if (!this.isSearch) {
      this.Refresh();
      return;
    }
    this.guilds.C2S_QuieryGuild(GuildQuery.Search, text, 0, () => {
      this.Refresh();
      // The flag is read again here because the player may have gone back to the general list
      // before the reply came.
      if (this.isSearch && this.IsActive && this.shown.length === 0) toast(NOTHING_FOUND, 1);
    });
  }

  /** Joins the first guild that admits players without a check and has room. */
  private joinAny(): void {
    // Guilds already applied to are not skipped. Otherwise a second tap, before the news of
    // joining arrives, would apply to the next guild as well.
    const guild = this.shown.find((each) => joinsAtOnce(each) && !isFull(each));
    if (!guild) toast(NONE_FITS, 1);
    // The news of having joined may come later than the reply.
    else if (hasApplied(guild)) toast(APPLIED, 1);
    else applyTo(guild);
  }
}

registerController('BIZJoinGang', BIZJoinGang);

declare module '../core/screens.ts' {
  interface Screens {
    BIZJoinGang: BIZJoinGang;
  }
}
