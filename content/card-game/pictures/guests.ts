/*
 * Redraws a few pictures by day under names that already exist elsewhere. `landscape` paints sky,
 * sun, clouds and hills, puts the given objects on them and cuts the result to a rounded outline.
 * The objects arrive as finished markup, mostly from `on`, joined from back to front. The reward
 * band needs none of this and is made of three plain boxes.
 */
import { WATCH, wall, corners as watchCorners } from '../../pictures/backdrops/watch.ts';
import { at, type Drawing, draw, gradient, pictures, plain } from '../../pictures/draw/drawing.ts';
import { clipped } from '../../pictures/draw/place.ts';
import { box, ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { lighter } from '../../style.ts';
import { morning } from '../style.ts';
import { cloud } from './draw/land.ts';

const { grass, gold, tealDeep, rim } = morning;

/**
 * Size and outline of a backdrop. `corners` is path data in the picture's own coordinates; it
 * serves as the clip and then as the line around the edge.
 */
interface Place {
  width: number;
  height: number;
  corners: string;
  /** Y of the far hills. */
  horizon: number;
}

/** A landscape by day, in place of the live game's night. */
function landscape({ width, height, corners, horizon }: Place, things: string): Drawing {
  const sky = gradient([
    [0, 0x7cc8ec],
    [0.55, 0xe6f5ef],
    [0.85, 0xffe0bf],
  ]);
  // With a radius of 170, the disc is solid up to about 61, softens until 68 and then fades out as
  // a halo.
  const sun = gradient(
    [
      [0, 0xfffbe6],
      [0.36, 0xfff3c4],
      [0.4, 0xfff3c4, 0.45],
      [1, 0xfff3c4, 0],
    ],
    'round',
  );
  // The `T` commands mirror the previous control point, so a single `rise` shapes a hill, a dip
  // and another hill. The path begins and ends 4 outside the picture to keep its sides out of
  // view.
  const hill = (y: number, rise: number) =>
    `M-4 ${y} Q${width * 0.2} ${y - rise} ${width * 0.42} ${y - 4} T${width * 0.8} ${y - 14} T${width + 4} ${y} V${height + 4} H-4 Z`;
  // The rim is drawn after the clipped group, because the clip would cut off the outer half of its
  // stroke.
  return draw(
    width,
    height,
    clipped(
      corners,
      `${sky.defs}<rect width="${width}" height="${height}" fill="${sky.paint}"/>${sun.defs}` +
        `<circle cx="${width * 0.69}" cy="${height * 0.36}" r="170" fill="${sun.paint}"/>` +
        at(cloud(170), width * 0.3, height * 0.16) +
        at(cloud(130, 1), width * 0.9, height * 0.26) +
        path(hill(horizon, 56), lighter(grass, 0.5)) +
        path(hill(horizon + 30, 30), grass) +
        things,
    ) + line(corners, rim, 5),
    { density: 1.25 },
  );
}

/**
 * Places an object by the ground it stands on. Its middle goes 0.46 of its size above `foot`, so
 * it sinks slightly into its shadow: size 104 at 352 has its middle at about 304.
 */
const on = (name: string, x: number, foot: number, size: number): string =>
  ellipse(x, foot, size * 0.44, size * 0.08, 0x4b6b35, 0.3) +
  at(emoji(name, size, { rim: 0.8 }), x, foot - size * 0.46);

const FIRE = { width: 560, height: 400 };
/**
 * Stays 4 inside the picture, which leaves room for the outer half of the rim, 2.5 wide. The
 * corners take up 24 in both directions.
 */
const fireCorners = `M28 4 H${FIRE.width - 28} Q${FIRE.width - 4} 4 ${FIRE.width - 4} 28 V${FIRE.height - 28} Q${FIRE.width - 4} ${FIRE.height - 4} ${FIRE.width - 28} ${FIRE.height - 4} H28 Q4 ${FIRE.height - 4} 4 ${FIRE.height - 28} V28 Q4 4 28 4 Z`;

/** Replacements for pictures of the live game, in the same size. `daylight.ts` lists them. */
export const liveReplacements = pictures('card-game', {
  /** The wall after the night watch, behind the player's portrait in the settings. */
  'backdrops/watch': landscape(
    { ...WATCH, corners: watchCorners, horizon: 250 },
    on('evergreen-tree', 300, 292, 74) + on('deciduous-tree', 600, 290, 76) + wall(),
  ),
  /** Friends at breakfast, in place of an empty list. */
  'backdrops/friends': landscape(
    { ...FIRE, corners: fireCorners, horizon: 250 },
    on('tent', 96, 320, 138) +
      on('fox', 186, 352, 104) +
      on('cooking', 284, 352, 92) +
      on('panda', 384, 352, 104) +
      on('teapot', 482, 354, 72),
  ),
  'reward/band': draw(
    16,
    64,
    box({ x: -4, y: 0, width: 24, height: 64, radius: 0 }, plain(tealDeep), 0, 0.92) +
      box({ x: -4, y: 0, width: 24, height: 4, radius: 0 }, plain(gold)) +
      box({ x: -4, y: 60, width: 24, height: 4, radius: 0 }, plain(gold)),
    { slice: [4, 8, 4, 8] },
  ),
});
