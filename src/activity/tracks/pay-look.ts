import { type ModuleTask, taskLook } from '../../data/index.ts';
import { APP, type TaskLook } from '../../ui/index.ts';

/** Index of the shop's tab with the diamond packs. */
const PACKS = 2;

function goPay(): void {
  APP.BIZ.Active('BIZShop', null, PACKS);
}

/** A task that counts payments: its button opens the diamond shop. */
export function payLook(task: ModuleTask): TaskLook {
  const look = taskLook(task);
  return task.showType === 0 ? { ...look, state: 'go', press: goPay } : look;
}
