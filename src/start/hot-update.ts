import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { Platform } from '../core/platform/platform.ts';

// A web page is always up to date, so an update check ends at once. In the phone app, `src/login/hot-update.ts`
// handles it.
EventManager.AddListener(EventType.CHECK_HOT_UPDATE, () => {
  if (!Platform.platform.shell?.files) EventManager.TriggerListener(EventType.HOT_UPDATE_UPDATE_OVER);
});
