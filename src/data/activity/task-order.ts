import type { ModuleTask } from './module-task.ts';

const DONE = 2;
/** Sort order by `showType`: claimable tasks, then unfinished ones, then finished ones. */
const PLACES = [1, 0, 2];

/** Sorts tasks for display: claimable ones first, finished ones last. */
export function sortTasks(tasks: readonly ModuleTask[]): ModuleTask[] {
  return tasks.toSorted((a, b) => PLACES[a.showType]! - PLACES[b.showType]! || a.id - b.id);
}

/**
 * Of each chain of tasks, only the current one. Tasks without a predecessor or successor stay when they are finished.
 */
export function currentSteps(tasks: readonly ModuleTask[]): ModuleTask[] {
  const done = new Set(tasks.filter(({ showType }) => showType === DONE).map(({ id }) => id));
  const before = new Set(tasks.map(({ preID }) => preID));
  return tasks.filter(({ id, preID }) => {
    if (preID !== 0 && !done.has(preID)) return false;
    const standsAlone = preID === 0 && !before.has(id);
    return standsAlone || !done.has(id);
  });
}
