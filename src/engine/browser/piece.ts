import { Rectangle, Texture, type TextureSource } from 'pixi.js';

/**
 * A part of a texture, in its pixels. Batches ask no more of a texture than this; Pixi's own class also
 * listens to its source, too dear for the thousands that a screen of stretched buttons is made of.
 */
export class Piece {
  readonly rotate = 0;
  readonly frame: Rectangle;
  readonly uvs: Texture['uvs'];
  /** Batches read the source under this name. */
  readonly _source: TextureSource;

  constructor(
    readonly source: TextureSource,
    x: number,
    y: number,
    width: number,
    height: number,
  ) {
    this._source = source;
    this.frame = new Rectangle(x, y, width, height);
    const left = x / source.pixelWidth;
    const top = y / source.pixelHeight;
    const right = (x + width) / source.pixelWidth;
    const bottom = (y + height) / source.pixelHeight;
    this.uvs = { x0: left, y0: top, x1: right, y1: top, x2: right, y2: bottom, x3: left, y3: bottom };
  }

  /** A part of this part: sides as shares of its width and height. */
  cut(left: number, top: number, right: number, bottom: number): Piece {
    const { x, y, width, height } = this.frame;
    return new Piece(
      this.source,
      x + left * width,
      y + top * height,
      (right - left) * width,
      (bottom - top) * height,
    );
  }

  get asTexture(): Texture {
    return this as unknown as Texture;
  }
}

/** For plain rectangles, in any colour. */
export const white = new Piece(Texture.WHITE.source, 0, 0, 1, 1);
