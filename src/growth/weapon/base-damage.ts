import type { Gain } from '../../ui/index.ts';

/** The card behind most of the weapon's levels: more damage for normal shots. */
export const BASE_DAMAGE = 10010002;

export const isBaseDamage = ([, id]: Gain): boolean => id === BASE_DAMAGE;
