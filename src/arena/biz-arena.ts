import type { ArenaTeamInfo } from '../data/index.ts';
import {
  APP,
  at,
  DAY,
  EventType,
  FunctionType,
  ItemIDEnum,
  ifStaying,
  inTime,
  Label,
  Node,
  onClick,
  Parameter,
  parameter,
  RankType,
  registerController,
  resourceManager,
  S2HMS,
  ShowAssets,
  StateButton,
  textOf,
  toast,
  withView,
} from '../ui/index.ts';
import { ArenaPlace, incomeParts, showIncome } from './arena-place.ts';
import { showChallenges } from './challenges.ts';

const SHOP = 16;
const SEASON_ENDS = 10882;
const CLAIM = 10800;
const NOTHING_TO_CLAIM = 10695;

/** Storage key: whether the greeting was shown on this device. */
const HAS_SEEN = 'func_checked_arena';
/** Storage key: the player's place when the arena was last shown to him. */
const SEEN_PLACE = 'arena_seen_place';
const NEVER_SEEN = -1;

const placeNow = () => APP.DATA.Arena.Info?.rankId ?? 0;
const seenPlace = () => APP.PlayerPrefsManager.GetInt(SEEN_PLACE, NEVER_SEEN, true);

/** Without the view, the arena opens as usual, and the next time shows the new place. */
const loadClimb = () => inTime(() => resourceManager.resArena.loadUIArenaClimb());

/** Whether the player has won a better place since he last saw the arena. */
function hasClimbed(): boolean {
  const [before, now] = [seenPlace(), placeNow()];
  return before !== NEVER_SEEN && now > 0 && (before === 0 || now < before);
}

/**
 * The arena's ten best players, and the idle reward of the player's own place, which grows for
 * `Parameter.ArenaIdleRewardSeconds`. Rewards by place: `content/tables/social/arena.ts`; the rules of fights, places
 * and seasons: `server/features/arena`.
 */
