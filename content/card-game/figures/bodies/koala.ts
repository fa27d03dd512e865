/*
 * Draws a koala that hugs a pillow shaped like a tree trunk. Both arms belong to the pillow's
 * part, so they move with it when it strikes, and the head has a smaller strike of its own. The
 * shop's keeper uses this same plan, so a change here shows there, too.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { ellipse, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { closedLids } from '../asleep.ts';
import { body, strike } from './body.ts';
import { beast, cut, feet, limb, paw, solid, toes, trunk } from './kit.ts';

/**
 * Feet, trunk, arms and paws take this grey. The head brings its own from the symbol, so the two
 * must be matched by hand.
 */
const FUR = 0x9b97a6;

/** A pillow that looks like the trunk of a tree. */
const bolster =
  solid('M316 596 Q372 578 428 596 L434 736 Q372 760 310 736 Z', 0xa8714a) +
  line('M336 620 Q344 660 336 716 M372 610 Q364 660 376 730 M406 620 Q414 670 404 716', 0x7a4a2e, 6) +
  ellipse(372, 600, 54, 13, 0xe8b98a) +
  ellipse(372, 600, 30, 7, 0xc98f5c) +
  at(emoji('herb', 62, { rim: 1.2 }), 440, 596, { turn: 30 });

/** 抱枕头的考拉: he changes his position, and kicks. As 换个睡法, it's still the same tree. */
export const koala = body(
  {
    feet: feet(FUR, toes),
    trunk: trunk(FUR),
    pillow: cut(
      [241, 573, 503, 755],
      [372, 650],
      bolster +
        limb('M300 612 Q236 650 306 682', FUR) +
        limb('M444 612 Q508 650 438 690', FUR) +
        paw(322, 686, FUR, 24) +
        paw(420, 694, FUR, 24),
    ),
    head: beast('koala', [233, 356, 511, 607], { over: closedLids('koala'), size: 310, y: 486 }),
  },
  { pillow: strike(20, 50), head: strike(6, 10) },
  {
    eyes: [
      [292, 500],
      [452, 500],
    ],
  },
);
