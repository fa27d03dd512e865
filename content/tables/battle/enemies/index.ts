/*
 * Gathers the enemy seeds into one list for the battle's table folder.
 */
import type { Seed } from '../../seed.ts';
import { bigEnemies } from './bosses.ts';
import { minions } from './minions.ts';

export const enemies: Seed[] = [minions, bigEnemies];
