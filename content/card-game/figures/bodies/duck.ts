/*
 * Builds a card's figure from one symbol of a whole duck, with a scarf and luggage. The bird is
 * the part `head`, so it moves at rest as other heads do, and without `feet` its walk is only
 * hops. The luggage has negative angles: it turns to -30 degrees, then to 10.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, limb, paw, solid } from './kit.ts';

/**
 * Colours the hanging end and the band, which is drawn later to cover where the end begins.
 */
const SCARF = 0xf0503c;

/** 加塞鸭子: what is an indicator? As 去了南方, the penguin still wears the scarf, in case. */
export const duck = body(
  {
    head: cut(
      [180, 386, 564, 770],
      [372, 768],
      at(emoji('duck', 430, { rim: 0.7 }), 372, 578, { scaleX: -1, scale: 1 }) +
        at(emoji('sunglasses', 110, { rim: 1 }), 462, 456, { turn: 4 }),
    ),
    scarf: cut(
      [375, 507, 515, 667],
      [440, 530],
      solid('M396 548 L436 552 L424 660 L384 652 Z', SCARF) +
        line('M386 634 L426 642', 0xffffff, 8, 0.8) +
        solid('M386 514 Q446 546 504 514 L508 552 Q446 588 382 552 Z', SCARF) +
        line('M420 528 L418 562 M470 528 L472 562', 0xffffff, 8, 0.8),
    ),
    luggage: cut(
      [398, 605, 655, 777],
      [420, 650],
      at(emoji('luggage', 164, { rim: 1.1 }), 600, 700, { turn: 8 }) +
        limb('M424 664 Q500 690 566 642', 0xb4b0b8, 38) +
        paw(578, 634, 0xb4b0b8, 22),
    ),
  },
  { luggage: strike(-30, -10), head: strike(6, 12) },
  {
    eyes: [
      [420, 456],
      [506, 456],
    ],
  },
);
