import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { toast } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { serve } from '../ground/slots.ts';
import { word } from '../ground/words.ts';

/** Several changes in a row are told once. */
const TOGETHER = 0.1;

/** Tells by how much the team has grown where that belongs to no single card, whose page would show it. */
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
    this.timer = TimeUtil.setTimeout(TOGETHER, () => {
      if (!APP.Helper.MsgHandler.IsDelayShow()) this.ShowPowerChange();
    });
  };

  /** What comes next counts from here. */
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

serve('PowerNews', PowerNews);

declare module '../ground/app.ts' {
  interface CardServices {
    PowerNews: PowerNews;
  }
}
