import { EventManager } from '../../../core/events/event-manager.ts';
import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';

/** In seconds. */
const BETWEEN_CHECKS = 1;

/** Raises the events that `APP.TIME.RegisterTask` has scheduled for now or earlier. */
function raiseDue(): void {
  const now = APP.TIME.Now();
  const due = [...APP.TIME.task_dic.values()].filter(({ time }) => time <= now);
  for (const { uniqueEventName } of due) APP.TIME.CancelTask(uniqueEventName);
  for (const { eventName, params } of due.sort((a, b) => a.time - b.time)) {
    EventManager.TriggerListener(eventName, ...params);
  }
}

/** Starts the checks. Returns a function that stops them and drops the remaining tasks. */
export function watchTasks(): () => void {
  const timer = TimeUtil.setInterval(BETWEEN_CHECKS, raiseDue);
  return () => {
    TimeUtil.cancelInterval(timer);
    APP.TIME.task_dic.clear();
  };
}
