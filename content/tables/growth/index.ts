import type { TableFolder } from '../seed.ts';
import { arcaneSkills } from './arcane.ts';
import { characters } from './character.ts';
import { equipment } from './equipment.ts';
import { roleLevels } from './experience.ts';
import { gems } from './gems.ts';
import { monsters } from './monsters.ts';
import { partners } from './partners.ts';
import { growthRules } from './rules.ts';
import { runes } from './runes.ts';
import { skins } from './skins.ts';
import { wallLevels } from './wall.ts';
import { weapon } from './weapon.ts';

/** Equipment, gems, runes, weapon, wall, core, skins, arcane skills, partners and the role's levels. */
export const growth: TableFolder = {
  seeds: [
    ...characters,
    ...partners,
    ...arcaneSkills,
    ...monsters,
    ...skins,
    ...equipment,
    ...gems,
    ...runes,
    ...weapon,
    wallLevels,
    roleLevels,
  ],
  rules: growthRules,
};
