import { backdrop, STEP } from '../common/backdrop.ts';
import { COVER, node, SAFE, screen, sprite, views } from '../kit/index.ts';

/** Where the player's own stand on the wall behind the main screens, from the lower edge. */
export const LEDGE = 346;

export const background = views('common', {
  UIBackground: screen([
    // The sky's upper colour, around a notch.
    sprite('edge', null, { isPlain: true, color: 0x1b1840, ...COVER }),
    node('scene', SAFE, [backdrop({ wallTop: LEDGE + STEP, isDeserted: true })]),
  ]),
});
