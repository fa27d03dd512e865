/*
 * Checks that taskProgress converts the amounts of payment targets according to the language
 * setting and leaves other counts alone.
 */
import { afterEach, expect, test } from 'vitest';
import { CONFIG } from '../../core/config.ts';
import { TaskTarget } from '../../core/enums/task-target.ts';
import type { ModuleTask } from './module-task.ts';
import { taskProgress } from './task-look.ts';

afterEach(() => {
  // CONFIG is shared, so the language must not carry over into the next case.
  CONFIG.LanguageType = 1;
});

test.each([
  ['payments in yuan', 1, TaskTarget.PayTotal, [6, 30]],
  ['payments in the second currency', 2, TaskTarget.PayTotal, [60, 300]],
  ['anything else as it is counted', 2, TaskTarget.Eat, [6, 30]],
])('a task shows %s', (_, language, tarType, expected) => {
  CONFIG.LanguageType = language;
  const task: Partial<ModuleTask> = { tarType, curNum: 6, comNum: 30 };
  expect(taskProgress(task as ModuleTask)).toEqual(expected);
});
