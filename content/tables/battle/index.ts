import type { Folder } from '../seed.ts';
import { battleConfig } from './battle-config.ts';
import { enemies } from './enemies/index.ts';
import { skills } from './skills/index.ts';

/** Stages, waves, enemies, skills and cards. */
export const battle: Folder = { seeds: [battleConfig, ...enemies, ...skills] };
