import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/** Tells of the character's new power: a gain in a pop-up, anything else in silence. */
export function showPowerChange(power: number, before: number): void {
  const open = APP.BIZ.GetBranch('BIZCapChange');
  // It counts on, and down, too: what it has counted to becomes the character's power.
  if (open) open.StartTween(power);
  else if (power > before) APP.BIZ.Additive('BIZCapChange', power, before);
  if (power <= before) EventManager.TriggerListener(EventType.OnUserCapChange);
}
