import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { Platform } from '../core/platform/platform.ts';

// A page is always as new as its server: whoever asks for an update may go on at once.
EventManager.AddListener(EventType.CHECK_HOT_UPDATE, () => {
  if (!Platform.platform.shell?.files) EventManager.TriggerListener(EventType.HOT_UPDATE_UPDATE_OVER);
});
