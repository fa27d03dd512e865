import { folder, pictures } from '../../pictures/draw/drawing.ts';
import { emoji } from '../../pictures/draw/symbols.ts';

const SIZE = 96;

/**
 * A texture page with pictures of items, named by their symbols: `card-game:item/croissant`. Items that are often
 * seen together share a page.
 */
const itemPage = (names: string) =>
  pictures(
    'card-game',
    folder(
      'item/',
      Object.fromEntries(names.split(' ').map((name) => [name, { ...emoji(name, SIZE), density: 1.6 }])),
    ),
  );

/** Currencies and common rewards. */
export const purse = itemPage(
  'coin gem-stone high-voltage glowing-star star ticket admission-tickets scroll key old-key wrapped-gift red-heart money-bag package puzzle-piece joker crossed-swords trophy military-medal sports-medal 1st-place-medal label hourglass-not-done white-flower',
);

export const breakfast = itemPage(
  'bread baguette-bread pancakes cooking honey-pot croissant egg peach red-apple banana grapes strawberry lemon watermelon cheese-wedge bacon waffle bagel pretzel butter salt hot-beverage teacup-without-handle glass-of-milk beverage-box cupcake cookie doughnut chocolate-bar candy lollipop bowl-with-spoon steaming-bowl pot-of-food dumpling sandwich moon-cake onion carrot potato jar teapot',
);

export const belongings = itemPage(
  't-shirt running-shoe socks scarf gloves coat billed-cap top-hat crown ring prayer-beads glasses sunglasses teddy-bear alarm-clock bed bell toothbrush soap sponge bucket broom basket mirror yarn thread spoon fork-and-knife umbrella light-bulb flashlight candle newspaper open-book blue-book green-book orange-book notebook love-letter bathtub balloon party-popper',
);

export const tools = itemPage(
  'hammer wrench gear nut-and-bolt magnet magic-wand crystal-ball dagger shield bow-and-arrow pick axe boomerang fishing-pole toolbox battery dna oil-drum wood rock feather bone spiral-shell seedling potted-plant four-leaf-clover rose tulip cherry-blossom fire droplet snowflake sparkles sun ladder compass world-map telescope kite violin guitar drum microphone megaphone slot-machine racing-car bicycle locomotive sailboat anchor tent',
);
