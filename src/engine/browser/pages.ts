import { ImageSource } from 'pixi.js';
import type { Picture } from '../assets/asset.ts';
import { clock } from '../clock/clock.ts';
import { images } from './images.ts';
import type { Painter } from './painter.ts';
import { Piece } from './piece.ts';
import { greyCopy, type Sketch } from './sketch.ts';
import { uploaded } from './uploads.ts';

/** A view that is closed is often opened again soon: its pages stay this many seconds. */
const GRACE = 20;
/** Milliseconds for which the last picture may stay: a page that can't be unpacked any more must not hold the screen. */
const PATIENCE = 1000;

interface Size {
  width: number;
  height: number;
}

class Page {
  private isReleased = false;
  /** Null until it can be drawn without a wait. */
  source: ImageSource | null = null;
  readonly size: Promise<Size>;
  readonly users = new Map<Painter, number>();
  /** Since when nobody has used it. */
  idleSince = clock.time;
  /** Weakly: a picture that is loaded anew is another one. */
  readonly pieces = new WeakMap<Picture, Piece>();
  readonly greys = new Map<string, Sketch>();
  private readonly hasBeenHere: boolean;
  private readonly askedAt = performance.now();

  constructor(address: string) {
    this.hasBeenHere = images.has(address);
    this.size = this.come(address);
  }

  /** Somebody shows it again, and it only has to be unpacked: that is worth a moment's wait. */
  get isReturning(): boolean {
    const isSoon = performance.now() - this.askedAt < PATIENCE;
    return this.hasBeenHere && !this.source && this.users.size > 0 && isSoon;
  }

  private async come(address: string): Promise<Size> {
    const { image, bitmap } = await images.load(address);
    clock.isAwaited = true;
    const { width, height } = bitmap;
    const source = sourceOf(bitmap);
    await uploaded(source, () => {
      // Should the chip lose it, it is made of the packed file again.
      source.resource = image;
      bitmap.close();
      if (this.isReleased) source.destroy();
      else this.source = source;
      for (const user of this.users.keys()) user.paintSoon();
    });
    return { width, height };
  }

  release(): void {
    this.isReleased = true;
    for (const grey of this.greys.values()) grey.release();
    this.source?.destroy();
  }
}

/**
 * Pages are drawn finer than the design: coarser copies keep them calm where they are shown smaller. The next one of
 * them is taken; to mix two in each pixel costs weak chips twice as much.
 */
function sourceOf(resource: ImageBitmap): ImageSource {
  return new ImageSource({ resource, autoGenerateMipmaps: true, mipmapFilter: 'nearest' });
}

/** The texture pages in use: each comes before a view that needs it, or when a picture of it is first shown. */
class Pages {
  private readonly pages = new Map<string, Page>();

  /** Tells its size as soon as it can be drawn. */
  async load(address: string): Promise<Size> {
    const { width, height } = await this.open(address).size;
    return { width, height };
  }

  held(): { address: string; width: number; height: number }[] {
    return [...this.pages].flatMap(([address, { source }]) =>
      source ? [{ address, width: source.pixelWidth, height: source.pixelHeight }] : [],
    );
  }

  private open(address: string): Page {
    const known = this.pages.get(address);
    if (known) return known;
    const page = new Page(address);
    this.pages.set(address, page);
    page.size.catch((error) => {
      console.error(error.message, error.cause);
      // Who asks again tries again.
      this.pages.delete(address);
    });
    return page;
  }

  hold(address: string, user: Painter): void {
    const page = this.open(address);
    page.users.set(user, (page.users.get(user) ?? 0) + 1);
  }

  drop(address: string, user: Painter): void {
    const page = this.pages.get(address);
    if (!page) return;
    const uses = (page.users.get(user) ?? 0) - 1;
    if (uses > 0) page.users.set(user, uses);
    else page.users.delete(user);
    if (!page.users.size) page.idleSince = clock.time;
  }

  /** Null until the picture's page is there. */
  find(picture: Picture, isGrey = false): Piece | null {
    const page = this.pages.get(picture.page);
    if (!page?.source) return null;
    let piece = page.pieces.get(picture);
    if (!piece) {
      piece = new Piece(page.source, ...picture.frame);
      page.pieces.set(picture, piece);
    }
    if (!isGrey) return piece;
    let grey = page.greys.get(picture.address);
    if (!grey) {
      grey = greyCopy(piece);
      page.greys.set(picture.address, grey);
    }
    return grey.piece;
  }

  /** What would be drawn now would miss pictures that it has a moment later. */
  get areReturning(): boolean {
    for (const page of this.pages.values()) if (page.isReturning) return true;
    return false;
  }

  /** Lets go of pages that nobody has shown for a while. */
  sweep(): void {
    for (const [address, page] of this.pages) {
      if (page.users.size || clock.time - page.idleSince < GRACE) continue;
      page.release();
      this.pages.delete(address);
    }
  }

  get count(): number {
    return this.pages.size;
  }
}

export const pages = new Pages();
