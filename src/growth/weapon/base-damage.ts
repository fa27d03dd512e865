import type { Gain } from '../../config/attributes.ts';

/** The card that most of the weapon's levels bring: more damage for plain shots. */
export const BASE_DAMAGE = 10010002;

export const isBaseDamage = ([, id]: Gain): boolean => id === BASE_DAMAGE;
