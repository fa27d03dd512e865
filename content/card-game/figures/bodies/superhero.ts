/*
 * Builds the superhero from a cape, a trunk, a calendar, a symbol's head and a raised broom. The
 * calendar is drawn around its own origin and then placed by its group. One path holds its five
 * crosses: for column -52 it runs from (-60, -22) to (-44, -6), jumps up to (-44, -22) and returns
 * to (-60, -6). Sleeve, object and hand are joined in that order, so the hands lie on top.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, raised, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Trunk and both sleeves share it, so the arms don't stand out from the body.
 */
const SUIT = 0x007acf;
/**
 * Cape, boots and the calendar's top band use it. The folds of the cape are a darker layer at 0.35
 * opacity.
 */
const RED = 0xf0362f;

/** Five crossed-out days, and two that count. */
const calendar =
  `<g transform="translate(184 664) rotate(-8)">` +
  solid('M-70 -62 H70 V66 H-70 Z', 0xfffdf4) +
  path('M-70 -62 H70 V-34 H-70 Z', RED) +
  line('M-36 -74 V-50 M36 -74 V-50', ink, 9) +
  line([-52, -26, 0, 26, 52].map((x) => `M${x - 8} -22 l16 16 m0 -16 l-16 16`).join(' '), 0xb9b2c4, 6) +
  at(emoji('star', 56, { rim: 1 }), -32, 32) +
  at(emoji('star', 56, { rim: 1 }), 24, 32) +
  `</g>`;

/** 周末女侠: on weekdays please ask her colleague. There is none. At the weekend she sweeps evil away. */
export const superhero = body(
  {
    cape: cut(
      [176, 560, 570, 772],
      [372, 580],
      solid('M300 570 Q224 640 186 752 Q280 728 372 758 Q466 728 558 752 Q526 640 444 570 Z', RED) +
        path(
          'M300 570 Q250 660 236 742 Q200 744 186 752 Q224 640 300 570 Z M444 570 Q494 660 508 742 Q540 744 558 752 Q526 640 444 570 Z',
          0x8f1733,
          0.35,
        ),
    ),
    feet: feet(RED),
    trunk: trunk(
      SUIT,
      solid('M282 676 Q372 694 462 676 L464 700 Q372 716 280 700 Z', 0xffc83d) +
        solid('M320 606 H424 L404 646 L372 668 L340 646 Z', 0xffd84a, 7) +
        at(emoji('couch-and-lamp', 50, { rim: 0.6 }), 372, 632),
    ),
    calendar: cut(
      [96, 578, 336, 750],
      [306, 612],
      limb('M308 614 Q272 622 256 650', SUIT) + calendar + hand(256, 640),
    ),
    head: head('woman-superhero', { chin: [16, 16.5], without: [2, 3, 4, 5, 6, 7] }),
    broom: cut(
      [415, 360, 647, 642],
      [446, 612],
      raised(SUIT) + at(emoji('broom', 240, { rim: 1 }), 574, 470, { turn: 176 }) + hand(526, 556),
    ),
  },
  { broom: strike(22, 84) },
);
