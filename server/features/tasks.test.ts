/*
 * Compares the targets in the task tables with the source text of the feature files, so that no
 * task waits for a count that nothing raises.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { tables } from '../tables.ts';

test('every target that a task has is counted somewhere', () => {
  const folder = new URL('.', import.meta.url);
  const answers = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => readFileSync(new URL(file, folder), 'utf8'))
    .join();
  // A search of plain text: any mention of `TaskTarget.X` outside the tests passes, even one that
  // counts nothing.
  const counted = new Set([...answers.matchAll(/TaskTarget\.(\w+)/g)].map(([, name]) => name));
  const tasks = [...Object.values(tables.TableTask), ...Object.values(tables.TableActivitySevendDayAct)];
  // Turns the numbers in the tables into names, to match those found in the sources.
  const asked = new Set(tasks.map(({ tarType }) => TaskTarget[tarType]));
  // The first recharge has records of its own.
  asked.delete('FirstRecharge');
  expect([...asked].filter((name) => !counted.has(name))).toEqual([]);
});