export class BIZArena extends withView({
  name: 'UIArena',
  load: () => resourceManager.resArena.load(),
  layer: 2,
  isFull: true,
  back: ['bottom/bg/CommonBack'],
  ui: {
    assets: Node,
    seasonTime: Label,
    pos: [ArenaPlace],
    btnShop: Node,
    btnRank: Node,
    time: Label,
    awards: at('bottom/self/afkAward/awards', incomeParts),
    unranked: Node,
    btnGet: StateButton,
    btnFormation: Node,
    btnRecord: Node,
    challengeTime: Label,
    btnAdd: Node,
    btnChallenge: Node,
  },
}) {
  private ranks: ArenaTeamInfo[] = [];
  /** The player's own place when `ranks` were received. */
  private place = 0;

  /** The way to a new place begins together with this screen, before the player taps anything. */
  protected override async Prepare(): Promise<void> {
    if (hasClimbed()) await loadClimb();
  }

  override OnOpen(ranks: readonly ArenaTeamInfo[] | null = APP.DATA.Arena.CachedRankData): void {
    const { ui } = this;
    const { Arena } = APP.DATA;
    ShowAssets(ui, ui.assets, [ItemIDEnum.ARENACOIN]);
    onClick(ui.btnGet.node, () => {
      if (Arena.CanGetAfkAward()) Arena.GetAfkAward();
      else toast(NOTHING_TO_CLAIM, 1);
    });
    onClick(ui.btnFormation, () => this.Additive('BIZFormation'));
    onClick(ui.btnRecord, () =>
      Arena.GetMatchLog(ifStaying((logs) => this.Additive('BIZArenaRecord', logs))),
    );
    onClick(ui.btnChallenge, () =>
      Arena.GetMatchList(ifStaying((teams) => this.Additive('BIZArenaChallenge', teams))),
    );
    onClick(ui.btnShop, () => this.Additive('BIZGameplayStore', SHOP));
    ui.btnRank.active = APP.Helper.ConditionHelper.hasLinks;
    onClick(ui.btnRank, () => APP.Helper.ConditionHelper.Goto(FunctionType.Rank, RankType.Arena));
    this.Listen(EventType.OnArenaDataChange, () => {
      this.OnRefresh();
      // A sweep or another player's victory moves other places, too.
      if (this.place !== placeNow()) this.OnFallBack();
      if (APP.DATA.Arena.Opponent?.rankId === placeNow()) this.celebrate();
    });
    // After sweeps
    this.Listen(EventType.OnBIZPassive, () => this.celebrate());
    ui.schedule(() => this.tick(), 1);
    if (ranks) this.greet(this.take(ranks));
    else this.OnFallBack();
    this.celebrate();
  }

  /** Shows a better place that the player hasn't seen yet, unless a pop-up is open: then when it closes. */
  private async celebrate(): Promise<void> {
    if (hasClimbed()) await loadClimb();
    const isFree = this.IsActive && this.activeBranches().length === 0;
    const [before, now, climbed] = [seenPlace(), placeNow(), hasClimbed()];
    if (climbed && !(isFree && resourceManager.resArena.isExist('UIArenaClimb'))) return;
    APP.PlayerPrefsManager.SetInt(SEEN_PLACE, now, true);
    const { Opponent } = APP.DATA.Arena;
    if (climbed) this.Additive('BIZArenaClimb', before, now, Opponent?.rankId === now ? Opponent : null);
  }

  /**
   * Requests the ranking again, since a fight may have changed it. Also needed when a link opens this screen without
   * the hub, which requests the ranking beforehand.
   */
  override OnFallBack(): void {
    APP.DATA.Arena.GetArenaRank((ranks) => {
      if (!this.IsActive) return;
      this.take(ranks);
      this.OnRefresh();
    });
  }

  override OnRefresh(): void {
    const { ui, ranks } = this;
    const { Arena } = APP.DATA;
    ui.pos.forEach((place, i) => {
      const team = ranks[i];
      place.node.active = team !== undefined;
      if (team) place.Show(team, () => this.Additive('BIZFormation', team));
    });
    const claim = textOf(CLAIM);
    if (Arena.CanGetAfkAward()) ui.btnGet.Show(claim);
    else ui.btnGet.ShowSecond(claim);
    const place = placeNow();
    ui.time.node.active = ui.awards.node.active = place > 0;
    ui.unranked.active = place === 0;
    showIncome(ui.awards, place);
    this.tick();
  }

  private take(ranks: readonly ArenaTeamInfo[]): ArenaTeamInfo[] {
    this.place = placeNow();
    this.ranks = ranks.toSorted((a, b) => a.rankId - b.rankId);
    return this.ranks;
  }

  /** Shows the ranking on the first visit. Counts as shown when it is visible. */
  private greet(ranks: ArenaTeamInfo[]): void {
    if (APP.PlayerPrefsManager.GetInt(HAS_SEEN, 0, true)) return;
    this.Listen(EventType.OnBIZActive, ([name]) => {
      if (name === 'BIZArenaRank') APP.PlayerPrefsManager.SetInt(HAS_SEEN, 1, true);
    });
    this.Additive('BIZArenaRank', ranks);
  }

  /** Also shows when a day or a season has ended. The current second counts as elapsed, hence -1 and +1. */
  private tick(): void {
    showChallenges(this.ui);
    const now = APP.TIME.Now();
    const { Info, BaseInfo } = APP.DATA.Arena;
    const seasonEnd = (BaseInfo?.rewardT || now) + parameter(Parameter.ArenaSeasonDays) * DAY;
    this.ui.seasonTime.text = textOf(SEASON_ENDS, S2HMS(seasonEnd - now - 1));
    const { hangTm = 0, settleTm = 0 } = Info ?? {};
    this.ui.time.text = S2HMS(
      Math.min(parameter(Parameter.ArenaIdleRewardSeconds), hangTm + now - settleTm + 1),
    );
  }
}

registerController('BIZArena', BIZArena);

declare module '../core/screens.ts' {
  interface Screens {
    BIZArena: BIZArena;
  }
}
