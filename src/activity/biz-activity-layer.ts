import { Act_BigType, Act_Id, type ActComModule, ActivityManager } from '../data/index.ts';
import {
  ActivitySign,
  APP,
  at,
  EventType,
  Hub,
  ItemIDEnum,
  Node,
  registerController,
  resourceManager,
  ShowAssets,
  TapGroup,
  View,
} from '../ui/index.ts';

const hubView = (name: string, load: () => Promise<unknown>) =>
  new View({
    name,
    load,
    layer: 2,
    isFull: true,
    back: ['bottom/closeBtn'],
    ui: { tabs: at('bottom/act_btn_parent', TapGroup), assets: Node },
  });

const { resPrefabHome } = resourceManager;
const { Act_FuLiHuoDong, Act_DayOrWeekHuodong, Act_XianShiTiaoZhan } = Act_BigType;

const VIEWS: Record<number, View> = {
  [Act_FuLiHuoDong]: hubView('UIActCom', () => resPrefabHome.loadActivityMainLayer()),
  [Act_DayOrWeekHuodong]: hubView('UIActGift', () => resPrefabHome.loadActivityGiftLayer()),
  [Act_XianShiTiaoZhan]: hubView('UIActLimitChalleng', () => resPrefabHome.loadUIActLimitChalleng()),
};

/** The controller of each activity's page, and its `OnOpen` arguments. */
const PAGES: Record<number, [name: string, ...args: unknown[]]> = {
  [Act_Id.Act_MeiRiChongZhi]: ['BIZEveryDayPay'],
  [Act_Id.Act_LeiJiChongZhi]: ['BIZContinuPay'],
  [Act_Id.Act_LevelFund]: ['BIZLevelFund'],
  [Act_Id.Act_WarPlan]: ['BIZWarPlan'],
  [Act_Id.Act_ZhanZhengShiZhe]: ['BIZZhanLingPower'],
  [Act_Id.Act_DayGift]: ['BIZUIActWeekAndDay', 0],
  [Act_Id.Act_WeekGift]: ['BIZUIActWeekAndDay', 1],
};

function pageOf({ actId, bigType }: ActComModule): readonly [name: string, ...args: unknown[]] {
  const isChallenge = bigType === Act_XianShiTiaoZhan;
  return PAGES[actId] ?? (isChallenge ? ['BIZUIActLimitChanllge', bigType, actId] : ['']);
}

/**
 * Hub of one group of activities (`bigType`): a tab for each open activity. When activities start, end and run again:
 * `content/tables/activity/activities.ts`. Rewards of tasks that are left at the end come by mail.
 */
class BIZActivityLayer extends Hub {
  private bigType = 0;
  /** The activity behind each tab; undefined for a hidden tab. */
  private activities: (ActComModule | undefined)[] = [];

  constructor() {
    super(VIEWS[Act_FuLiHuoDong]!, []);
  }

  override OnActive(bigType: number): Promise<void> {
    this.bigType = bigType;
    this.view = VIEWS[bigType]!;
    return super.OnActive(bigType);
  }

  override OnOpen(): void {
    const { ui } = this;
    ShowAssets(ui, ui.node.getChild('assets')!, [ItemIDEnum.DIAMOND, ItemIDEnum.COIN]);
    this.Listen(EventType.UPDATE_RED_POINT, () => this.showDots());
    this.Listen(EventType.Refush_Activity_Info, () => this.follow());
    super.OnOpen(this.findTabs());
    this.showDots();
  }

  protected override argumentsOf(index: number): unknown[] {
    return pageOf(this.activities[index]!).slice(1);
  }

  /** Hides the tabs of closed activities, and returns the first open one. */
  private findTabs(): number {
    const ofGroup = Object.values(ActivityManager.getInstance().getActInfoByBigType(this.bigType) ?? {});
    const open = ofGroup.filter((activity) => activity.checkIsOpen());
    this.activities = this.ui.tabs.items.map(({ node }) => {
      const activity = open.find(({ actId }) => node.getComponent(ActivitySign)!.act_ids.includes(actId));
      node.active = activity !== undefined;
      return activity;
    });
    this.tabs = this.activities.map((activity) => (activity ? pageOf(activity)[0] : ''));
    return Math.max(0, this.activities.findIndex(Boolean));
  }

  /** Replaces the shown page when its activity ends, for example at midnight. */
  private follow(): void {
    const shown = this.activities[this.ui.tabs.selected];
    if (shown?.checkIsOpen()) return;
    this.CloseAllAddtive();
    const first = this.findTabs();
    if (this.activities[first]) this.ui.tabs.SetTags(first);
    else this.Leave();
  }

  private showDots(): void {
    for (const { node } of this.ui.tabs.items) {
      const { act_ids } = node.getComponent(ActivitySign)!;
      node.getChild('RedDot1')!.active = act_ids.some(
        (actId) => APP.Helper.RedPointHelper.getActIdRedData(actId).length > 0,
      );
    }
  }
}

registerController('BIZActivityLayer', BIZActivityLayer);
