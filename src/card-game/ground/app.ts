import { type App, APP as live } from '../../core/app.ts';

/**
 * Types of the player's records in the card game, which are members of `APP.DATA`. The file of each record adds its
 * type (`records.ts`):
 *
 *     declare module '../ground/app.ts' {
 *       interface CardRecords {
 *         CardBag: CardBag;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface CardRecords {}

/** Types of the card game's helpers in `APP.Helper`, some of which extend a helper of the live game. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface CardHelpers {}

/** Types of the card game's services, which are members of `APP` itself. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface CardServices {}

/** The live game's `APP`, typed with the members that exist while the card game is open. */
export const APP = live as App & {
  DATA: CardRecords;
  Helper: CardHelpers;
} & CardServices;
