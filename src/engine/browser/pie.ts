import { type Piece, white } from './piece.ts';
import { Sketch, stamp } from './sketch.ts';

/** The number of different fill shares, drawn in a grid of ten by ten slices. */
const ROW = 10;
const STEPS = ROW * ROW;

/** Pixels per side of a slice: sharp enough for an icon, while all hundred fit on one texture. */
const LEAST = 64;
const MOST = 128;
/** Pixels between slices, so that mipmaps don't mix them. */
const GAP = 4;

/**
 * Radial fill of a picture, clockwise from the top, as on a cooldown clock. All fill shares are drawn once, on one
 * texture that all sprites with this picture share: a clock that changes in every frame then costs nothing more.
 */
export class Pie {
  private static readonly sheets = new Map<Piece, Pie>();

  static take(piece: Piece): Pie {
    const pie = Pie.sheets.get(piece) ?? new Pie(piece);
    Pie.sheets.set(piece, pie);
    pie.users++;
    return pie;
  }

  private users = 0;
  private readonly sheet: Sketch;
  private readonly slices: Piece[] = [];

  private constructor(readonly whole: Piece) {
    const side = Math.min(MOST, Math.max(LEAST, whole.frame.width, whole.frame.height));
    const cell = side + GAP;
    const size = ROW * cell;
    this.sheet = new Sketch(size, size, (context) => drawSlices(context, whole, side, cell), true);
    for (let step = 0; step < STEPS; step++) {
      const [x, y] = placeOf(step, cell);
      const { piece } = this.sheet;
      this.slices.push(piece.cut(x / size, y / size, (x + side) / size, (y + side) / size));
    }
  }

  /** The texture region for a share above 0. */
  slice(share: number): Piece {
    return this.slices[Math.min(STEPS, Math.max(1, Math.round(share * STEPS))) - 1]!;
  }

  release(): void {
    if (--this.users > 0) return;
    this.sheet.release();
    Pie.sheets.delete(this.whole);
  }
}

const placeOf = (step: number, cell: number) => [(step % ROW) * cell, Math.floor(step / ROW) * cell] as const;

function drawSlices(context: CanvasRenderingContext2D, whole: Piece, side: number, cell: number): void {
  const top = -Math.PI / 2;
  for (let step = 0; step < STEPS; step++) {
    const [x, y] = placeOf(step, cell);
    context.save();
    context.translate(x, y);
    context.beginPath();
    context.rect(0, 0, side, side);
    context.clip();
    context.beginPath();
    context.moveTo(side / 2, side / 2);
    context.arc(side / 2, side / 2, 2 * side, top, top + ((step + 1) / STEPS) * 2 * Math.PI);
    context.clip();
    if (whole === white) {
      context.fillStyle = '#fff';
      context.fillRect(0, 0, side, side);
    } else stamp(context, whole, side, side);
    context.restore();
  }
}
