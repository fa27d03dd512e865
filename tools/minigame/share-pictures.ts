/*
 * Composes one SVG scene from the pictures and figures in the tables of the bundle `load`, then
 * renders it twice as PNG with the same height. Both pictures share the scene and differ only in
 * their view box, so the narrower one simply shows less at the sides.
 */
import { Resvg } from '@resvg/resvg-js';
import type { Source } from '../../content/asset-table.ts';
import type { Drawing } from '../../content/pictures/draw/drawing.ts';
import { at } from '../../content/pictures/draw/drawing.ts';
import { collectTables } from '../content/collect.ts';
import { drawPose } from '../content/draw-pose.ts';

const HEIGHT = 400;
/** Height in the picture at which the defenders stand. */
const FEET = 336;
/**
 * Distances from the middle. The order matters, too: SVG paints later figures over earlier ones,
 * so the mage is in front.
 */
const DEFENDERS = { robot: -140, fox: 140, mage: 0 };
const TILE = 120;

/** Draws the pictures of shared links: the wall in the evening, with its defenders and the game's name. */
export async function drawSharePictures(): Promise<{ chat: Buffer; timeline: Buffer }> {
  const sources = (await collectTables())
    .filter(({ table }) => table.bundle === 'load')
    .flatMap(({ table }) => table.sources);
  // A path that the bundle's tables lack throws here, so a renamed picture stops the build.
  const find = <T extends Source['type']>(type: T, path: string) =>
    sources.find((each) => each.type === type && each.path === path)!.source as Extract<
      Source,
      { type: T }
    >['source'];
  const drawings = new Map<string, Drawing>();
  // Keys carry the bundle's name: `scene/moon` becomes `load:scene/moon`.
  for (const { type, path, source } of sources) if (type === 'picture') drawings.set(`load:${path}`, source);

  const picture = (name: string) => find('picture', name);
  // Places seven copies from -360 to 360, beyond the -250 to 250 that the wider picture shows.
  const tiles = (name: string, y: number) =>
    Array.from({ length: 7 }, (_, i) => at(picture(`scene/${name}`), (i - 3) * TILE, y)).join('');
  const defenders = Object.entries(DEFENDERS).map(([name, x]) => {
    const figure = drawPose(find('figure', `scene/${name}`), drawings, 'idle', 0);
    return `<g transform="translate(${x} ${FEET}) scale(0.8)">${figure}</g>`;
  });
  // The origin is the middle of the upper edge.
  const scene =
    at(picture('scene/sky'), 0, 190, { scaleX: 50, scale: 0.5 }) +
    at(picture('scene/moon'), -150, 90, { scale: 0.5 }) +
    at(picture('scene/hills'), 0, 220, { scale: 0.5 }) +
    tiles('battlements', 310) +
    tiles('bricks', 388) +
    tiles('ledge', 348) +
    defenders.join('') +
    at(picture('title'), 0, 80, { scale: 0.5 });
  // A width of 500 gives a view box from -250 to 250, and 400 gives a square from -200 to 200.
  const png = (width: number) => {
    const frame = `width="${width}" height="${HEIGHT}" viewBox="${-width / 2} 0 ${width} ${HEIGHT}"`;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${frame}>${scene}</svg>`;
    return new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng();
  };
  return { chat: png(500), timeline: png(HEIGHT) };
}
