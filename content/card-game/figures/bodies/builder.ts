/*
 * Builds a card's figure that sits behind the front of a car, with a phone and a brick. It has no
 * `feet`, so `body` adds no steps to its walk, and the car hops along with the other parts. The
 * car's symbol is clipped to y 628 to 788; the clip path and its reference need the same id.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, ink, limb, raised, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Also colours the steering wheel.
 */
const VEST = 0xff8a2e;

/**
 * Three faces around the shared corner (48, -26), drawn about the origin. SVG turns them first and
 * moves them afterwards, so that corner lands near (627, 494). To move the brick, change
 * `translate`, and the hand with it.
 */
const brick =
  `<g transform="translate(574 508) rotate(14)">` +
  solid('M-72 -26 L-44 -52 H76 L48 -26 Z', 0xf0805a) +
  solid('M48 -26 L76 -52 V4 L48 32 Z', 0xb84a2e) +
  solid('M-72 -26 H48 V32 H-72 Z', 0xe0603c) +
  line('M-50 -8 H-10 M6 12 H30', 0xffffff, 6, 0.4) +
  `</g>`;

/** The front of a car without its roof, and a steering wheel. */
const car =
  circle(372, 672, 30, ink) +
  circle(372, 672, 20, VEST) +
  '<clipPath id="car-front"><rect x="200" y="628" width="344" height="160"/></clipPath><g clip-path="url(#car-front)">' +
  at(emoji('oncoming-automobile', 400, { rim: 0.7, without: [1, 4] }), 372, 608) +
  '</g>';

/** 堵车包工头: he'll be there in a moment, he has said since seven. The traffic has grown on him. */
export const builder = body(
  {
    trunk: trunk(
      0x4a86c8,
      solid(
        'M306 584 H350 V722 H304 Q282 722 280 702 Q282 640 306 584 Z M394 584 H438 Q462 640 464 702 Q462 722 440 722 H394 Z',
        VEST,
        7,
      ) + line('M326 592 V716 M418 592 V716', 0xfff478, 13),
    ),
    car: cut([230, 626, 514, 774], [372, 776], car),
    head: head('construction-worker', {
      chin: [16, 20.4],
      without: [0, 1, 3],
      size: 0.92,
      box: [245, 295, 499, 619],
    }),
    phone: cut(
      [191, 440, 335, 643],
      [306, 612],
      limb('M306 614 Q206 616 222 548', 0x4a86c8) +
        at(emoji('mobile-phone', 110, { rim: 1.2 }), 244, 494, { turn: 10 }) +
        hand(226, 530),
    ),
    brick: cut([415, 440, 667, 642], [446, 612], raised(0x4a86c8) + brick + hand(534, 546)),
  },
  { brick: strike(22, 80) },
);
