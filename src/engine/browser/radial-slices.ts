import { DrawnTexture, drawRegion } from './drawn-texture.ts';
import { type TextureRegion, white } from './texture-region.ts';

/** The number of different fill shares, drawn in a grid of ten by ten slices. */
const SLICES_PER_ROW = 10;
const SLICES = SLICES_PER_ROW * SLICES_PER_ROW;

/** Pixels per side of a slice: sharp enough for an icon, while all hundred fit on one texture. */
const SMALLEST_SIDE = 64;
const LARGEST_SIDE = 128;
/** Pixels between slices, so that mipmaps don't mix them. */
const GAP = 4;

/**
 * Radial fill of a picture, clockwise from the top, as on a cooldown clock. All fill shares are drawn once, on one
 * texture that all sprites with this picture share: a clock that changes in every frame then costs nothing more.
 */
export class RadialSlices {
  private static readonly sheets = new Map<TextureRegion, RadialSlices>();

  static acquire(region: TextureRegion): RadialSlices {
    const slices = RadialSlices.sheets.get(region) ?? new RadialSlices(region);
    RadialSlices.sheets.set(region, slices);
    slices.users++;
    return slices;
  }

  private users = 0;
  private readonly sheet: DrawnTexture;
  private readonly slices: TextureRegion[] = [];

  private constructor(readonly whole: TextureRegion) {
    const side = Math.min(LARGEST_SIDE, Math.max(SMALLEST_SIDE, whole.frame.width, whole.frame.height));
    const cell = side + GAP;
    const size = SLICES_PER_ROW * cell;
    this.sheet = new DrawnTexture(size, size, (context) => drawSlices(context, whole, side, cell), true);
    for (let step = 0; step < SLICES; step++) {
      const [x, y] = placeOf(step, cell);
      const { region } = this.sheet;
      this.slices.push(region.subregion(x / size, y / size, (x + side) / size, (y + side) / size));
    }
  }

  /** The texture region for a share above 0. */
  slice(share: number): TextureRegion {
    return this.slices[Math.min(SLICES, Math.max(1, Math.round(share * SLICES))) - 1]!;
  }

  release(): void {
    if (--this.users > 0) return;
    this.sheet.release();
    RadialSlices.sheets.delete(this.whole);
  }
}

const placeOf = (step: number, cell: number) =>
  [(step % SLICES_PER_ROW) * cell, Math.floor(step / SLICES_PER_ROW) * cell] as const;

function drawSlices(
  context: CanvasRenderingContext2D,
  whole: TextureRegion,
  side: number,
  cell: number,
): void {
  const top = -Math.PI / 2;
  for (let step = 0; step < SLICES; step++) {
    const [x, y] = placeOf(step, cell);
    context.save();
    context.translate(x, y);
    context.beginPath();
    context.rect(0, 0, side, side);
    context.clip();
    context.beginPath();
    context.moveTo(side / 2, side / 2);
    context.arc(side / 2, side / 2, 2 * side, top, top + ((step + 1) / SLICES) * 2 * Math.PI);
    context.clip();
    if (whole === white) {
      context.fillStyle = '#fff';
      context.fillRect(0, 0, side, side);
    } else drawRegion(context, whole, side, side);
    context.restore();
  }
}
