/*
 * Draws a frog in a conductor's coat and cap, with a bus stop in one paw and a megaphone, its
 * weapon, in the other. The head is a symbol, and the cap goes to `beast` as `more`, which is SVG
 * in sheet coordinates and not on the symbol's grid.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { beast, cut, feet, limb, paw, solid, toes, trunk } from './kit.ts';

/**
 * Colours the feet and both paws only. The head keeps the green of its symbol, so a new value here
 * has to match that.
 */
const SKIN = 0x22c878;
const COAT = 0x3a6fc0;

/**
 * Drawn 16 units lower than it is worn, as the head's group moves it up. Its top at 312 lands at
 * 296, and with the outline just fits under the box's upper edge at 289.
 */
const cap =
  solid('M286 364 Q290 316 372 312 Q454 316 458 364 Q372 388 286 364 Z', COAT) +
  solid('M284 362 Q372 390 460 362 L462 384 Q372 412 282 384 Z', 0x27427f, 7) +
  circle(372, 346, 13, 0xffd24a);

/** 报站青蛙: next stop, ribbit. Please move on inside, although there is no room. */
export const frog = body(
  {
    feet: feet(SKIN, toes),
    trunk: trunk(
      COAT,
      line('M372 600 V716', 0x27427f, 5) +
        [346, 398].map((x) => [630, 662].map((y) => circle(x, y, 7, 0xffd257)).join('')).join('') +
        solid('M316 588 Q372 616 428 588 L432 608 Q372 638 312 608 Z', 0xffd24a, 7),
    ),
    stop: cut(
      [118, 529, 337, 774],
      [306, 612],
      at(emoji('bus-stop', 170, { rim: 1.1 }), 190, 606, { scaleX: -1, scale: 1 }) +
        limb('M244 690 V760', 0xb4b0c4, 15) +
        limb('M308 614 Q276 630 262 656', COAT) +
        paw(250, 668, SKIN, 24),
    ),
    head: beast('frog', [228, 289, 516, 604], {
      size: 320,
      y: 470,
      more: `<g transform="translate(0 -16)">${cap}</g>`,
    }),
    megaphone: cut(
      [415, 402, 644, 642],
      [446, 612],
      limb('M444 612 Q516 620 534 552', COAT) +
        at(emoji('megaphone', 168, { rim: 1.2 }), 574, 474, { turn: 24 }) +
        paw(540, 534, SKIN, 24),
    ),
  },
  { megaphone: strike() },
  {
    eyes: [
      [286, 410],
      [458, 410],
    ],
  },
);
