import type { Picture } from '../assets/asset.ts';
import type { Sprite } from '../look/sprite.ts';
import { pages } from './pages.ts';
import { Painter } from './painter.ts';
import { RadialSlices } from './radial-slices.ts';
import { type TextureRegion, white } from './texture-region.ts';

export class SpritePainter extends Painter<Sprite> {
  private slices: RadialSlices | null = null;

  override paint(): void {
    const { picture, isPlain, isGrey, mode, share } = this.component;
    this.keepPages(picture ? [picture] : []);
    const region = picture ? pages.regionOf(picture, isGrey) : isPlain ? white : null;
    if (!region || share === 0) this.setCount(0);
    else if (mode === 'sliced' && picture?.slice) this.paintSliced(region, picture);
    else if (mode === 'tiled' && picture) this.paintTiled(region, picture);
    else this.paintOne(region);
  }

  override release(): void {
    super.release();
    this.slices?.release();
  }

  /** Draws the whole picture, or the share that a fill mode shows. */
  private paintOne(region: TextureRegion): void {
    const { mode, share } = this.component;
    const { left, top, right, bottom, width, height } = this.box();
    this.setCount(1);
    if (mode === 'bar')
      this.put(0, region.subregion(0, 0, share, 1), left, top, left + width * share, bottom);
    else if (mode === 'column') {
      this.put(0, region.subregion(0, 1 - share, 1, 1), left, bottom - height * share, right, bottom);
    } else
      this.put(0, mode === 'radial' ? this.slicesOf(region).slice(share) : region, left, top, right, bottom);
  }

  private slicesOf(region: TextureRegion): RadialSlices {
    if (this.slices?.whole === region) return this.slices;
    this.slices?.release();
    this.slices = RadialSlices.acquire(region);
    return this.slices;
  }

  private paintSliced(region: TextureRegion, { slice, width, height }: Picture): void {
    const [l, t, r, b] = slice!;
    const box = this.box();
    const across = squeeze(width - l - r, box.width - l - r);
    const down = squeeze(height - t - b, box.height - t - b);
    // If only one axis has too little room, the middle would be squeezed along it and look blurred. Instead, its
    // outer parts are cut off so that both axes have the same scale.
    const even = Math.max(across, down);
    const columns = bandsOf([l, r], width, box.left, box.right, across / even);
    const rows = bandsOf([t, b], height, box.top, box.bottom, down / even);
    this.setCount(columns.length * rows.length);
    let i = 0;
    for (const row of rows) {
      for (const column of columns) {
        const cell = region.subregion(column.from, row.from, column.to, row.to);
        this.put(i++, cell, column.begin, row.begin, column.end, row.end);
      }
    }
  }

  private paintTiled(region: TextureRegion, picture: Picture): void {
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
      const tile = isWhole ? region : region.subregion(0, 0, w / picture.width, h / picture.height);
      this.put(i, tile, left + x, top + y, left + x + w, top + y + h);
    }
  }

  private put(
    i: number,
    region: TextureRegion,
    left: number,
    top: number,
    right: number,
    bottom: number,
  ): void {
    const quad = this.quads[i]!;
    quad.setTexture(region, this.component.color);
    quad.setBounds(left, top, right, bottom);
  }
}

const squeeze = (size: number, room: number): number => (room < size ? room / size : 1);

/**
 * One part of a nine-slice picture along one axis: from `from` to `to` in the picture, as shares, and from `begin` to
 * `end` on the screen.
 */
interface Band {
  from: number;
  to: number;
  begin: number;
  end: number;
}

/** Splits a nine-slice picture along one axis into border, middle and border. `share` of the middle is used. */
function bandsOf(
  [before, after]: readonly [number, number],
  size: number,
  begin: number,
  end: number,
  share: number,
): Band[] {
  // Borders shrink in a box that is too small for them.
  const shrink = Math.min(1, (end - begin) / (before + after || 1));
  const first = begin + before * shrink;
  const last = end - after * shrink;
  // A side without borders shows the whole middle, which ends with the picture's own edges.
  const left = before && after ? ((size - before - after) * (1 - share)) / 2 : 0;
  return [
    { from: 0, to: before / size, begin, end: first },
    { from: (before + left) / size, to: (size - after - left) / size, begin: first, end: last },
    { from: 1 - after / size, to: 1, begin: last, end },
  ].filter((band) => band.end > band.begin);
}
