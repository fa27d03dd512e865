import { type ModuleTask, taskLook } from '../../data/index.ts';
import { APP, type TaskLook } from '../../ui/index.ts';

/** The shop's tab with the diamond packs. */
const PACKS = 2;

function goPay(): void {
  APP.BIZ.Active('BIZShop', null, PACKS);
}

/** A task that payments count for leads to where one pays. */
export function payLook(task: ModuleTask): TaskLook {
  const look = taskLook(task);
  return task.showType === 0 ? { ...look, state: 'go', press: goPay } : look;
}
