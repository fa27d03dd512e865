/*
 * Fills the waiting time before a camp boss. The scheduled event supplies both the ID of the
 * coming boss and its start and end, and the cells, the reward row and the countdown all derive
 * from it. `count` runs each second: it refreshes the view when the day changes, and replaces this
 * screen with the fight once the start is reached.
 */
import { CampsiteBOSSConfig, CampsiteWantedConfig } from '../../tables/camp.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  cell,
  eachSecond,
  GetAwardsByDropId,
  GetEnemyNameById,
  GoodsRow,
  ImageChange,
  ifShown,
  ifStaying,
  Label,
  Node,
  onClick,
  registerController,
  ShowHowToPlay,
  withView,
  word,
} from '../../toolbox/index.ts';

/**
 * Length of the cycle of boss IDs, which starts again at 1 after 4.
 */
const BOSSES = 4;

/**
 * Shows which camp boss comes when, and opens its fight as soon as it appears. Hours: `campHours` in
 * `content/card-game/tables/camp.ts`. Whose turn it is: `bossOf` in `server/card-game/schedule.ts`.
 */
class BIZBaseBossClose extends withView({
  name: 'UICampBossclose',
  load: cardView('camp/UICampBossclose'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    lastTime: Label,
    boss: [
      cell({
        look: at('', ImageChange),
        light: ImageChange,
        figure: CardFigure,
        name: at('name/text', Label),
        opentext: Label,
        zzz: Node,
        now: Node,
      }),
    ],
    goods: GoodsRow,
    btnRank: Button,
    btnNotice: Button,
    btnAuction: Button,
    auctionDot: Node,
  },
}) {
  /**
   * Start of the day that the texts were made for. The initial 0 matches no real day, so the first
   * count refreshes the view.
   */
  private day = 0;

  override OnOpen(): void {
    const { ui } = this;
    const { CampBoss } = APP.DATA;
    onClick(ui.btnNotice, () => ShowHowToPlay(word('how_to_play_baseboss')));
    onClick(ui.btnRank, () =>
      CampBoss.GetDamageRank(
        this.coming,
        ifStaying((ranking) => this.Additive('BIZCampBossDamageRankClose', ranking)),
      ),
    );
    onClick(ui.btnAuction, () => APP.BIZ.Active('BIZAuction'));
    APP.DATA.Activity.TryShowCacheEndMsg(ActivityType.CampBoss);
    // The dot on the auction button depends on this data, hence the refresh after it arrives.
    APP.DATA.Auction.GetData(ifShown(() => this.Refresh()));
    eachSecond(ui.lastTime, () => this.count());
  }

  private get event() {
    return APP.DATA.Activity.GetActivityInfo(ActivityType.CampBoss);
  }

  /**
   * Without an event, boss 1 counts as the coming one.
   */
  private get coming(): number {
    return this.event?.param ?? 1;
  }

  override OnRefresh(): void {
    const { ui, coming } = this;
    ui.auctionDot.active = APP.DATA.Auction.GetReDOT();
    for (const [i, { look, light, figure, name, opentext, zzz, now }] of ui.boss.entries()) {
      const id = i + 1;
      const isNext = id === coming;
      const { bossID = 0 } = CampsiteBOSSConfig.Get(id) ?? {};
      look.ShowImage(Number(isNext));
      light.ShowImage(Number(isNext));
      figure.Show(bossID);
      figure.node.opacity = isNext ? 255 : 150;
      name.text = GetEnemyNameById(bossID);
      opentext.text = this.turnOf(id);
      zzz.active = !isNext;
      now.active = isNext;
    }
    ui.goods.Show(GetAwardsByDropId(CampsiteWantedConfig.Get(coming)?.RankReward ?? 0));
  }

  /** Text for when a boss comes. Two of the four come each day. */
  private turnOf(boss: number): string {
    const { st = 0 } = this.event ?? {};
    if (boss === this.coming) return word('boss_is_next');
    // The remainder closes the cycle: after boss 4 comes 4 % 4 + 1 = 1.
    const isAfter = boss === (this.coming % BOSSES) + 1;
    if (!isAfter) return word('boss_not_open');
    // Odd bosses open a day and even ones close it. If boss 1 comes today, boss 2 gets
    // `today_open_0`; if boss 2 is the coming one, boss 3 gets `nextday_open_1`.
    const isToday = APP.TIME.IsSameDay(st, APP.TIME.Now()) && boss % 2 === 0;
    return word(`${isToday ? 'today' : 'nextday'}_open_${boss % 2}`);
  }

  private count(): void {
    const { st = 0, et = 0 } = this.event ?? {};
    const left = st - APP.TIME.Now();
    const today = APP.TIME.GetTodayZeroTime();
    // After midnight, "tomorrow" becomes "today"
    if (this.day !== today) {
      this.day = today;
      this.Refresh();
    }
    this.ui.lastTime.text = word('boss_comes_in', APP.TIME.S2HMS(Math.max(0, left)));
    // The fight opens only from `st` until just before `et`. A missing event gives 0 for both, so
    // nothing opens.
    if (left > 0 || APP.TIME.Now() >= et) return;
    // Stops the count, so that the next second doesn't open the fight again.
    this.ui.lastTime.unscheduleAllCallbacks();
    // Removes this screen from the history, so that the back button of the fight leads to the camp
    void APP.BIZ.FallBack(null, true);
    APP.BIZ.Active('BIZBaseBoss');
  }
}

registerController('BIZBaseBossClose', BIZBaseBossClose);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBaseBossClose: BIZBaseBossClose;
  }
}
