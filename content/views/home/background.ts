import { backdrop, STEP } from '../common/backdrop.ts';
import { node, SAFE, screen, views } from '../kit/index.ts';

/** Height above the lower edge at which the player's character and robot stand on the wall. */
export const LEDGE = 346;

/** Inside the safe area: around a notch, the display shows the page's colour, which matches the sky. */
export const background = views('common', {
  UIBackground: screen([node('scene', SAFE, [backdrop({ wallTop: LEDGE + STEP, isDeserted: true })])]),
});
