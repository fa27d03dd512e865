/*
 * Collects the seeds of all skills into one list, and keeps the list of main skills from which
 * both their own rows and their levels are made.
 */
import type { Seed } from '../../seed.ts';
import { arcane } from './arcane.ts';
import { chariot } from './chariot.ts';
import { fireBottle, fireball, fireDragon } from './fire.ts';
import { hero } from './hero.ts';
import { frostNova, iceBolt } from './ice.ts';
import { skillLevels } from './levels.ts';
import { focusBeam, laser, lightningChain, thunder } from './lightning.ts';
import type { MainSkill } from './main-skill.ts';
import { partners } from './partners.ts';
import { wall } from './wall.ts';
import { saw, tornado, whirlBlade } from './wind.ts';

/** The player's level unlocks each: `roleLevel` in its file. */
export const mainSkills: MainSkill[] = [
  fireball,
  iceBolt,
  thunder,
  chariot,
  fireDragon,
  laser,
  frostNova,
  focusBeam,
  tornado,
  lightningChain,
  whirlBlade,
  fireBottle,
  saw,
];

/**
 * A main skill missing from `mainSkills` gets neither rows nor levels. `skillLevels` returns a
 * single seed, so it is not spread like the others.
 */
export const skills: Seed[] = [
  ...hero,
  ...mainSkills.flatMap(({ seeds }) => seeds),
  ...partners,
  ...wall,
  ...arcane,
  skillLevels(mainSkills),
];
