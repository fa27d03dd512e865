import { backdrop, STEP } from '../common/backdrop.ts';
import { node, SAFE, screen, views } from '../kit/index.ts';

/** Where the player's own stand on the wall behind the main screens, from the lower edge. */
export const LEDGE = 346;

/** Around a notch the display's own colour shows, which is the sky's. */
export const background = views('common', {
  UIBackground: screen([node('scene', SAFE, [backdrop({ wallTop: LEDGE + STEP, isDeserted: true })])]),
});
