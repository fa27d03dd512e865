import { Rectangle, Texture, type TextureSource } from 'pixi.js';

/**
 * A rectangular region of a texture, in its pixels, with only the fields that PixiJS batches read. PixiJS's own
 * `Texture` also subscribes to its source, which is too slow for the thousands of regions on a screen of nine-sliced
 * buttons.
 */
export class TextureRegion {
  readonly rotate = 0;
  readonly frame: Rectangle;
  readonly uvs: Texture['uvs'];
  /** PixiJS batches read the source under this name. */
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

  /** A region of this region; its sides are given as shares of the width and height. */
  subregion(left: number, top: number, right: number, bottom: number): TextureRegion {
    const { x, y, width, height } = this.frame;
    return new TextureRegion(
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

/** A white pixel, tinted for plain rectangles. */
export const white = new TextureRegion(Texture.WHITE.source, 0, 0, 1, 1);
