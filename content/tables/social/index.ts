import type { TableFolder } from '../seed.ts';
import { arena, stagesUnlock } from './arena.ts';
import { guild } from './guild.ts';
import { worldBoss } from './world-boss.ts';

/** Guild, arena and rankings. */
export const social: TableFolder = { seeds: [...guild, ...arena, worldBoss], rules: [stagesUnlock] };
