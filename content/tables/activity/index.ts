import type { Folder } from '../seed.ts';

/** Activities, tasks, payments and privileges. */
export const activity: Folder = { seeds: [] };
