import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { RedPointType } from '../core/enums/red-point-type.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { TimeUtil } from '../core/time/time-util.ts';
import type { BIZBase } from '../ui/controller/biz-base.ts';
import { ActivityPoints } from './activity-points.ts';
import { adventure, arena, bases } from './bases-rules.ts';
import { bag, core, costume, partners, wall, weapon } from './growth-rules.ts';
import { guild } from './guild-rules.ts';
import { chat, idling, shop, social, tasks } from './home-rules.ts';
import { isOpen } from './rules.ts';

/**
 * Seconds after the latest event until the points are recalculated. One action of the player triggers several events.
 */
const RECALCULATION_DELAY = 0.1;

/** Events after which any point may have changed. */
const CHANGES = [EventType.OnServerTold, EventType.OnNeedCheckRedPoint, EventType.OnBIZActive];

/** The screens with the tab bar. Pop-ups over one of them count as part of it. */
const TABS = ['BIZShop', 'BIZBag', 'BIZHome', 'BIZCore', 'BIZBases'];
const ON_TABS = [idling, bag, weapon, costume, partners, core, shop, tasks, social, chat];
const IN_BASES = [wall, bases, adventure, arena, guild];

/** Screens without the tab bar that recalculate only their own points. */
const ALONE: Record<string, () => void> = { BIZWeapon: weapon, BIZCostume: costume, BIZArena: arena };

/**
 * Decides when red points appear and vanish: each shows as long as its rule holds (`…-rules.ts` beside this file). On
 * which buttons: `content/tables/system/red-dots.ts`. A look removes some of them, such as those of chats and new head
 * frames. Rules recalculate all points of the open screen after every server message. Code that changes what a rule
 * reads without one must trigger `OnNeedCheckRedPoint`.
 */
export class Helper_RedPoint extends ActivityPoints {
  /**
   * By part of the equipment, from 0: whether to show a possible quality upgrade. False once the player has looked at
   * it.
   */
  EquipQualityUpFlag: Record<number, boolean> = {};
  private waitOtherRefreshTimer = 0;

  /** Subscribes before any screen does, so that screens read points that are up to date. */
  Init(): void {
    for (const event of CHANGES) EventManager.AddListener(event, this.Refresh, this);
    EventManager.AddListener(EventType.CheckProgressRewardAvailable, this.showChapterArrows, this);
    EventManager.AddListener(EventType.CheckChatRed, () => {
      chat();
      APP.REDOT.Execute();
    });
    EventManager.AddListener(EventType.UPDATE_TASK_VIEW, () => {
      this.InitActivity();
      tasks();
    });
  }

  Refresh(): void {
    TimeUtil.cancelTimeout(this.waitOtherRefreshTimer);
    this.waitOtherRefreshTimer = TimeUtil.setTimeout(RECALCULATION_DELAY, () => this.RealRefresh());
  }

  RealRefresh(): void {
    const screen = APP.BIZ.Focus?.Name ?? '';
    APP.REDOT.Clean();
    if (TABS.includes(screen)) this.InitBottomRed();
    ALONE[screen]?.();
    if (screen === 'BIZHome') this.showChapterArrows();
    APP.REDOT.Execute();
    EventManager.TriggerListener(EventType.UPDATE_RED_POINT);
  }

  private InitBottomRed(): void {
    for (const light of ON_TABS) light();
    if (isOpen(FunctionType.Base)) for (const light of IN_BASES) light();
    this.InitActivity();
  }

  /** Red points on the arrows beside the chapter, if an earlier or later one has a chest to claim. */
  private showChapterArrows(): void {
    APP.DATA.Stage.GetProgressRewardAvailableStages((stages) => {
      const tab = APP.BIZ.Focus as (BIZBase & { SelectChapterData?: { id: number } }) | null;
      const shown = tab?.SelectChapterData?.id;
      if (shown === undefined) return;
      const { Home_PreChapter_ProgressReward_Available, Home_NextChapter_ProgressReward_Available } =
        RedPointType;
      const before = stages.some((id) => id < shown);
      const behind = stages.some((id) => id > shown);
      APP.REDOT.SetTips(Home_PreChapter_ProgressReward_Available, before ? 1 : -1);
      APP.REDOT.SetTips(Home_NextChapter_ProgressReward_Available, behind ? 1 : -1);
      APP.REDOT.Execute();
    });
  }

  /** Whether a head frame is new. */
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
