import { APP, type Controller } from '../core/app.ts';
import { Act_BigType } from '../data/activity/activity-ids.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import { TaskManager } from '../data/activity/task-manager.ts';
import type { Node } from '../engine/node/node.ts';
import { tryShowHeldAwards } from '../ui/rewards/held-awards.ts';
import { TryShowLevelUp } from '../ui/rewards/held-level-up.ts';
import { shared } from '../ui/toolbox/shared.ts';

type PopUp = readonly [name: string, ...args: unknown[]];

/** What the home screen shows by itself when it opens, one after the other: the latest in the list comes first. */
export class PopUpQueue {
  private waiting: PopUp[] = [];

  constructor(private readonly home: Controller) {}

  fill(limitedButton: Node): void {
    this.waiting = [];
    if (APP.DATA.Stage.CheckIsMaxAfkTime()) this.waiting.push(['BIZChapterAfk']);
    if (mayOfferLimited()) {
      shared.LimitActPopUp = false;
      const offers = ActivityManager.getInstance().getActInfoByBigType(Act_BigType.Act_LimitAct);
      this.waiting.push(['BIZActLimit', offers, limitedButton]);
    }
    if (mayOfferFirstPay()) {
      shared.FirstPayPopUp = false;
      APP.PlayerPrefsManager.SetInt('FirstFailPopUp', 1, true);
      this.waiting.push(['BIZFirstPay']);
    }
    this.showNext();
  }

  clear(): void {
    this.waiting = [];
  }

  /** Whatever closes makes room for the next one. */
  onPassive(name: string): void {
    // The player has opened it without being asked.
    const known = this.waiting.findIndex(([each]) => each === name);
    if (known >= 0) this.waiting.splice(known, 1);
    this.showNext();
  }

  /** Nothing opens over something else, or while the player leaves. */
  private showNext(): void {
    while (this.home.IsActive && this.home.awake().length === 0) {
      // What a battle has brought, and a new level, are celebrated before anything else comes.
      if (tryShowHeldAwards() || TryShowLevelUp()) return;
      const next = this.waiting.pop();
      if (!next) return;
      this.home.Additive(...next);
    }
  }
}

/** The player may have asked not to be reminded of it today. */
function mayOfferLimited(): boolean {
  const refusedAt = Number.parseInt(APP.PlayerPrefsManager.GetString('ActLimitAutoPop', '0', true), 10);
  const isRefused = refusedAt > 0 && APP.TIME.IsSameDay(refusedAt, APP.TIME.Now());
  return ActivityManager.getInstance().checkHaveLimitAct() && !isRefused && shared.LimitActPopUp;
}

/** Once for each player, after a lost battle. */
function mayOfferFirstPay(): boolean {
  return (
    shared.FirstPayPopUp &&
    APP.PlayerPrefsManager.GetInt('FirstFailPopUp', 0, true) === 0 &&
    TaskManager.getInstance().checkCanShowFirstPay()
  );
}
