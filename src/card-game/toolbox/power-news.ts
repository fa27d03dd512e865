import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { APP } from '../ground/app.ts';
import { registerService } from '../ground/records.ts';
import { toast } from '../ground/toast.ts';
import { word } from '../ground/words.ts';

/** Seconds to wait for further changes, so that several are shown as one. */
const MERGE_DELAY = 0.1;

/** Shows a toast when the team's power has grown through something other than a single card, such as a clone. */
export class PowerNews {
  private known = 0;
  private timer = 0;

  Listen(): void {
    EventManager.AddListener(EventType.OnCheckAttrChange, this.onTryPlayAttrChange);
  }

  Clear(): void {
    this.ClearPowerChange();
    EventManager.RemoveListener(EventType.OnCheckAttrChange, this.onTryPlayAttrChange);
  }

  private readonly onTryPlayAttrChange = (): void => {
    this.ClearPowerChange();
    this.timer = TimeUtil.setTimeout(MERGE_DELAY, () => {
      if (!APP.Helper.MsgHandler.IsDelayShow()) this.ShowPowerChange();
    });
  };

  /** Takes the current power as the start of the next comparison. */
  ForceUpdatePower(): void {
    this.known = APP.DATA.Team.GetCE();
  }

  ShowPowerChange(): void {
    const more = APP.DATA.Team.GetCE() - this.known;
    if (more > 0) toast(word('power_has_grown', more), 1.5);
    this.ForceUpdatePower();
  }

  ClearPowerChange(): void {
    TimeUtil.cancelTimeout(this.timer);
  }
}

registerService('PowerNews', PowerNews);

declare module '../ground/app.ts' {
  interface CardServices {
    PowerNews: PowerNews;
  }
}
