import type { ModuleTask } from './module-task.ts';

const DONE = 2;
/** By `showType`: what can be taken, what is under way, what is done. */
const PLACES = [1, 0, 2];

/** As lists of activities show their tasks. */
export function sortTasks(tasks: readonly ModuleTask[]): ModuleTask[] {
  return tasks.toSorted((a, b) => PLACES[a.showType]! - PLACES[b.showType]! || a.id - b.id);
}

/** Of tasks that follow one another only the present one is shown. Those that stand alone stay when they are done. */
export function currentSteps(tasks: readonly ModuleTask[]): ModuleTask[] {
  const done = new Set(tasks.filter(({ showType }) => showType === DONE).map(({ id }) => id));
  const before = new Set(tasks.map(({ preID }) => preID));
  return tasks.filter(({ id, preID }) => {
    if (preID !== 0 && !done.has(preID)) return false;
    const standsAlone = preID === 0 && !before.has(id);
    return standsAlone || !done.has(id);
  });
}
