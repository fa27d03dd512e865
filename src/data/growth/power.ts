import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';

/** Counts up from the power before to the new one, and on when that rises meanwhile. */
type PowerPopUp = BIZBase & { StartTween(power: number): void };

/** Tells of the character's new power: a gain in a pop-up, anything else in silence. */
export function tellPower(power: number, before: number): void {
  const open = APP.BIZ.GetBranch('BIZCapChange') as PowerPopUp | null;
  // Down, too: what it has counted to becomes the character's power.
  if (open) open.StartTween(power);
  else if (power > before) APP.BIZ.Additive('BIZCapChange', power, before);
  if (power <= before) EventManager.TriggerListener(EventType.OnUserCapChange);
}
