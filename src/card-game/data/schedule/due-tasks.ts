import { EventManager } from '../../../core/events/event-manager.ts';
import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';

/** Seconds. */
const BETWEEN_CHECKS = 1;

/** Raises the events that were registered for a time (`APP.TIME.RegisterTask`), once it has come. */
function raiseDue(): void {
  const now = APP.TIME.Now();
  const due = [...APP.TIME.task_dic.values()].filter(({ time }) => time <= now);
  for (const { uniqueEventName } of due) APP.TIME.CancelTask(uniqueEventName);
  for (const { eventName, params } of due.sort((a, b) => a.time - b.time)) {
    EventManager.TriggerListener(eventName, ...params);
  }
}

/** Returns how to stop it: nobody waits for the tasks any more then. */
export function watchTasks(): () => void {
  const timer = TimeUtil.setInterval(BETWEEN_CHECKS, raiseDue);
  return () => {
    TimeUtil.cancelInterval(timer);
    APP.TIME.task_dic.clear();
  };
}
