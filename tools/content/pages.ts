import { renderAsync } from '@resvg/resvg-js';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Drawing } from '../../content/pictures/draw/drawing.ts';
import type { PictureEntry } from '../../src/engine/assets/bundle-index.ts';
import type { BundleWriter } from './bundle-writer.ts';
import { toWebp } from './webp.ts';

/** Every phone takes a texture of this size. */
const PAGE_SIZE = 2048;
/** Pixels around each picture that smooth drawing may reach into; what a drawing has beyond its box fills them. */
const MARGIN = 2;
const DENSITY = 2;

export interface NamedDrawing {
  path: string;
  drawing: Drawing;
}

interface Cell {
  drawing: Drawing;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Packs the drawings into as few pages as they need; a page that was drawn before isn't drawn again. */
export async function addPictures(
  writer: BundleWriter,
  name: string,
  drawings: readonly NamedDrawing[],
): Promise<void> {
  const packer = new MaxRectsPacker<Cell>(PAGE_SIZE, PAGE_SIZE, 0, {
    smart: true,
    pot: false,
    square: false,
  });
  // The packer writes each cell's place into it. Pictures of one look share theirs.
  const cells = new Map(drawings.map(({ drawing }) => [lookOf(drawing), cell(drawing)]));
  packer.addArray([...cells.values()]);
  const pages = await Promise.all(
    packer.bins.map(({ width, height, rects }) => {
      const size = `width="${width}" height="${height}"`;
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${rects.map(markup).join('')}</svg>`;
      return writer.addFile(`pages/${name}`, 'webp', svg, async () => {
        return toWebp(await renderAsync(svg, { font: { loadSystemFonts: false } }));
      });
    }),
  );
  const pageOf = new Map(packer.bins.flatMap(({ rects }, i) => rects.map((rect) => [rect, pages[i]!])));
  for (const { path, drawing } of drawings) {
    const placed = cells.get(lookOf(drawing))!;
    const { x, y, width, height } = placed;
    const frame: PictureEntry[3] = [x + MARGIN, y + MARGIN, width - 2 * MARGIN, height - 2 * MARGIN];
    writer.addPicture(path, pageOf.get(placed)!, frame, drawing);
  }
}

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
