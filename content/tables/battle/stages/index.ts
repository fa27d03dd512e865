/*
 * Joins main stages, other modes and traits into one list.
 */
import type { Seed } from '../../seed.ts';
import { mainStages } from './main.ts';
import { modes } from './modes.ts';
import { traits } from './traits.ts';

export const stages: Seed[] = [...mainStages, ...modes, traits];
