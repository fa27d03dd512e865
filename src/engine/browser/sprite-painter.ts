import type { Picture } from '../assets/asset.ts';
import type { Sprite } from '../look/sprite.ts';
import { pages } from './pages.ts';
import { Painter } from './painter.ts';
import { Pie } from './pie.ts';
import { type Piece, white } from './piece.ts';

export class SpritePainter extends Painter<Sprite> {
  private pie: Pie | null = null;

  override paint(): void {
    const { picture, isPlain, isGrey, mode, share } = this.component;
    this.hold(picture ? [picture] : []);
    const piece = picture ? pages.find(picture, isGrey) : isPlain ? white : null;
    if (!piece || share === 0) this.setCount(0);
    else if (mode === 'sliced' && picture?.slice) this.paintSliced(piece, picture);
    else if (mode === 'tiled' && picture) this.paintTiled(piece, picture);
    else this.paintOne(piece);
  }

  override release(): void {
    super.release();
    this.pie?.release();
  }

  /** All of it, or the share that shows. */
  private paintOne(piece: Piece): void {
    const { mode, share } = this.component;
    const { left, top, right, bottom, width, height } = this.box();
    this.setCount(1);
    if (mode === 'bar') this.put(0, piece.cut(0, 0, share, 1), left, top, left + width * share, bottom);
    else if (mode === 'column') {
      this.put(0, piece.cut(0, 1 - share, 1, 1), left, bottom - height * share, right, bottom);
    } else this.put(0, mode === 'radial' ? this.pieOf(piece).slice(share) : piece, left, top, right, bottom);
  }

  private pieOf(piece: Piece): Pie {
    if (this.pie?.whole === piece) return this.pie;
    this.pie?.release();
    this.pie = Pie.take(piece);
    return this.pie;
  }

  private paintSliced(piece: Piece, picture: Picture): void {
    const cells = cellsOf(piece, picture);
    this.setCount(cells.length);
    const { left, top, right, bottom, width, height } = this.box();
    const [l, t, r, b] = picture.slice!;
    // In a box too small for them the borders shrink.
    const across = Math.min(1, width / (l + r || 1));
    const down = Math.min(1, height / (t + b || 1));
    const xs = [left, left + l * across, right - r * across, right];
    const ys = [top, top + t * down, bottom - b * down, bottom];
    cells.forEach(({ piece, column, row }, i) => {
      this.put(i, piece, xs[column]!, ys[row]!, xs[column + 1]!, ys[row + 1]!);
    });
  }

  private paintTiled(piece: Piece, picture: Picture): void {
    const { left, top, width, height } = this.box();
    const columns = Math.ceil(width / picture.width);
    const rows = Math.ceil(height / picture.height);
    this.setCount(columns * rows);
    for (let i = 0; i < this.quads.length; i++) {
      const x = (i % columns) * picture.width;
      const y = Math.floor(i / columns) * picture.height;
      const w = Math.min(picture.width, width - x);
      const h = Math.min(picture.height, height - y);
      const isWhole = w === picture.width && h === picture.height;
      const tile = isWhole ? piece : piece.cut(0, 0, w / picture.width, h / picture.height);
      this.put(i, tile, left + x, top + y, left + x + w, top + y + h);
    }
  }

  private put(i: number, piece: Piece, left: number, top: number, right: number, bottom: number): void {
    const quad = this.quads[i]!;
    quad.show(piece, this.component.color);
    quad.lie(left, top, right, bottom);
  }
}

interface Cell {
  piece: Piece;
  column: number;
  row: number;
}

const cellsByPiece = new WeakMap<Piece, Cell[]>();

/** The up to nine parts of a picture between its borders. */
function cellsOf(piece: Piece, { slice, width, height }: Picture): Cell[] {
  const known = cellsByPiece.get(piece);
  if (known) return known;
  const [l, t, r, b] = slice!;
  const xs = [0, l / width, 1 - r / width, 1];
  const ys = [0, t / height, 1 - b / height, 1];
  const cells: Cell[] = [];
  for (let row = 0; row < 3; row++) {
    for (let column = 0; column < 3; column++) {
      const [left, top, right, bottom] = [xs[column]!, ys[row]!, xs[column + 1]!, ys[row + 1]!];
      if (right > left && bottom > top)
        cells.push({ piece: piece.cut(left, top, right, bottom), column, row });
    }
  }
  cellsByPiece.set(piece, cells);
  return cells;
}
