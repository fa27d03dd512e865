import { fileUrl } from './file-url.ts';

/**
 * Picture files that have arrived. They stay: the browser keeps them packed and unpacks them when a texture
 * is made of them, so that a page which has left the screen can come back at once.
 */
class Images {
  private readonly ready = new Map<string, HTMLImageElement>();

  find(address: string): HTMLImageElement | null {
    return this.ready.get(address) ?? null;
  }

  async load(address: string): Promise<HTMLImageElement> {
    const known = this.ready.get(address);
    if (known) return known;
    const image = new Image();
    // Without it no texture may be made of a picture from another server.
    image.crossOrigin = 'anonymous';
    image.src = fileUrl(address);
    try {
      await image.decode();
    } catch (error) {
      throw new Error(`picture "${address}" can't be read`, { cause: error });
    }
    this.ready.set(address, image);
    return image;
  }
}

export const images = new Images();
