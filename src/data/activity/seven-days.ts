import type { ModuleTask } from './module-task.ts';

/** Days of the seven-day event. */
export const DAYS = [1, 2, 3, 4, 5, 6, 7];

export function tasksOfDay(tasks: readonly ModuleTask[], day: number): ModuleTask[] {
  return tasks.filter((task) => task.getDayNum() === day);
}

/** A day is open once its first task is finished. */
export function isOpenDay(tasks: readonly ModuleTask[], day: number): boolean {
  const [first] = tasksOfDay(tasks, day).sort((a, b) => a.id - b.id);
  return first?.isFinish ?? false;
}

export function lastOpenDay(tasks: readonly ModuleTask[]): number {
  return DAYS.findLast((day) => isOpenDay(tasks, day)) ?? 1;
}
