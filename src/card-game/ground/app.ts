import { type App, APP as live } from '../../core/app.ts';

/**
 * The player's records of the card game, by their slots. Each adds itself where it is kept (`slots.ts`):
 *
 *     declare module '../ground/app.ts' {
 *       interface CardSlots {
 *         CardBag: CardBag;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface CardSlots {}

/** Helpers of the card game alone, and further members of the live ones. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface CardHelpers {}

/** Further members of `APP`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface CardServices {}

/** The same object as everywhere, with what is there while the card game is open. */
export const APP = live as App & {
  DATA: CardSlots;
  Helper: CardHelpers;
} & CardServices;
