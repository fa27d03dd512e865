import type { Folder } from '../seed.ts';

/** Texts that code names by id, return codes and word lists. */
export const text: Folder = { seeds: [] };
