import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { RedPointType } from '../core/enums/red-point-type.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { TimeUtil } from '../core/time/time-util.ts';
import type { BIZBase } from '../ui/controller/biz-base.ts';
import { ActivityPoints } from './activity-points.ts';
import { adventure, arena, bases, guild } from './bases-rules.ts';
import { bag, core, costume, partners, wall, weapon } from './growth-rules.ts';
import { chat, email, friends, idling, missions, monsters, shop } from './home-rules.ts';
import { isOpen } from './rules.ts';

/** One step of the player brings several events: the points are worked out this long after the last one. */
const PAUSE = 0.1;

/** After these some point may be wrong. */
const CHANGES = [
  EventType.OnBagChanged,
  EventType.OnTeamInfoChange,
  EventType.OnNeedCheckRedPoint,
  EventType.OnExchangeSendNotify,
  EventType.OnRechargeTicketSuccess,
  EventType.OnBIZActive,
  EventType.OnFriendChange,
  EventType.OnGetFirstPassAward,
];

const TABS = ['BIZShop', 'BIZBag', 'BIZHome', 'BIZCore', 'BIZBases'];

/** The battle tab, as far as its points need it. */
interface BattleTab extends BIZBase {
  SelectChapterData?: { id: number };
}

/**
 * Decides which red points are on. Nobody sets one directly: whoever changes what a rule reads tells it with
 * `OnNeedCheckRedPoint`, and all rules of the open screen are asked anew.
 */
export class Helper_RedPoint extends ActivityPoints {
  /** By parts from 0 to 5, whether to show that a better quality can be had: until the player has looked. */
  EquipQualityUpFlag: Record<number, boolean> = {};
  private waitOtherRefreshTimer = 0;

  /** Before any screen listens: what they ask of the points has been worked out then. */
  Init(): void {
    for (const event of CHANGES) EventManager.AddListener(event, this.Refresh, this);
    const listen = (event: string, work: () => void) => EventManager.AddListener(event, work, this);
    listen(EventType.CheckProgressRewardAvailable, this.showNeighbours);
    listen(EventType.CheckChatRed, () => {
      chat();
      APP.REDOT.Execute();
    });
    listen(EventType.UPDATE_TASK_VIEW, () => {
      this.InitActivity();
      missions();
    });
  }

  Refresh(): void {
    TimeUtil.cancelTimeout(this.waitOtherRefreshTimer);
    this.waitOtherRefreshTimer = TimeUtil.setTimeout(PAUSE, () => this.RealRefresh());
  }

  RealRefresh(): void {
    APP.REDOT.Clean();
    if (this.FocusBIZ(...TABS)) this.InitBottomRed();
    if (this.FocusBIZ('BIZWeapon')) weapon();
    if (this.FocusBIZ('BIZCostume')) costume();
    if (this.FocusBIZ('BIZArena')) arena();
    this.showNeighbours();
    APP.REDOT.Execute();
    EventManager.TriggerListener(EventType.UPDATE_RED_POINT);
  }

  FocusBIZ(...names: string[]): boolean {
    return names.includes(APP.BIZ.Focus?.Name ?? '');
  }

  /** Everything that may light one of the bar's buttons. */
  private InitBottomRed(): void {
    for (const light of [idling, bag, chat, friends, missions, email, monsters]) light();
    this.InitActivity();
    for (const light of [weapon, costume, partners, shop, core]) light();
    if (!isOpen(FunctionType.Base)) return;
    for (const light of [wall, bases, adventure, arena, guild]) light();
  }

  /** The arrows beside a chapter tell whether chests wait before or behind it. */
  private showNeighbours(): void {
    const tab = APP.BIZ.Focus as BattleTab;
    if (!this.FocusBIZ('BIZHome') || !tab.SelectChapterData) return;
    APP.DATA.Stage.GetProgressRewardAvailableStages((stages) => {
      const shown = tab.SelectChapterData?.id;
      if (shown === undefined) return;
      const mark = (type: RedPointType, isOn: boolean) => APP.REDOT.SetTips(type, isOn ? 1 : -1);
      mark(
        RedPointType.Home_PreChapter_ProgressReward_Available,
        stages.some((id) => id < shown),
      );
      mark(
        RedPointType.Home_NextChapter_ProgressReward_Available,
        stages.some((id) => id > shown),
      );
      APP.REDOT.Execute();
    });
  }

  GetHeadFrameRed(): boolean {
    return [...APP.DATA.HeadFrame.red.values()].some(Boolean);
  }

  GetRoleInfoRed(): boolean {
    return this.GetHeadFrameRed();
  }

  override Clear(): void {
    super.Clear();
    this.EquipQualityUpFlag = {};
  }
}

declare module '../core/app.ts' {
  interface RedPointHelper extends Helper_RedPoint {}
}
