/*
 * Builds interface pictures for reward tracks, shop tabs and the monster handbook out of simple
 * shapes and emoji. `step` and `frame` stack their shapes from back to front, and the table at the
 * end gives each picture its path, with `folder` adding the common prefix.
 */
import { darker, lighter, palette } from '../style.ts';
import { type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { box, circle, line, panel } from './draw/shapes.ts';
import { emoji, sign, silhouette } from './draw/symbols.ts';
import { twoStates } from './growth.ts';

const { ink, gold } = palette;

/** A level on a reward track, reached or not. */
function step(isReached: boolean): Drawing {
  const color = isReached ? gold : 0x9a8fb0;
  // Discs of radius 30, 26.5 and 22 leave an ink ring 3.5 wide and a light ring 4.5 wide. The tick
  // is drawn twice, 13 and then 7 wide, which gives the white line an outline of 3.
  const svg =
    circle(32, 32, 30, ink) +
    circle(32, 32, 26.5, lighter(color, 0.45)) +
    circle(32, 32, 22, color) +
    (isReached
      ? line('M20 33 L29 42 L45 23', ink, 13) + line('M20 33 L29 42 L45 23', 0xffffff, 7)
      : circle(32, 32, 8, darker(color, 0.4)));
  return draw(64, 64, svg);
}

/** The frame around a monster's picture in the handbook. */
const frame = (): Drawing => {
  const shape = { x: 2, y: 2, width: 116, height: 116, radius: 24 };
  const wall = gradient([
    [0, 0x6f8fb0],
    [1, 0x3c4f78],
  ]);
  const svg =
    box(shape, plain(ink)) +
    box(shape, plain(gold), 4) +
    box(shape, plain(darker(gold, 0.4)), 10) +
    box(shape, wall, 13);
  // The rounded corners end 26 from the edge, 2 of margin and 24 of radius, so they fit into the
  // corner slices of 36 and keep their shape when the frame is stretched.
  return draw(120, 120, svg, { slice: [36, 36, 36, 36] });
};

/** Pictures of reward tracks, offers and the handbook. */
export const tracks = pictures('ui', {
  ...folder('track/', {
    step: step(true),
    'step-off': step(false),
    /** Heads of the free column and the paid column. */
    free: emoji('wrapped-gift', 72),
    paid: emoji('crown', 72),
    gold: panel({
      fill: [0xffe9a8, 0xffc85a],
      rim: 0xa8601e,
      line: 0xfff6d8,
      radius: 20,
      rimWidth: 4,
      shadow: 4,
    }),
  }),
  ...folder(
    'shop/tab/',
    twoStates({
      gift: emoji('wrapped-gift', 72),
      coin: emoji('coin', 72),
      diamond: emoji('gem-stone', 72),
      card: emoji('credit-card', 72),
      draw: emoji('admission-tickets', 72),
      guild: emoji('castle', 72),
      arena: emoji('crossed-swords', 72),
    }),
  ),
  ...folder('handbook/', {
    frame: frame(),
    /** For a monster that the player hasn't met. */
    unknown: layers(silhouette(emoji('ogre', 110, { rim: 0 }), 0x2a2545), sign('help', 60, 0x8f86c8)),
    cup: emoji('trophy', 72),
  }),
  'shop/soldOut': layers(
    draw(112, 112, box({ x: 0, y: 0, width: 112, height: 112, radius: 18 }, plain(palette.shade), 0, 0.55)),
    draw(112, 112, line('M32 58 L50 76 L82 38', ink, 21) + line('M32 58 L50 76 L82 38', 0x8be25c, 12)),
  ),
});
