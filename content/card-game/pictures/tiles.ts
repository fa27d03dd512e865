/*
 * Draws the maps: the land, the road with its tiles, and the objects beside it. Each entry of
 * `lands` passes through the same functions and yields a set of pictures with the same names in a
 * folder of its own, so the modes differ in their folder and not in their keys. The land is drawn
 * at a fixed size and sliced, so that its middle can stretch while both ends keep their shape.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { at, boxed, type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter, mix } from '../../style.ts';
import { morning } from '../style.ts';
import { cloud } from './draw/land.ts';

const { ink, earth, earthDeep, grass } = morning;

/** Looks of the maps, by mode: colours of ground and road, and objects beside it. */
const lands = {
  outing: {
    ground: grass,
    road: 0xf7e2ab,
    things: 'evergreen-tree deciduous-tree sunflower mushroom rock',
  },
  trial: {
    ground: 0xb9a6ec,
    road: 0xf3ebff,
    things: 'crescent-moon teddy-bear potted-plant alarm-clock cloud',
  },
  maze: {
    ground: 0xf0c983,
    road: 0xfff1cf,
    things: 'umbrella-on-ground watermelon red-paper-lantern basket carrot',
  },
} as const satisfies Record<string, { ground: Color; road: Color; things: string }>;

const WIDTH = 744;
/**
 * The ends take 270 and 300 of these 700 units, so the band from 270 to 400 is what stretches.
 * Curves and details have to stay out of it.
 */
const HEIGHT = 700;
/** Heights at both ends that keep their shape when the land stretches. */
const ENDS = { top: 270, bottom: 300 };

/**
 * A closed shape, symmetrical about the middle of `WIDTH`. Its sides are straight from 236 to
 * `HEIGHT - 280`, which is 420, and so cover the stretching band. That still holds for the copy
 * that `land` moves down by 22, with 258 to 442. The `S` command mirrors the last control point:
 * with `left` 12, the 642 on the right becomes 102 on the left.
 */
const outline = (left: number, top: number, bottom: number): string => {
  const right = WIDTH - left;
  return (
    `M${left} 236 C${left} 84 ${left + 46} ${top} ${left + 196} ${top} H${right - 196} C${right - 46} ${top} ${right} 84 ${right} 236 V${HEIGHT - 280} ` +
    `C${right} ${bottom - 44} ${right - 90} ${bottom} ${WIDTH / 2} ${bottom} S${left} ${bottom - 44} ${left} ${HEIGHT - 280} Z`
  );
};

/** The land below a map, seen from above. It stretches downwards. */
function land(ground: Color): Drawing {
  // The grass ends at 600, which leaves the last 100 units for its rim, the soil and the clouds.
  const top = outline(12, 18, HEIGHT - 100);
  // The soil starts at 450, below the stretching band, and comes to a point at 686.
  const soil = `M60 ${HEIGHT - 250} C90 ${HEIGHT - 60} 190 ${HEIGHT - 30} 300 ${HEIGHT - 40} L372 ${HEIGHT - 14} L452 ${HEIGHT - 40} C560 ${HEIGHT - 32} 650 ${HEIGHT - 70} 684 ${HEIGHT - 250} Z`;
  const face = gradient([
    [0, lighter(ground, 0.36)],
    [0.5, lighter(ground, 0.16)],
    [1, ground],
  ]);
  const under = gradient([
    [0, earth],
    [1, earthDeep],
  ]);
  // Painted from back to front: soil, the darker rim 22 lower, the face, a highlight along the
  // upper edge, and last the clouds over the foot of the land. The highlight ends at 210, above
  // the band that stretches.
  const svg =
    line(soil, ink, 10) +
    `${under.defs}<path d="${soil}" fill="${under.paint}"/>` +
    `<g transform="translate(0 22)">${line(top, ink, 10)}${path(top, darker(ground, 0.26))}</g>` +
    line(top, ink, 10) +
    `${face.defs}<path d="${top}" fill="${face.paint}"/>` +
    line('M32 210 C36 96 82 40 212 36 H532 C662 40 708 96 712 210', 0xffffff, 6, 0.5) +
    at(cloud(250), 110, HEIGHT - 44) +
    at(cloud(270, 1), 640, HEIGHT - 40);
  return draw(WIDTH, HEIGHT, svg, { slice: [0, ENDS.top, 0, ENDS.bottom] });
}

/** The ground of a tile: bright if it is within reach, pale otherwise. */
function tileGround(road: Color, ground: Color, isNear: boolean): Drawing {
  // A distant tile takes on half of the ground's colour, so it stands out less from the land.
  const face = isNear ? road : mix(road, ground, 0.5);
  // The darker ellipse lies 7 units below the face and shows as the side of the tile. A near tile
  // also gets ink, which reaches 4 units beyond it, and an inner field. A distant one is a unit
  // smaller and has neither.
  return draw(
    118,
    88,
    (isNear ? ellipse(59, 50, 57, 36, ink) : '') +
      ellipse(59, 49, isNear ? 53 : 52, isNear ? 32 : 31, darker(face, 0.24)) +
      ellipse(59, 42, isNear ? 53 : 52, isNear ? 32 : 31, isNear ? lighter(face, 0.35) : face) +
      (isNear ? ellipse(59, 42, 40, 22, face) : ''),
  );
}

/** A piece of the road between two tiles. */
const road = (color: Color, ground: Color): Drawing =>
  draw(
    60,
    40,
    `<rect x="-4" y="2" width="68" height="36" fill="#${mix(darker(ground, 0.3), color, 0.3).toString(16)}"/>` +
      `<rect x="-4" y="6" width="68" height="28" fill="#${mix(color, ground, 0.25).toString(16)}"/>`,
    { slice: [4, 0, 4, 0] },
  );

/**
 * The shadow is painted first, so the object stands on it. It reaches down to 102 of 104 units and
 * is not cut off.
 */
const beside = (name: string): Drawing => {
  const size = 104;
  return draw(
    size,
    size,
    ellipse(size / 2, size - 10, size * 0.36, 8, 0x4b3b2e, 0.22) +
      at(emoji(name, size * 0.8, { rim: 0 }), size / 2, size * 0.5, { alpha: 0.82 }),
  );
};

/**
 * The key of a look becomes part of the picture names, and the position in `things` becomes the
 * number: in `land/maze/`, `thing1` is the watermelon. Reordering the words therefore changes what
 * a number shows. The names are split at single spaces, so a double space would give an empty
 * name.
 */
export const tiles = [
  pictures('card-game', { 'place/outing': boxed(emoji('bus', 92, { rim: 0.8 }), 130, 96) }),
  // Each look has a texture page of its own, because a map shows only one.
  ...Object.entries(lands).map(([name, { ground, road: color, things }]) =>
    pictures(
      'card-game',
      folder(`land/${name}/`, {
        ground: land(ground),
        stop: tileGround(color, ground, true),
        far: tileGround(color, ground, false),
        road: road(color, ground),
        ...Object.fromEntries(things.split(' ').map((thing, i) => [`thing${i}`, beside(thing)])),
      }),
    ),
  ),
];
