import type { Folder } from '../seed.ts';
import { battleConfig } from './battle-config.ts';

/** Stages, waves, enemies, skills and cards. */
export const battle: Folder = { seeds: [battleConfig] };
