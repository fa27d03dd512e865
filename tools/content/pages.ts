import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Drawing } from '../../content/pictures/draw/drawing.ts';
import type { PictureEntry } from '../../src/engine/assets/bundle-index.ts';
import type { BundleWriter } from './bundle-writer.ts';

/** Texture size in pixels that every phone supports. */
const LARGEST = 2048;
const SMALL = 768;
/** Pixels around each picture, which smooth scaling may reach. Drawings that are larger than their box fill them. */
const MARGIN = 2;
const DENSITY = 2;

export interface NamedDrawing {
  path: string;
  drawing: Drawing;
}

export interface PageOptions {
  /** Screens show few of these pictures at a time, so small pages save memory. */
  areSigns?: boolean;
  /** These pictures are needed before the sign-in or the first battle, so their files are made as small as possible. */
  areFirst?: boolean;
}

interface Cell {
  drawing: Drawing;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Packs the drawings into few texture pages, and adds both to the bundle. */
export function addPictures(
  writer: BundleWriter,
  name: string,
  drawings: readonly NamedDrawing[],
  { areSigns = false, areFirst = false }: PageOptions = {},
): void {
  // Identical drawings share a cell, into which the packer writes its position.
  const cells = new Map(drawings.map(({ drawing }) => [lookOf(drawing), cell(drawing)]));
  const side = areSigns ? SMALL : LARGEST;
  const pageOf = new Map<Cell, string>();
  for (const isSoft of [true, false]) {
    const packer = new MaxRectsPacker<Cell>(side, side, 0, { smart: true, pot: false, square: false });
    packer.addArray([...cells.values()].filter(({ drawing }) => hasSoftColours(drawing) === isSoft));
    for (const { width, height, rects } of packer.bins) {
      const size = `width="${width}" height="${height}"`;
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${rects.map(markup).join('')}</svg>`;
      const kind = { isSoft, isFirst: areFirst };
      const madeFrom = areFirst ? `first ${svg}` : svg;
      const page = writer.addMade(`pages/${name}`, 'webp', madeFrom, { type: 'page', svg, kind });
      for (const rect of rects) pageOf.set(rect, page);
    }
  }
  for (const { path, drawing } of drawings) {
    const placed = cells.get(lookOf(drawing))!;
    const { x, y, width, height } = placed;
    const frame: PictureEntry[3] = [x + MARGIN, y + MARGIN, width - 2 * MARGIN, height - 2 * MARGIN];
    writer.addPicture(path, pageOf.get(placed)!, frame, drawing);
  }
}

/**
 * Whether a drawing is compressed as a gradient, with loss. Sliced panels never are: they are small and stretched
 * far, so a faulty spot of a few pixels would become as large as a button.
 */
const hasSoftColours = ({ svg, slice, density = DENSITY }: Drawing): boolean =>
  svg.includes('Gradient') && !(slice && density === DENSITY);

const lookOf = ({ width, height, density = DENSITY, svg }: Drawing): string =>
  `${width} ${height} ${density} ${svg}`;

function cell(drawing: Drawing): Cell {
  const { density = DENSITY } = drawing;
  const width = Math.round(drawing.width * density) + 2 * MARGIN;
  const height = Math.round(drawing.height * density) + 2 * MARGIN;
  return { drawing, x: 0, y: 0, width, height };
}

function markup({ drawing, x, y, width, height }: Cell): string {
  const { density = DENSITY, svg } = drawing;
  const edge = MARGIN / density;
  const view = `${-edge} ${-edge} ${width / density} ${height / density}`;
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${view}">${svg}</svg>`;
}
