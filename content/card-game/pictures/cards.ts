/*
 * Builds the card game's pictures for card parts and panel tabs and hands them to `pictures` under
 * the name `card-game`. The drawing calls run when the module loads, with colours from `morning`
 * and `cardRarities`. Shapes drawn here are combined with ready emoji and with `key`, which
 * supplies the raised surface behind rarity names.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import {
  type Drawing,
  draw,
  folder,
  gradient,
  layers,
  pictures,
  plain,
} from '../../pictures/draw/drawing.ts';
import { halo } from '../../pictures/draw/glow.ts';
import { box, circle, path } from '../../pictures/draw/shapes.ts';
import { emoji, sign } from '../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../style.ts';
import { cardRarities, morning } from '../style.ts';
import { key } from './draw/paper.ts';

const { ink, gold, teal, tealDeep, rim, paper } = morning;

/** The pennant with a card's name. It stretches downwards. */
function pennant(): Drawing {
  const [width, height] = [84, 150];
  const cloth = (inset: number) => {
    // A larger inset lifts the two points by twice its amount, since a border along their slanted
    // sides needs more room there. Inset 10 gives 13, 71 and 126, with the notch at 100.
    const [left, right, foot] = [3 + inset, width - 3 - inset, height - 4 - inset * 2];
    return `M${left} 0 V${foot} L${width / 2} ${height - 40 - inset} L${right} ${foot} V0 Z`;
  };
  const fill = gradient([
    [0, teal],
    [1, tealDeep],
  ]);
  // The cloths go from largest to smallest, so each leaves a border of the one beneath. The last
  // slice keeps the lower 62 units unstretched: they begin at 88, above the highest notch at 100,
  // so the tails hold their shape.
  return draw(
    width,
    height,
    `${path(cloth(0), ink)}${path(cloth(4), rim)}${path(cloth(7), gold)}${fill.defs}<path d="${cloth(10)}" fill="${fill.paint}"/>`,
    { slice: [20, 20, 20, 62] },
  );
}

/** The sign behind the name of a rarity. */
const rank = (color: Color): Drawing =>
  key({
    face: [lighter(color, 0.35), color],
    rim: ink,
    lip: darker(color, 0.35),
    edge: lighter(color, 0.75),
    radius: 14,
    height: 58,
    lipHeight: 5,
  });

/** The sign of the rarest cards. */
const rare = (color: Color): Drawing =>
  layers(
    draw(56, 56, circle(28, 28, 27, ink) + circle(28, 28, 24.5, gold) + circle(28, 28, 20, color)),
    sign('crown', 32, paper, darker(color, 0.5)),
  );

/**
 * The `rank` names come from positions in `cardRarities`, starting at `rank0`. Reordering that
 * list or inserting a colour changes which picture a name stands for.
 */
export const cards = pictures('card-game', {
  ...folder('card/', {
    pennant: pennant(),
    ...Object.fromEntries(cardRarities.map((color, i) => [`rank${i}`, rank(color)])),
    /** Covers cards that the player lacks. */
    veil: draw(184, 262, box({ x: 2, y: 2, width: 180, height: 254, radius: 20 }, plain(0xeaf5f3), 0, 0.56), {
      density: 1,
    }),
    rare: rare(0x8a57c9),
    'rare-red': rare(0xd9363a),
    /** Behind the figure of a red card. */
    glow: halo(0xff3b2e, 500, 1),
  }),
  ...folder('tab/', {
    info: emoji('open-book', 72),
    grow: emoji('seedling', 72),
    awaken: emoji('toothbrush', 72),
    talent: emoji('light-bulb', 72),
    stars: emoji('glowing-star', 72),
    gifts: emoji('teddy-bear', 72),
    wear: emoji('coat', 72),
    imprint: emoji('paw-prints', 72),
    honor: emoji('trophy', 72),
    arms: emoji('wrench', 72),
  }),
});
