import { ImageSource } from 'pixi.js';
import type { Picture } from '../assets/asset.ts';
import { clock } from '../clock/clock.ts';
import { type DrawnTexture, greyCopy } from './drawn-texture.ts';
import { images } from './images.ts';
import type { Painter } from './painter.ts';
import { TextureRegion } from './texture-region.ts';
import { queueUpload } from './uploads.ts';

/** Seconds for which an unused texture page stays loaded: closed views are often opened again soon. */
const UNUSED_SECONDS = 20;
/**
 * Milliseconds for which the previous frame may stay visible while pages reload, in case a page can't be decoded any
 * more.
 */
const LONGEST_HOLD = 1000;

interface Size {
  width: number;
  height: number;
}

class Page {
  private isReleased = false;
  /** Null until the texture is uploaded and can be drawn without delay. */
  source: ImageSource | null = null;
  readonly size: Promise<Size>;
  readonly users = new Map<Painter, number>();
  /** When the last painter stopped using the page. */
  idleSince = clock.time;
  /** Weak, because a picture that is loaded again is a new record. */
  readonly regions = new WeakMap<Picture, TextureRegion>();
  readonly greys = new Map<string, DrawnTexture>();
  private readonly wasLoadedBefore: boolean;
  private readonly requestedAt = performance.now();

  constructor(address: string) {
    this.wasLoadedBefore = images.has(address);
    this.size = this.load(address);
  }

  /** The page is needed again and only has to be decoded: the screen waits for it. */
  get isReloading(): boolean {
    if (this.source || !this.wasLoadedBefore || !this.users.size) return false;
    return performance.now() - this.requestedAt < LONGEST_HOLD;
  }

  private async load(address: string): Promise<Size> {
    const { image, bitmap } = await images.load(address);
    clock.isAwaited = true;
    const { width, height } = bitmap;
    const source = sourceOf(bitmap);
    await queueUpload(source, () => {
      // If the graphics chip loses the texture, PixiJS restores it from the compressed image.
      source.resource = image;
      bitmap.close();
      if (this.isReleased) source.destroy();
      else this.source = source;
      for (const user of this.users.keys()) user.repaint();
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
 * Pages have more pixels than design units, so mipmaps keep them from flickering when they are drawn smaller. The
 * nearest mipmap is used; blending two costs weak graphics chips twice as much.
 */
function sourceOf(resource: ImageBitmap): ImageSource {
  return new ImageSource({ resource, autoGenerateMipmaps: true, mipmapFilter: 'nearest' });
}

/**
 * The texture pages in memory. A page loads before a view that needs it opens, or when one of its pictures is first
 * drawn.
 */
class Pages {
  private readonly pages = new Map<string, Page>();

  /** Resolves to the page's size when the page can be drawn. */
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
      // A failed page is not cached: the next request tries again.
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

  /** The picture's texture region; null until its page has loaded. */
  regionOf(picture: Picture, isGrey = false): TextureRegion | null {
    const page = this.pages.get(picture.page);
    if (!page?.source) return null;
    let region = page.regions.get(picture);
    if (!region) {
      region = new TextureRegion(page.source, ...picture.frame);
      page.regions.set(picture, region);
    }
    if (!isGrey) return region;
    let grey = page.greys.get(picture.address);
    if (!grey) {
      grey = greyCopy(region);
      page.greys.set(picture.address, grey);
    }
    return grey.region;
  }

  /** Whether visible pages are still being decoded: a frame drawn now would lack pictures. */
  get areReloading(): boolean {
    for (const page of this.pages.values()) if (page.isReloading) return true;
    return false;
  }

  /** Unloads pages that haven't been used for `UNUSED_SECONDS`. */
  unloadUnused(): void {
    for (const [address, page] of this.pages) {
      if (page.users.size || clock.time - page.idleSince < UNUSED_SECONDS) continue;
      page.release();
      this.pages.delete(address);
    }
  }

  /** For tests: number of pages in memory. */
  get count(): number {
    return this.pages.size;
  }
}

export const pages = new Pages();
