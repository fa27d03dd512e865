/*
 * Builds a card's figure with an alarm clock for a head and a megaphone as its weapon, and the
 * uniform that `coffee.ts` wears too. The clock's symbol loses two of its layers, and a face with
 * its own hands is drawn in their place, in a group moved down by 18. The eyes at y 424 therefore
 * end up at 442, close to the sleep mask's 435. `megaphone` uses the defaults of `strike`: 20
 * degrees back, then 80 the other way until 60 beyond its rest.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, paw, solid, trunk } from './kit.ts';

/**
 * Exported because the arms are parts of their own, apart from the trunk: `coffee.ts` needs the
 * same colour for its sleeves. A change here recolours both figures.
 */
export const COAT = 0x2f6b5a;
/** A sergeant's uniform. */
export const uniform = {
  feet: feet(0x3b2d4f),
  trunk: trunk(
    COAT,
    line('M372 600 V716', 0x17463c, 5) +
      [346, 398]
        .map((x) => [632, 662].map((y) => circle(x, y, 8, 0x8a5a12) + circle(x, y - 1, 6, 0xffd257)).join(''))
        .join('') +
      solid('M282 680 Q372 696 462 680 L464 704 Q372 720 280 704 Z', 0x8a4f2d) +
      solid('M355 686 H389 V714 H355 Z', 0xffd257, 7) +
      line('M322 592 Q336 640 372 650 Q408 640 422 592', 0xffc83d, 7) +
      solid('M350 642 H396 V656 H388 A19 19 0 1 1 350 656 Z', 0xdfe5ee, 7) +
      circle(369, 662, 6, ink),
  ),
};

/** 铁面闹钟: it only knows the time. A drill sergeant at six o'clock sharp. */
export const clock = body(
  {
    ...uniform,
    hip: cut(
      [210, 575, 336, 713],
      [300, 606],
      limb('M306 608 Q216 620 246 676 L276 684', COAT) +
        paw(282, 684, 0xffffff, 22) +
        solid('M274 590 Q300 572 330 588 L322 612 Q298 602 276 614 Z', 0xffc83d, 7),
    ),
    head: cut(
      [247, 309, 498, 587],
      [372, 560],
      `<g transform="translate(0 18)">` +
        at(emoji('alarm-clock', 310, { rim: 1, without: [4, 5] }), 368, 430) +
        // Stern eyes, and six o'clock as a nose
        line('M372 372 V436', 0x212121, 13) +
        line('M372 436 V468', 0xe2402f, 15) +
        circle(372, 436, 9, 0x212121) +
        [330, 414].map((x) => ellipse(x, 424, 9, 11, 0x212121) + circle(x - 3, 420, 3, 0xffffff)).join('') +
        line('M312 396 L350 410 M432 396 L394 410', 0x212121, 12) +
        line('M352 484 H392', 0x212121, 8) +
        `</g>`,
    ),
    megaphone: cut(
      [406, 397, 644, 642],
      [446, 612],
      limb('M446 612 Q520 620 536 548', COAT) +
        at(emoji('megaphone', 168, { rim: 1.4 }), 574, 470, { turn: 24 }) +
        paw(540, 532, 0xffffff, 24) +
        solid('M412 592 Q444 572 470 590 L468 614 Q444 602 420 612 Z', 0xffc83d, 7),
    ),
  },
  { megaphone: strike() },
  {
    eyes: [
      [293, 435],
      [450, 435],
    ],
  },
);
