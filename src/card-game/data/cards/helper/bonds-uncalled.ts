/*
 * Finds the cards that list a given automatic bond, and answers that no item or card can activate
 * such a bond.
 */
import { CharacterConfig } from '../../../tables/cards.ts';

/**
 * A card that lists the bond twice appears twice in the result.
 */
export const GetCardIDsByFetterID = (fetter: number): number[] =>
  CharacterConfig.rows().flatMap(({ ID, AutoFetters }) =>
    AutoFetters.filter((one) => one === fetter).map(() => ID),
  );

/** Automatic bonds never wait for the player. */
export const IsItemCanActiveAutoFetters = (_itemId: number): boolean => false;
export const IsCardCanActiveAutoFetters = IsItemCanActiveAutoFetters;
