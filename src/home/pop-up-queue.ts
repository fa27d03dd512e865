import { Act_BigType, ActivityManager, TaskManager } from '../data/index.ts';
import {
  APP,
  type Controller,
  type Node,
  shared,
  TryShowBoughtCard,
  TryShowLevelUp,
  tryShowHeldAwards,
} from '../ui/index.ts';

interface PopUp {
  name: string;
  args?: readonly unknown[];
  /** Runs when the player sees it: he may have left while it was loading. */
  onShown?(): void;
}

/**
 * The pop-ups that the home screen opens by itself, one after the other: the first recharge, limited offers, full idle
 * rewards. The last one in the list comes first. Rewards and a new level come before all of them.
 */
export class PopUpQueue {
  private waiting: PopUp[] = [];
  /** The one that was opened last, unless the player has left since. */
  private latest: PopUp | undefined;

  constructor(private readonly home: Controller) {}

  fill(limitedButton: Node): void {
    this.waiting = [];
    if (APP.DATA.Stage.CheckIsMaxAfkTime()) this.waiting.push({ name: 'BIZChapterAfk' });
    if (mayOfferLimited()) {
      const offers = ActivityManager.getInstance().getActInfoByBigType(Act_BigType.Act_LimitAct);
      const onShown = () => {
        shared.LimitActPopUp = false;
      };
      this.waiting.push({ name: 'BIZActLimit', args: [offers, limitedButton], onShown });
    }
    if (mayOfferFirstPay()) {
      const onShown = () => {
        shared.FirstPayPopUp = false;
        APP.PlayerPrefsManager.SetInt('FirstFailPopUp', 1, true);
      };
      this.waiting.push({ name: 'BIZFirstPay', onShown });
    }
    this.showNext();
  }

  clear(): void {
    this.waiting = [];
    this.latest = undefined;
  }

  /** Also when the player has opened a waiting one himself. */
  onActive(name: string): void {
    for (const popUp of [...this.waiting, this.latest]) if (popUp?.name === name) popUp.onShown?.();
  }

  /** Opens the next pop-up when one has closed. */
  onPassive(name: string): void {
    // The player has opened this one himself, so it needn't come again.
    const known = this.waiting.findIndex((each) => each.name === name);
    if (known >= 0) this.waiting.splice(known, 1);
    this.showNext();
  }

  /** Opens the next pop-up, unless another one is open or the player leaves. */
  private showNext(): void {
    while (this.home.IsActive && this.home.activeBranches().length === 0) {
      // Rewards of a battle, a new level and bought cards are shown first.
      if (tryShowHeldAwards() || TryShowLevelUp() || TryShowBoughtCard()) return;
      const next = this.waiting.pop();
      if (!next) return;
      this.latest = next;
      this.home.Additive(next.name, ...(next.args ?? []));
    }
  }
}

/** Limited offers open once per sign-in, unless the player has ticked "don't show again today". */
function mayOfferLimited(): boolean {
  const refusedAt = Number.parseInt(APP.PlayerPrefsManager.GetString('ActLimitAutoPop', '0', true), 10);
  const isRefused = refusedAt > 0 && APP.TIME.IsSameDay(refusedAt, APP.TIME.Now());
  return ActivityManager.getInstance().checkHaveLimitAct() && !isRefused && shared.LimitActPopUp;
}

/** The offer for the first recharge opens once per player, after a lost battle. */
function mayOfferFirstPay(): boolean {
  return (
    shared.FirstPayPopUp &&
    APP.PlayerPrefsManager.GetInt('FirstFailPopUp', 0, true) === 0 &&
    TaskManager.getInstance().checkCanShowFirstPay()
  );
}
