import { backdrop, STEP } from '../common/backdrop.ts';
import { screen, views } from '../kit/index.ts';

/** Where the player's own stand on the wall behind the main screens, from the lower edge. */
export const LEDGE = 346;

export const background = views('common', {
  UIBackground: screen([backdrop({ wallTop: LEDGE + STEP, isDeserted: true })]),
});
