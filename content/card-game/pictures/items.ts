/*
 * Turns lists of symbol names into texture pages of item pictures for the card game. A page helper
 * splits each list at its spaces, makes a 96 by 96 emoji picture per name and files it under
 * item/. Pictures without a symbol are composed from SVG shapes by a function and handed in as
 * extras, which are spread after the emoji and so win when a key occurs twice.
 */
import { type Drawing, draw, folder, pictures, plain } from '../../pictures/draw/drawing.ts';
import { box, circle, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { morning } from '../style.ts';

/**
 * The composed pictures use absolute coordinates around x 48, so a new size here would scale the
 * emoji but leave those two drawings as they are.
 */
const SIZE = 96;

/** A gum ball machine with capsules. */
function capsuleMachine(): Drawing {
  const { ink, gold } = morning;
  const body = 'M26 58 H70 L76 88 H20 Z';
  // Centre x, centre y and colour. Neighbours overlap a little, and later entries cover earlier
  // ones. The farthest, at 64, 42, reaches 17.9 + 8.6 = 26.5 from the globe's centre, still within
  // its ink ring of 29.5.
  const balls = [
    [34, 44, 0x4aa9f0],
    [50, 47, 0xef5b4a],
    [64, 42, 0x8ccf4d],
    [42, 30, 0xffc83d],
    [57, 29, 0xa85ce6],
  ] as const;
  // Later shapes cover earlier ones. The globe reaches down to y 63.5 over the body's upper edge
  // at 58, and the collar from 53 to 64 then hides that seam.
  return draw(
    SIZE,
    SIZE,
    line(body, ink, 9) +
      path(body, 0xe8503f) +
      path('M62 58 H70 L76 88 H66 Z', 0xa32d24, 0.5) +
      circle(48, 34, 29.5, ink) +
      circle(48, 34, 25.5, 0xdff4fb) +
      balls.map(([x, y, color]) => circle(x, y, 8.6, ink) + circle(x, y, 6.6, color)).join('') +
      line('M30 30 Q33 19 43 14', 0xffffff, 4) +
      box({ x: 18, y: 53, width: 60, height: 11, radius: 5 }, plain(ink)) +
      box({ x: 21, y: 55.5, width: 54, height: 6, radius: 3 }, plain(gold)) +
      circle(48, 75, 10, ink) +
      circle(48, 75, 7.5, 0xfff3dc) +
      line('M44 78 L52 72', gold, 5) +
      box({ x: 40, y: 2, width: 16, height: 7, radius: 3 }, plain(ink)),
  );
}

/** A stamp in the shape of a flower, with a sleeping face. */
function flowerStamp(): Drawing {
  const { ink } = morning;
  // Five circles, 72 degrees apart. Subtracting a quarter turn puts the first at the top: for
  // distance 23 its centre is 48, 27.
  const petals = (distance: number, radius: number, color: number) =>
    [0, 1, 2, 3, 4]
      .map((i) => (Math.PI * 2 * i) / 5 - Math.PI / 2)
      .map((angle) => circle(48 + distance * Math.cos(angle), 50 + distance * Math.sin(angle), radius, color))
      .join('');
  // The pink petals are 4 smaller in radius than the ink ones at the same centres, which leaves
  // the outline.
  return draw(
    SIZE,
    SIZE,
    petals(23, 21.5, ink) +
      petals(23, 17.5, 0xf0609a) +
      petals(20.5, 14.5, 0xfff6fa) +
      circle(48, 50, 21, 0xfff6fa) +
      circle(48, 50, 17.5, 0xf0609a) +
      circle(48, 50, 14.5, 0xffd9e6) +
      line('M38.5 47 Q42 51 45.5 47', ink, 3) +
      line('M50.5 47 Q54 51 57.5 47', ink, 3) +
      line('M45 55.5 Q48 58 51 55.5', ink, 3),
  );
}

/**
 * A texture page with pictures of items, named by their symbols: `card-game:item/croissant`. Items that are often
 * seen together share a page.
 */
const itemPage = (names: string, others: Record<string, Drawing> = {}) =>
  pictures(
    'card-game',
    folder('item/', {
      ...Object.fromEntries(names.split(' ').map((name) => [name, { ...emoji(name, SIZE), density: 1.6 }])),
      ...others,
    }),
  );

/** Currencies and common rewards. */
export const purse = itemPage(
  'coin gem-stone high-voltage glowing-star star ticket admission-tickets scroll key old-key wrapped-gift red-heart money-bag package puzzle-piece joker crossed-swords trophy military-medal sports-medal 1st-place-medal label hourglass-not-done',
  { 'flower-stamp': { ...flowerStamp(), density: 1.6 } },
);

/**
 * Separate names by exactly one space, because a double space would ask for a symbol with an empty
 * name.
 */
export const breakfast = itemPage(
  'bread baguette-bread pancakes cooking honey-pot croissant egg peach red-apple banana grapes strawberry lemon watermelon cheese-wedge bacon waffle bagel pretzel butter salt hot-beverage teacup-without-handle glass-of-milk beverage-box cupcake cookie doughnut chocolate-bar candy lollipop bowl-with-spoon steaming-bowl pot-of-food dumpling sandwich moon-cake onion carrot potato jar teapot',
);

export const belongings = itemPage(
  't-shirt running-shoe socks scarf gloves coat billed-cap top-hat crown ring prayer-beads glasses sunglasses teddy-bear alarm-clock bed bell toothbrush soap sponge bucket broom basket mirror yarn thread spoon fork-and-knife umbrella light-bulb flashlight candle newspaper open-book blue-book green-book orange-book notebook love-letter red-envelope bathtub balloon party-popper',
);

/**
 * Extras get their density here, since the page helper adds 1.6 to emoji only.
 */
export const tools = itemPage(
  'hammer wrench gear nut-and-bolt magnet magic-wand crystal-ball dagger shield bow-and-arrow pick axe boomerang fishing-pole toolbox battery dna oil-drum wood rock feather bone spiral-shell seedling potted-plant four-leaf-clover rose tulip cherry-blossom fire droplet snowflake sparkles sun ladder compass world-map telescope kite violin guitar drum microphone megaphone slot-machine racing-car bicycle locomotive sailboat anchor tent',
  { 'capsule-machine': { ...capsuleMachine(), density: 1.6 } },
);
