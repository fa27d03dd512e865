/*
 * Builds the view of a dialogue: two empty places for figures above a paper sheet that holds the
 * words and a plate for the speaker. The `tap` node fills the screen and comes after the figures
 * and the sheet but before both buttons, so the buttons lie over it and keep their own taps.
 */
import {
  button,
  label,
  morning,
  morningScreen,
  node,
  paper,
  plate,
  press,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * With `anchorY: 0` a place stands on y -146 whatever its height. At x -152 and 152 the two span
 * -296 to -8 and 8 to 296.
 */
const place = (name: string, x: number) => node(name, { width: 288, height: 380, x, y: -146, anchorY: 0 });

/** A dialogue between two figures. A tap anywhere continues it. */
export const story = views('card-game', {
  'panels/UICardStory': morningScreen(
    [
      node('middle', { width: 750, height: 760, hold: { centerX: 0, centerY: 70 } }, [
        sprite('island', 'card-game:home/island', { y: -176 }),
        place('left', -152),
        place('right', 152),
      ]),
      paper('sheet', { width: 706, height: 262, hold: { centerX: 0, bottom: 70 } }, [
        label('words', '', {
          fontSize: 34,
          isBalanced: true,
          width: 600,
          height: 150,
          y: -12,
          color: morning.text,
        }),
        sprite('more', 'card-game:icon/more', { x: 312, y: -92 }),
        plate('speaker', '', { x: -170, y: 128 }),
      ]),
      node('tap', { width: 750, height: 1624, hold: { centerX: 0, centerY: 0 }, with: [press] }),
      button('btnAuto', '', { tone: 'teal', width: 190, height: 84, hold: { left: 24, top: 24 } }),
      button('btnSkip', '跳过', { tone: 'teal', width: 150, height: 84, hold: { right: 24, top: 24 } }),
    ],
    { sun: [0, 420], isNapping: true },
  ),
});
