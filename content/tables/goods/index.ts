import type { Folder } from '../seed.ts';

/** Items, reward groups, shops and draws. */
export const goods: Folder = { seeds: [] };
