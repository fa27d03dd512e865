import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/**
 * Shows the character's new power in a pop-up if it has risen. Otherwise it only announces the change. How the power
 * is calculated: `server/features/growth/power.ts`.
 */
export function showPowerChange(power: number, before: number): void {
  const open = APP.BIZ.GetBranch('BIZCapChange');
  // An open pop-up also counts down, and sets the power itself when it closes.
  if (open) open.StartTween(power);
  else if (power > before) APP.BIZ.Additive('BIZCapChange', power, before);
  if (power <= before) EventManager.TriggerListener(EventType.OnUserCapChange);
}
