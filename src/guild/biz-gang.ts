/*
 * Binds the houses of the guild's base to the screens they open and keeps the guild's level, size,
 * name and badge current. Without a guild, opening stops at the first check and goes to the list
 * of guilds, so nothing else gets bound. Otherwise the taps are bound once, and two update events
 * redraw the texts from the shared guild manager. The two houses with opening hours share one
 * helper, which looks at the clock every second and again on a tap.
 */
import { C2S_GetGuildApplication } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import {
  APP,
  askOnce,
  BattleType,
  Button,
  cell,
  EventManager,
  EventType,
  FunctionType,
  GangPosition,
  GetGuildIcon,
  GetLvString,
  GuildQuery,
  ItemIDEnum,
  ifStaying,
  Label,
  Node,
  onClick,
  type Row,
  registerController,
  resourceManager,
  ShowAssets,
  Sprite,
  type TimeWindow,
  textOf,
  toast,
  Villagers,
  withView,
} from '../ui/index.ts';

const GUILD_SHOP = 13;
const GUILD_SHOP_NAME = 4066;
/** Passed for group buying, which is no kind of battle and has its own hours. */
const BUYING = 0;

const TIMED = { build: Sprite, hours: Node, openTime: Label };

/**
 * The guild's base: each house opens something that members do together. Size and rewards:
 * `content/tables/social/guild.ts`; who may do what: `server/features/guild/members.ts`.
 */
class BIZGang extends withView({
  name: 'UIGang',
  load: () => resourceManager.resGuild.loadUIGang(),
  layer: 2,
  back: ['bottom/back_btn'],
  ui: {
    assets: Node,
    folk: Villagers,
    btnApplication: Button,
    gang_center: Button,
    gang_jx: Button,
    gang_task: Button,
    gang_shop: Button,
    gang_boss: cell(TIMED),
    gang_tuan_shop: cell(TIMED),
    gang_lv: Label,
    gang_memnum: Label,
    gang_name: Label,
    qizhi: Sprite,
  },
}) {
  private readonly guilds = GangManager.getInstance();

  override OnOpen(): void {
    const { ui, guilds } = this;
    if (!guilds.isJoinGang) {
      this.openGuildList();
      return;
    }
    ShowAssets(ui, ui.assets, [ItemIDEnum.GUILDCOIN]);
    onClick(ui.btnApplication, () => this.showApplications());
    onClick(ui.gang_center, () => this.Additive('BIZGangMain'));
    onClick(ui.gang_jx, () => this.Additive('BIZGangJx'));
    onClick(ui.gang_task, () => this.Additive('BIZGangMission'));
    onClick(ui.gang_shop, () => {
      this.Additive('BIZGameplayStore', GUILD_SHOP, textOf(GUILD_SHOP_NAME));
    });
    // Gives no windows of its own, only the kind of battle. The function type means this house can
    // be locked as well as closed.
    this.openInHours(ui.gang_boss, BattleType.GuildBoss, null, FunctionType.GuildBoss, () =>
      this.AdditiveFallBack('BIZGangBoss'),
    );
    // Brings its own windows and no function type, so only the time decides whether it opens.
    this.openInHours(ui.gang_tuan_shop, BUYING, guilds.buyingHours, null, () =>
      this.Additive('BIZGangTuanGou'),
    );
    this.Listen(EventType.UPDATEOWNGANGINFO, () => this.showGuild());
    this.Listen(EventType.UPDATEOWNGANGMEMBER, () => this.showGuild());
    for (const event of [EventType.OnQuitGuild, EventType.UITASK_BEQUITGANG]) {
      this.Listen(event, () => {
        this.CloseAllAddtive();
        this.Leave();
      });
    }
    // Draws what is known already. If the guild's data is still missing, this sets just the
    // applications button; the reply to the query below raises the event bound above, which draws
    // the rest. The listeners must therefore come first.
    this.showGuild();
    // The player's base requests the guild beforehand, but some links open this screen directly.
    if (!guilds.getMyGuildVo())
      guilds.C2S_QueryGuildMall(() => EventManager.TriggerListener(EventType.UPDATEOWNGANGINFO));
  }

  override OnRefresh(): void {
    this.ui.folk.Show();
  }

  /** Opens the list of guilds instead. After a battle or through a link, the player may be in no guild. */
  private openGuildList(): void {
    this.Leave();
    const open = ifStaying(() => APP.BIZ.Additive('BIZJoinGang'));
    this.guilds.C2S_QuieryGuild(GuildQuery.List, '', 0, open);
  }

  private showGuild(): void {
    const { ui, guilds } = this;
    const guild = guilds.getMyGuildVo();
    const { myGuildPos } = guilds;
    // Position 0 fails the first test, so a player without a post never sees the button. It is set
    // before the check for missing data because it needs only the position.
    ui.btnApplication.node.active = myGuildPos > 0 && myGuildPos <= GangPosition.fuHuiZhang;
    if (!guild) return;
    ui.gang_lv.text = GetLvString(guild.level);
    ui.gang_memnum.text = `${guild.member_num}/${guild.member_limit}`;
    ui.gang_name.text = guild.name;
    GetGuildIcon(guild.icon, ui.qizhi);
  }

  private showApplications(): void {
    askOnce(
      C2S_GetGuildApplication,
      {},
      ifStaying(() => this.Additive('BIZGangApplication')),
    );
  }

  /** Binds a house with opening hours. It is grey while closed, and each tap checks the time again. */
  private openInHours(
    { node, build, hours, openTime }: Row<typeof TIMED>,
    kind: number,
    windows: readonly TimeWindow[] | null,
    type: FunctionType | null,
    open: () => void,
  ): void {
    const { Stage } = APP.DATA;
    const isNow = () => Stage.GetIsInChallengeTimeRange(kind, windows) !== null;
    // The timer asks silently, a tap does not: a tap may tell the player what is still locked,
    // while a check each second must stay quiet.
    const isUnlocked = (isSilent?: boolean) =>
      type === null || APP.Helper.ConditionHelper.IsFunctionOpenNew(type, isSilent);
    const times = Stage.GetChallengeOpenTimeStr(kind, windows);
    openTime.text = times;
    // Hours and lock count separately. Closed but unlocked: grey, with the hours shown. Open but
    // locked: grey, without them. Only a house both open and unlocked has its colours.
    const showState = () => {
      hours.active = !isNow();
      build.isGrey = !isNow() || !isUnlocked(true);
    };
    // The first scheduled run comes a second later, so the state is drawn once right away.
    showState();
    this.ui.schedule(showState, 1);
    onClick(node, () => {
      // The lock is checked before the time, so a locked house never answers with its hours.
      if (!isUnlocked()) return;
      if (isNow()) open();
      else toast(times, 1);
    });
  }
}

registerController('BIZGang', BIZGang);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGang: BIZGang;
  }
}
