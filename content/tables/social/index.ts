import type { Folder } from '../seed.ts';

/** Guild, arena and rankings. */
export const social: Folder = { seeds: [] };
