import type { Folder } from '../seed.ts';
import { wallLevels } from './wall.ts';

/** Equipment, gems, runes, weapon, wall, core, skins, arcane skills, partners and the role's levels. */
export const growth: Folder = { seeds: [wallLevels] };
