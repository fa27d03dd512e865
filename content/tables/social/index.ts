import type { Folder } from '../seed.ts';
import { arena, stagesUnlock } from './arena.ts';
import { guild } from './guild.ts';
import { worldBoss } from './world-boss.ts';

/** Guild, arena and rankings. */
export const social: Folder = { seeds: [...guild, ...arena, worldBoss], rules: [stagesUnlock] };
